using static Orvane.LocalisedTerms.LocalizationKey;

namespace Wrenfield.CrossPromo;

/// <summary>This program's own tile. It reports taps, and a child who doesn't get through the gate, or closes it, hears a friendly word.</summary>
public sealed class CrosspromoProductViewAltered : CrosspromoProductView
{
    const string Location = "cross_promo_to_app_store";

    public override void OpenProductLink()
    {
        if (Product is not { } product)
        {
            return;
        }
        var analytics = GetService<AnalyticsService>();
        analytics?.Send("cross_promo_download_tap", "cross_promo_app_name", product.Name);
        GrownUpsOnly.Ask(AudioVO.error_1_tryagain, AudioVO.error_7_something_wrong,
            () => { analytics?.LogAgeGate(AgeGateResult.Pass, Location); OpenLink(product); },
            () => analytics?.LogAgeGate(AgeGateResult.Fail, Location),
            () =>
            {
                analytics?.LogAgeGate(AgeGateResult.Close, Location);
                GrownUpsOnly.TurnAway(AudioVO.error_1_tryagain, AudioVO.error_7_something_wrong);
            });
    }
}
