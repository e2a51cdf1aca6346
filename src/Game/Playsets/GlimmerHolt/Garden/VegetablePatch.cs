/*
 * Tells the base garden where this bed is stored and how its templates are found; VegetableGarden
 * does the planting and restoring.
 */
namespace Orvane.Playset.Glimmerholt;

/// <summary>The castle's own garden, from spring on.</summary>
public sealed class VegetablePatch : VegetableGarden
{
    protected override string SettingsKey => SettingsStoreKeys.PlaysetGlimmerholtVegetablePatch;
    /// <summary>
    /// A stored path that doesn't start with this is not loaded, and a random vegetable grows there
    /// instead.
    /// </summary>
    protected override string TemplateFolder => "Core/IPs/glimmer_holt/Pack1/Playsets/glimmer_holt/Templates/Vegetables/";
    protected override float Yaw => 90;

    protected override Template? LoadTemplate(string path) => App.Assets.Find<Template>(path);
    protected override string LoadFailure(string path) => "Failed to load vegetable::" + path;
}
