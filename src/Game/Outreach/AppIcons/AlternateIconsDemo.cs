/*
 * Writes the last answers of MobileB.AppIconCatalog to a text on each tick. The catalogue is asked
 * only when a Get method is called, so changing the icon doesn't renew the name shown.
 */
namespace Wrenfield.AppIcons;

/// <summary>Shows what the system says about other icons.</summary>
public sealed class AlternateIconsDemo : Component
{
    public Text status = null!;

    string supportsAlternateIcons = "(Empty)", alternateIconName = "(Empty)";

    public void GetSupportsAlternateIcons() => supportsAlternateIcons = MobileB.AppIconCatalog.SupportsAlternateIcons.ToString();
    public void GetAlternateIconName() => alternateIconName = MobileB.AppIconCatalog.AlternateIconName ?? "(null)";
    public void ChangeIcon(string name) => MobileB.AppIconCatalog.SetAlternateIconName(name);
    /// <summary>
    /// Null asks for the usual icon.
    /// </summary>
    public void ChangeIconToDefault() => MobileB.AppIconCatalog.SetAlternateIconName(null);

    protected override void OnTick() => status.Value = $"supportsAlternateIcons = {supportsAlternateIcons}\nalternateIconName = {alternateIconName}";
}
