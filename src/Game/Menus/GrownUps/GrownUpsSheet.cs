namespace Orvane.Menus;

/// <summary>A sheet to read. It lies over the settings until it is closed.</summary>
public abstract class GrownUpsSheet : Component, IHardwareButtonListener
{
    public void BackButton() => Object.ActiveSelf = false;

    protected override void OnActivate()
    {
        SystemSFX.UI_Button_Press.Play();
        BackKey.Take(this);
    }

    protected override void OnDeactivate()
    {
        SystemSFX.UI_Button_Press.Play();
        BackKey.Release(this);
    }
}
