namespace Orvane;

/// <summary>Brings the scene of a bundle into the one in which it stands.</summary>
public sealed class AssetBundleSceneLoader : Component
{
    /// <summary>Without one it takes the first that there is.</summary>
    public string SceneAssetBundle = "";

    protected override void OnBegin()
    {
        Object.KeepAcrossScenes();
        string bundle = SceneAssetBundle != "" ? SceneAssetBundle : AssetBundleKeys.BundleSceneNameKeys.FirstOrDefault("");
        AssetBundleManager.Instance?.LoadSceneAsync(bundle, SceneLoadMode.Additive, LoadSceneBundleComplete);
    }

    static void LoadSceneBundleComplete(bool result, string msg)
    {
        if (result)
        {
            Log.Info("AssetBundleSceneLoader::LoadSceneBundleComplete - Load Scene Bundle Complete");
        }
        else
        {
            Log.Error("AssetBundleSceneLoader::LoadSceneBundleComplete - Load Scene Bundle Complete with Error: " + msg);
        }
    }
}
