namespace AssetBundles;

/// <summary>The bundles that the build has made.</summary>
public static class AssetBundleKeys
{
    const string SceneEnding = "_scene";

    /// <summary>Worlds, wardrobes and packs of stickers.</summary>
    public static IEnumerable<string> BundleNameKeys => All.Where(name => !name.EndsWith(SceneEnding));

    /// <summary>The second bundles of worlds that have an additional scene.</summary>
    public static IEnumerable<string> BundleSceneNameKeys => All.Where(name => name.EndsWith(SceneEnding));

    static IEnumerable<string> All => App.Current.Assets.Bundles.Names.Order(StringComparer.Ordinal);
}
