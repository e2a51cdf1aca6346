namespace Orvane.DressUp;

/// <summary>The sticker of a dressed character: one picture of it in two sizes, and what cuts that out.</summary>
static class OutfitPicture
{
    const int Side = 1024, ThumbnailSide = 512;

    /// <summary>
    /// Each part is cut out: what the child has painted beside it is not even seen on its page, and would stick to the card's white border in scraps.
    /// What the child hasn't coloured comes out as the mirror shows it: nobody gets a pale sticker.
    /// All that needs the character is drawn within the call. What is made of the drawings is read later.
    /// </summary>
    /// <param name="parts">The hindmost first.</param>
    public static async Task<Dictionary<StickerImageType, Texture>> Draw(CharacterNode[] parts)
    {
        var gpu = App.Current.Gpu;
        using var picture = new RenderTexture(gpu, Side, Side);
        using var thumbnail = new RenderTexture(gpu, ThumbnailSide, ThumbnailSide);
        using var mask = new RenderTexture(gpu, ThumbnailSide, ThumbnailSide);
        picture.Clear(Color.White);
        mask.Clear(default);
        picture.Begin();
        foreach (var part in parts)
        {
            Log.Detail($"SortLayerAndDraw, Kind:{part._kind}, Layer:{part.Layer}");
            if (part != parts[0])
            {
                Draw(part.Mask, gpu.White, PaintedPart.Shadow, PaintedPart.ShadowDrop);
            }
            Draw(part.Mask, part.getColorTexture() ?? gpu.White, Color.White);
            Draw(null, part.LineArt, Color.White);
        }
        picture.End();
        mask.Begin();
        foreach (var part in parts)
        {
            Draw(null, part.Mask, Color.White);
        }
        mask.End();
        var images = new Dictionary<StickerImageType, Texture>();
        images[StickerImageType.UserComposite] = await picture.ReadLater();
        thumbnail.Copy(picture);
        images[StickerImageType.UserUI_512] = await thumbnail.ReadLater();
        images[StickerImageType.UserMask_512] = await mask.ReadLater();
        return images;

        void Draw(Texture? cut, Texture? texture, Color color, float drop = 0)
        {
            if (texture != null)
            {
                var corners = gpu.Quads.Add(cut == null ? null : ThumbnailMaterials.Sticker(texture, cut), texture);
                QuadData.WholePage.DrawOnPage(corners, color.Premultiplied);
                foreach (ref var corner in corners)
                {
                    corner.Position.Y -= drop;
                }
            }
        }
    }
}
