namespace Orvane.Outreach;

/// <summary>Opens pages of the store that the build's configuration names.</summary>
public sealed class AppStoreHandler : Singleton<AppStoreHandler>, IAppStoreHandler
{
    /// <summary>The id may come from a link: it can only ever be an id.</summary>
    public void OnOpenAppInStore(string appId, bool forceOverrideController)
    {
        if (Addresses.StorePage == "")
        {
            Log.Info("AppStoreHandler::OnOpenAppInStore - this build has no store");
            return;
        }
        OpenUrlWrapper.OpenURL(Addresses.StorePage + Uri.EscapeDataString(appId));
    }

    public void OnOpenAppInStore(StoreProductData productData, bool forceOverrideController) =>
        Log.Info("AppStoreHandler::OnOpenAppInStore - Not supported in for this platform");

    public bool IsMobileAppOnDesktop()
    {
        Log.Info("AppStoreHandler::IsMobileAppOnDesktop - Not supported in for this platform");
        return false;
    }
}
