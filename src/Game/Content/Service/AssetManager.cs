namespace Orvane;

/// <summary>
/// The way of the rest of the program to its bundles. The store behind it fetches and opens them; this asks the user first, and keeps what is
/// needed again and again.
/// </summary>
public sealed partial class AssetManager : Wrenfield.Core.Singleton<AssetManager>, IAssetManager
{
    readonly AssetCache _assetCache = new();

    /// <summary>Which files are tried for which class of assets.</summary>
    readonly Dictionary<Type, string[]> typeToString = new()
    {
        [typeof(string)] = [".xml"],
        [typeof(Texture)] = [".png", ".jpg", ".jpeg"],
        [typeof(AudioClip)] = [".ogg", ".wav"],
    };

    /// <summary>All content is built in: nothing is ever fetched.</summary>
    internal bool contentEmbedded { get; set; }

    static AssetBundleManager? Store => AssetBundleManager.Instance;

    public T? GetAsset<T>(string assetBundleName, string assetPath, bool cacheRequired) where T : class
    {
        if (contentEmbedded || typeToString.ContainsKey(typeof(T)))
        {
            return Get<T>(assetBundleName, assetPath, cacheRequired, typeToString.GetValueOrDefault(typeof(T)));
        }
        Log.Error(NoExtension<T>());
        return null;
    }

    public T? GetAsset<T>(string assetBundleName, string assetPath, bool cacheRequired, IReadOnlyList<string> extensions) where T : class =>
        Get<T>(assetBundleName.ToLowerInvariant(), assetPath, cacheRequired, extensions);

    public T? GetAssetWithExtension<T>(string assetBundleName, string assetPath, bool cacheRequired) where T : class =>
        Get<T>(assetBundleName, assetPath, cacheRequired, null);

    public void GetAssetAsync<T>(string assetBundleName, string assetPath,
        bool cacheRequired, Action<T?> onComplete, Action<string> onFailed) where T : class
    {
        if (contentEmbedded || typeToString.ContainsKey(typeof(T)))
        {
            StartRoutine(GetLater(assetBundleName, assetPath, cacheRequired, onComplete, onFailed, typeToString.GetValueOrDefault(typeof(T))));
        }
        else
        {
            onFailed(NoExtension<T>());
        }
    }

    public void GetAssetAsync<T>(string assetBundleName, string assetPath, bool cacheRequired,
        Action<T?> onComplete, Action<string> onFailed, IReadOnlyList<string> extensions)
        where T : class => StartRoutine(GetLater(assetBundleName, assetPath, cacheRequired, onComplete, onFailed, extensions));

    public void GetAssetAsyncWithExtension<T>(string assetBundleName, string assetPath,
        bool cacheRequired, Action<T?> onComplete, Action<string> onFailed)
        where T : class => StartRoutine(GetLater(assetBundleName, assetPath, cacheRequired, onComplete, onFailed, null));

    public void LoadAssetBundle(string assetBundleName)
    {
        if (!contentEmbedded)
        {
            Store?.LoadAssetBundle(assetBundleName);
        }
    }

    public void LoadAssetBundleAsync(string assetBundleName, Action<bool, string> onComplete)
    {
        if (contentEmbedded)
        {
            onComplete(true, "Content Embedded build");
        }
        else
        {
            Store?.LoadAssetBundleAsync(assetBundleName, onComplete);
        }
    }

    public void ReleaseAssetBundle(string assetBundleName)
    {
        if (!contentEmbedded)
        {
            Store?.ReleaseBundle(assetBundleName);
        }
    }

    /// <summary>Puts all assets of a bundle of a class into the cache, each under its path without the extension.</summary>
    public void LoadAllAssetsForBundle(string assetBundleName)
    {
        if (contentEmbedded)
        {
            return;
        }
        if (Store?.LoadAssetBundle(assetBundleName) is not { } bundle)
        {
            Log.Error("Failed to get AssetBundle:" + assetBundleName);
            return;
        }
        foreach (string file in bundle.Assets.Paths)
        {
            var type = typeToString.FirstOrDefault(kind => kind.Value.Contains(Path.GetExtension(file), StringComparer.OrdinalIgnoreCase)).Key;
            if (type != null && bundle.Load(type, file) is { } asset)
            {
                _assetCache.SaveAssetToCache(Path.ChangeExtension(file, null), asset, bundle);
            }
        }
    }

