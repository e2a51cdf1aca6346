using Backend.Wrenfield;

namespace Orvane.Menus;

/// <summary>Lies on a home's first panel and notes where the link of a message led.</summary>
public sealed class InAppMessageListener : Component
{
    protected override void OnCreate() => BackendService.Instance?.OnBackendInAppMessageActionUrlMessageClicked += OnMessageLink;
    protected override void OnTeardown() => BackendService.Instance?.OnBackendInAppMessageActionUrlMessageClicked -= OnMessageLink;

    static void OnMessageLink(string address, bool isGated) => Log.Info($"InAppMessageListener::OnMessageLink - '{address}', gated: {isGated}");
}
