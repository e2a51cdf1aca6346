namespace Orvane;

/// <summary>Leads to the store that the program came from.</summary>
public interface IAppStoreHandler
{
    void OnOpenAppInStore(string appId, bool forceOverrideController);

    /// <summary>For stores that show a program inside of another one. There is none here.</summary>
    void OnOpenAppInStore(StoreProductData productData, bool forceOverrideController);

    /// <summary>Whether this is a program for phones that a desktop only lends its window.</summary>
    bool IsMobileAppOnDesktop();
}
