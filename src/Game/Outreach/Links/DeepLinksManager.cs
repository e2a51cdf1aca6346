namespace Orvane.Outreach;

/// <summary>Does what links say, the one with which the program was opened and all that come later.</summary>
public sealed class DeepLinksManager : Component
{
    /// <summary>The last one.</summary>
    public string deeplinkURL { get; private set; } = "[none]";

    protected override void OnCreate()
    {
        App.LinkOpened += OnDeepLinkActivated;
        if (App.LaunchLink != "")
        {
            OnDeepLinkActivated(App.LaunchLink);
        }
    }

    protected override void OnTeardown() => App.LinkOpened -= OnDeepLinkActivated;

    /// <summary>Links come from outside: whatever is wrong with one ends here.</summary>
    void OnDeepLinkActivated(string address)
    {
        Log.Info("DeepLinksManager onDeepLinkActivated: DeepLink url " + address);
        deeplinkURL = address;
        try
        {
            GetService<IDeepLinkSystem>()?.Parse(address).Execute();
        }
        catch (Exception error)
        {
            Log.Exception(error, $"DeepLinksManager::OnDeepLinkActivated - '{address}' can't be followed");
        }
    }
}
