namespace Orvane;

public static class AssetManagerExtensions
{
    /// <summary>An asset of any class, with the extensions that its files have; opens the bundle if need be.</summary>
    public static T? LoadAsset<T>(this IAssetManager assets, string assetBundleName, string assetPath) where T : class =>
        assets.GetAsset<T>(assetBundleName, assetPath, cacheRequired: false, App.Current.Assets.ExtensionsOf(typeof(T)));
}
