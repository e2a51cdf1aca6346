namespace Orvane.Menus;

/// <summary>
/// The content of a scroll view, with as many lines as its window has room for. A few things don't huddle in a corner:
/// they stand in the middle, in even rows, and grow.
/// </summary>
public class FillingGrid : Grid
{
    /// <summary>How many times their size the cells may become.</summary>
    public float mostGrowth = 1;

    Vector2 sceneCellSize, alternativeCellSize;
    int count;
    bool showsAll;

    /// <summary>Makes room for so many things, now and whenever the window changes.</summary>
    /// <param name="alternativeGridSize">The size of a cell on screens near 4 : 3.</param>
    public void Hold(int things, Vector2? alternativeGridSize = null)
    {
        (count, alternativeCellSize) = (things, alternativeGridSize ?? sceneCellSize);
        Fit();
    }

    protected override void OnCreate()
    {
        base.OnCreate();
        sceneCellSize = alternativeCellSize = CellSize;
    }

    protected override void OnActivate()
    {
        base.OnActivate();
        App.Screen.Resized += Fit;
    }

    protected override void OnDeactivate()
    {
        base.OnDeactivate();
        App.Screen.Resized -= Fit;
    }

    protected override void Place(int axis)
    {
        base.Place(axis);
        int rest = Items.Count % ConstraintCount;
        for (int i = Items.Count - rest; showsAll && axis == 0 && i < Items.Count; i++)
        {
            Items[i].AnchoredPosition += new Vector2((ConstraintCount - rest) * (CellSize.X + Spacing.X) / 2, 0);
        }
    }

    protected virtual Vector2 CellFor(int things, Vector2 usual) => usual;

    /// <summary>How many cells of a length the window holds along an axis.</summary>
    protected int Fitting(float cell, int axis) => (int)((Object.Parent!.Rect.Size[axis] - Length(0, axis) + Spacing[axis]) / (cell + Spacing[axis]));

    void Fit()
    {
        CellSize = CellFor(count, UIController.IsAspectRatioCloseToTarget(App.Screen.Width, App.Screen.Height) ? alternativeCellSize : sceneCellSize);
        var window = Object.Parent!.Rect.Size;
        var (columns, growth) = (1, 0f);
        for (int rows = 1; mostGrowth > 1 && rows <= count; rows++)
        {
            int across = (count + rows - 1) / rows;
            float most = MathF.Min(mostGrowth, MathF.Min(window.X / Length(across, 0), window.Y / Length(rows, 1)));
            (columns, growth) = most > growth ? (across, most) : (columns, growth);
        }
        showsAll = growth >= 1;
        Transform.Scale = new Vector3(showsAll ? growth : 1);

        // a list that goes on sideways fills its columns first
        FillsColumnsFirst = !showsAll && Object.GetAbove<ScrollView>() is { Vertical: false };
        Constraint = FillsColumnsFirst ? GridConstraint.FixedRows : GridConstraint.FixedColumns;
        int axis = FillsColumnsFirst ? 1 : 0;
        ConstraintCount = showsAll ? columns : Fitting(CellSize[axis], axis);
    }

    float Length(int cells, int axis) => Span(cells, axis) + (axis == 0 ? Padding.Left + Padding.Right : Padding.Top + Padding.Bottom);
}
