using System.Numerics;

namespace Engine;

/// <param name="Normal">Points away from the surface, towards where the ray came from.</param>
public readonly record struct RayHit(Vector3 Point, Vector3 Normal, float Distance, Collider Collider)
{
    public SceneObject Object => Collider.Object;
}
