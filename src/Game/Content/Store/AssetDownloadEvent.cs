namespace AssetBundles;

/// <summary>Hears that a bundle was asked for.</summary>
public delegate void AssetDownloadEvent(string assetBundleName);
