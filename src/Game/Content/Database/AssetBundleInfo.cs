namespace AssetBundles;

/// <summary>What the program knows of a bundle, and how far it is with it.</summary>
public sealed class AssetBundleInfo
{
    public string? assetBundleName = "";
    public string? hashAssetBundle = "";
    public string? hashAssetsContent = "";

    /// <summary>A higher one on the host means that the file here is out of date.</summary>
    public int version;

    /// <summary>Bytes of its file.</summary>
    public long size;

    /// <summary>What follows the name in the name of the file, with its dot.</summary>
    public string? extension = "";
    public AssetBundleState state = AssetBundleState.NotDownloaded;

    /// <summary>0 to 1.</summary>
    public float downloadProgress;

    public string FileName => assetBundleName + extension;

    public override string ToString() => assetBundleName ?? "";

    /// <summary>Takes over what changes from version to version.</summary>
    public void UpdateFrom(AssetBundleInfo other) =>
        (version, size, extension, state, downloadProgress) = (other.version, other.size, other.extension, other.state, other.downloadProgress);
}
