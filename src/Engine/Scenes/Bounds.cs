/*
 * Keeps a box as its middle and half its size, and goes over to corners to join boxes or points.
 * Around and Union build boxes up, and Transform carries one through a matrix. Emptiness is judged
 * by the extents alone, so an empty box may still have a centre, which Union ignores.
 */
using System.Numerics;

namespace Engine;

/// <summary>An upright box round things in the world. The default one is empty.</summary>
public readonly record struct Bounds(Vector3 Center, Vector3 Extents)
{
    public Vector3 Min => Center - Extents;
    public Vector3 Max => Center + Extents;
    public Vector3 Size => Extents * 2;
    /// <summary>
    /// A flat box isn't empty, but one round a single point without room is, and Union drops it.
    /// </summary>
    public bool IsEmpty => Extents == Vector3.Zero;

    public static Bounds Between(Vector3 min, Vector3 max) => new((min + max) / 2, (max - min) / 2);

    /// <summary>Round points, with some room.</summary>
    public static Bounds Around(ReadOnlySpan<Vector3> points, float room = 0)
    {
        if (points.IsEmpty)
        {
            return default;
        }
        Vector3 min = points[0], max = min;
        foreach (var point in points)
        {
            min = Vector3.Min(min, point);
            max = Vector3.Max(max, point);
        }
        return Between(min, max).Grow(room);
    }

    /// <summary>Faces included.</summary>
    public bool Contains(Vector3 point) => Vector3.Abs(point - Center) is var off && off.X <= Extents.X && off.Y <= Extents.Y && off.Z <= Extents.Z;

    public Bounds Union(Bounds other) => IsEmpty ? other : other.IsEmpty ? this : Between(Vector3.Min(Min, other.Min), Vector3.Max(Max, other.Max));
    public Bounds Grow(float by) => this with { Extents = Extents + new Vector3(by) };

    /// <summary>The upright box round this one once it is moved and turned.</summary>
    public Bounds Transform(in Matrix4x4 matrix)
    {
        // Each matrix row is where one axis of the box goes; absolute values add up the farthest
        // reach. Extents 1 1 0 turned by 45 degrees about z become about 1.41 1.41 0.
        var x = Vector3.Abs(new Vector3(matrix.M11, matrix.M12, matrix.M13)) * Extents.X;
        var y = Vector3.Abs(new Vector3(matrix.M21, matrix.M22, matrix.M23)) * Extents.Y;
        var z = Vector3.Abs(new Vector3(matrix.M31, matrix.M32, matrix.M33)) * Extents.Z;
        return new Bounds(Vector3.Transform(Center, matrix), x + y + z);
    }
}
