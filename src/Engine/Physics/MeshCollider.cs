namespace Engine;

/// <summary>
/// Has the exact shape of a mesh for rays, overlaps and volumes. Rigid bodies bounce off the hull round it; without a mesh there is nothing.
/// </summary>
public sealed class MeshCollider : Collider
{
    Mesh? mesh;

    public Mesh? Mesh { get => mesh; set => Change(ref mesh, value); }

    /// <summary>Without a mesh of its own it takes the one that this renderer has when the collider is first needed.</summary>
    public MeshRenderer? ShapeOf { get; set; }

    private protected override Geometry? MakeGeometry() => App.Physics.GeometryOf(mesh ?? ShapeOf?.Mesh);
}
