namespace Orvane.Painting;

/// <summary>One strip of a tip's picture, which holds several so that no two dabs look alike.</summary>
public readonly record struct BrushTexCoords(float t, float l, float b, float r)
{
    public static BrushTexCoords[] GetTexCoordsForBrushCount(int count) =>
        [.. Enumerable.Range(0, count).Select(i => new BrushTexCoords(1, i / (float)count, 0, (i + 1) / (float)count))];
}
