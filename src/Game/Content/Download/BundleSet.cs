namespace Orvane;

/// <summary>The bundles of one thing that can be opened: its own, and for some playsets that of an additional scene.</summary>
public sealed class BundleSet(string name, bool hasAddonScene)
{
    readonly string[] names = hasAddonScene ? [name, name + "_scene"] : [name];

    public string Name => name;

    /// <summary>All of it.</summary>
    public bool IsOnDevice => names.All(Assets.IsAssetBundleAvailable);
    public bool IsAssetDownloading => names.Any(Assets.IsAssetBundleDownloadActiveOrPending);

    /// <summary>Those that have to come.</summary>
    public string[] Missing => Array.FindAll(names, bundle => !Assets.IsAssetBundleAvailable(bundle));

    static AssetManager Assets => AssetManager.Instance;

    /// <summary>0 to 1 of all bytes that had to come; what is unknown has come.</summary>
    /// <param name="awaited">Those that were missing when it began.</param>
    public static float CheckDownloadStatus(IReadOnlyCollection<string> awaited)
    {
        long total = awaited.Sum(Assets.GetSizeOfAssetBundleBytes);
        long done = awaited.Sum(bundle => (long)(Assets.GetSizeOfAssetBundleBytes(bundle) * (double)Assets.GetDownloadProgress(bundle)));
        return total == 0 ? 1 : (float)((double)done / total);
    }

    /// <summary>Does the list of all bundles name those that are missing?</summary>
    public bool CanCome => Missing.All(bundle => AssetBundleManager.Instance?.GetAssetBundleState(bundle) is not (null or AssetBundleState.Invalid));
}
