/*
 * Does rectangle arithmetic on a lower left corner and a size, where edges that merely touch don't
 * overlap. Union, Intersect and Without build their results from corners through Between, which
 * doesn't sort them: a max below min would give a negative size.
 */
using System.Numerics;

namespace Engine;

/// <summary>An upright rectangle; y points up.</summary>
public readonly record struct Area(float X, float Y, float Width, float Height)
{
    public Vector2 Min => new(X, Y);
    public Vector2 Max => new(X + Width, Y + Height);
    public Vector2 Size => new(Width, Height);
    public Vector2 Center => new(X + Width / 2, Y + Height / 2);

    public static Area Between(Vector2 min, Vector2 max) => new(min.X, min.Y, max.X - min.X, max.Y - min.Y);

    /// <summary>
    /// The left and bottom edges belong to it, the right and top ones don't, so a point on the
    /// border between two neighbours lies in just one.
    /// </summary>
    public bool Contains(Vector2 point) => point.X >= X && point.Y >= Y && point.X < X + Width && point.Y < Y + Height;
    public bool Overlaps(Area other) => X < other.X + other.Width && other.X < X + Width && Y < other.Y + other.Height && other.Y < Y + Height;
    public Area Union(Area other) => Width <= 0 || Height <= 0 ? other : other.Width <= 0
        || other.Height <= 0 ? this : Between(Vector2.Min(Min, other.Min), Vector2.Max(Max, other.Max));

    public Area Intersect(Area other)
    {
        Vector2 min = Vector2.Max(Min, other.Min), max = Vector2.Min(Max, other.Max);
        // For areas that lie apart max would fall below min; raising it gives size 0 instead.
        return Between(min, Vector2.Max(min, max));
    }

    /// <summary>Smaller only where the other one reaches across all of a side.</summary>
    public Area Without(Area other)
    {
        var common = Intersect(other);
        Vector2 min = Min, max = Max;
        bool left = other.X <= min.X, right = other.Max.X >= max.X, bottom = other.Y <= min.Y, top = other.Max.Y >= max.Y;
        // What is left must be one rectangle, so three sides have to be covered: 0 0 10 10 without
        // -1 -1 4 12 loses its left part and becomes 3 0 7 10.
        return common.Width <= 0 || common.Height <= 0 ? this : (left, right, bottom, top) switch
        {
            (true, true, true, true) => default,
            (true, false, true, true) => Between(min with { X = other.Max.X }, max),
            (false, true, true, true) => Between(min, max with { X = other.X }),
            (true, true, true, false) => Between(min with { Y = other.Max.Y }, max),
            (true, true, false, true) => Between(min, max with { Y = other.Y }),
            _ => this,
        };
    }

    public Area Grow(float by) => new(X - by, Y - by, Width + 2 * by, Height + 2 * by);
}
