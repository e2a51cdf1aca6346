namespace AssetBundles;

/// <summary>Where bundles and videos lie: on the content host, beside the program, and among what this machine has fetched.</summary>
public static class Utility
{
    public const string AssetBundlesOutputPath = "AssetBundles";
    public const string AssetBundlesEncryptOutputPath = "AssetBundlesEncrypt";
    public const string RawOutputPath = "Videos";
    public const string AssetBundlesVersionFileName = "assetBundleVersion.dat";
    public const string AssetBundleExtension = "tpa";
    public const string AssetBundleLocalDownloadCache = "assetbundlefolder";
    public const string VideoLocalDownloadCache = "video";
    public const string KillSwitchFileName = "minversion.xml";

    /// <summary>Settings: opens bundles that were enciphered.</summary>
    public const string passwordKey = "Orvane.Network.BundlePassword";

    public static string AssetBundlesEncryptDecryptPassword => App.Current.Settings.GetText(passwordKey);

    /// <summary>Bundles and databases are enciphered, and lie in folders of their own.</summary>
    public static bool AssetBundlesIsEncrypt { get; set; }

    /// <summary>Without a host the bundles come from beside the program.</summary>
    public static bool IsBuiltInFolderLoad => hostURL == "";

    /// <summary>Off, the program does as if no bundle lay beside it: so its downloads can be seen.</summary>
    public static bool UsesBuiltInFolder { get; set; } = true;

    /// <summary>Ends in "/"; empty where there is no host.</summary>
    public static string hostURL { get; set; } = "";
    public static string DeploymentTarget { get; set; } = "production";

    /// <summary>The folder of the program itself.</summary>
    public static string BuiltInContentFolder { get; set; } = Path.TrimEndingDirectorySeparator(AppContext.BaseDirectory);

    public static string GetLocalFolderPathSaveAssetBundle => $"{App.Current.DataFolder}/{AssetBundleLocalDownloadCache}";
    public static string GetLocalFolderPathSaveVideo => $"{App.Current.DataFolder}/{VideoLocalDownloadCache}";

    /// <summary>The folder beside the program in which its bundles lie.</summary>
    public static string BuiltInFolder => $"{BuiltInContentFolder}/{BundleFolder}/{GetPlatformName()}";

    static string BundleFolder => AssetBundlesIsEncrypt ? AssetBundlesEncryptOutputPath : AssetBundlesOutputPath;
    static string HostFolder => $"{hostURL}{App.Current.Product.Identifier}.{DeploymentTarget}/";

    /// <summary>Does it name one file of the folder it is joined to, and nothing outside?</summary>
    public static bool IsPlainName(string name) => name.Trim(' ', '.') != "" && name.IndexOfAny(['/', '\\', ':', '\0']) < 0;

    /// <summary>What costs nothing to get lies beside the program in every case, and in no list.</summary>
    /// <returns>null when it isn't one of these.</returns>
    public static string? FreeBundle(string name) =>
        App.Current.Assets.Bundles.FileOf(name) is { } file && file.EndsWith(".pack")
        && File.Exists($"{BuiltInContentFolder}/{file}") ? $"{BuiltInContentFolder}/{file}" : null;

    /// <summary>Only devices have folders of their own; a desktop's has no name.</summary>
    public static string GetPlatformName() => "";

    /// <summary>Ends in "/".</summary>
    /// <param name="rawfile">That of the videos.</param>
    public static string GetAssetBundleServerURL(bool rawfile = false) =>
        IsBuiltInFolderLoad ? new Uri(rawfile ? $"{BuiltInContentFolder}/{GetPlatformName()}" : BuiltInFolder).AbsoluteUri + "/"
        : HostFolder + App.Current.Product.Version + (rawfile ? $"/{RawOutputPath}/" : $"/{BundleFolder}/{GetPlatformName()}/");

    public static string GetKillSwitchServerURL() => HostFolder + KillSwitchFileName;
    public static string GetEmbeddedAssetBundleTargetDBPath() => $"{BuiltInFolder}/{AssetBundlesVersionFileName}";
    public static string GetDefaultAssetBundleExtenssion() => AssetBundleExtension;
}
