/*
 * Passes the landing screen's calls on to the side panel, hidden from creation on. Call Reset
 * before EnableSidePanelDisplay, as it withdraws that permission.
 */
namespace Wrenfield.AnnouncementsUI;

/// <inheritdoc cref="ILandingCanvas"/>
public sealed class LandingCanvas : Component, ILandingCanvas
{
    public AnnouncementsSidePanel sidePanel = null!;

    public void Hide() => sidePanel.Hide();
    public void Reset() => sidePanel.ResetPanel(shouldGetNew: true);
    public void EnableSidePanelDisplay() => sidePanel.EnableDisplay();

    protected override void OnCreate() => Hide();
}
