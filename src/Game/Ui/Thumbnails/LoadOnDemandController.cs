using System.Reactive.Linq;
using System.Reactive.Threading.Tasks;

namespace Orvane.UI.Common;

/// <summary>
/// Loads the pictures of a list's thumbnails, one at a time, in the order in which they came into view. A load is one routine from its
/// first step to its last, so stopping it is all it takes to keep a late picture from a thumbnail that shows something else by now.
/// </summary>
public sealed class LoadOnDemandController : Component
{
    /// <summary>Where a thumbnail counts as on screen; without one, anywhere in the window.</summary>
    public RectTransform? screenArea;

    /// <summary>Stands for a sticker whose pack is not on this machine.</summary>
    public Texture? lockedImage;

    readonly Queue<LoadOnDemandButton> buttonsToLoad = [];
    LoadOnDemandButton? currentLoadingbutton;
    Routine? loadImageRoutine;

    /// <summary>In pixels, as it is now: windows change their size and panels slide.</summary>
    internal Area ScreenRect => screenArea?.ScreenArea ?? new Area(0, 0, App.Screen.Size.X, App.Screen.Size.Y);

    /// <summary>Forgets who waits. Those that are still in view queue up again.</summary>
    public void Clear()
    {
        while (buttonsToLoad.TryDequeue(out var button))
        {
            if (button.isLoading)
            {
                button.OnHidden();
            }
        }
    }

    internal void LoadImageForButton(LoadOnDemandButton button) => buttonsToLoad.Enqueue(button);

    internal void StopLoading(LoadOnDemandButton button)
    {
        if (currentLoadingbutton == button)
        {
            currentLoadingbutton = null;
            StopRoutine(loadImageRoutine);
        }
    }

    protected override void OnTick()
    {
        if (loadImageRoutine is { IsRunning: true })
        {
            return;
        }
        while (buttonsToLoad.TryDequeue(out var button))
        {
            if (button.isLoading)
            {
                currentLoadingbutton = button;
                loadImageRoutine = StartRoutine(LoadFor(button));
                return;
            }
        }
    }

    protected override void OnDeactivate()
    {
        if (currentLoadingbutton is { isLoading: true })
        {
            currentLoadingbutton.OnHidden();
        }
    }

    IEnumerator LoadFor(LoadOnDemandButton button) => (button.dressupData, button.stickerData!) switch
    {
        ({ } outfit, _) => LoadDressUpImageRoutine(button, outfit),
        (_, var page) when button.ShowsPages =>
            page.IsColoringLocked ? LoadPlainImageRoutine(button, page.EmbeddedThumbnailPath) : TryLoadColoringPageImage(button, page),
        (_, var sticker) => sticker.IsStickerLocked ? LoadPlainImageRoutine(button, sticker.EmbeddedThumbnailPath)
            : LoadUserStickerImageRoutine(button, sticker),
    };

    IEnumerator TryLoadColoringPageImage(LoadOnDemandButton button, IRuntimeStickerData page)
    {
        var painting = UserImage(button, page.StickerID, StickerImageType.UserUI_512);
        yield return Until(painting);
        if (painting.Result == null)
        {
            yield return LoadPlainImageRoutine(button, page.EmbeddedLineThumbnailPath);
            yield break;
        }
        page.IsStickerLocked = false;
        button.OnImageLoaded(ThumbnailMaterials.Page(painting.Result));
    }

    IEnumerator LoadPlainImageRoutine(LoadOnDemandButton button, string path)
    {
        var picture = App.Assets.LoadLater<Texture>(path);
        yield return Until(picture);
        if (picture.Result == null)
        {
            Log.Error($"Failed to Load Silhouette Image mask at [{path}].");
        }
        button.OnImageLoaded(ThumbnailMaterials.Page(picture.Result));
    }

    IEnumerator LoadUserStickerImageRoutine(LoadOnDemandButton button, IRuntimeStickerData sticker)
    {
        var painting = UserImage(button, sticker.StickerID, StickerImageType.UserUI_512, isSticker: true);
        yield return Until(painting);
        if (painting.Result == null)
        {
            yield return LoadDefaultStickerImageRoutine(button, sticker);
        }
        else if (!StickerData.IsAssetBundleAvailable(sticker))
        {
            button.OnImageLoaded(null, lockedImage);
        }
        else
        {
            // the thumbnail's mask is the pack's own, and it is always built in
            var mask = App.Assets.LoadLater<Texture>(sticker.EmbeddedThumbnailMaskPath);
            yield return Until(mask);
            button.OnImageLoaded(ThumbnailMaterials.Sticker(painting.Result, mask.Result));
        }
    }

    IEnumerator LoadDefaultStickerImageRoutine(LoadOnDemandButton button, IRuntimeStickerData sticker)
    {
        Task<Texture?> picture = App.Assets.LoadLater<Texture>(sticker.EmbeddedThumbnailPath),
            mask = App.Assets.LoadLater<Texture>(sticker.EmbeddedThumbnailMaskPath);
        yield return Until(picture, mask);
        if (picture.Result == null)
        {
            Log.Error($"Failed to Load Default Colouring Page Image at [{sticker.EmbeddedThumbnailPath}].");
        }
        button.OnImageLoaded(ThumbnailMaterials.Sticker(picture.Result, mask.Result));
    }

    IEnumerator LoadDressUpImageRoutine(LoadOnDemandButton button, DressupData outfit)
    {
        string key = DressupManifest.getManifestKey(outfit);
        Task<Texture?> picture = UserImage(button, key, StickerImageType.UserUI_512), mask = UserImage(button, key, StickerImageType.UserMask_512);
        yield return Until(picture, mask);
        button.OnImageLoaded(ThumbnailMaterials.Outfit(picture.Result ?? mask.Result, mask.Result));
    }

    /// <summary>What is there already costs no step.</summary>
    static IEnumerator Until(Task first, Task? second = null)
    {
        while (!first.IsCompleted || second is { IsCompleted: false })
        {
            yield return null;
        }
    }

    static Task<Texture?> UserImage(LoadOnDemandButton button, string key, StickerImageType kind, bool isSticker = false) =>
        (isSticker ? OrvaneDataService.Instance.TryLoadSticker(key, kind, button.NewTexture())
            : OrvaneDataService.Instance.TryLoadUserTexture(key, kind, button.NewTexture())).FirstOrDefaultAsync().Catch((Exception error) =>
        {
            Log.Exception(error, $"LoadOnDemandController::UserImage - '{key}' can't be loaded: {error.Message}");
            return Observable.Return<Texture?>(null);
        }).ToTask();
}
