using Orvane.Audio;
using Orvane.UI;
using Wrenfield.Inputs;

namespace Orvane.Painting;

/// <summary>Comes with the first tap on the button for the lines: the child chooses by two pictures, and is shown which button that was.</summary>
public sealed class InTheLinesExplanation : Component, IHardwareButtonListener
{
    public ColoringMenuController menu = null!;

    /// <summary>The question.</summary>
    public SceneObject colorInTheLinesOverlay1 = null!;

    /// <summary>What the button does.</summary>
    public SceneObject colorInTheLinesOverlay2 = null!;

    public void ShowOnce()
    {
        if (Object.ActiveSelf || App.Settings.GetInt(SettingsStoreKeys.ColorInLinesShownAtLeastOncePrefString) == 1)
        {
            return;
        }
        Object.ActiveSelf = colorInTheLinesOverlay1.ActiveSelf = true;
        colorInTheLinesOverlay2.ActiveSelf = false;
        ServiceContainer.GetService<IHardwareButtonService>()?.PushListener(this);
    }

    public void onColorInTheLinesYes()
    {
        SystemSFX.UI_Button_Press.Play();
        menu.SetColorInTheLines(true);
        Remember();
        colorInTheLinesOverlay1.ActiveSelf = false;
        colorInTheLinesOverlay2.ActiveSelf = true;
    }

    public void OnColorOverTheLines()
    {
        menu.SetColorInTheLines(false);
        onColorInTheLinesDone();
    }

    public void onColorInTheLinesDone()
    {
        SystemSFX.UI_Button_Press.Play();
        BackButton();
    }

    /// <summary>The lines stay as the button has set them.</summary>
    public void BackButton()
    {
        Remember();
        BackKey.Release(this);
        Object.ActiveSelf = false;
    }

    void Remember() => App.Settings.Set(SettingsStoreKeys.ColorInLinesShownAtLeastOncePrefString, 1);
}
