namespace Orvane;

/// <summary>
/// The content that comes in bundles of its own: fetched, asked for and opened
/// by name. A path goes without its extension, in any case of the letters.
/// What isn't on this machine gives nothing and a line in the log. Content that is loaded by <c>App.Assets</c> needs none of this.
/// </summary>
public interface IAssetManager
{
    ConnectionState ConnectionState { get; }

    /// <summary>Asks the user where that is needed. Exactly one of the two is called, now or later.</summary>
    void CanDownloadWithPrompt(bool largeFile, Action onYes, Action onNo);

    /// <summary>Opens the bundle if need be. Texts, pictures and sounds have extensions of their own; others need them named.</summary>
    /// <param name="cacheRequired">Keeps the asset until the cache is cleared or its bundle released, also while nobody uses it.</param>
    T? GetAsset<T>(string assetBundleName, string assetPath, bool cacheRequired) where T : class;

    /// <param name="extensions">Tried in their order, each with its dot.</param>
    T? GetAsset<T>(string assetBundleName, string assetPath, bool cacheRequired, IReadOnlyList<string> extensions) where T : class;

    /// <summary>The path has its extension.</summary>
    T? GetAssetWithExtension<T>(string assetBundleName, string assetPath, bool cacheRequired) where T : class;

    /// <summary>The same while the program goes on. Exactly one of the two is called.</summary>
    void GetAssetAsync<T>(string assetBundleName, string assetPath, bool cacheRequired,
        Action<T?> onComplete, Action<string> onFailed) where T : class;
    void GetAssetAsync<T>(string assetBundleName, string assetPath, bool cacheRequired,
        Action<T?> onComplete, Action<string> onFailed, IReadOnlyList<string> extensions) where T : class;
    void GetAssetAsyncWithExtension<T>(string assetBundleName, string assetPath,
        bool cacheRequired, Action<T?> onComplete, Action<string> onFailed) where T : class;

    void LoadAssetBundle(string assetBundleName);

    /// <param name="onComplete">Hears whether it is open, and what stood in the way.</param>
    void LoadAssetBundleAsync(string assetBundleName, Action<bool, string> onComplete);

    /// <summary>Takes away all that came from it.</summary>
    void ReleaseAssetBundle(string assetBundleName);

    /// <param name="onComplete">Hears the bundle's name.</param>
    /// <param name="onFail">Hears the bundle's name and the reason.</param>
    /// <param name="showPopupErrors">Tells the user too when it fails.</param>
    void DownloadAssetBundleAsync(string assetBundleName, Action<string>? onComplete = null,
        Action<string, string>? onFail = null, bool showPopupErrors = true);

    /// <summary>Asks once for all; each bundle is reported by itself.</summary>
    void DownloadAssetBundlesAsync(IReadOnlyList<string> assetBundleNames, Action<string>? onComplete = null,
        Action<string, string>? onFail = null, bool showPopupErrors = true);

    /// <summary>From 0 to 1.</summary>
    float GetDownloadProgress(string assetBundleName);

    /// <summary>Whether the bundle is on this machine.</summary>
    bool IsAssetBundleAvailable(string assetBundleName);
    bool IsAssetBundleDownloadActiveOrPending(string assetBundleName);

    /// <summary>0 for a bundle that nobody knows.</summary>
    long GetSizeOfAssetBundleBytes(string assetBundleName);
    long GetTotalAssetBundleSizeBytes();

    void ClearCache();
    void ClearCache(bool releaseAllBundles);

    bool IsVideoAvailable(string videoTitle);
    void DownloadVideoAsync(string videoTitle, Action<string> onComplete, Action<string, string> onFail, bool showPopupErrors = true);
    float GetVideoDownloadProgress(string videoTitle);
    string GetVideoPath(string videoTitle);
    VideoDownloadState GetVideoState(string videoTitle);

    /// <summary>Cancels the downloads of videos and bundles.</summary>
    void ClearAllDownloads();
}
