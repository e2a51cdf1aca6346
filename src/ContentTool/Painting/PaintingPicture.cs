using SkiaSharp;

namespace ContentTool;

/// <summary>What the painting tools paint with: "painting/tips/NAME.svg", "patterns", "glitter", "stamps".</summary>
static class PaintingPicture
{
    public static IEnumerable<Product> Make(Source source)
    {
        var drawing = new Drawing(source);
        var (width, height) = ((int)drawing.Box.Width, (int)drawing.Box.Height);
        using var picture = drawing.Render(width, height);
        bool isTip = source.Name.StartsWith("tips/");
        yield return new Product($"Content/Orvane/Textures/Painting/{source.Name}.png", isTip ? Tip(picture) : PngFile.Encode(picture));
    }

    /// <summary>White everywhere, also where nothing is, or a shrunk tip would have a dark rim.</summary>
    static byte[] Tip(SKBitmap picture)
    {
        byte[] shape = [.. Enumerable.Range(0, picture.Width * picture.Height).Select(i => picture.GetPixelSpan()[i * 4 + 3])];
        return PngFile.Encode(picture.Width, picture.Height, shape, [.. Enumerable.Range(0, 256).Select(i => SKColors.White.WithAlpha((byte)i))]);
    }
}
