namespace Orvane.Playset.Glimmerholt;

/// <summary>What grows by the light of a pumpkin.</summary>
public sealed class HalloweenVegetablePatch : SeasonalVegetablePatch
{
    protected override string Pack => "glimmer_holt_halloween";
    protected override string SettingsKey => SettingsStoreKeys.PlaysetGlimmerholtHalloweenPatch;
}
