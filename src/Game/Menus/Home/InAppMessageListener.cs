namespace Orvane.Menus;

/// <summary>Lies on a home's first panel and notes where the link of a message led.</summary>
public sealed class InAppMessageListener : Component
{
    /// <summary>Kept: while the program quits nobody gets it any more.</summary>
    BackendService? backend;

    protected override void OnCreate()
    {
        backend = BackendService.Instance;
        backend?.OnBackendInAppMessageActionUrlMessageClicked += OnMessageLink;
    }

    protected override void OnTeardown() => backend?.OnBackendInAppMessageActionUrlMessageClicked -= OnMessageLink;

    static void OnMessageLink(string address, bool isGated) => Log.Info($"InAppMessageListener::OnMessageLink - '{address}', gated: {isGated}");
}
