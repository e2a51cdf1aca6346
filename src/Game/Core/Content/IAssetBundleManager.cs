namespace Orvane;

/// <summary>Opens the scenes that lie in bundles.</summary>
public interface IAssetBundleManager
{
    /// <summary>Fetches the bundle if need be: its caller then hears of a failure first, and of the scene later.</summary>
    /// <param name="onComplete">Whether it went well, and the scene's name or what went wrong.</param>
    void LoadSceneAsync(string assetBundleName, SceneLoadMode sceneLoadMode, Action<bool, string>? onComplete);
}
