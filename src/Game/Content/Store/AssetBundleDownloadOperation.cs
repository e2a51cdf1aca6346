namespace AssetBundles;

/// <summary>The transfer of one file.</summary>
public sealed class AssetBundleDownloadOperation : IDisposable
{
    /// <summary>Seconds without any progress.</summary>
    internal const float timeOut = 30;

    /// <summary>The progress while the file is checked and stored. Only one that has been accepted is there: 1.</summary>
    const float allBytes = .99f;

    /// <summary>Bytes that may come when nobody has said how many there are. No world is nearly as large.</summary>
    const long longestUnannounced = 1 << 28;

    readonly string _baseDownloadUrl;
    int _retryCount;
    readonly bool _rawFile;
    WebRequest? _www;

    public AssetBundleDownloadOperation(string baseUrl, AssetBundleInfo info, bool rawfile)
    {
        _baseDownloadUrl = baseUrl.EndsWith('/') ? baseUrl : baseUrl + "/";
        bundleInfo = info;
        _rawFile = rawfile;
    }

    /// <summary>How often a transfer that breaks off is begun anew before the user hears of it.</summary>
    public static int RETRY_DONWLOAD_COUNT { get; set; }

    public AssetBundleInfo bundleInfo { get; }
    public bool isProcessing { get; private set; }

    /// <summary>A worker writes the file; it takes its place once it is whole and sound.</summary>
    /// <param name="localPath">The folder for it.</param>
    /// <param name="length">Bytes that the host has announced. What sends more is stopped.</param>
    public IEnumerator DownloadData(Action<WebRequest> onComplete, Action<string> onFailed, string localPath, long length = longestUnannounced)
    {
        isProcessing = true;
        string address = _baseDownloadUrl + (_rawFile ? bundleInfo.assetBundleName : bundleInfo.FileName),
            file = $"{localPath.TrimEnd('/')}/{bundleInfo.FileName}";
        Log.Info("DownloadData www " + address);
        var isMeant = App.Current.Assets.Bundles.TestFor(bundleInfo.ToString());
        var request = _www = WebRequest.Download(address, file, draft => BundleFile.Check(draft, isMeant), length);
        float waited = 0, before = 0;
        while (!request.IsDone)
        {
            bundleInfo.downloadProgress = Math.Min(request.Progress, allBytes);
            bool moves = request.Progress != before && AssetManager.Instance.ConnectionState == ConnectionState.Ready;
            waited = moves ? 0 : waited + App.Current.Clock.Delta;
            before = request.Progress;
            if (waited > timeOut)
            {
                Dispose();
                onFailed("Connection timed out");
                yield break;
            }
            yield return null;
        }
        _www = null;
        if (request.Error == null)
        {
            Log.Info("Saving Bundle to persistent storage: " + localPath);
            Log.Info($"WWW success! url={address} size={request.BytesReceived} bytesDownloaded={request.BytesReceived}");
            onComplete(request);
        }
        else if (_retryCount < RETRY_DONWLOAD_COUNT)
        {
            _retryCount++;
            Log.Warning($"Download of {bundleInfo} failed. Retrying...");
            yield return DownloadData(onComplete, onFailed, localPath, length);
        }
        else
        {
            onFailed(FailureOf(request));
        }
    }

    public void Dispose()
    {
        _www?.Dispose();
        _www = null;
    }

    internal static string FailureOf(WebRequest request) => $"{request.Error} - {request.Header("STATUS") ?? "No status headers"}";
}
