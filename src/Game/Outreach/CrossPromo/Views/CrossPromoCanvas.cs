namespace Wrenfield.CrossPromo;

/// <summary>The screen with the maker's other programs. It lies over the one from which it was opened.</summary>
public sealed class CrossPromoCanvas : Component, IHardwareButtonListener
{
    string screenName = "", screenClass = "";

    public void OnButtonPress() => SystemSFX.UI_Button_Press_V2.Play();

    public void Close()
    {
        OnButtonPress();
        Object.ActiveSelf = false;
    }

    public void BackButton() => Close();

    protected override void OnActivate()
    {
        (screenName, screenClass) = (MenuController.CurrentScreenViewName, MenuController.CurrentScreenViewClass);
        GetService<AnalyticsService>()?.LogScreenView("screen_cross_promo", screenClass);
        BackKey.Take(this);
    }

    protected override void OnDeactivate()
    {
        BackKey.Release(this);
        GetService<AnalyticsService>()?.LogScreenView(screenName, screenClass);
    }
}
