namespace Orvane.Menus;

/// <summary>A grid whose sheets hang on lines: they follow the sag, and none is quite straight.</summary>
public sealed class HangingGrid : FillingGrid
{
    const float DeepestSag = 21;

    static readonly float[] largerSizes = [1.5f, 1.25f];

    /// <summary>By the place in the whole list, so that a picture keeps its tilt.</summary>
    static readonly float[] tilts = [2.2f, -1.4f, .8f, -2.1f, 1.5f, -1.8f, 1.2f, -.9f, 2, -1.3f, 1];

    /// <summary>From the middle of the grid to that of a column.</summary>
    public float ColumnX(int column) => (column - (ConstraintCount - 1) / 2f) * (CellSize.X + Spacing.X);

    /// <summary>How far a line hangs through, at a distance from the middle.</summary>
    public float SagAt(float x) => DeepestSag * (1 - MathF.Pow(2 * x / Object.Parent!.Rect.Size.X, 2));

    /// <summary>The first pictures hang as large as two lines hold them.</summary>
    protected override Vector2 CellFor(int things, Vector2 usual)
    {
        foreach (float size in largerSizes)
        {
            if (things <= 2 * Fitting(usual.X * size, 0))
            {
                return usual * size;
            }
        }
        return usual;
    }

    protected override void Place(int axis)
    {
        base.Place(axis);
        for (int i = 0; axis == 1 && i < Items.Count; i++)
        {
            Items[i].AnchoredPosition -= new Vector2(0, SagAt(ColumnX(i % ConstraintCount)));
            Items[i].Rotation = new Vector3(0, 0, tilts[Items[i].Object.Get<LoadOnDemandButton>()!.index % tilts.Length]);
        }
    }
}
