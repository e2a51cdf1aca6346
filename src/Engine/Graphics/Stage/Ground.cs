using System.Numerics;
using System.Runtime.CompilerServices;

namespace Engine;

/// <summary>
/// The floor of a stage, painted from above. Its object stands at the back edge; it reaches towards the viewer.
/// With it come the shadows of all that stands on it, before any of these things is drawn.
/// </summary>
public sealed class Ground : Renderer
{
    const string UsualMaterial = "Materials/Ground";

    readonly List<(CardShadow Shadow, MeshRenderer Thing)> thrown = [];

    public Texture? Texture { get; set; }
    public float Width { get; set; } = 37;
    public float Depth { get; set; } = 14.5f;

    protected override Texture? Picture => Texture;
    protected override long Look => HashCode.Combine(Texture, Width, Depth);
    protected override Bounds LocalBounds => Bounds.Between(new Vector3(-Width / 2, 0, -Depth), new Vector3(Width / 2, 0, 0));

    protected internal override void OnCreate()
    {
        if (Materials.Length == 0 && App.Assets.Load<Material>(UsualMaterial) is { } usual)
        {
            Materials = [usual];
        }
    }

    /// <summary>It is seen at a flat angle, so its rows lie much closer in the picture than its columns.</summary>
    internal override Vector2 SpanOf(Camera camera)
    {
        const float little = .05f;
        var below = camera.ScreenRay(new Vector2(camera.PictureSize.X / 2, 0));         // nothing of it is seen nearer than at the lower edge
        float length = (Transform.WorldPosition.Y - below.Origin.Y) / below.Direction.Y;
        if (!(length > 0))
        {
            return Texture.AnySpan;
        }
        var nearest = below.At(length);
        nearest.Z = Math.Clamp(nearest.Z, Transform.WorldPosition.Z - Depth, Transform.WorldPosition.Z);
        return new Vector2(Width * PixelsAlong(Vector3.UnitX), Depth * PixelsAlong(Vector3.UnitZ));

        float PixelsAlong(Vector3 way) =>
            Vector2.Distance(camera.WorldToScreen(nearest).AsVector2(), camera.WorldToScreen(nearest + way * little).AsVector2()) / little;
    }

    protected internal override void DrawSolid(Gpu gpu, Camera camera)
    {
        if (IsSolid)
        {
            DrawFloor(gpu.Quads, camera);
            gpu.Quads.Flush();
        }
    }

    /// <summary>The floor, and the shadows that lie on it.</summary>
    internal override int Split(Camera camera) => 2;

    protected internal override void Draw(Gpu gpu, Camera camera)
    {
        DrawPiece(gpu, camera, 0);
        DrawPiece(gpu, camera, 1);
    }

    internal override void DrawPiece(Gpu gpu, Camera camera, int piece)
    {
        if (piece == 0)
        {
            if (!gpu.Frame.HasSolid || !IsSolid)
            {
                DrawFloor(gpu.Quads, camera);
            }
            return;
        }
        gpu.Frame.HasGround = true;
        foreach (var renderer in App.SceneRenderer.Renderers)
        {
            if (renderer is MeshRenderer { Shadow: { } shadow, Floor: 0, Room: null } thing && camera.Mask.Has(thing.Object.Layer)
                && gpu.Shows(shadow.BoundsOf(thing)))
            {
                thrown.Add((shadow, thing));
            }
        }
        // all have the same ink, so their order can't be seen; each picture is handed over once
        thrown.Sort(static (a, b) => RuntimeHelpers.GetHashCode(a.Shadow).CompareTo(RuntimeHelpers.GetHashCode(b.Shadow)));
        foreach (var (shadow, thing) in thrown)
        {
            shadow.DrawOnFloor(gpu.Quads, thing, Transform.WorldPosition.Y);
        }
        thrown.Clear();
    }

    void DrawFloor(QuadBatch quads, Camera camera)
    {
        var corners = quads.Add(Shared, Texture, 1, Overrides, SpanOf(camera));
        var world = Transform.World;
        for (int i = 0; i < 4; i++)
        {
            var uv = new Vector2(i / 2, i is 1 or 2 ? 1 : 0);
            corners[i] = new QuadVertex(Vector3.Transform(new Vector3((uv.X - .5f) * Width, 0, (uv.Y - 1) * Depth), world), uv, Color.White.Packed);
        }
    }
}
