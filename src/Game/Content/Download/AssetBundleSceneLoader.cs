using AssetBundles;

namespace Orvane;

/// <summary>Brings the scene of a bundle into the one in which it stands.</summary>
public sealed class AssetBundleSceneLoader : Component
{
    public string SceneAssetBundle = "";

    protected override void OnBegin()
    {
        Object.KeepAcrossScenes();
        AssetBundleManager.Instance?.LoadSceneAsync(SceneAssetBundle, SceneLoadMode.Additive, LoadSceneBundleComplete);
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
