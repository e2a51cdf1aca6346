namespace AssetBundles;

/// <summary>
/// Opens the bundles that are on this machine. Who loads content by its path never comes here: the engine asks for the bundle by itself.
/// </summary>
public sealed partial class AssetBundleManager
{
    /// <summary>Where the assets of a bundle are said to lie. Most packs leave it out.</summary>
    const string contentRoot = "Content/Orvane/";

    static Bundles Bundles => App.Current.Assets.Bundles;

    /// <summary>Opens it at once. It stays open until it is released, or until no scene uses it.</summary>
    public Bundle? LoadAssetBundle(string assetBundleName)
    {
        if (_assetBundleVersionDB == null)
        {
            return null;
        }
        if (Bundles.Loaded(assetBundleName) is { } loaded)
        {
            return loaded;
        }
        if (InfoOf(assetBundleName) is { } info)
        {
            return LoadAssetBundle(assetBundleName, info);
        }
        Log(LogType.Error, $"Bundle {assetBundleName} not found in AssetBundle Version Database");
        return null;
    }

    public Bundle? LoadAssetBundle(string assetBundleName, AssetBundleInfo bundleInfo)
    {
        if (Bundles.Loaded(assetBundleName) is { } loaded)
        {
            return loaded;
        }
        if (PathOf(bundleInfo) is not { } path)
        {
            Log(LogType.Error, $"Asset {bundleInfo} Not found in local path {LocalPathOf(bundleInfo)}");
            return null;
        }
        var bundle = Bundles.Load(assetBundleName);
        if (bundle == null)
        {
            Log(LogType.Error, $"Failed to load bundle {bundleInfo} in local path {path}");
        }
        return bundle;
    }

    /// <summary>An asset, or null and a line in the log.</summary>
    /// <param name="extensions">Tried after the path in their order. Without any the path has its own.</param>
    public T? LoadAsset<T>(string assetBundleName, string assetPath, IReadOnlyList<string>? extensions) where T : class
    {
        if (assetBundleName == "")
        {
            return null;
        }
        if (Explain(assetBundleName) is { } reason)
        {
            Log(LogType.Error, reason);
            return null;
        }
        if (LoadAssetBundle(assetBundleName) is not { } bundle)
        {
            Log(LogType.Error, $"Bundle {assetBundleName} not found in local path");
            return null;
        }
        foreach (string path in Candidates(assetPath, extensions))
        {
            if (FileOf(bundle, path) is { } file)
            {
                Log(LogType.Info, $"Asset [{path}] loaded from bundle [{bundle.Name}]");
                return bundle.Load<T>(file);
            }
            Log(LogType.Error, $"Bundle {assetBundleName} cannot find asset in {path}");
        }
        return null;
    }

    /// <summary>The same over several steps. The bundle is closed afterwards.</summary>
    public IEnumerator LoadAssetAsync<T>(string assetBundleName, string assetPath,
        Action<T?> onComplete, Action<string> onFail, IReadOnlyList<string>? extensions)
        where T : class
    {
        if ((assetBundleName == "" ? "AssetBundlePath was empty!" : Explain(assetBundleName)) is { } reason)
        {
            onFail(reason);
            yield break;
        }
        Bundle? bundle = null;
        yield return Open(assetBundleName, InfoOf(assetBundleName)!, opened => bundle = opened, _ => { });
        if (bundle == null)
        {
            onFail("Failed to load asset bundle: " + assetBundleName);
            yield break;
        }
        if (Candidates(assetPath, extensions).Select(path => FileOf(bundle, path)).FirstOrDefault(file => file != null) is not { } asset)
        {
            onFail($"Could not find asset [{assetPath}] in bundle [{assetBundleName}]");
            yield break;
        }
        var load = bundle.LoadLater<T>(asset);
        yield return load;
        Bundles.Unload(bundle, withAssets: false);
        if (load.Result is { } found)
        {
            onComplete(found);
        }
        else
        {
            onFail($"Failed to load asset: {assetPath} from bundle: {assetBundleName}");
        }
    }

    public void LoadAssetBundleAsync(string assetBundleName, Action<bool, string> onComplete) =>
        LoadAndGetAssetBundleAsync(assetBundleName, (success, message, _) => onComplete(success, message));

    public void LoadAndGetAssetBundleAsync(string assetBundleName, Action<bool, string, Bundle?> onComplete)
    {
        if (InfoOf(assetBundleName) is { } info)
        {
            StartRoutine(Open(assetBundleName, info, bundle => onComplete(true, "success", bundle), error => onComplete(false, error, null)));
        }
        else
        {
            onComplete(false, $"AssetBundle [{assetBundleName}] not found in asset bundle database", null);
        }
    }

    public void LoadSceneAsync(string assetBundleName, SceneLoadMode sceneLoadMode, Action<bool, string>? onComplete)
    {
        if (InfoOf(assetBundleName) is { } info)
        {
            StartRoutine(LoadSceneAsync(info, sceneLoadMode, scene => onComplete?.Invoke(true, scene), error => onComplete?.Invoke(false, error)));
        }
        else
        {
            onComplete?.Invoke(false, $"AssetBundle [{assetBundleName}] not found in asset bundle database");
        }
    }

    /// <summary>Takes away all that came from it.</summary>
    public void ReleaseBundle(string assetBundleName)
    {
        if (Bundles.Loaded(assetBundleName) is { } bundle)
        {
            Bundles.Unload(bundle, withAssets: true);
        }
    }

    public void ReleaseAllBundles()
    {
        foreach (var bundle in Bundles.Open.ToArray())
        {
            Bundles.Unload(bundle, withAssets: true);
        }
    }

