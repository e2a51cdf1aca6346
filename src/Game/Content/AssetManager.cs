/*
 * Bundle files are opened at the first request and kept by name, so later requests share one
 * opened pack. The getters and loaders go through Open, which gives null on failure; they pass
 * that on as null, false or an error text. Packs stay open until ReleaseAssetBundle, ClearCache or
 * teardown closes them. Availability, size and progress are read from the file on disk, whether or
 * not its pack is open.
 */
using AssetBundles;

namespace Orvane;

/// <summary>Opens the bundles that lie on this machine. It has no way to the content host: every download is refused.</summary>
public sealed class AssetManager : Singleton<AssetManager>, IAssetManager
{
    /// <summary>
    /// Keys ignore case because PathOf lowers the name: "Food" and "food" are one file and must
    /// share one pack.
    /// </summary>
    readonly Dictionary<string, Bundle> open = new(StringComparer.OrdinalIgnoreCase);

    public ConnectionState ConnectionState => ConnectionState.NoConnection;

    public T? GetAsset<T>(string assetBundleName, string assetPath, bool cacheRequired) where T : class
    {
        var bundle = Open(assetBundleName);
        // Null covers both a bundle that didn't open and a path that it doesn't hold. In the first
        // case Open has logged its own reason before this one.
        if (bundle?.Assets.Load<T>(assetPath) is not { } asset)
        {
            Log.Error($"Can not load asset [{assetPath.ToLowerInvariant()}] from [{assetBundleName}]");
            return null;
        }
        if (cacheRequired)
        {
            bundle.Cache.Add(asset);
        }
        return asset;
    }

    public void GetAssetAsync<T>(string assetBundleName, string assetPath, bool cacheRequired, Action<T> onComplete, Action<string> onFailed)
        where T : class => CallLater(() =>
    {
        // Exists is asked before GetAsset, so a path that the bundle lacks goes to onFailed
        // without the error that GetAsset would log.
        if (Open(assetBundleName) is not { } bundle)
        {
            onFailed("Failed to load asset bundle: " + assetBundleName);
        }
        else if (bundle.Assets.Exists<T>(assetPath) && GetAsset<T>(assetBundleName, assetPath, cacheRequired) is { } asset)
        {
            onComplete(asset);
        }
        else
        {
            onFailed($"Could not find asset [{assetPath}] in bundle [{assetBundleName}]");
        }
    }, 0);

    public void LoadAssetBundle(string assetBundleName) => Open(assetBundleName);

    public void LoadAssetBundleAsync(string assetBundleName, Action<bool, string> onComplete) => CallLater(() =>
    {
        bool opened = Open(assetBundleName) != null;
        onComplete(opened, opened ? "success" : "Failed to load the asset bundle: " + assetBundleName);
    }, 0);

    public void ReleaseAssetBundle(string assetBundleName)
    {
        // Taken out before it is disposed, so the next request opens the file anew instead of
        // meeting a closed pack. A name that isn't open is passed over.
        if (open.Remove(assetBundleName, out var bundle))
        {
            bundle.Pack.Dispose();
        }
    }

    public void DownloadAssetBundleAsync(string assetBundleName, Action<string>? onComplete = null, Action<string, string>? onFail = null) =>
        onFail?.Invoke(assetBundleName, "No Wifi");

    public float GetDownloadProgress(string assetBundleName) => IsAssetBundleAvailable(assetBundleName) ? 1 : 0;
    public bool IsAssetBundleAvailable(string assetBundleName) => File.Exists(PathOf(assetBundleName));
    public long GetSizeOfAssetBundleBytes(string assetBundleName) => new FileInfo(PathOf(assetBundleName)) is { Exists: true } file ? file.Length : 0;

    public void ClearCache(bool releaseAllBundles = true)
    {
        // Runs over a copy, since ReleaseAssetBundle takes entries out of the dictionary
        // meanwhile.
        foreach (var (name, bundle) in open.ToArray())
        {
            bundle.Cache.Clear();
            if (releaseAllBundles)
            {
                ReleaseAssetBundle(name);
            }
        }
    }

    protected override void OnTeardown()
    {
        ClearCache();
        base.OnTeardown();
    }

    /// <summary>Whatever the name, the file lies in the folder of the bundles.</summary>
    static string PathOf(string name) =>
        Path.Combine(Utility.GetLocalFolderPathSaveAssetBundle, Path.GetFileName($"{name.ToLowerInvariant()}.{Utility.AssetBundleExtension}"));

    /// <summary>
    /// A failure isn't remembered: the next call tries the file again, so a bundle that has arrived
    /// since then opens.
    /// </summary>
    Bundle? Open(string name)
    {
        if (open.TryGetValue(name, out var known))
        {
            return known;
        }
        string path = PathOf(name);
        try
        {
            var pack = AssetPack.Open(path);
            return open[name] = new Bundle(pack, new Assets(pack, App.Assets));
        }
        catch (Exception error) when (error is IOException or InvalidDataException or UnauthorizedAccessException)
        {
            // The file is looked for only after the failure, to tell an unreadable one from one
            // that isn't there.
            Log.Error(File.Exists(path) ? $"Failed to load bundle {name} in local path {path}" : $"Asset {name} Not found in local path {path}");
            return null;
        }
    }

    sealed record Bundle(AssetPack Pack, Assets Assets)
    {
        /// <summary>What is held here is found again at once; everything else goes when nobody uses it.</summary>
        public HashSet<object> Cache { get; } = [];
    }
}
