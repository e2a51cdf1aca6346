namespace Orvane;

/// <summary>Shows on a button whether the bundle of its content is on this machine, and how far it is on the way.</summary>
public interface IAssetBundleDownloadController
{
    SceneObject Object { get; }

    /// <summary>A badge says that there is something to fetch.</summary>
    bool ShowDownloadPromptIndicatorImage { get; set; }
    bool IsDownloading { get; }

    /// <param name="hasAddonScene">A second bundle belongs to it, named like the first with "_scene".</param>
    void SetDownloadAssetBundleName(string assetName, bool hasAddonScene);
}
