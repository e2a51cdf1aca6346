namespace Orvane;

/// <summary>Opens the bundle with a tagged folder before anybody looks for something in it. What is built in needs none.</summary>
public sealed class TagBundleLoader : Component
{
    public string tag = "global_thumbnails";

    public Bundle? assetBundle { get; private set; }

    protected override void OnBegin() =>
        assetBundle = DownloadTagConfig.Tags.TryGetValue(tag, out string? folder) ? App.Assets.Bundles.OwnerOf(folder) : null;
}
