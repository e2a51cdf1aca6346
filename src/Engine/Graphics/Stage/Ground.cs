using System.Numerics;
using System.Runtime.CompilerServices;

namespace Engine;

/// <summary>The ground of a stage, painted from above. Its object stands at the back edge; it reaches towards the viewer.</summary>
public sealed class Ground() : Floor("Materials/Ground")
{
    readonly List<(CardShadow Shadow, MeshRenderer Thing)> thrown = [];

    public float Width { get; set; } = 37;
    public float Depth { get; set; } = 14.5f;

    protected override long Look => HashCode.Combine(Texture, Width, Depth);
    protected override Bounds LocalBounds => Bounds.Between(new Vector3(-Width / 2, 0, -Depth), new Vector3(Width / 2, 0, 0));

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

    private protected override void DrawShadows(Gpu gpu, Camera camera)
    {
        gpu.Frame.HasGround = true;
        foreach (var renderer in App.SceneRenderer.Renderers)
        {
            if (renderer is MeshRenderer { Shadow: { } shadow, Floor: 0, Room: null } thing && camera.Shows(thing)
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

    private protected override void DrawPicture(QuadBatch quads, Camera camera)
    {
        var corners = quads.Add(Shared, Texture, 1, Overrides, SpanOf(camera));
        var world = Transform.World;
        for (int i = 0; i < 4; i++)
        {
            var uv = QuadBatch.Corners[i];
            corners[i] = new QuadVertex(Vector3.Transform(new Vector3((uv.X - .5f) * Width, 0, (uv.Y - 1) * Depth), world), uv, Color.White.Packed);
        }
    }
}
