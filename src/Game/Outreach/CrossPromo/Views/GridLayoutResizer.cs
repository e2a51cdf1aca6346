namespace Wrenfield.CrossPromoUI;

/// <summary>Lets the tiles of a grid grow into the room that a row leaves.</summary>
public sealed class GridLayoutResizer : Component
{
    public Grid target = null!;
    public float maximumGrowthFactor = 1.2f;

    Vector2 originalCellSize;
    int childCount;

    /// <summary>Cells that fit in a row, with the share of the one that doesn't.</summary>
    public static float CellsIn(float width, float cell, float spacing)
    {
        if (cell + spacing <= 0)
        {
            return 0;
        }
        float count = 0, used = 0;
        while (width - (used + cell) is > 0 and var left)
        {
            count++;
            used += cell + spacing;
            if (left < cell + spacing)
            {
                return count + left / (cell + spacing);
            }
        }
        return count;
    }

    protected override void OnCreate()
    {
        originalCellSize = target.CellSize;
        childCount = target.Object.Children.Count;
    }

    protected override void OnTick()
    {
        if (childCount != target.Object.Children.Count)
        {
            childCount = target.Object.Children.Count;
            Recalculate();
        }
    }

    protected override void OnRectChanged()
    {
        if (originalCellSize != Vector2.Zero)
        {
            Recalculate();
        }
    }

    void Recalculate()
    {
        float fitting = CellsIn(target.Object.Rect.Size.X, originalCellSize.X, target.Spacing.X), whole = MathF.Min(childCount, MathF.Floor(fitting));
        float factor = whole > 0 ? MathF.Min(fitting / whole, maximumGrowthFactor) : maximumGrowthFactor;
        target.CellSize = originalCellSize * MathF.Max(factor, 1);
    }
}
