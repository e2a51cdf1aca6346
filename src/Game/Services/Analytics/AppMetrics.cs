/*
 * Keeps the number of sessions and the seconds spent in App.Settings. BeginSession counts a
 * session and notes its start; a pause adds its length to both stored totals, and the resume
 * begins the next one.
 */
using static Orvane.SettingsStoreKeys;

namespace Wrenfield.Core;

/// <summary>Counts sessions and the time in them. A pause ends a session.</summary>
public sealed class AppMetrics : Singleton<AppMetrics>, IAppMetricsService
{
    /// <summary>Systems pause a program for a moment while it starts.</summary>
    const float _sBlockPauseTime = 5;

    /// <summary>
    /// Despite its name, _lastSuspendTime is the start of the current session, as BeginSession sets
    /// it.
    /// </summary>
    double _lastSuspendTime, _awakeTime;

    public int SessionCount => App.Settings.GetInt(SessionCountPrefString);
    public float SessionDuration => (float)(App.Clock.RealTime - _lastSuspendTime);
    public float TimeInApp => App.Settings.GetFloat(SecondsInAppPrefString) + SessionDuration;

    /// <summary>
    /// Stays 0 until the setting says that a review request was shown.
    /// </summary>
    public float TimeSinceLastRateReqeustSeconds => App.Settings.GetInt(InAppReviewShownAtLeastOncePrefString) == 1
        ? App.Settings.GetFloat(SecondsInAppSinceLastRateRequestPrefString) + SessionDuration : 0;

    public void ResetTimeInAppSinceLastRateRequest() => App.Settings.Set(SecondsInAppSinceLastRateRequestPrefString, 0f);

    protected override void OnInitialize()
    {
        _awakeTime = App.Clock.RealTime;
        BeginSession();
    }

    protected override void OnPauseChanged(bool paused)
    {
        // Counts from OnInitialize and skips pause and resume alike: a pause at second 2 with a
        // resume at 3 stores nothing, and the first session simply goes on.
        if (App.Clock.RealTime - _awakeTime < _sBlockPauseTime)
        {
            return;
        }
        if (!paused)
        {
            BeginSession();
            return;
        }
        foreach (string total in (ReadOnlySpan<string>)[SecondsInAppPrefString, SecondsInAppSinceLastRateRequestPrefString])
        {
            App.Settings.Set(total, App.Settings.GetFloat(total) + SessionDuration);
        }
    }

    void BeginSession()
    {
        App.Settings.Set(SessionCountPrefString, SessionCount + 1);
        _lastSuspendTime = App.Clock.RealTime;
    }
}
