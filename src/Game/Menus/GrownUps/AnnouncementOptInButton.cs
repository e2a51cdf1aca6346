/*
 * Binds the news row to one stored setting; OptInButton does the reading, flipping, relabelling
 * and reporting.
 */
namespace Orvane.Menus;

/// <summary>Whether the first screen shows news.</summary>
public sealed class AnnouncementOptInButton : OptInButton
{
    protected override bool IsOptedIn => IsOn(SettingsStoreKeys.CommercialAnnouncementDisplay);
    public override void ToggleOptInState() => Toggle(SettingsStoreKeys.CommercialAnnouncementDisplay, "announcements_toggle");
}
