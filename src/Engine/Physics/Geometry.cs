using System.Numerics;

namespace Engine;

/// <summary>What a collider is made of, in its own units. Places, turns, scales and mirrors are applied outside.</summary>
abstract class Geometry
{
    public abstract Bounds Bounds { get; }

    /// <summary>The point that lies farthest in a direction.</summary>
    public abstract Vector3 FarthestTo(Vector3 direction);

    /// <summary>Where a ray enters, in lengths of its direction, if that is nearer than <paramref name="distance"/>.</summary>
    public abstract bool Meet(Vector3 origin, Vector3 direction, ref float distance, out Vector3 normal);

    public virtual float Volume => Bounds.Size.X * Bounds.Size.Y * Bounds.Size.Z;

    /// <summary>How the mass lies round the middle: the mean of the squared distances along each axis.</summary>
    public virtual Vector3 Spread => Bounds.Extents * Bounds.Extents / 3;

    /// <summary>The upright box round it once it is moved and turned.</summary>
    public virtual Bounds BoundsAt(in Matrix4x4 place) => Bounds.Transform(place);
}

sealed class BoxGeometry(Vector3 center, Vector3 size) : Geometry
{
    readonly Vector3 half = Vector3.Abs(size) / 2;

    public override Bounds Bounds { get; } = new(center, Vector3.Abs(size) / 2);

    public override Vector3 FarthestTo(Vector3 direction) => center + Vector3.CopySign(half, direction);

    public override bool Meet(Vector3 origin, Vector3 direction, ref float distance, out Vector3 normal)
    {
        // the ray is inside between the last side it enters and the first it leaves
        Vector3 way = Vector3.One / direction, low = (center - half - origin) * way, high = (center + half - origin) * way;
        Vector3 enter = Vector3.Min(low, high), leave = Vector3.Max(low, high);
        float start = MathF.Max(enter.X, MathF.Max(enter.Y, enter.Z)), end = MathF.Min(leave.X, MathF.Min(leave.Y, leave.Z));
        normal = start == enter.X ? new Vector3(-MathF.Sign(direction.X), 0, 0) : start == enter.Y
            ? new Vector3(0, -MathF.Sign(direction.Y), 0) : new Vector3(0, 0, -MathF.Sign(direction.Z));
        if (!(start >= 0 && start <= end && start < distance))
        {
            return false;
        }
        distance = start;
        return true;
    }
}

sealed class SphereGeometry(Vector3 center, float radius) : Geometry
{
    public override Bounds Bounds { get; } = new(center, new Vector3(radius));
    public override float Volume => 4 / 3f * MathF.PI * radius * radius * radius;
    public override Vector3 Spread => new(radius * radius / 5);

    public override Vector3 FarthestTo(Vector3 direction) => direction == Vector3.Zero ? center : center + Vector3.Normalize(direction) * radius;

    public override bool Meet(Vector3 origin, Vector3 direction, ref float distance, out Vector3 normal)
    {
        var from = origin - center;
        float a = direction.LengthSquared(), b = Vector3.Dot(from, direction), c = from.LengthSquared() - radius * radius;
        float root = b * b - a * c, start = (-b - MathF.Sqrt(root)) / a;
        normal = from + direction * start;
        if (!(c >= 0 && root >= 0 && start >= 0 && start < distance))
        {
            return false;
        }
        distance = start;
        return true;
    }

    public override Bounds BoundsAt(in Matrix4x4 place)
    {
        var reach = new Vector3(new Vector3(place.M11, place.M21, place.M31).Length(),
            new Vector3(place.M12, place.M22, place.M32).Length(), new Vector3(place.M13, place.M23, place.M33).Length());
        return new Bounds(Vector3.Transform(center, place), reach * radius);
    }
}
