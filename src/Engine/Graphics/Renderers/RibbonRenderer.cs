using System.Numerics;

namespace Engine;

/// <summary>A line of any width through points in the world, always with its broad side to the camera. Each piece lies at its own depth.</summary>
public abstract class RibbonRenderer : Renderer
{
    QuadVertex[] quads = [];

    public float Width { get; set; } = .1f;

    /// <summary>Share of the width from the beginning (0) to the end (1).</summary>
    public Curve? Widths { get; set; }
    public Color Color { get; set; } = Color.White;
    public Gradient? Colors { get; set; }

    /// <summary>Laid along the line once, or as often as it fits when it repeats.</summary>
    public Texture? Texture { get; set; }

    protected override Texture? Picture => Texture;
    protected override long Look => HashCode.Combine(Width, Widths, Color, Colors, Texture);

    /// <summary>Where it goes in the world.</summary>
    protected abstract ReadOnlySpan<Vector3> Way { get; }

    internal override Vector3 PlaceOf(int piece) => (quads[piece * 4].Position + quads[piece * 4 + 2].Position) / 2;

    internal override void DrawPiece(Gpu gpu, Camera camera, int piece) =>
        quads.AsSpan(piece * 4, 4).CopyTo(gpu.Quads.Add(Shared, Texture, 1, Overrides.Entries.IsEmpty ? null : Overrides));

    internal override int Split(Camera camera)
    {
        var points = Way;
        if (points.Length < 2)
        {
            return 0;
        }
        if (quads.Length < (points.Length - 1) * 4)
        {
            quads = new QuadVertex[points.Length * 4];
        }
        float length = 0, way = 0;
        for (int i = 1; i < points.Length; i++)
        {
            length += Vector3.Distance(points[i - 1], points[i]);
        }
        float repeats = Texture is { Repeat: true } ? length / (Width * Texture.Width / Texture.Height) : 1;
        var eye = camera.Eye;
        QuadVertex left = default, right = default;
        for (int i = 0; i < points.Length; i++)
        {
            way += i > 0 ? Vector3.Distance(points[i - 1], points[i]) : 0;
            float part = length > 0 ? way / length : 0;
            var side = Side(points, i, eye - points[i]) * (Width / 2 * (Widths?.Evaluate(part) ?? 1));
            uint color = (Colors == null ? Color : Color * Colors.Evaluate(part)).Premultiplied;
            QuadVertex nextLeft = new(points[i] + side, new Vector2(part * repeats, 1), color),
                nextRight = new(points[i] - side, new Vector2(part * repeats, 0), color);
            if (i > 0)
            {
                var quad = quads.AsSpan((i - 1) * 4, 4);
                (quad[0], quad[1], quad[2], quad[3]) = (right, left, nextLeft, nextRight);
            }
            (left, right) = (nextLeft, nextRight);
        }
        return points.Length - 1;
    }

    /// <summary>Across the line at a point, longer where the line bends, so that it keeps its width there.</summary>
    static Vector3 Side(ReadOnlySpan<Vector3> points, int i, Vector3 towardsEye)
    {
        Vector3 before = Unit(i > 0 ? points[i] - points[i - 1] : points[1] - points[0]),
            after = Unit(i < points.Length - 1 ? points[i + 1] - points[i] : before);
        var along = Unit(before + after);
        var side = Unit(Vector3.Cross(along, towardsEye));
        return before == Vector3.Zero ? side : side / MathF.Max(.5f, Vector3.Dot(along, before));       // a point given twice is no bend

        static Vector3 Unit(Vector3 v) => v.LengthSquared() > 1e-12f ? Vector3.Normalize(v) : Vector3.Zero;
    }
}
