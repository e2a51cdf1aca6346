namespace Orvane;

/// <summary>
/// The closed curtain with a bar before it, while the bundles of something come that the child wants to open. What it opens then appears when
/// the curtain opens again. The back key leads out at any time; the download goes on.
/// </summary>
public sealed class AssetBundleDownloadScreen : ModalView
{
    const string templatePath = "Templates/AssetBundleDownloadScreen";

    /// <summary>The bar is full after half a second at the earliest, so that it is seen to move.</summary>
    const float fastestProgress = 2;

    /// <summary>What the curtain needs to open.</summary>
    const float openSeconds = .35f;

    /// <summary>Closes the curtain while it is on.</summary>
    public SceneObject _curtain = null!;

    /// <summary>What stands before it.</summary>
    public CanvasGroup _shown = null!;
    public RectTransform _progressBar = null!;

    /// <summary>Rides on the end of the bar.</summary>
    public RectTransform _star = null!;

    BundleSet bundles = null!;
    string[] awaited = [];
    Action<string> onDownloadComplete = null!, onDownloadFail = null!;
    float progress;
    bool isClosing;

    /// <param name="onComplete">Hears the name when all bundles are there.</param>
    /// <param name="onFail">Hears the reason; the user has seen it already.</param>
    public static void Open(BundleSet bundles, Action<string> onComplete, Action<string> onFail)
    {
        DialogString? problem = AssetManager.Instance.IsOffline ? DialogString.ErrorNoInternetConnection
            : bundles.CanCome ? null : DialogString.ErrorGenericDownload;
        Log.Detail(problem == DialogString.ErrorNoInternetConnection ? "____ no internet" : "____ bundle is not on device");
        if (problem is { } text)
        {
            GetService<IDialogService>()?.ShowError(text.GetLocalisedString());
            onFail(text.ToString());
            return;
        }
        var screen = App.Current.Assets.Load<Template>(templatePath)!.Instantiate();
        screen.KeepAcrossScenes();
        screen.Get<AssetBundleDownloadScreen>()!.Begin(bundles, onComplete, onFail);
    }

    protected override bool IsForFamily => false;

    /// <summary>Another scene is on its way.</summary>
    static bool IsLeaving => GetService<UIManagerService>() is { IsLeaving: true };

    public override bool CanGoBack => !isClosing;

    /// <summary>What the child does next must not be disturbed by a download that fails later.</summary>
    public override void BackButton()
    {
        AssetBundleManager.Instance?.ShowPopupErrorsOf(awaited, tells: false);
        Fail("Cancelled");
    }

    protected override void OnTeardown()
    {
        App.Scenes.ActiveSceneChanged -= OnSceneChanged;
        base.OnTeardown();
    }

    void Begin(BundleSet wanted, Action<string> onComplete, Action<string> onFail)
    {
        (bundles, onDownloadComplete, onDownloadFail) = (wanted, onComplete, onFail);
        App.Scenes.ActiveSceneChanged += OnSceneChanged;
        RegisterHardwareButtonListener();
        StartRoutine(Appear());
        StartRoutine(Download());
    }

    /// <summary>Its pictures are large: the menu would stand still for a moment if they came with the curtain's first move.</summary>
    IEnumerator Appear()
    {
        yield return null;      // the tap has cost enough already
        yield return App.Ui.Prepare(Object);
        _curtain.ActiveSelf = true;
        _shown.Alpha = 0;
        _shown.FadeTo(1, openSeconds).After(openSeconds);
    }

    IEnumerator Download()
    {
        awaited = bundles.Missing;
        string[] unasked = Array.FindAll(awaited, bundle => !AssetManager.Instance.IsAssetBundleDownloadActiveOrPending(bundle));
        int open = unasked.Length;
        string? failure = null;
        Log.Detail(open > 0 ? "____ starting download" : "____ already in progress");
        if (open > 0)
        {
            AssetManager.Instance.DownloadAssetBundlesAsync(unasked, _ => open--, (_, error) => failure = error);
        }
        AssetBundleManager.Instance?.ShowPopupErrorsOf(awaited, tells: true);       // also of those that were fetched in silence until now
        // all bytes may have come while a worker still checks and stores them
        for (bool isThere = false; progress < 1 || !isThere;)
        {
            AssetBundleManager.Instance?.PutFirst(awaited);
            isThere = bundles.IsOnDevice;
            if (failure != null || !isThere && open == 0 && !bundles.IsAssetDownloading)
            {
                Fail(failure ?? "Cancelled");       // or somebody else's download has failed
                yield break;
            }
            ShowProgress(Math.Min(isThere ? 1 : BundleSet.CheckDownloadStatus(awaited), progress + fastestProgress * App.Clock.Delta));
            yield return null;
        }
        Complete();
    }

    void ShowProgress(float value)
    {
        progress = Math.Max(progress, value);
        _progressBar.AnchorMax = new(progress, 1);
        _star.AnchorMin = _star.AnchorMax = new(progress, .5f);
    }

    void Complete()
    {
        if (IsLeaving)
        {
            return;         // a link leads the child elsewhere, and this goes with the scene
        }
        onDownloadComplete(bundles.Name);
        if (!IsLeaving)
        {
            FinishLoadWithoutScene();        // what was opened lies behind the curtain already
        }
    }

    void Fail(string reason)
    {
        if (!isClosing)
        {
            StopRoutines();
            FinishLoadWithoutScene();
            onDownloadFail(reason);
        }
    }

    /// <summary>
    /// The curtain between the scenes is closed by now, and opens: over what has come, or over where a link has led the child meanwhile.
    /// Nobody waits here any more then, and what the child wants now must not be held up.
    /// </summary>
    void OnSceneChanged(Scene before, Scene now)
    {
        AssetBundleManager.Instance?.ShowPopupErrorsOf(awaited, tells: false);
        Object.Destroy();
    }

    /// <summary>The back key belongs to what lies on top by now, a message maybe: the place below it is given up by going.</summary>
    void FinishLoadWithoutScene()
    {
        isClosing = true;
        _shown.Object.ActiveSelf = false;
        _curtain.ActiveSelf = false;
        CallLater(Object.Destroy, openSeconds);
    }
}
