namespace ContentTool;

/// <summary>What the program needs of a body or of a thing to wear: all that a page has, and what cuts it out.</summary>
static class WardrobeDrawing
{
    const int MaskSize = 512, IconSize = 256;
    const float CutWidth = 4;

    /// <summary>Of a card that was cut for a body with nothing on.</summary>
    const string BareBody = "0-0-0-0";

    public static IEnumerable<Product> Make(Source source)
    {
        var page = new ColouringPage(source);

        // the cut runs below the line: paper that looks out beyond it would shine
        using var shape = page.Drawing.Render(MaskSize, MaskSize, default, xml =>
        {
            xml.Root!.Elements().Single(group => (string?)group.Attribute("id") == "lines").Remove();
            xml.Root.Elements().Single(group => (string?)group.Attribute("id") == "regions").SetAttributeValue("stroke-width", CutWidth);
        });
        byte[] mask = StickerPictures.Mask([.. Enumerable.Range(0, MaskSize * MaskSize).Select(i => shape.GetPixelSpan()[i * 4 + 3])]);
        return [.. PageFiles.OfPage(source, page), new(StickerFiles.Texture(source, "mask_512"), mask),
            new(StickerFiles.Texture(source, "compact_mask_512"), mask), .. OfBody(source)];
    }

    static IEnumerable<Product> OfBody(Source source)
    {
        if (!source.Path.EndsWith("/body.svg"))
        {
            yield break;
        }
        var onCard = StickerPictures.OnCard(source);
        using var icon = onCard.Render(IconSize, IconSize);
        yield return new Product(StickerFiles.Texture(source, "editicon"), PngFile.Encode(icon));
        yield return StickerMesh.Make(source, onCard) with { Path = StickerFiles.Mesh(source, BareBody) };
    }
}
