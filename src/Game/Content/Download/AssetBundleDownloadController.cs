namespace Orvane;

/// <summary>
/// Lies on a button whose content comes in a bundle: tissue paper covers it until the bundle is there, and draws up while it comes.
/// What it shows is what the store says, whoever asked for the bundle.
/// </summary>
public sealed class AssetBundleDownloadController : Component, IAssetBundleDownloadController
{
    static readonly Color tissue = Color.Parse("#F2DDBBC7");

    /// <summary>Covers the button.</summary>
    public SceneObject? DownloadOverlay;
    public Image? OverlayImage;
    public SceneObject? DownloadPromptIndicatorImage;
    public SceneObject? ProgressBarContainer;
    public RectTransform? ProgressBar;
    public bool ShowProgressBar = true;

    /// <summary>Turns while something comes.</summary>
    public SceneObject? DownloadingIndicatorImage;

    /// <summary>Its object goes when a download has ended that it has shown.</summary>
    public bool DisableWhenFinished;

    /// <summary>Given back together with the button's own.</summary>
    public List<string> AdditionalAssetBundlesRequired = [];

    BundleSet? bundles;
    string[] awaited = [];
    bool _showDownloadPromptIndicatorImage;
    Routine? watch;

    public bool ShowDownloadPromptIndicatorImage
    {
        get => _showDownloadPromptIndicatorImage;
        set
        {
            _showDownloadPromptIndicatorImage = value && !CheckAssetBundleOnDevice();
            Show();
        }
    }

    public bool IsDownloading => bundles?.IsAssetDownloading == true;

    public bool CheckAssetBundleOnDevice() => bundles?.IsOnDevice == true;

    public void SetDownloadAssetBundleName(string assetName, bool hasAddonScene)
    {
        bundles = new BundleSet(assetName, hasAddonScene);
        Watch();
    }

    /// <summary>Fetches it while the button shows how far it is.</summary>
    /// <param name="OnComplete">Hears the name of each bundle that has come.</param>
    /// <param name="OnFail">Hears the reason.</param>
    public void DoDownload(Action<string>? OnComplete, Action<string>? OnFail)
    {
        if (bundles == null || bundles.IsOnDevice)
        {
            return;
        }
        Log.Detail("____ bundle is not on device");
        if (bundles.IsAssetDownloading)
        {
            Log.Detail("____ already in progress");
            GetService<IDialogService>()?.ShowError(DialogString.ErrorDownloading.GetLocalisedString());
            return;
        }
        Log.Detail("____ starting download");
        AssetManager.Instance.DownloadAssetBundlesAsync(bundles.Missing,
            name =>
            {
                Log.Info("AssetBundleDownloadController::OnDownloadSuccess - Download succeeded with a message of: " + name);
                OnComplete?.Invoke(name);
            },
            (name, error) =>
            {
                Log.Info($"AssetBundleDownloadController::OnDownloadFailed - Download failed with a message of: {name} and an error of: {error}");
                OnFail?.Invoke(error);
            });
    }

    /// <summary>Fetches it behind a closed curtain. A download that is under way is waited for.</summary>
    /// <param name="OnComplete">Hears when all has come; a scene that it opens appears from behind the curtain.</param>
    /// <param name="OnFail">Hears the reason.</param>
    public void DoScreenDownload(Action<string> OnComplete, Action<string> OnFail)
    {
        if (bundles is { IsOnDevice: false })
        {
            AssetBundleDownloadScreen.Open(bundles, OnComplete, OnFail);
        }
    }

    /// <summary>Cuts the tissue like the picture that it covers.</summary>
    public void CutLike(Texture? picture)
    {
        OverlayImage?.Texture = null;
        OverlayImage?.Material = ThumbnailMaterials.Shape(picture);
        OverlayImage?.Color = tissue;
    }

    /// <summary>Opens it ahead of the tap that will need it.</summary>
    public static void LoadAssetBundle(string assetBundle) => AssetManager.Instance.LoadAssetBundleAsync(assetBundle, (_, _) => { });

    public void ReleaseAssetBundles()
    {
        foreach (string bundle in AdditionalAssetBundlesRequired.Prepend(bundles?.Name ?? ""))
        {
            AssetManager.Instance.ReleaseAssetBundle(bundle);
        }
    }

    protected override void OnCreate() => AssetBundleManager.AssetBundleDownloadEvent += CheckDownLoadProgress;
    protected override void OnTeardown() => AssetBundleManager.AssetBundleDownloadEvent -= CheckDownLoadProgress;
    protected override void OnActivate() => Watch();

    /// <summary>It may have been here until now, and damaged.</summary>
    void CheckDownLoadProgress(string assetName)
    {
        if (string.Equals(assetName, bundles?.Name, StringComparison.OrdinalIgnoreCase))
        {
            Log.Detail($"AssetBundleDownloadController::CheckDownLoadProgress - AssetBundleName: {bundles?.Name}; for asset: {assetName}");
            Watch();
        }
    }

    void Watch()
    {
        awaited = bundles?.Missing ?? [];
        watch?.Stop();
        watch = Object.IsActive ? StartRoutine(Steps()) : null;
    }

    IEnumerator Steps()
    {
        bool hasCome = false;
        while (Show())
        {
            hasCome |= IsDownloading;
            yield return null;
        }
        if (hasCome && DisableWhenFinished)
        {
            Object.ActiveSelf = false;
        }
    }

    /// <returns>Whether something is still missing.</returns>
    bool Show()
    {
        bool missing = bundles is { IsOnDevice: false }, comes = missing && IsDownloading;
        float progress = comes ? BundleSet.CheckDownloadStatus(awaited) : 0;
        DownloadOverlay?.ActiveSelf = missing;
        OverlayImage?.FillAmount = 1 - progress;
        DownloadPromptIndicatorImage?.ActiveSelf = missing && !comes && _showDownloadPromptIndicatorImage;
        DownloadingIndicatorImage?.ActiveSelf = comes;
        ProgressBarContainer?.ActiveSelf = comes && ShowProgressBar;
        ProgressBar?.AnchorMax = new(progress, 1);
        return missing;
    }
}
