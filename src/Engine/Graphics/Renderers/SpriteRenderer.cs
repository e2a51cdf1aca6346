using System.Numerics;

namespace Engine;

/// <summary>Shows a flat picture, with a material of its own when the usual one won't do.</summary>
public class SpriteRenderer : Renderer
{
    const float PixelsPerUnit = 100;

    public Texture? Texture { get; set; }
    public Color Color { get; set; } = Color.White;

    /// <summary>Width and height in the world. 0 takes the picture's own size, 100 pixels a unit.</summary>
    public Vector2 Size { get; set; }

    /// <summary>The point of the picture (0 to 1) that stands at the object's place.</summary>
    public Vector2 Pivot { get; set; } = new(.5f);
    public bool FlipX { get; set; }

    protected override Texture? Picture => Texture;
    protected override long Look => HashCode.Combine(Texture, Color, Size, Pivot, FlipX);
    protected override Bounds LocalBounds => BoundsIn(new Area(0, 0, 1, 1));

    protected override Bounds BoundsOf(Area part) => BoundsIn(FlipX ? part with { X = 1 - part.X - part.Width } : part).Transform(Transform.World);

    protected internal override void Draw(Gpu gpu, Camera camera)
    {
        var corners = gpu.Quads.Add(Shared, Texture, 1, Overrides.Entries.IsEmpty ? null : Overrides);
        var bounds = LocalBounds;
        var world = Transform.World;
        uint color = (Shared?.Shader.Blend ?? BlendMode.Premultiplied) == BlendMode.Premultiplied ? Color.Premultiplied : Color.Packed;
        for (int i = 0; i < 4; i++)
        {
            var corner = QuadBatch.Corners[i];
            corners[i] = new QuadVertex(Vector3.Transform(bounds.Min + bounds.Size * new Vector3(corner, 0), world),
                FlipX ? corner with { X = 1 - corner.X } : corner, color)
            {
                Uv2 = corner,
            };
        }
    }

    Vector2 FullSize => Size != Vector2.Zero ? Size : (Texture ?? Shared?.MainTexture)?.Size / PixelsPerUnit ?? Vector2.One;

    Bounds BoundsIn(Area part)
    {
        var size = FullSize;
        return Bounds.Between(new Vector3((part.Min - Pivot) * size, 0), new Vector3((part.Max - Pivot) * size, 0));
    }
}
