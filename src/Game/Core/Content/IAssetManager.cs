namespace Orvane;

/// <summary>The content that comes in packs of its own.</summary>
public interface IAssetManager
{
    /// <summary>Whether the pack is on this machine.</summary>
    bool IsAssetBundleAvailable(string assetBundleName);
}
