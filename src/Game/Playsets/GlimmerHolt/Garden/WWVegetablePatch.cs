/*
 * Gives the seasonal patch its pack and a settings key to store its garden under.
 */
namespace Orvane.Playset.Glimmerholt;

/// <summary>What grows under the snow.</summary>
public sealed class WWVegetablePatch : SeasonalVegetablePatch
{
    protected override string Pack => "glimmer_holt_winter_wonderland";
    protected override string SettingsKey => SettingsStoreKeys.PlaysetGlimmerholtWinterPatch;
}
