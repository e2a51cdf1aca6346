using System.Numerics;

namespace Engine;

/// <summary>Where a smaller thing stands in a larger one.</summary>
public enum Alignment { TopLeft, Top, TopRight, Left, Middle, Right, BottomLeft, Bottom, BottomRight }

static class Alignments
{
    /// <summary>The share of the free room that lies to the left of it and above it.</summary>
    public static Vector2 Share(this Alignment alignment) => new((int)alignment % 3 / 2f, (int)alignment / 3 / 2f);
}
