using Engine;
using SkiaSharp;

namespace ContentTool;

/// <summary>
/// The card that a sticker is cut from. Its face (slot 2) takes any opaque picture of the whole drawing, above all the one
/// that the child has coloured; slot 0 is the edge, slot 1 is free.
/// </summary>
static class StickerMesh
{
    const int Pixels = 1024, Cells = 300;
    const float Height = 2, Foot = 972f / 1024, Thickness = 24f / 1024, Detail = .007f;

    /// <summary>A prop fills its sheet like any drawing, so that it can be coloured, and is worn at the size of a head.</summary>
    const float PropHeight = .9f;

    public static Product Make(Source source, Drawing drawing)
    {
        using var picture = drawing.Render(Pixels, Pixels);
        var (unit, foot) = source.Path.StartsWith("props/") ? (PropHeight / Pixels, LowestRow(picture)) : (Height / Pixels, Foot * Pixels);
        var shape = new CardShape(picture, foot, unit);
        shape.AddEdge(Thickness * Height, Detail, Cells);
        shape.AddCutFace(Detail, Cells);
        var shadow = new CardShadow(ShadowPictures.OnGround(picture, foot, unit), ShadowPictures.OnWall(picture, foot, unit));
        return new Product(StickerFiles.Mesh(source), shape.ToMesh(shadow, threeSlots: true).Encode());
    }

    static float LowestRow(SKBitmap picture) => picture.GetPixelSpan().LastIndexOf(byte.MaxValue) / picture.RowBytes;
}
