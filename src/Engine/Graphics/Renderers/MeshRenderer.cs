using System.Numerics;
using Silk.NET.OpenGL;

namespace Engine;

/// <summary>
/// Shows a mesh, each of its slots with the material that lies there; the last material serves all slots that remain.
/// Cut-out things bring a shadow with their mesh and throw it on the floor.
/// </summary>
public class MeshRenderer : Renderer
{
    /// <summary>In pixels.</summary>
    const float SmallestToHide = 220;

    static readonly int mainTexture = Properties.IdOf("_MainTex");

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
    protected override long Look => Mesh is { IsAlive: true } mesh
        ? HashCode.Combine(mesh, mesh.Version, Texture, ThrowsShadow, Floor, HashCode.Combine(Room, Room?.LightWay, ShadowShare)) : 0;

    /// <summary>The shadow, when there is one and it is wanted.</summary>
    internal CardShadow? Shadow => ThrowsShadow ? Mesh?.Shadow : null;

    internal float ShadowStrength => ShadowShare * Opacity;

    /// <summary>Those before it are left out.</summary>
    protected virtual int FirstSlot => 0;

    internal override Vector2 SpanOf(Camera camera)
    {
        if (camera.Target != null || Mesh is not { IsAlive: true } mesh || mesh.PictureSize == Engine.Texture.AnySpan)
        {
            return Engine.Texture.AnySpan;
        }
        var world = Transform.World;
        Vector2 right = new(world.M11, world.M12);
        // a turned picture is drawn from finer mipmaps than an upright one, and what is small for the moment will grow
        float turn = MathF.Max(MathF.Abs(right.X), MathF.Abs(right.Y)) / MathF.Max(right.Length(), 1e-6f);
        float scale =
            MathF.Max(1, MathF.Max(new Vector3(world.M11, world.M12, world.M13).Length(), new Vector3(world.M21, world.M22, world.M23).Length()));
        return mesh.PictureSize * scale * camera.PixelsOfUnit(Bounds) / MathF.Max(turn, .5f);
    }

    protected internal override void DrawSolid(Gpu gpu, Camera camera)
    {
        if (gpu.Shows(Bounds) && HidesMore(camera))
        {
            Materials[^1].Use(gpu, Picture, Overrides, Paint, SpanOf(camera)).SetPlace(gpu, Transform.World, Mesh!.Bounds.Size);
            gpu.Gl.Disable(EnableCap.Blend);
            Mesh.DrawSolid(gpu, all: IsWhollySolid);
        }
    }

    /// <summary>Its material lets nothing shine through, whatever the picture is like.</summary>
    bool IsWhollySolid => Materials is [{ Shader.Blend: BlendMode.None }];

    /// <summary>Small cards hide little, and their soft rim would reach into what counts as opaque.</summary>
    protected virtual bool HidesMore(Camera camera) =>
        Mesh is { IsAlive: true, HasSolid: true } mesh && IsSolid && !Overrides.Find(mainTexture, out _)
        && (mesh.IsCutOut || MathF.Max(Bounds.Size.X, Bounds.Size.Y) * camera.PixelsOfUnit(Bounds) >= SmallestToHide);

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
        if (!gpu.Shows(Bounds))
        {
            return;     // only its shadow reaches into what is drawn
        }
        gpu.Quads.Flush();
        var span = SpanOf(camera);
        bool withoutSolid = gpu.Frame.HasSolid && HidesMore(camera);
        if (Materials.Length <= 1)
        {
            if (!withoutSolid || !IsWhollySolid)
            {
                Draw(gpu, mesh, Shared ?? gpu.Plain, -1, span, withoutSolid);
            }
            return;
        }
        for (int slot = FirstSlot; slot < mesh.SlotCount; slot++)
        {
            Draw(gpu, mesh, Materials[Math.Min(slot, Materials.Length - 1)], slot, span, withoutSolid);
        }
    }

    void Draw(Gpu gpu, Mesh mesh, Material material, int slot, Vector2 span, bool withoutSolid)
    {
        if (slot >= 0 && mesh.TrianglesOf(slot).IsEmpty)
        {
            return;
        }
        material.Use(gpu, Picture, Overrides, Paint, span).SetPlace(gpu, Transform.World, mesh.Bounds.Size);
        mesh.Draw(gpu, slot, withoutSolid);
    }
}
