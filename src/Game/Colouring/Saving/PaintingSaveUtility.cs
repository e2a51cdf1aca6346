namespace Orvane.Painting;

/// <summary>Takes the images that are kept of a page.</summary>
public static class PaintingSaveUtility
{
    const int PageSide = 1024, ThumbnailSide = 512;

    /// <summary>
    /// The program only stops to copy the canvas; all else happens on a worker. So the child can go on painting meanwhile.
    /// </summary>
    /// <param name="mirrorMask">What must stay readable when the sticker faces the other way; none when all may be turned round.</param>
    public static async Task<Dictionary<StickerImageType, Texture>> TakeImages(RenderTexture userDrawing, Texture? lineArt, Texture? mirrorMask)
    {
        using var canvas = new RenderTexture(App.Current.Gpu, PageSide, PageSide);      // on a large screen the page has four times as many pixels
        canvas.Copy(userDrawing);
        var color = await canvas.ReadLater();
        Task<Texture>? lines = lineArt?.CopyForWorker(), mask = mirrorMask?.CopyForWorker();
        return await Task.Run(async () => ImagesOf(color, lines == null ? null : await lines, mask == null ? null : await mask));
    }

    static Dictionary<StickerImageType, Texture> ImagesOf(Texture color, Texture? lines, Texture? mirrorMask)
    {
        int width = UserStickerQualitySettings.TextureWidth, height = UserStickerQualitySettings.TextureHeight;
        var page = new Texture(PageSide, PageSide, color.Pixels.ToArray());
        if (lines != null)
        {
            DataServiceExtensions.DrawLines(page, lines);
        }
        var images = new Dictionary<StickerImageType, Texture>
        {
            [StickerImageType.UserColor] = color,
            [StickerImageType.UserComposite] = page.Resized(width, height),
            [StickerImageType.UserUI_512] = page.Resized(ThumbnailSide, ThumbnailSide),
        };
        if (mirrorMask != null && DataServiceExtensions.MirrorTexture(page, mirrorMask) is { } mirrored)
        {
            images[StickerImageType.UserCompositeCustomMirrored] = mirrored.Resized(width, height);
        }
        return images;
    }
}
