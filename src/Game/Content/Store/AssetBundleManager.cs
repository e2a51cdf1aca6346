namespace AssetBundles;

/// <summary>
/// The store of the bundles: it knows which there are, fetches them one after the other and opens them. All callbacks come on the main thread,
/// and may ask for more.
/// </summary>
public sealed partial class AssetBundleManager : Singleton<AssetBundleManager>, IAssetBundleManager
{
    static readonly LogMode _logMode = LogMode.All;

    /// <summary>The program that has ended.</summary>
    static App? quitting;

    /// <summary>The one that is being served stands first.</summary>
    readonly List<AssetBundleDownloadRequest> _downloadList = [];
    AssetBundleDownloadRequest? _currentRequest;
    AssetBundleDownloadOperation? _assetBundleDownloadOperation;
    Routine? serving;

    /// <summary>Somebody wants a bundle, also one that nobody knows.</summary>
    public static event AssetDownloadEvent? AssetBundleDownloadEvent;

    /// <summary>There is none any more once it was taken down at the program's end.</summary>
    public static new AssetBundleManager? Instance
    {
        get
        {
            if (quitting == App.Current)
            {
                Log(LogType.Warning, $"Singleton Warning: Instance '{typeof(AssetBundleManager)}' already destroyed on application quit!"
                    + "Execution ignored - returning null");
                return null;
            }
            return Known ?? Create("~" + typeof(AssetBundleManager));
        }
    }

    /// <summary>Requests, with the one that is being served.</summary>
    [ShowInDebugOverlay(null, -1)]
    public int DownloadQueueSize => _downloadList.Count;
    [ShowInDebugOverlay(null, -1)]
    public string CurrentRequestName => _currentRequest?.Info.assetBundleName ?? "";
    [ShowInDebugOverlay(null, -1)]
    public string CurrentRequestSize => $"{_currentRequest?.Info.size / 1024 / 1024}MB";

    static AssetManager Assets => AssetManager.Instance;

    /// <summary>Puts a bundle into the queue, unless it is in there already. Newer versions of what is here wait for all others.</summary>
    /// <param name="onComplete">Hears the bundle's name.</param>
    /// <param name="onFail">Hears the bundle's name and the reason.</param>
    /// <param name="showPopupErrors">Tells the user too when it fails.</param>
    public void DownloadAssetBundle(string assetBundleName, Action<string>? onComplete, Action<string, string>? onFail, bool showPopupErrors)
    {
        if (InfoOf(assetBundleName) is { } info)
        {
            if (_downloadList.Exists(request => request.Info == info))
            {
                return;
            }
            Log(LogType.Info, $"Adding [{info}] to download queue");
            info.state = AssetBundleState.DownloadPending;
            int renewals = _downloadList.FindIndex(request => request.IsRenewal);
            _downloadList.Insert(renewals < 0 ? _downloadList.Count : renewals,
                new AssetBundleDownloadRequest(info, onComplete, onFail, showPopupErrors));
            if (_currentRequest is { ShowPopupErrors: false })
            {
                PutFirst([assetBundleName]);        // nobody waits for the other, or not any more
            }
        }
        try
        {
            AssetBundleDownloadEvent?.Invoke(assetBundleName);
        }
        catch (Exception error)
        {
            Engine.Log.Error("AssetBundleManager::DownloadAssetBundle - An unhandled exception of type "
                + $"'{error.GetType()}' occured trying to Download assetbundle '{assetBundleName}'. Message: '{error.Message}'.");
            Engine.Log.Error("AssetBundleManager::DownloadAssetBundle - Stacktrace: " + error.StackTrace);
        }
    }

    /// <summary>Somebody waits from now on for bundles that are on their way, or nobody does any more.</summary>
    /// <param name="tells">Whether the user is told when one of them fails, whatever who asked for it had wished.</param>
    public void ShowPopupErrorsOf(IEnumerable<string> bundles, bool tells)
    {
        foreach (var info in bundles.Select(InfoOf))
        {
            _downloadList.Find(request => request.Info == info)?.ShowPopupErrors = tells;
        }
    }

