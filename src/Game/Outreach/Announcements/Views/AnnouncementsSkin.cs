/*
 * Holds the colour that AnnouncementsSidePanel gives its headline.
 */
namespace Wrenfield.AnnouncementsUI;

public sealed record AnnouncementsSkin
{
    public Color sidePanelAnnouncementTextColor = Color.Black;
}
