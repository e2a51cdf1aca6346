namespace Orvane;

public static class AssetManagerFactory
{
    /// <param name="objectName">Not used: the service has an object of its own.</param>
    public static void ConstructService(string objectName, bool supportRawVideoFiles)
    {
        AssetManager.Instance.SupportRawVideoFiles = supportRawVideoFiles;
        ServiceContainer.AddService<IAssetManager>(AssetManager.Instance);
        ServiceContainer.AddService<IAssetBundleManager>(AssetBundleManager.Instance!);
    }
}
