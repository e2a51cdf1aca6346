using SkiaSharp;

namespace ContentTool;

/// <summary>The sticker "stickers/A/B/C.svg" as it shows until the child has coloured its page.</summary>
static class StickerPictures
{
    const int Size = 512;

    /// <summary>The card's own colour: pictures are opaque, as the child's are, and a mask or a mesh cuts them out.</summary>
    static readonly SKColor Card = SKColor.Parse("#FFF6E3");

    public static IEnumerable<Product> Make(Source source)
    {
        var drawing = new Drawing(source);
        using var art = drawing.Render(Size, Size);
        byte[] shape = [.. Enumerable.Range(0, Size * Size).Select(i => art.GetPixelSpan()[i * 4 + 3])];
        using var onCard = drawing.Render(Size, Size, Card);
        yield return StickerMesh.Make(source, drawing);
        byte[] picture = PngFile.Encode(onCard), mask = Mask(shape);
        yield return new Product(StickerFiles.Texture(source, "ui_512"), picture);
        yield return new Product(StickerFiles.Texture(source, "mask_512"), mask);
        yield return new Product(StickerFiles.Thumbnail(source, "ui_512"), picture);
        yield return new Product(StickerFiles.Thumbnail(source, "mask_512"), mask);
    }

    /// <summary>White where it shows, clear elsewhere.</summary>
    public static byte[] Mask(byte[] shape) =>
        PngFile.Encode(Size, Size, shape, [.. Enumerable.Range(0, 256).Select(i => SKColors.White.WithAlpha((byte)i))]);
}
