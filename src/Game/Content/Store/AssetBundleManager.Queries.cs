namespace AssetBundles;

/// <summary>What others ask about bundles. While no list is there yet, no bundle is known.</summary>
public sealed partial class AssetBundleManager
{
    /// <summary>A file that has gone makes the bundle one to be downloaded; a file alone makes none available.</summary>
    public AssetBundleState GetAssetBundleState(string assetBundleName)
    {
        if (InfoOf(assetBundleName) is not { } info)
        {
            return AssetBundleState.Invalid;
        }
        IsAssetBundleAvailable(info);
        return info.state;
    }

    public bool IsAssetBundleAvailable(string assetBundleName)
    {
        if (_assetBundleVersionDB == null)
        {
            Engine.Log.ErrorOnce("AssetBundleManager::IsAssetBundleAvailable:: _assetBundleVersionDB is null.");
        }
        return IsAssetBundleAvailable(InfoOf(assetBundleName));
    }

    public bool IsAssetBundleAvailable(AssetBundleInfo? info)
    {
        if (info is not { state: AssetBundleState.Available })
        {
            return false;
        }
        if (PathOf(info) == null)
        {
            Lose(info);
        }
        return info.state == AssetBundleState.Available;
    }

    /// <summary>A newer version of what is here comes unnoticed, and doesn't count.</summary>
    public bool IsAssetBundleDownloadActiveOrPending(string assetBundleName) =>
        InfoOf(assetBundleName) is { } info && _downloadList.Exists(request => request.Info == info);

    public float GetAssetBundleDownloadProgress(string assetBundleName)
    {
        if (_assetBundleVersionDB == null)
        {
            Engine.Log.Warning("GetAssetBundleDownloadProgress - bundle version DB is NULL");
        }
        return InfoOf(assetBundleName)?.downloadProgress ?? 0;
    }

    public long GetSizeOfAssetBundleBytes(string assetBundleName) => InfoOf(assetBundleName)?.size ?? 0;
    public long GetTotalAssetBundleSizeBytes() => _assetBundleVersionDB?.lstAssetBundleInfo.Sum(info => info.size) ?? 0;
    public int GetNumAssetBundles() => _assetBundleVersionDB?.lstAssetBundleInfo.Count ?? 0;
    public string GetAssetBundleName(int index) => index < GetNumAssetBundles() ? _assetBundleVersionDB!.lstAssetBundleInfo[index].ToString() : "";

    [ShowInDebugOverlay("Print all bundles to console", -1)]
    public void PrintAssetBundleDB() => _assetBundleVersionDB?.lstAssetBundleInfo.ForEach(info => Log(LogType.Info, $"[{info}] - [{info.state}]"));

    static string LocalPathOf(AssetBundleInfo info) => $"{Utility.GetLocalFolderPathSaveAssetBundle}/{info.FileName}";

    static string BuiltInPathOf(AssetBundleInfo info) => $"{Utility.BuiltInFolder}/{info.FileName}";

    /// <summary>What was fetched is as new as what lies beside the program, or newer.</summary>
    static string? PathOf(AssetBundleInfo info) =>
        File.Exists(LocalPathOf(info)) ? LocalPathOf(info) : Utility.UsesBuiltInFolder
        && File.Exists(BuiltInPathOf(info)) ? BuiltInPathOf(info) : null;

    static void Lose(AssetBundleInfo info) => (info.state, info.downloadProgress) = (AssetBundleState.NotDownloaded, 0);

    AssetBundleInfo? InfoOf(string name) => AssetBundleInfoListHelper.GetAssetBundleInfo(name, _assetBundleVersionDB?.lstAssetBundleInfo);
}
