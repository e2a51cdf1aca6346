/*
 * Searches bundle records from the front, so the first of several equal names wins; a null list
 * gives null, just like no match.
 */
namespace AssetBundles;

public static class AssetBundleInfoListHelper
{
    /// <summary>The record of a name, in whatever case.</summary>
    public static AssetBundleInfo? GetAssetBundleInfo(string assetBundle, List<AssetBundleInfo>? list)
    {
        foreach (var info in list ?? [])
        {
            if (string.Equals(info.assetBundleName, assetBundle, StringComparison.OrdinalIgnoreCase))
            {
                return info;
            }
        }
        return null;
    }
}