    /// <summary>Closes all bundles of the list.</summary>
    /// <param name="unloadAllLoadedObjects">Takes away all that came from them too.</param>
    public void UnloadAssets(bool unloadAllLoadedObjects)
    {
        foreach (var info in _assetBundleVersionDB?.lstAssetBundleInfo ?? [])
        {
            Log(LogType.Info, $"Unloading {info} from assetbundle");
            if (Bundles.Loaded(info.ToString()) is { } bundle)
            {
                Bundles.Unload(bundle, unloadAllLoadedObjects);
            }
        }
    }

    public void PrintAssetBundleContents(string assetBundleName)
    {
        if (InfoOf(assetBundleName) != null && Bundles.Loaded(assetBundleName) is { } bundle)
        {
            foreach (string path in bundle.Assets.Paths)
            {
                Engine.Log.Detail($"{(IsScene(path) ? "Scene" : "Asset")} [{assetBundleName}]: [{path}]");
            }
        }
    }

    protected override void OnInitialize()
    {
        Bundles.Find = name => Utility.FreeBundle(name) is { } free ? AssetPack.Open(free)
            : InfoOf(name) is { } info && IsAssetBundleAvailable(info) ? BundleFile.Open(PathOf(info)!) : null;
        Bundles.Damaged = name =>
        {
            if (InfoOf(name) is { } info)
            {
                Lose(info);     // the next tap fetches it anew
            }
        };
    }

    protected override void OnTeardown()
    {
        quitting = App;
        base.OnTeardown();
    }

    static bool IsScene(string path) => path.StartsWith("Scenes/", StringComparison.OrdinalIgnoreCase);

    static IEnumerable<string> Candidates(string assetPath, IReadOnlyList<string>? extensions) =>
        extensions?.Select(extension => assetPath + extension) ?? [assetPath];

    static string? FileOf(Bundle bundle, string path) => bundle.Contains(path) ? path
        : path.StartsWith(contentRoot, StringComparison.OrdinalIgnoreCase)
        && bundle.Contains(path[contentRoot.Length..]) ? path[contentRoot.Length..] : null;

    string? Explain(string assetBundleName) => _assetBundleVersionDB == null ? "Asset Bundle DB is not loaded"
        : InfoOf(assetBundleName) == null ? $"Bundle {assetBundleName} not found in AssetBundle Version Database" : null;

    /// <summary>A worker opens the file.</summary>
    IEnumerator Open(string name, AssetBundleInfo info, Action<Bundle> onSuccess, Action<string> onFail)
    {
        if (Bundles.Loaded(name) is { } loaded)
        {
            onSuccess(loaded);
            yield break;
        }
        if (PathOf(info) is not { } path)
        {
            onFail($"Asset {name} Not found in local path {LocalPathOf(info)}");
            yield break;
        }
        var opening = Task.Run(() => BundleFile.Open(path));
        yield return opening;
        if (!opening.IsCompletedSuccessfully)
        {
            Log(LogType.Error, $"'{path}' can't be opened: {opening.Exception?.InnerException?.Message}");
            Lose(info);
            onFail("Failed to load the asset bundle: " + info);
        }
        else if (Bundles.Loaded(name) is { } meanwhile)
        {
            opening.Result.Dispose();
            onSuccess(meanwhile);
        }
        else
        {
            onSuccess(Bundles.Add(name, opening.Result));
        }
    }

    /// <summary>A scene bundle that is missing or broken is fetched at once, past the queue. It has failed only if that fails too.</summary>
    IEnumerator LoadSceneAsync(AssetBundleInfo info, SceneLoadMode mode, Action<string> onComplete, Action<string> onFailed)
    {
        bool done = false;
        var host = App.Scenes.Active;
        if (PathOf(info) != null)
        {
            yield return ShowScene(info, mode, host, scene => { done = true; onComplete(scene); }, _ => { });
        }
        else
        {
            Log(LogType.Error, $"Scene {info} Not found");
        }
        if (done || IsTooLate(mode, host))
        {
            yield break;
        }
        using var operation = new AssetBundleDownloadOperation(Utility.GetAssetBundleServerURL(), info, rawfile: false);
        yield return operation.DownloadData(_ => done = true, Report, Utility.GetLocalFolderPathSaveAssetBundle);
        if (done)
        {
            yield return ShowScene(info, mode, host, onComplete, onFailed);
        }

        void Report(string error)
        {
            Log(LogType.Error, error);
            onFailed(error);
        }
    }

    /// <summary>The child has left the scene to which it would have been added.</summary>
    bool IsTooLate(SceneLoadMode mode, Scene host) => mode == SceneLoadMode.Additive && App.Scenes.Active != host;

    IEnumerator ShowScene(AssetBundleInfo info, SceneLoadMode mode, Scene host, Action<string> onComplete, Action<string> onFailed)
    {
        Bundle? bundle = null;
        yield return Open(info.ToString(), info, opened => bundle = opened, _ => { });
        if (IsTooLate(mode, host))
        {
            yield break;
        }
        if (Path.GetFileNameWithoutExtension(bundle?.Assets.Paths.FirstOrDefault(IsScene)) is not { } scene
            || App.Scenes.Load(scene, additive: mode == SceneLoadMode.Additive) is not { } load)
        {
            string error = $"Cannot extract {info} from local path {LocalPathOf(info)}";
            Log(LogType.Error, error);
            onFailed(error);
            yield break;
        }
        yield return load;
        onComplete(scene);
        Bundles.Unload(bundle!, withAssets: false);
    }
}
