/*
 * Connects the news views with the rest of the program: content requests, analytics, language and
 * sound.
 */
namespace Wrenfield.AnnouncementsUI;

/// <inheritdoc cref="IHostAppInterface"/>
public sealed record AnnouncementsHostAppInterface : IHostAppInterface
{
    public ContentStatus GetContentStatus(string contentId) => ContentStatus.Available;

    /// <summary>The home screen finds the request and opens what it names.</summary>
    public void AnnouncementClicked(IAnnouncement announcement)
    {
        string contentId = announcement.RelatedContentId;
        var request = contentId == "" ? null : ContentRequestBroadcast.FromContentId(contentId, ContentRequestOrigin.Announcement);
        // False both when there is no request and when the request has an empty id. The tap is
        // reported either way, with this as its "content_available".
        bool isAvailable = request is { ContentId: not "" };
        if (isAvailable)
        {
            request!.Queue();
        }
        var tap = new AnalyticsEvent("announcements_sidepanel_tap");
        tap.Add("content_id", contentId);
        tap.Add("content_available", isAvailable.ToString());
        GetService<AnalyticsService>()?.Send(tap);
    }

    /// <summary>
    /// GetHeadline looks for this exact code first, so plain "es" has to become "es-es" here.
    /// </summary>
    public string GetLanguageCode() =>
        Orvane.Localisation.Instance.CurrentLanguage.Code is "es" ? "es-es" : Orvane.Localisation.Instance.CurrentLanguage.Code;

    /// <summary>
    /// The same sound is played for each SfxId.
    /// </summary>
    public void PlaySfx(SfxId sfxId) => SystemSFX.UI_Button_Press_V2.Play();
}
