namespace Orvane.UI.Common;

/// <summary>
/// A thumbnail that has its picture only while it is on screen. Coming into view it queues up at its loader;
/// leaving, it drops the picture and whatever was under way for it.
/// </summary>
public sealed partial class LoadOnDemandButton : Component, IRecycledItem
{
    public delegate void OnLoadDelegate(SceneObject button, string stickerID);

    /// <summary>Shows the picture; without one the object's own image does.</summary>
    public Image? image;

    /// <summary>A frame for loaded pictures; a fixed one has none.</summary>
    public SceneObject? borderImage;

    /// <summary>Shows whether its item's bundle is there.</summary>
    public IAssetBundleDownloadController? assetBundleDownloadController;
    public bool useAltLoadingImages;

    const float FadeInSeconds = .15f;

    readonly List<Texture> ownTextures = [];
    LoadOnDemandController? controller;
    OnLoadDelegate? onLoadDelegate;
    AnimatedLoadingImage? loadingImage;

    /// <summary>Its item's place in the whole list.</summary>
    public int index { get; private set; }
    public IRuntimeStickerData? stickerData { get; private set; }
    public DressupData? dressupData { get; private set; }
    public UIMenuStates.MenuState menuState { get; private set; }

    /// <summary>It shows a fixed picture and loads none.</summary>
    public bool CustomSpriteImage { get; private set; }
    public bool IsVisible { get; private set; }

    /// <summary>It waits for its turn, or its picture is on the way.</summary>
    public bool isLoading { get; private set; }

    /// <summary>Pages are shown whole, on their paper; everything else is cut out.</summary>
    internal bool ShowsPages => menuState == UIMenuStates.MenuState.MainColoringPageSelectMenu;

    /// <param name="onLoadDelegate">Called whenever the picture has come.</param>
    public void ResetItem(int index, LoadOnDemandController controller, OnLoadDelegate? onLoadDelegate,
        IRuntimeStickerData stickerData, UIMenuStates.MenuState menuState)
    {
        Bind(index, controller, menuState);
        this.onLoadDelegate = onLoadDelegate;
        this.stickerData = stickerData;
    }

    public void ResetDressupItem(int index, LoadOnDemandController controller, DressupData dressupData, UIMenuStates.MenuState menuState)
    {
        Bind(index, controller, menuState);
        this.dressupData = dressupData;
    }

    public void SetCustomSpriteImage(int index, LoadOnDemandController controller, Texture? sprite)
    {
        Bind(index, controller, menuState);
        CustomSpriteImage = true;
        Show(null, sprite);
        borderImage?.ActiveSelf = false;
    }

    /// <summary>The item may come in a bundle: then the thumbnail shows how far that is.</summary>
    public void RefreshAssetBundleDownloadData()
    {
        assetBundleDownloadController?.Object.ActiveSelf = stickerData is { IsAssetBundle: true };
        if (stickerData is { IsAssetBundle: true })
        {
            assetBundleDownloadController?.SetDownloadAssetBundleName(stickerData.AssetBundleName, hasAddonScene: false);
        }
    }

    /// <summary>The item is the child's own, whatever was shown here before.</summary>
    public void closeAssetBundleDownloadData() => assetBundleDownloadController?.Object.ActiveSelf = false;

    internal void OnImageLoaded(Material? material, Texture? sprite = null)
    {
        isLoading = false;
        Show(material, sprite);
        if (image is { Alpha: > 0 })
        {
            image.Alpha = 0;
            image.FadeTo(1, FadeInSeconds);
        }
        if (stickerData != null)
        {
            onLoadDelegate?.Invoke(Object, stickerData.StickerID);
        }
    }

    /// <summary>A texture for one of the child's pictures. It goes when the thumbnail drops its picture.</summary>
    internal Texture NewTexture()
    {
        ownTextures.Add(new Texture(2, 2) { KeepPixels = false });
        return ownTextures[^1];
    }

    public void OnHidden()
    {
        Drop();
        if (!CustomSpriteImage)
        {
            ShowLoading();
        }
    }

    protected override void OnTick()
    {
        if (controller == null)
        {
            return;
        }
        Area screenRect = controller.ScreenRect, own = Object.Rect.ScreenArea;
        if (screenRect.Contains(new Vector2(own.X, own.Max.Y)) || screenRect.Contains(new Vector2(own.Max.X, own.Y)))
        {
            OnVisible(controller);
        }
        else if (IsVisible && !screenRect.Contains(own.Min) && !screenRect.Contains(own.Max))
        {
            OnHidden();
        }
    }

    /// <summary>A load doesn't outlast its screen: it is asked for again when that comes back.</summary>
    protected override void OnDeactivate()
    {
        if (isLoading)
        {
            OnHidden();
        }
    }

    protected override void OnTeardown() => Drop();

    void Bind(int index, LoadOnDemandController controller, UIMenuStates.MenuState menuState)
    {
        if (menuState != this.menuState)
        {
            loadingImage = null;
        }
        (this.index, this.menuState) = (index, menuState);
        (stickerData, dressupData, onLoadDelegate, CustomSpriteImage) = (null, null, null, false);
        OnHidden();
        this.controller = controller;
        borderImage?.ActiveSelf = true;
    }

    void OnVisible(LoadOnDemandController controller)
    {
        if (!IsVisible && !CustomSpriteImage)
        {
            isLoading = true;
            controller.LoadImageForButton(this);
        }
        if (isLoading)
        {
            loadingImage?.Update();
        }
        IsVisible = true;
    }

    void Drop()
    {
        controller?.StopLoading(this);
        IsVisible = isLoading = false;
        ownTextures.ForEach(static texture => texture.Dispose());
        ownTextures.Clear();
    }

    void ShowLoading()
    {
        string frames = !ShowsPages ? "Textures/loader_stickerselect_" : useAltLoadingImages
            ? "Textures/loader_colouringpage_alt_" : "Textures/loader_colouringpage_";
        loadingImage ??= AnimatedLoadingImage.Of(frames);
        Show(null, null);
        if (image != null)
        {
            image.Alpha = 1;
            loadingImage.Reset(image);
        }
    }

    void Show(Material? material, Texture? sprite)
    {
        image ??= Object.Get<Image>();
        if (image != null)
        {
            App.Tweens.Kill(image);
            image.Material = material;
            image.Texture = sprite;
            image.Alpha = material == null && sprite == null ? 0 : 1;       // an image without a picture would be a plain square
        }
    }
}
