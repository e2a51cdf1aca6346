using System.Numerics;

namespace Engine;

/// <summary>Room at the four sides; written as "left right top bottom" or as one number for all. May be negative.</summary>
public readonly record struct Padding(float Left, float Right, float Top, float Bottom)
{
    public static Padding Parse(string text) => TypeRegistry.Numbers(text) switch
    {
        [var all] => new(all, all, all, all),
        [var left, var right, var top, var bottom] => new(left, right, top, bottom),
        _ => throw new FormatException("one number or four"),
    };

    /// <summary>Both sides of an axis together.</summary>
    internal Vector2 Sum => new(Left + Right, Top + Bottom);
}
