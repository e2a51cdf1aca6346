namespace Orvane.Painting;

/// <summary>
/// For a child who switches the lines to and fro, and so wonders what the button does: it chooses by two pictures, and is shown which button
/// that was. Only once.
/// </summary>
public sealed class InTheLinesExplanation : Component, IHardwareButtonListener
{
    const int TapsOfWonder = 3;

    /// <summary>From one tap to the next.</summary>
    const float SecondsOfWonder = 3;

    public ColoringMenuController menu = null!;

    /// <summary>The question.</summary>
    public SceneObject colorInTheLinesOverlay1 = null!;

    /// <summary>What the button does.</summary>
    public SceneObject colorInTheLinesOverlay2 = null!;

    int taps;
    double lastTap;

    public void AfterTap()
    {
        taps = App.Clock.Time - lastTap < SecondsOfWonder ? taps + 1 : 1;
        lastTap = App.Clock.Time;
        if (taps == TapsOfWonder && App.Settings.GetInt(SettingsStoreKeys.ColorInLinesShownAtLeastOncePrefString) != 1)
        {
            Show();
        }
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

    void Show()
    {
        Object.ActiveSelf = colorInTheLinesOverlay1.ActiveSelf = true;
        colorInTheLinesOverlay2.ActiveSelf = false;
        BackKey.Take(this);
    }

    void Remember() => App.Settings.Set(SettingsStoreKeys.ColorInLinesShownAtLeastOncePrefString, 1);
}
