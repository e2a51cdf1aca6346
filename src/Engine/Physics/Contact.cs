using System.Numerics;

namespace Engine;

/// <summary>Two solid things have met, seen from one of them.</summary>
/// <param name="Own">The part that was hit.</param>
/// <param name="Normal">Points from the other one to this one.</param>
/// <param name="RelativeVelocity">The other one's, as seen from this one, right before they met.</param>
public readonly record struct Contact(Collider Own, Collider Other, Vector3 Point, Vector3 Normal, Vector3 RelativeVelocity)
{
    /// <summary>What it met: the object of the other's rigid body, or of its collider when it has none.</summary>
    public SceneObject Object => Other.Body?.Object ?? Other.Object;
}
