/*
 * Recalculates the cell size when the number of tiles or the grid's rectangle changes, starting
 * from the original size so that growth doesn't add up.
 */
namespace Wrenfield.CrossPromoUI;

/// <summary>Lets the tiles of a grid grow until a row fills its room.</summary>
public sealed class GridLayoutResizer : Component
{
    public Grid target = null!;
    public float maximumGrowthFactor = 1.2f;

    Vector2 originalCellSize;
    int childCount;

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
        // The size is still zero until OnCreate has run, and Recalculate would divide by it.
        if (originalCellSize != Vector2.Zero)
        {
            Recalculate();
        }
    }

    void Recalculate()
    {
        float room = target.Object.Rect.Size.X - target.Padding.Left - target.Padding.Right, gap = target.Spacing.X;
        // With room 350, gap 10 and cells of 100, three fit and the factor is 330 / 300 = 1.1. Two
        // tiles alone would give 1.7, which is held to maximumGrowthFactor.
        float row = MathF.Min(childCount, MathF.Floor((room + gap) / (originalCellSize.X + gap)));
        float factor = row > 0 ? (room - (row - 1) * gap) / (row * originalCellSize.X) : 1;
        target.CellSize = originalCellSize * MathF.Max(MathF.Min(factor, maximumGrowthFactor), 1);
    }
}
