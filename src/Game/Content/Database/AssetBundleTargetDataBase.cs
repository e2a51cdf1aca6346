namespace AssetBundles;

/// <summary>All bundles that the program knows.</summary>
public sealed class AssetBundleTargetDataBase
{
    public string? buildTarget = "";
    public List<AssetBundleInfo> lstAssetBundleInfo { get; set; } = [];
}
