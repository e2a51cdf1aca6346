/*
 * Creating it switches on analytics and remote config at the backend. Age gates and settings
 * become events with fixed names and go through Send, as do the inherited overloads; only screen
 * views have a backend call of their own.
 */
namespace Wrenfield.Core;

/// <summary>Hands everything on to the backend.</summary>
public sealed class BackendAnalyticsService : AnalyticsService
{
    /// <summary>
    /// Read before the constructor's body runs, so the BackendService has to exist by then.
    /// </summary>
    readonly BackendService backend = BackendService.Instance!;

    public BackendAnalyticsService()
    {
        backend.IsAnalyticsEnabled = true;
        backend.IsRemoteConfigEnabled = true;
    }

    public override void LogScreenView(string screenName, string? className) => backend.TrackScreenviews(screenName, className);

    public override void LogAgeGate(AgeGateResult result, string screenLocation)
    {
        var gate = new AnalyticsEvent("age_gate");
        // The member's name is what gets sent, so renaming one in AgeGateResult changes the
        // reported value.
        gate.Add("age_gate_result", result.ToString());
        gate.Add("age_gate_location", screenLocation);
        Send(gate);
    }

    public override void SettingAnalytic(string buttonName, string newValue)
    {
        var toggle = new AnalyticsEvent("parent_center_settings_option_toggle");
        toggle.Add("settings_toggle_button_name", buttonName);
        toggle.Add("settings_toggle_new_value", newValue);
        Send(toggle);
    }

    public override void Send(AnalyticsEvent analyticsEvent)
    {
        Log.Detail("BackendAnalyticsService::Send::CustomEvent::" + analyticsEvent.Name);
        backend.LogEvent(analyticsEvent.Name, analyticsEvent.Values);
    }
}
