/*
 * Holds the services, host and skin that the news panels share, and makes the cards of the list.
 */
namespace Wrenfield.AnnouncementsUI;

/// <summary>What all views of the news have in common.</summary>
public sealed record AnnouncementsViewController : IValidatableSerializedFields
{
    public Template announcementPanelElementTemplate = null!;

    [Required]
    public AnnouncementServiceBuilder serviceBuilder = null!;
    public AnnouncementsHostAppInterface hostAppInterface = new();
    /// <summary>
    /// Without a skin the side panel's headline keeps its own colour.
    /// </summary>
    public AnnouncementsSkin? skin;

    public IHostAppInterface HostAppInterface => hostAppInterface;

    public AnnouncementPanelElement CreateAnnouncementElement(IAnnouncement announcement, SceneObject container)
    {
        // The template has to carry an AnnouncementPanelElement, or the next line fails on null.
        var element = announcementPanelElementTemplate.Instantiate(container).Get<AnnouncementPanelElement>()!;
        element.SetAnnouncement(announcement, HostAppInterface, serviceBuilder.IconDownloadService);
        return element;
    }
}
