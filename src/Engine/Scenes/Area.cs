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

    public bool Contains(Vector2 point) => point.X >= X && point.Y >= Y && point.X < X + Width && point.Y < Y + Height;
    public bool Overlaps(Area other) => X < other.X + other.Width && other.X < X + Width && Y < other.Y + other.Height && other.Y < Y + Height;
    public Area Union(Area other) => Width <= 0 || Height <= 0 ? other : other.Width <= 0 || other.Height <= 0 ? this : Between(Vector2.Min(Min, other.Min), Vector2.Max(Max, other.Max));

    public Area Intersect(Area other)
    {
        Vector2 min = Vector2.Max(Min, other.Min), max = Vector2.Min(Max, other.Max);
        return Between(min, Vector2.Max(min, max));
    }

    public Area Grow(float by) => new(X - by, Y - by, Width + 2 * by, Height + 2 * by);
}
