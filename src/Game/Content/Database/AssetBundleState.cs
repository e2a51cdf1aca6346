namespace AssetBundles;

public enum AssetBundleState
{
    /// <summary>The file is on this machine.</summary>
    Available = 0,
    DownloadPending = 1,
    Downloading = 2,
    NotDownloaded = 3,

    /// <summary>The answer for a name that nobody knows; never stored.</summary>
    Invalid = 4,
}
