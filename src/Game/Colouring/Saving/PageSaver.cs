using System.Reactive.Linq;

namespace Orvane.Painting;

/// <summary>What has become of a save.</summary>
/// <param name="UnlockedPage">The page that it has opened; empty when there is none.</param>
public readonly record struct PageSave(bool IsSaved, string UnlockedPage = "");

/// <summary>
/// Keeps the open page on the disk. While the child paints, only its images are kept, and nobody notices; leaving the page by any way also
/// records what the child has reached by it.
/// </summary>
public sealed class PageSaver(PaintingManager manager, PaintingSceneInputData page)
{
    Task<StickerUploadData?> keeping = Task.FromResult<StickerUploadData?>(null);

    Task<EarlierPaint?>? earlier;

    /// <summary>The states of the canvas that the images on the disk show, and that were saved on leaving.</summary>
    int keptVersion = -1, savedVersion = -1;

    /// <summary>Images of this visit are on the disk, or on their way there.</summary>
    bool wasKept;

    /// <summary>There is paint that would be lost if the page were left now, or some on the disk that the child has taken back.</summary>
    public bool HasUnsavedPaint => (manager.CanUndo || manager.CanRedo || wasKept) && Version != savedVersion;

    int Version => manager.CanvasTexture.Version;

    static OrvaneDataService Data => OrvaneDataService.Instance;

    /// <summary>Nobody has painted on the page yet.</summary>
    /// <param name="painting">What it was opened with: the saver disposes of it.</param>
    public void Begin(Texture painting) => earlier = EarlierPaint.Compare(painting, manager.CanvasTexture);

    /// <summary>Renders the images, writes them and records the progress. Paint that comes meanwhile is not in them.</summary>
    public async Task<PageSave> Save(bool evenBlank = false)
    {
        int version = Version;
        if (await SaveUserImages(evenBlank) is not { } images || !await Data.TryUploadData(images))
        {
            Log.Error("Could not save user image!");
            return default;
        }
        Log.Detail($"PageSaver::Save - the images of {page.stickerID} are on the disk");
        savedVersion = version;
        return new PageSave(true, images.Color == null ? "" : RecordProgress());
    }

    /// <summary>Writes the images, unless those on the disk show this very paint. Nothing else changes by it.</summary>
    /// <param name="evenBlank">
    /// Also of a page that never had any paint but for what was undone. They would take the sticker the colours that it was drawn with, so
    /// otherwise there are none then.
    /// </param>
    /// <returns>null when they could not be written.</returns>
    public Task<StickerUploadData?> SaveUserImages(bool evenBlank = false) => keeping = SaveAfter(keeping, evenBlank);

    async Task<StickerUploadData?> SaveAfter(Task<StickerUploadData?> before, bool evenBlank)
    {
        if (await before is { } kept && Version == keptVersion && (kept.Color != null || !evenBlank))
        {
            return kept;
        }
        string? obstacle = page.stickerID == "" ? "Sticker ID is not set."
            : manager.CanvasTexture is not { IsAlive: true } ? "Final Art Render Texture is null" : null;
        if (obstacle != null)
        {
            Log.Error("PaintingController::SaveUsersImage - " + obstacle);
            return null;
        }
        try
        {
            int version = Version;
            var sticker = Data.GetStickerData(page.stickerID);
            var mirrorMask = sticker is { HasMirrorMask: true } ? sticker.Load<Texture>(sticker.EmbeddedMirrorMaskPath) : null;
            var images = await PaintingSaveUtility.TakeImages(manager.CanvasTexture, earlier, page.lineArtTexture, mirrorMask);
            int copy = page.isDressUp ? page.dressIndex : -1;
            bool isBlank = !evenBlank && page.userInputTexture == App.Current.Gpu.White && !await IsPainted(images[StickerImageType.UserColor]);
            wasKept |= !isBlank;        // older images stay: a page is white too when its painting can't be read
            var stored = !isBlank ? await Data.SaveTogether(page.stickerID, copy, images)
                : wasKept ? await Data.Forget(page.stickerID, copy) : StickerUploadData.None(page.stickerID, copy);
            keptVersion = stored == null ? -1 : version;
            App.Current.Assets.ReleaseSoon();       // a large page and its images are 60 MB
            return stored;
        }
        catch (Exception error)
        {
            Log.Exception(error, $"PageSaver::SaveUserImages - the images of '{page.stickerID}' could not be taken");
            return null;
        }
    }

    /// <summary>Of a page that is cut out only the figure is seen.</summary>
    async Task<bool> IsPainted(Texture painting)
    {
        using var figure = page is { enableMask: true, fillMaskTexture: { } regions } ? await regions.CopyForWorker() : null;
        Span<byte> paint = painting.Pixels, seen = figure == null ? paint : figure.Pixels;
        for (int i = 0; i < paint.Length; i++)
        {
            if (paint[i] < byte.MaxValue && seen[i | 3] > 0)
            {
                return true;
            }
        }
        return false;
    }

    /// <summary>The page counts as coloured from now on.</summary>
    /// <returns>The page that this has opened; empty when there is none.</returns>
    public string RecordProgress()
    {
        if (page.isDressUp)
        {
            return "";
        }
        string stickerId = page.stickerID;
        var sticker = Data.GetStickerData(stickerId)!;
        Data.UpdateLastColouredPage(stickerId);
        sticker.WasRecentlyColored = sticker.WasColored = true;
        sticker.LastUsedDate = App.Current.Clock.UtcNow;
        if (sticker.IsStickerLocked)
        {
            (sticker.IsColoringPageNewlyUnlocked, sticker.IsStickerNewlyUnlocked) = (false, true);
        }
        return Data.UnlockSticker(stickerId) && Data.ShouldUnlockColoringPageForSticker(stickerId)
            ? Data.UnlockNextColoringPageForSticker(stickerId)?.StickerID ?? "" : "";
    }
}