    /// <summary>A child waits for these: they go before all others. One that was coming just now begins anew after them.</summary>
    public void PutFirst(IReadOnlyCollection<string> bundles)
    {
        if (_downloadList is not [var first, ..] || IsAwaited(first) || !_downloadList.Exists(IsAwaited))
        {
            return;
        }
        serving?.Stop();
        _assetBundleDownloadOperation?.Dispose();
        (_currentRequest, _assetBundleDownloadOperation, serving) = (null, null, null);
        (first.Info.state, first.Info.downloadProgress) = (AssetBundleState.DownloadPending, 0);
        var waiting = _downloadList.OrderByDescending(IsAwaited).ToArray();
        _downloadList.Clear();
        _downloadList.AddRange(waiting);

        bool IsAwaited(AssetBundleDownloadRequest request) => bundles.Contains(request.Info.ToString(), StringComparer.OrdinalIgnoreCase);
    }

    /// <param name="failMessage">What its caller hears.</param>
    public void ClearCurrentRequest(string? failMessage = null)
    {
        if (_currentRequest is not { } request)
        {
            return;
        }
        serving?.Stop();
        _assetBundleDownloadOperation?.Dispose();
        EndCurrentRequest();
        Lose(request.Info);
        Log(LogType.Info, $"Removing [{request.Info}] from download queue");
        request.OnFail?.Invoke(request.Info.ToString(), failMessage ?? "Cancelled");
    }

    /// <summary>Cancels all that wait. What their callers ask for now is a new queue.</summary>
    public void ClearDownloadQueue()
    {
        var waiting = _downloadList.Where(request => request != _currentRequest).ToArray();
        _downloadList.RemoveAll(waiting.Contains);
        foreach (var request in waiting)
        {
            Lose(request.Info);
            Log(LogType.Info, $"Removing [{request.Info}] from download queue");
            request.OnFail?.Invoke(request.Info.ToString(), "Cancelled");
        }
    }

    protected override void OnTick()
    {
        if (_assetBundleDownloadOperation == null && _downloadList is [var next, ..])
        {
            _currentRequest = next;
            _assetBundleDownloadOperation = new AssetBundleDownloadOperation(Utility.GetAssetBundleServerURL(), next.Info, rawfile: false);
            next.Info.state = AssetBundleState.Downloading;
            serving = StartRoutine(Utility.IsBuiltInFolderLoad ? LoadCurrentAssetBundle(next) : DownloadCurrentAssetBundle(next));
        }
    }

    protected override void OnPauseChanged(bool paused)
    {
        if (paused)
        {
            SaveVersionDataBase();
        }
    }

    protected override void OnQuit()
    {
        ClearCurrentRequest();
        ClearDownloadQueue();
        SaveVersionDataBase();
    }

    static void ShowError(AssetBundleDownloadRequest request, DialogString text)
    {
        if (request.ShowPopupErrors)
        {
            GetService<IDialogService>()?.ShowError(text.GetLocalisedString());
        }
    }

    static void Log(LogType type, string text)
    {
        switch (type)
        {
            case LogType.Error:
                Engine.Log.Error("[Asset Bundle Manager] " + text);
                break;
            case LogType.Warning when _logMode == LogMode.All:
                Engine.Log.Warning("[Asset Manager] " + text);
                break;
            case LogType.Info when _logMode == LogMode.All:
                Engine.Log.Detail("[Asset Bundle Manager] " + text);
                break;
        }
    }

    /// <summary>The next one can begin, also from within the callbacks of this one.</summary>
    void EndCurrentRequest()
    {
        _downloadList.Remove(_currentRequest!);
        (_currentRequest, _assetBundleDownloadOperation, serving) = (null, null, null);
    }

    /// <summary>One download after the other, and what a user waits for.</summary>
    sealed record AssetBundleDownloadRequest(AssetBundleInfo Info, Action<string>? OnComplete,
        Action<string, string>? OnFail, bool ShowPopupErrors, bool IsRenewal = false)
    {
        public bool ShowPopupErrors { get; set; } = ShowPopupErrors;
    }
}
