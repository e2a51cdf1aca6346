using System.Numerics;

namespace Engine;

/// <summary>A line from a point on; the direction has length 1.</summary>
public readonly record struct Ray(Vector3 Origin, Vector3 Direction)
{
    public Vector3 At(float distance) => Origin + Direction * distance;

    /// <summary>Where it meets an endless plane; null when it runs along it or away from it.</summary>
    public float? Meet(Plane plane)
    {
        float towards = Plane.DotNormal(plane, Direction), distance = -Plane.DotCoordinate(plane, Origin) / towards;
        return towards != 0 && distance >= 0 ? distance : null;
    }
}
