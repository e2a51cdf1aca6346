namespace Orvane.Data;

/// <summary>Finds what belongs to a sticker: in its bundle, or among what is built in.</summary>
public static class StickerAssets
{
    const string BundleRoot = "Content/Orvane/";

    /// <param name="path">One of the record's own paths.</param>
    /// <returns>null when there is none, or while the bundle isn't on this machine.</returns>
    public static T? Load<T>(this IRuntimeStickerData sticker, string path) where T : class => sticker.IsAssetBundle
        ? GetService<IAssetManager>()?.LoadAsset<T>(sticker.AssetBundleName, BundleRoot + path)
        : App.Current.Assets.Load<T>(path);

    /// <summary>The same for what needn't be there.</summary>
    public static T? Find<T>(this IRuntimeStickerData sticker, string path) where T : class =>
        App.Current.Assets.Find<T>(sticker.IsAssetBundle ? BundleRoot + path : path);

    /// <summary>The same for what must not stutter: a worker reads it.</summary>
    public static Task<T?> LoadLater<T>(this IRuntimeStickerData sticker, string path) where T : class =>
        App.Current.Assets.LoadLater<T>(sticker.IsAssetBundle ? BundleRoot + path : path);
}
