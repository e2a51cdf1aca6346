namespace Orvane.Outreach;

/// <summary>Brings the family to the content that a link names: scheme://any?scope=content&amp;content_id=ID.</summary>
public sealed class DeepLinkingContentBroadcaster : Component
{
    /// <summary>They lead to the home screen by themselves, which then finds the request.</summary>
    static readonly string[] SplashScenes = ["SCN_SplashWrenfield", "SCN_SplashHalcyra", "SCN_SplashPellimor"];

    protected override void OnBegin()
    {
        var links = GetService<IDeepLinkService>()!;
        links.OnDeepLink += OnDeepLink;
        if (links.Latest is { } first)
        {
            OnDeepLink(first);
        }
    }

    void OnDeepLink(IDeepLink link)
    {
        if (!link.TryGetValue("scope", out string? scope) || scope != "content" || !link.TryGetValue("content_id", out string? contentId))
        {
            return;
        }
        var request = ContentRequestBroadcast.FromContentId(contentId, ContentRequestOrigin.DeepLink);
        bool isAvailable = request.ContentId != "";
        if (isAvailable && SplashScenes.Contains(App.Scenes.Active.Name))
        {
            request.Queue();
        }
        else if (isAvailable)
        {
            StopRoutines();         // of two links the last one counts
            StartRoutine(ReturnHome(request));
        }
        else
        {
            Log.Warning($"DeepLinkingContentBroadcaster::OnDeepLink - there is no content '{contentId}'");
        }
        var tap = new AnalyticsEvent("content_link_clicked");
        tap.Add("content_id", contentId);
        tap.Add("content_available", isAvailable.ToString());
        GetService<AnalyticsService>()?.Send(tap);
    }

    /// <summary>
    /// An open question comes first: its answer belongs to the screen below, and would be given over another one. Then the child's work does.
    /// As long as that can't be saved, the child stays with it.
    /// </summary>
    IEnumerator ReturnHome(ContentRequestBroadcast request)
    {
        Task<bool> saving;
        do
        {
            yield return Wait.While(() => ModalView.AwaitsAnswer || App.IsQuitting);
            yield return saving = WorkKeeper.Instance.SaveAll(leaves: true);
        }
        while (ModalView.AwaitsAnswer);
        if (!saving.Result)
        {
            SaveTrouble.Tell();
            yield break;
        }
        request.Queue();
        foreach (string way in (string[])
            [MenuStateBroadcast.channel, SceneNavigationBroadcast.channel, CameraPositionBroadcast.channel, DressupMenuBroadcast.channel,
            ColoringNavigationBroadcast.channel])
        {
            MessagingManager.Instance.ClearChannel(way);        // nobody goes it any more, and whoever came next would take it for its own
        }
        WayHome.Open(UIMenuStates.MenuState.MainMenu);
    }
}
