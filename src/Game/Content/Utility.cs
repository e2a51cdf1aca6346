namespace AssetBundles;

/// <summary>Where bundles lie, on the content host and on this machine.</summary>
public static class Utility
{
    public const string AssetBundlesOutputPath = "AssetBundles";
    public const string AssetBundleExtension = "tpa";
    public const string AssetBundleLocalDownloadCache = "assetbundlefolder";

    /// <summary>Ends in "/"; empty where there is no host.</summary>
    public static string hostURL { get; set; } = "";
    public static string DeploymentTarget { get; set; } = "production";

    public static string GetLocalFolderPathSaveAssetBundle => Path.Combine(App.Current.DataFolder, AssetBundleLocalDownloadCache);

    /// <summary>The last folder is that of the platform, and on a desktop it has no name.</summary>
    public static string GetAssetBundleServerURL() =>
        $"{hostURL}{App.Current.Product.Identifier}.{DeploymentTarget}/{App.Current.Product.Version}/{AssetBundlesOutputPath}//";
}
