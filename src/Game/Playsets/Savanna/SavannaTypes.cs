/*
 * Registers the savanna's types by chained Add calls and returns the result, so a caller can go on
 * with the chain; the nested settings class has an entry of its own.
 */
namespace Orvane.Playset.Kavuro;

/// <summary>What content may name of the savanna.</summary>
public static class SavannaTypes
{
    public static TypeRegistry AddSavanna(this TypeRegistry types) => types
        .Add<FruitGameController>()
        .Add<FruitSetting>()
        .Add<HangingFruit>()
        .Add<HangingFruitController>()
        .Add<HiddenFruit>()
        .Add<OvambeController>()
        .Add<SkyScroll>()
        .Add<TavikPainting>()
        .Add<ZebraController>()
        .Add<ZebraController.AnimationProbabilitySettings>();
}
