namespace Orvane;

/// <summary>
/// The content that comes in bundles of its own. Paths are those of <see cref="Assets"/>: without extension, in any case of the letters.
/// A bundle that isn't on this machine gives nothing and a line in the log.
/// </summary>
public interface IAssetManager
{
    ConnectionState ConnectionState { get; }

    /// <summary>Opens the bundle if need be.</summary>
    /// <param name="cacheRequired">Keeps the asset until the cache is cleared or its bundle released, also while nobody uses it.</param>
    T? GetAsset<T>(string assetBundleName, string assetPath, bool cacheRequired) where T : class;

    /// <summary>Exactly one of the two is called, in a later step.</summary>
    void GetAssetAsync<T>(string assetBundleName, string assetPath, bool cacheRequired, Action<T> onComplete, Action<string> onFailed) where T : class;

    void LoadAssetBundle(string assetBundleName);

    /// <param name="onComplete">Hears in a later step whether it is open, and what stood in the way.</param>
    void LoadAssetBundleAsync(string assetBundleName, Action<bool, string> onComplete);
    void ReleaseAssetBundle(string assetBundleName);

    /// <param name="onComplete">Hears the bundle's name.</param>
    /// <param name="onFail">Hears the bundle's name and the reason.</param>
    void DownloadAssetBundleAsync(string assetBundleName, Action<string>? onComplete = null, Action<string, string>? onFail = null);

    /// <summary>From 0 to 1.</summary>
    float GetDownloadProgress(string assetBundleName);

    /// <summary>Whether the bundle is on this machine.</summary>
    bool IsAssetBundleAvailable(string assetBundleName);

    /// <summary>0 for a bundle that nobody knows.</summary>
    long GetSizeOfAssetBundleBytes(string assetBundleName);

    void ClearCache(bool releaseAllBundles = true);
}
