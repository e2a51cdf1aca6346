namespace Orvane.UI;

/// <summary>Which way up the program is shown, and on what kind of screen.</summary>
public static class UIOrientationSetup
{
    const float TabletRatio = 1.7f;

    /// <summary>The interface is made for landscape only.</summary>
    public static bool isPortrait => false;

    public static bool isLandscape => Screen.Orientation is ScreenOrientation.LandscapeLeft or ScreenOrientation.LandscapeRight;

    /// <summary>Nearly square screens leave room below and above, wide ones at the sides.</summary>
    public static bool isTablet => MathF.Max(Screen.Width, Screen.Height) / MathF.Min(Screen.Width, Screen.Height) < TabletRatio;

    static Screen Screen => App.Current.Screen;

    public static void AutoRotate()
    {
        var allowed = Screen.AllowedOrientations & ~ScreenOrientations.Portrait;
        Screen.AllowedOrientations = (isTablet ? allowed & ~ScreenOrientations.PortraitUpsideDown : allowed)
            | ScreenOrientations.LandscapeLeft | ScreenOrientations.LandscapeRight;
    }

    public static void SetLandscape() => Screen.AllowedOrientations = ScreenOrientations.LandscapeLeft | ScreenOrientations.LandscapeRight;
}
