using System.Text;
using System.Xml.Linq;
using SkiaSharp;

namespace ContentTool;

/// <summary>The sticker "stickers/A/B/C.svg" as it shows until the child has coloured its page.</summary>
static class StickerPictures
{
    const int Size = 512, Border = 40;
    const string CardColour = "#FFF6E3";

    public static IEnumerable<Product> Make(Source source) => Make(source, new Drawing(source));

    /// <summary>The sticker of a page that nobody has drawn in cut paper.</summary>
    public static Drawing OnCard(Source page)
    {
        var xml = new Drawing(page).Xml;
        var regions = xml.Root!.Elements().First(e => (string?)e.Attribute("id") == "regions");
        var card = new XElement(regions);
        card.DescendantsAndSelf().Attributes().Where(a => a.Name.LocalName is "id" or "fill" or "stroke" or "stroke-width" or "style").Remove();
        card.Descendants().Where(e => e.Attribute("clip-path") != null).Remove();
        card.Add(new XAttribute("fill", CardColour), new XAttribute("stroke", CardColour), new XAttribute("stroke-width", Border));
        regions.AddBeforeSelf(card);
        return new Drawing(page with { Bytes = Encoding.UTF8.GetBytes(xml.ToString()) });
    }

    /// <summary>Opaque, as the child's pictures are: a mask or a mesh cuts it out.</summary>
    public static SKBitmap Picture(Drawing drawing) => drawing.Render(Size, Size, SKColor.Parse(CardColour));

    public static IEnumerable<Product> Make(Source source, Drawing drawing)
    {
        using var art = drawing.Render(Size, Size);
        byte[] shape = [.. Enumerable.Range(0, Size * Size).Select(i => art.GetPixelSpan()[i * 4 + 3])];
        using var onCard = Picture(drawing);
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
