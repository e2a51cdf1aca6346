namespace Orvane;

/// <summary>Counts the session, and lets the tutorial begin in the very first one.</summary>
public sealed class OrvaneOnBoardingController : Component
{
    protected override void OnCreate()
    {
        if (AppMetrics.Instance.SessionCount == 1)
        {
            App.Settings.Set(SettingsStoreKeys.TutotialState, 0);
        }
    }
}
