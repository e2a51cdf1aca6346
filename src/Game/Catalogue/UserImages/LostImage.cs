namespace Orvane.Data;

/// <summary>Makes an image of the child again from the others of the same painting, when its own file is gone or damaged.</summary>
static class LostImage
{
    const int PageSide = 1024, ThumbnailSide = 512;

    /// <param name="stickerID">A sticker, or "ID_NUMBER" for an outfit or a painted copy.</param>
    /// <param name="texture">Takes the image.</param>
    /// <returns>false when the others are gone too, or there never were any.</returns>
    public static async Task<bool> Restore(string stickerID, StickerImageType kind, Texture texture)
    {
        string path = DataServiceExtensions.GetFullUserImagePath(stickerID, kind);
        if (await MakeAgain(stickerID, kind) is not { } image || !texture.IsAlive)
        {
            return false;
        }
        Log.Warning($"LostImage::Restore - '{path}' was made again from what is left of the painting");
        if (File.Exists(path))
        {
            App.Current.Files.Unlock(path);         // it can't be opened just now, but may be whole: only a new painting replaces it
        }
        else
        {
            byte[] file = await Task.Run(() => image.EncodeJpeg());
            _ = App.Current.Files.Write(path, () => file);
        }
        texture.Replace(image);
        return true;
    }

    static async Task<Texture?> MakeAgain(string stickerID, StickerImageType kind)
    {
        int width = UserStickerQualitySettings.TextureWidth, height = UserStickerQualitySettings.TextureHeight;
        switch (kind)
        {
            case StickerImageType.UserColor:        // it then has the lines in it, where they are drawn again anyway
                return await Load(StickerImageType.UserComposite, PageSide, PageSide) ?? await Load(StickerImageType.UserUI_512, PageSide, PageSide);
            case StickerImageType.UserComposite:
                return await LoadLined(width, height) ?? await Load(StickerImageType.UserUI_512, width, height);
            case StickerImageType.UserUI_512:
                return await Load(StickerImageType.UserComposite, ThumbnailSide, ThumbnailSide) ?? await LoadLined(ThumbnailSide, ThumbnailSide);
            case StickerImageType.UserCompositeCustomMirrored when RecordOf(stickerID) is { HasMirrorMask: true } sticker
                && sticker.Load<Texture>(sticker.EmbeddedMirrorMaskPath) is { } mask:
                var page = await Load(StickerImageType.UserComposite, mask.Width, mask.Height) ?? await LoadLined(mask.Width, mask.Height);
                var marks = await mask.CopyForWorker();
                return page == null ? null : await Task.Run(() => DataServiceExtensions.MirrorTexture(page, marks)?.Resized(width, height));
            default:
                return null;
        }

        async Task<Texture?> Load(StickerImageType other, int toWidth, int toHeight)
        {
            string path = DataServiceExtensions.GetFullUserImagePath(stickerID, other);
            return !File.Exists(path) ? null        // most pages were never painted: asking that must cost nothing
                : await App.Current.Files.ReadLater(path, file => UserImageFile.Decode(file).Resized(toWidth, toHeight));
        }

        async Task<Texture?> LoadLined(int toWidth, int toHeight)
        {
            if (await Load(StickerImageType.UserColor, PageSide, PageSide) is not { } painting)
            {
                return null;
            }
            var lines = RecordOf(stickerID) is { } sticker
                && sticker.Load<Texture>(sticker.LineArtPath) is { } art ? await art.CopyForWorker() : null;
            return await Task.Run(() =>
            {
                if (lines != null)
                {
                    DataServiceExtensions.DrawLines(painting, lines);
                }
                return painting.Resized(toWidth, toHeight);
            });
        }
    }

    /// <summary>That of a painted copy is its page's.</summary>
    static IRuntimeStickerData? RecordOf(string stickerID)
    {
        var data = OrvaneDataService.Instance;
        return data.GetStickerData(stickerID) ?? data.GetStickerData(stickerID[..Math.Max(0, stickerID.LastIndexOf('_'))]);
    }
}
