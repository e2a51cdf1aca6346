using SkiaSharp;

namespace ContentTool;

/// <summary>The card that a sticker is cut from.</summary>
static class StickerMesh
{
    const int Pixels = 1024;
    public const float Height = 2;
    const float Foot = 972f / 1024, Thickness = 24f / 1024;

    /// <summary>A prop fills its sheet like any drawing, so that it can be coloured, and is worn at the size of a head.</summary>
    const float PropHeight = .9f;

    public static Product Make(Source source, Drawing drawing)
    {
        using var picture = drawing.Render(Pixels, Pixels);
        var cut = source.Path.StartsWith("props/") ? new CardCut(PropHeight, LowestRow(picture) / Pixels, Thickness * Height / PropHeight)
            : new CardCut(Height, Foot, Thickness);
        return new Product(StickerFiles.Mesh(source), cut.Make(picture).Encode());
    }

    static float LowestRow(SKBitmap picture) => picture.GetPixelSpan().LastIndexOf(byte.MaxValue) / picture.RowBytes;
}
