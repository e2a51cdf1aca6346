namespace Orvane;

/// <summary>Counts the session, and lets the tutorial begin in the very first one.</summary>
public sealed class OrvaneOnBoardingController : Component
{
    static bool onboarded;

    protected override void OnCreate()
    {
        if (!onboarded && AppMetrics.Instance.SessionCount == 1)
        {
            App.Settings.Set(SettingsStoreKeys.TutotialState, 0);
        }
        onboarded = true;
    }
}