    public void DownloadAssetBundleAsync(string assetBundleName, Action<string>? onComplete = null,
        Action<string, string>? onFail = null, bool showPopupErrors = true) =>
        DownloadAssetBundlesAsync([assetBundleName], onComplete, onFail, showPopupErrors);

    public void DownloadAssetBundlesAsync(IReadOnlyList<string> assetBundleNames,
        Action<string>? onComplete = null, Action<string, string>? onFail = null, bool showPopupErrors = true)
    {
        string[] names = [.. assetBundleNames];     // the caller's list may change while the user thinks
        if (contentEmbedded)
        {
            Array.ForEach(names, name => onComplete?.Invoke(name));
            return;
        }
        CanDownloadWithPrompt(largeFile: true,
            onYes: () => Array.ForEach(names, name => Store?.DownloadAssetBundle(name, onComplete, onFail, showPopupErrors)),
            onNo: () => Array.ForEach(names, name => onFail?.Invoke(name, "No Wifi")));
    }

    public float GetDownloadProgress(string assetBundleName) => contentEmbedded ? 1 : Store?.GetAssetBundleDownloadProgress(assetBundleName) ?? 0;
    public bool IsAssetBundleAvailable(string assetBundleName) => contentEmbedded || Store?.IsAssetBundleAvailable(assetBundleName) == true;
    public bool IsAssetBundleDownloadActiveOrPending(string assetBundleName) =>
        !contentEmbedded && Store?.IsAssetBundleDownloadActiveOrPending(assetBundleName) == true;
    public long GetSizeOfAssetBundleBytes(string assetBundleName) => Store?.GetSizeOfAssetBundleBytes(assetBundleName) ?? 0;
    public long GetTotalAssetBundleSizeBytes() => Store?.GetTotalAssetBundleSizeBytes() ?? 0;

    public void ClearCache() => ClearCache(releaseAllBundles: true);

    public void ClearCache(bool releaseAllBundles)
    {
        if (contentEmbedded)
        {
            return;
        }
        _assetCache.Clear();
        if (releaseAllBundles)
        {
            Store?.ReleaseAllBundles();
        }
    }

    public void ClearAllDownloads()
    {
        ClearCurrentRequest();
        ClearDownloadQueue();
        Store?.ClearCurrentRequest();
        Store?.ClearDownloadQueue();
    }

    protected override void OnBegin()
    {
        contentEmbedded = !SettingsStoreKeys.RemoteBuild;
        if (SupportRawVideoFiles)
        {
            LoadVideoManifest();
        }
        else
        {
            Log.Detail("AssetBundleManager::OnBegin - Skipping Videos Support for bundles");
        }
    }

    protected override void OnTick()
    {
        ServeVideos();
        CheckMinimumVersion();
    }

    protected override void OnPauseChanged(bool paused)
    {
        if (!paused && SupportRawVideoFiles)
        {
            StartRoutine(RefreshVideoManifest());
        }
    }

    static string NoExtension<T>() => "No file extension found for type: " + typeof(T).Name;

    T? Get<T>(string bundleName, string path, bool cacheRequired, IReadOnlyList<string>? extensions) where T : class
    {
        if (contentEmbedded)
        {
            return App.Assets.Load<T>(path);
        }
        string key = path.ToLowerInvariant();
        if (_assetCache.GetObjectFromCache(key) is { } kept)
        {
            return kept as T;
        }
        if (Store?.LoadAsset<T>(bundleName, key, extensions) is not { } asset)
        {
            Log.Error($"Can not load asset [{key}] from [{bundleName}]");
            return null;
        }
        if (cacheRequired)
        {
            _assetCache.SaveAssetToCache(key, asset, App.Assets.Bundles.Loaded(bundleName));
        }
        return asset;
    }

    IEnumerator GetLater<T>(string bundleName, string path, bool cacheRequired, Action<T?> onComplete,
        Action<string> onFailed, IReadOnlyList<string>? extensions) where T : class
    {
        if (!contentEmbedded)
        {
            return Store!.LoadAssetAsync<T>(bundleName, path.ToLowerInvariant(), Take, onFailed, extensions);
        }
        return BuiltIn();

        void Take(T? asset)
        {
            if (cacheRequired && asset != null)
            {
                _assetCache.SaveAssetToCache(path, asset);
            }
            onComplete(asset);
        }

        IEnumerator BuiltIn()
        {
            var load = App.Assets.LoadLater<T>(path);
            yield return load;
            if (load.Result is { } asset)
            {
                onComplete(asset);
            }
            else
            {
                onFailed("Failed to load asset: " + path);
            }
        }
    }
}
