namespace Engine;

/// <summary>
/// Shows a mesh, each of its slots with the material that lies there; the last material serves all slots that remain.
/// Cut-out things bring a shadow with their mesh and throw it on the floor.
/// </summary>
public class MeshRenderer : Renderer
{
    public Mesh? Mesh { get; set; }

    /// <summary>Shown in place of the materials' main textures.</summary>
    public Texture? Texture { get; set; }
    public bool ThrowsShadow { get; set; } = true;

    /// <summary>Height of what the thing stands on, or would fall on: the ground, a table, a tray.</summary>
    public float Floor { get; set; }

    /// <summary>Where it stands indoors. That room draws its shadow on the floor.</summary>
    internal Room? Room { get; set; }

    internal override Bounds DrawnBounds => Shadow is { } shadow
        ? Bounds.Union(shadow.BoundsOnFloor(Transform, Room?.Level ?? Floor, indoors: Room != null)).Union(shadow.BoundsBehind(Transform.World)) : Bounds;
    protected override Texture? Picture => Texture;
    protected override Bounds LocalBounds => Mesh?.Bounds ?? default;
    protected override long Look => Mesh is { IsAlive: true } mesh ? HashCode.Combine(mesh, mesh.Version, Texture, ThrowsShadow, Floor, Room) : 0;

    /// <summary>The shadow, when there is one and it is wanted.</summary>
    internal CardShadow? Shadow => ThrowsShadow ? Mesh?.Shadow : null;

    /// <summary>Those before it are left out.</summary>
    protected virtual int FirstSlot => 0;

    protected internal override void Draw(Gpu gpu, Camera camera)
    {
        if (Mesh is not { IsAlive: true } mesh)
        {
            return;
        }
        if (Shadow is { } shadow)
        {
            if (Room == null && (Floor != 0 || !gpu.Frame.HasGround))
            {
                shadow.DrawOnFloor(gpu.Quads, Transform, Floor, tray: Floor != 0);
            }
            shadow.DrawBehind(gpu.Quads, Transform.World);
        }
        gpu.Quads.Flush();
        if (Materials.Length <= 1)
        {
            Draw(gpu, mesh, Shared ?? gpu.Plain, -1);
            return;
        }
        for (int slot = FirstSlot; slot < mesh.SlotCount; slot++)
        {
            Draw(gpu, mesh, Materials[Math.Min(slot, Materials.Length - 1)], slot);
        }
    }

    void Draw(Gpu gpu, Mesh mesh, Material material, int slot)
    {
        if (slot >= 0 && mesh.TrianglesOf(slot).IsEmpty)
        {
            return;
        }
        material.Use(gpu, Picture, Overrides);
        material.Shader.SetWorld(gpu, Transform.World);
        mesh.Draw(gpu, slot);
    }
}
