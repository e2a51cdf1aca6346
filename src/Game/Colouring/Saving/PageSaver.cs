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

    Task<EarlierPaint>? earlier;

    /// <summary>The states of the canvas that the images on the disk show, and that were saved on leaving.</summary>
    int keptVersion = -1, savedVersion = -1;

    /// <summary>Images of this visit are on the disk, or on their way there.</summary>
    bool wasKept;

    /// <summary>There is paint that would be lost if the page were left now.</summary>
    public bool HasUnsavedPaint => (manager.CanUndo || manager.CanRedo) && Version != savedVersion && !IsStillBlank;

    /// <summary>A page that never had any paint, but for what was undone: saved, it would take the sticker the colours that it was drawn with.</summary>
    bool IsStillBlank
    {
        get
        {
            if (wasKept || page.userInputTexture != App.Current.Gpu.White)
            {
                return false;
            }
            using var canvas = manager.CanvasTexture.Read();
            return !canvas.Pixels.ContainsAnyExcept(byte.MaxValue);
        }
    }

    int Version => manager.CanvasTexture.Version;

    static OrvaneDataService Data => OrvaneDataService.Instance;

    /// <summary>Nobody has painted on the page yet.</summary>
    /// <param name="painting">What it was opened with: the saver disposes of it.</param>
    public void Begin(Texture painting) => earlier = EarlierPaint.Compare(painting, manager.CanvasTexture);

    /// <summary>Renders the images, writes them and records the progress. Paint that comes meanwhile is not in them.</summary>
    public async Task<PageSave> Save()
    {
        int version = Version;
        if (await Keep() is not { } images || !await Data.TryUploadData(images))
        {
            Log.Error("Could not save user image!");
            return default;
        }
        Log.Detail($"PageSaver::Save - the images of {page.stickerID} are on the disk");
        savedVersion = version;
        return new PageSave(true, RecordProgress());
    }

    /// <summary>Writes the images, unless those on the disk show this very paint. Nothing else changes by it.</summary>
    /// <returns>null when they could not be written.</returns>
    public Task<StickerUploadData?> Keep() => keeping = KeepAfter(keeping);

    async Task<StickerUploadData?> KeepAfter(Task<StickerUploadData?> before)
    {
        if (await before is { } kept && Version == keptVersion)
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
            wasKept = true;
            var sticker = Data.GetStickerData(page.stickerID);
            var mirrorMask = sticker is { HasMirrorMask: true } ? sticker.Load<Texture>(sticker.EmbeddedMirrorMaskPath) : null;
            var images = await PaintingSaveUtility.TakeImages(manager.CanvasTexture, earlier, page.lineArtTexture, mirrorMask);
            var stored = await Data.SaveTogether(page.stickerID, page.isDressUp ? page.dressIndex : -1, images);
            keptVersion = stored == null ? -1 : version;
            App.Current.Assets.ReleaseSoon();       // a large page and its images are 60 MB
            return stored;
        }
        catch (Exception error)
        {
            Log.Exception(error, $"PageSaver::Keep - the images of '{page.stickerID}' could not be taken");
            return null;
        }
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
