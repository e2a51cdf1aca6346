namespace Engine;

/// <summary>Shows a mesh, each of its slots with the material that lies there; the last material serves all slots that remain.</summary>
public sealed class MeshRenderer : Renderer
{
    public Mesh? Mesh { get; set; }

    protected override Bounds LocalBounds => Mesh?.Bounds ?? default;
    protected override long Look => Mesh is { IsAlive: true } mesh ? HashCode.Combine(mesh, mesh.Version) : 0;

    protected internal override void Draw(Gpu gpu, Camera camera)
    {
        if (Mesh is not { IsAlive: true } mesh)
        {
            return;
        }
        gpu.Quads.Flush();
        var world = Transform.World;
        for (int slot = 0; slot < mesh.SlotCount; slot++)
        {
            var material = Materials.Length == 0 ? gpu.Plain : Materials[Math.Min(slot, Materials.Length - 1)];
            material.Use(gpu, null, Overrides);
            material.Shader.SetWorld(gpu, world);
            mesh.Draw(gpu, slot);
        }
    }
}
