/*
 * Small helpers that take vectors apart, put parts back and compare them. The masks keep the size
 * of the vector and set the other parts to zero, while XY, YZ, XZ and ZW give a shorter vector.
 * Comparisons go part by part, and the strict ones build on those that allow equality.
 */
namespace Orvane;

/// <summary>Parts and comparisons of vectors.</summary>
public static class VectorExtensions
{
    /// <summary>
    /// Only the strict Vector3 comparisons use it; being squared, it stands for a distance of
    /// 0.00001.
    /// </summary>
    const float Same = 1e-10f;          // squared distance below which two vectors are equal

    public static Vector2 MaskX(this Vector2 v) => new(v.X, 0);
    public static Vector2 MaskY(this Vector2 v) => new(0, v.Y);
    public static Vector3 MaskX(this Vector3 v) => new(v.X, 0, 0);
    public static Vector3 MaskY(this Vector3 v) => new(0, v.Y, 0);
    public static Vector3 MaskZ(this Vector3 v) => new(0, 0, v.Z);
    public static Vector3 MaskXY(this Vector3 v) => new(v.X, v.Y, 0);
    public static Vector3 MaskYZ(this Vector3 v) => new(0, v.Y, v.Z);
    public static Vector3 MaskXZ(this Vector3 v) => new(v.X, 0, v.Z);

    public static Vector3 ToVector3(this Vector2 v) => new(v, 0);
    public static Vector2 XY(this Vector3 v) => new(v.X, v.Y);
    public static Vector2 YZ(this Vector3 v) => new(v.Y, v.Z);
    public static Vector2 XZ(this Vector3 v) => new(v.X, v.Z);
    public static Vector2 XY(this Vector4 v) => new(v.X, v.Y);
    public static Vector2 ZW(this Vector4 v) => new(v.Z, v.W);
    /// <summary>
    /// Writes into the caller's own variable through the reference, so it can't be called on a
    /// property's value; Z and W stay.
    /// </summary>
    public static void SetXY(ref this Vector4 v, Vector2 xy) => (v.X, v.Y) = (xy.X, xy.Y);
    public static void SetZW(ref this Vector4 v, Vector2 zw) => (v.Z, v.W) = (zw.X, zw.Y);

    /// <summary>
    /// Part by part, neither dot nor cross product: (1, 2, 3) and (4, 5, 6) give (4, 10, 18).
    /// </summary>
    public static Vector3 Multiply(this Vector3 v, Vector3 other) => v * other;

    /// <summary><see cref="Utils.Loop"/> for each part.</summary>
    public static Vector2 Loop(this Vector2 v, Vector2 length) => new(Utils.Loop(v.X, length.X), Utils.Loop(v.Y, length.Y));

    /// <summary>No part is smaller, and the vectors differ.</summary>
    public static bool IsGreaterThan(this Vector2 v, Vector2 other) => v.IsGreaterThanOrEqual(other) && v != other;
    public static bool IsLessThan(this Vector2 v, Vector2 other) => v.IsLessThanOrEqual(other) && v != other;
    /// <summary>
    /// Not the opposite of IsLessThan: for (1, 5) and (2, 3) all four comparisons are false.
    /// </summary>
    public static bool IsGreaterThanOrEqual(this Vector2 v, Vector2 other) => v.X >= other.X && v.Y >= other.Y;
    public static bool IsLessThanOrEqual(this Vector2 v, Vector2 other) => v.X <= other.X && v.Y <= other.Y;

    /// <summary>No part is smaller, and the vectors differ.</summary>
    public static bool IsGreaterThan(this Vector3 v, Vector3 other) => v.IsGreaterThanOrEqual(other) && Vector3.DistanceSquared(v, other) >= Same;
    /// <summary>
    /// (0, 0, 0) isn't less than (0.000001, 0, 0), as their squared distance, 1e-12, is below Same.
    /// </summary>
    public static bool IsLessThan(this Vector3 v, Vector3 other) => v.IsLessThanOrEqual(other) && Vector3.DistanceSquared(v, other) >= Same;
    public static bool IsGreaterThanOrEqual(this Vector3 v, Vector3 other) => v.X >= other.X && v.Y >= other.Y && v.Z >= other.Z;
    public static bool IsLessThanOrEqual(this Vector3 v, Vector3 other) => v.X <= other.X && v.Y <= other.Y && v.Z <= other.Z;

    /// <summary>Equal but for what calculating leaves behind.</summary>
    public static bool IsApproximately(this Vector2 v, Vector2 other) => Near(v.X, other.X) && Near(v.Y, other.Y);

    /// <summary>
    /// The tolerance grows with the larger number: 1000 and 1000.0005 are near, since 0.0005 is
    /// below 0.001. The tiny floor lets 0 equal 0 under the strict comparison, yet 0 and 0.0000001
    /// are not near.
    /// </summary>
    static bool Near(float a, float b) => MathF.Abs(a - b) < MathF.Max(1e-6f * MathF.Max(MathF.Abs(a), MathF.Abs(b)), float.Epsilon * 8);
}
