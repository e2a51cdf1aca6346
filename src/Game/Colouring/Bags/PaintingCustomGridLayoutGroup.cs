namespace Orvane.Painting;

/// <summary>A grid that can lean: each row or column is shifted a little further than the one before, as far as the rectangle has room.</summary>
public sealed class PaintingCustomGridLayoutGroup : Grid
{
    public enum Axis { Horizontal, Vertical }

    /// <summary>Horizontal shifts the rows, vertical the columns.</summary>
    public Axis skewAxis { get; set => Change(ref field, value); }

    /// <summary>The most that a row is shifted to the right, and a column down.</summary>
    public Vector2 maxSkewDistance { get; set => Change(ref field, value); }

    /// <summary>Old scenes store it. The most is kept in any case.</summary>
    public bool useMaxSkewDistance { get; set => Change(ref field, value); }

    /// <summary>Columns climb instead.</summary>
    public bool invertY { get; set => Change(ref field, value); }

    protected override void Place(int axis)
    {
        var (columns, rows) = Count();
        var (along, across) = axis == 0 ? (columns, rows) : (rows, columns);
        float needed = Span(along, axis);
        float skew = axis == (int)skewAxis ? MathF.Min(maxSkewDistance[axis], (Room(axis) - needed) / Math.Max(across - 1, 1)) : 0;
        float start = Start(axis, needed + skew * (across - 1)), shift = axis == 1 && invertY ? -skew : skew;
        for (int i = 0; i < Items.Count; i++)
        {
            var cell = CellOf(i, columns, rows);
            Put(Items[i], axis, start + (CellSize[axis] + Spacing[axis]) * cell[axis] + shift * cell[1 - axis], CellSize[axis]);
        }
    }
}
