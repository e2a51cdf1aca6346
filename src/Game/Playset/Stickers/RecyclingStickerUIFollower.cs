using System.Reactive.Linq;
using static Orvane.Playset.RecyclingController;

namespace Orvane.Playset;

/// <summary>The flat picture that stands in for a carried sticker while the finger is over the bin. A scene has one.</summary>
public sealed class RecyclingStickerUIFollower : Component
{
    /// <summary>Units from the finger to the picture's bottom left corner: it stands above the finger.</summary>
    static readonly Vector2 Offset = new(-175, 50);

    /// <summary>Anchored at the bottom left of the screen, by its own bottom left corner.</summary>
    public Image? StickerImage;

    /// <summary>What the picture shows, or will when it has come.</summary>
    string? shownID;

    public static RecyclingStickerUIFollower? Instance { get; private set; }

    public void SetStickerVisibility(BinState binState, bool isHolding) => StickerImage?.Enabled = binState == BinState.Interacting;

    /// <param name="screenPosition">The finger, in pixels.</param>
    public void SetStickerPosition(Vector2 screenPosition) =>
        StickerImage?.Rect.AnchoredPosition = screenPosition / (StickerImage.Canvas?.Scale ?? 1) + Offset;

    public void SetSprite(Texture sprite) => StickerImage?.Texture = sprite;

    /// <summary>Loads this sticker's picture: the child's own, else the built-in one.</summary>
    public async void GetStickerID(string stickerId)
    {
        if (StickerImage == null || stickerId == shownID)
        {
            return;
        }
        var data = OrvaneDataService.Instance;
        var outfit = data.GetDressupSticker(stickerId);
        if (data.GetStickerData(outfit?.StickerID ?? stickerId) is not { } sticker)
        {
            Log.Error($"Failed to get Sticker Data for: [{stickerId}]");
            return;
        }
        (shownID, StickerImage.Alpha) = (stickerId, 0);
        var painted = await data.TryLoadSticker(stickerId, StickerImageType.UserUI_512);
        var shape = outfit == null ? null : await data.TryLoadUserTexture(stickerId, StickerImageType.UserMask_512);
        if (IsAlive && shownID == stickerId && StickerData.IsAssetBundleAvailable(sticker))
        {
            Show(StickerImage, sticker, painted, shape);
        }
    }

    protected override void OnCreate()
    {
        if (Instance != null)
        {
            Object.Destroy();
            return;
        }
        Instance = this;
        SetStickerVisibility(BinState.Closing, false);
    }

    protected override void OnActivate() => OnBinVisualActiveChanged += SetStickerVisibility;
    protected override void OnDeactivate() => OnBinVisualActiveChanged -= SetStickerVisibility;

    protected override void OnTeardown()
    {
        if (Instance == this)
        {
            Instance = null;
        }
    }

    /// <param name="mask">Of a dressed character, whose shape the child has made.</param>
    void Show(Image image, IRuntimeStickerData sticker, Texture? painted, Texture? mask)
    {
        var picture = painted ?? sticker.Load<Texture>(sticker.EmbeddedUIPath)
            ?? App.Assets.Load<Texture>(sticker.EmbeddedThumbnailPath) ?? sticker.Load<Texture>(sticker.EmbeddedColorPath);
        mask ??= sticker.Load<Texture>(sticker.EmbeddedUIMaskPath) ?? App.Assets.Load<Texture>(sticker.EmbeddedThumbnailMaskPath);
        if (mask == null)
        {
            Log.Error($"Failed to load mask texture for sticker: [{sticker.StickerID}]");
        }
        if (picture != null)
        {
            (image.Material, image.Texture, image.Alpha) = (ThumbnailMaterials.Sticker(picture, mask ?? picture), picture, 1);
        }
    }
}
