namespace Orvane.Menus;

/// <summary>Whether the program shows what else its makers have made.</summary>
public sealed class CrossPromoOptInButton : OptInButton
{
    protected override bool IsOptedIn => IsOn(SettingsStoreKeys.CommercialCrossPromoDisplay);
    public override void ToggleOptInState() => Toggle(SettingsStoreKeys.CommercialCrossPromoDisplay, "cross_promo_toggle");
}
