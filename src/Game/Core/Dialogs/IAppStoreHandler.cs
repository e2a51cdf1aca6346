namespace Orvane;

/// <summary>Leads to the store that the program came from.</summary>
public interface IAppStoreHandler
{
    void OnOpenAppInStore(string appId, bool forceOverrideController);
}
