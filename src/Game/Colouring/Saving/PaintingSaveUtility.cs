namespace Orvane.Painting;

/// <summary>Takes the images that are kept of a page.</summary>
public static class PaintingSaveUtility
{
    const int PageSide = 1024, ThumbnailSide = 512;

    /// <summary>
    /// The program only stops to copy the canvas; all else happens on a worker. So the child can go on painting meanwhile.
    /// </summary>
    /// <param name="earlier">None for a page that was white.</param>
    /// <param name="mirrorMask">What must stay readable when the sticker faces the other way; none when all may be turned round.</param>
    public static async Task<Dictionary<StickerImageType, Texture>> TakeImages(
        RenderTexture userDrawing, Task<EarlierPaint?>? earlier, Texture? lineArt, Texture? mirrorMask)
    {
        var color = await TakePage(userDrawing);
        var kept = earlier == null ? null : await earlier;
        Task<Texture>? lines = lineArt?.CopyForWorker(), mask = mirrorMask?.CopyForWorker();
        return await Task.Run(async () =>
        {
            kept?.Restore(color);
            return ImagesOf(color, lines == null ? null : await lines, mask == null ? null : await mask);
        });
    }

    /// <summary>The paint as it is now, in the size of its file.</summary>
    public static async Task<Texture> TakePage(RenderTexture userDrawing)
    {
        using var canvas = new RenderTexture(App.Current.Gpu, PageSide, PageSide);      // on a large screen the page has four times as many pixels
        canvas.Copy(userDrawing);
        return await canvas.ReadLater();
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
