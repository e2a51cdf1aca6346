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

    /// <summary>Share of the shadow. It fades with the thing by itself; set this when a shader of its own makes the thing vanish.</summary>
    public float ShadowShare { get; set; } = 1;

    /// <summary>Height of what the thing stands on, or would fall on: the ground, a table, a tray.</summary>
    public float Floor { get; set; }

    /// <summary>Where it stands indoors. That room draws its shadow on the floor.</summary>
    internal Room? Room { get; set; }

    internal override Bounds DrawnBounds => Shadow is { } shadow ? Bounds.Union(shadow.BoundsOf(this)) : Bounds;
    protected override Texture? Picture => Texture;
    protected override Bounds LocalBounds => Mesh?.Bounds ?? default;
    protected override long Look => Mesh is { IsAlive: true } mesh ? HashCode.Combine(mesh, mesh.Version, Texture, ThrowsShadow, Floor, HashCode.Combine(Room, Room?.LightWay, ShadowShare)) : 0;

    /// <summary>The shadow, when there is one and it is wanted.</summary>
    internal CardShadow? Shadow => ThrowsShadow ? Mesh?.Shadow : null;

    internal float ShadowStrength => ShadowShare * Opacity;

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
                shadow.DrawOnFloor(gpu.Quads, this, Floor);
            }
            shadow.DrawBehind(gpu.Quads, this);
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
        material.Use(gpu, Picture, Overrides, Paint).SetPlace(gpu, Transform.World, mesh.Bounds.Size);
        mesh.Draw(gpu, slot);
    }
}
