/*
 * Registers the components, screens and loaders that deal with bundle downloads, and returns what
 * the last Add gives, so that further registrations can be chained.
 */
namespace Orvane;

/// <summary>What content may name of downloads.</summary>
public static class ContentTypes
{
    public static TypeRegistry AddContent(this TypeRegistry types) => types
        .Add<AssetBundleDownloadController>()
        .Add<AssetBundleDownloadScreen>()
        .Add<AssetBundleSceneLoader>()
        .Add<BundleDownloadController>()
        .Add<BundleDownloadListener>()
        .Add<DownloadProgress>()
        .Add<DownloadProgressOverlay>()
        .Add<TagBundleLoader>();
}
