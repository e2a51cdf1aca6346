/*
 * Checks what the analytics, remote configuration and metrics services hand on or keep. Events are
 * read back from the local backend as text, remote values by key, and session figures from
 * AppMetrics after simulated pauses and a second run. The services are reached through static
 * instances, so a TestApp has to exist before they are used, and the second run starts only after
 * the first is disposed.
 */
namespace Game.Tests.Services;

public class AnalyticsTests
{
    [Fact]
    public void Events_reach_the_backend_under_their_names_while_it_listens()
    {
        using var test = new TestApp();
        var analytics = new BackendAnalyticsService();
        analytics.Send("playset_enter", "playset_name", "kavuro");
        analytics.LogAgeGate(AgeGateResult.Close, "settings");
        analytics.SettingAnalytic("audio_slider", "off");
        // A screen without a class name gives an event with the name alone, with no empty second
        // value.
        analytics.LogScreenView("gallery", null);
        var backend = BackendService.Instance!;
        // From here on nothing may be recorded: six calls are made and four events are expected.
        backend.IsAnalyticsEnabled = false;
        analytics.Send("unheard");
        analytics.LogScreenView("unseen", "Unseen");
        Assert.Equal(
        [
            "playset_enter [playset_name, kavuro]",
            "age_gate [age_gate_result, Close][age_gate_location, settings]",
            "parent_center_settings_option_toggle [settings_toggle_button_name, audio_slider][settings_toggle_new_value, off]",
            "screen_view [screen_name, gallery]",
        ], backend.Backend.Events.Select(e => $"{e.Name} {string.Concat(e.Values)}"));
    }

    [Fact]
    public void The_name_of_a_remote_value_says_its_type()
    {
        using var test = new TestApp(GameTypes.Register, null, TestApp.BuiltIn);
        BackendService.Instance!.IsRemoteConfigEnabled = true;
        var values = new BackendRemoteConfigurationService();
        test.Step(2);
        // The last part of the key decides the type of the answer: config_test_int gives the long
        // 7L, and a type it does not know gives null.
        Assert.Equal(["paper", 7L, 0.5, true, null],
            new[] { "string", "int", "float", "bool", "other" }.Select(type => values.GetData("config_test_" + type)));
    }

    [Fact]
    public void Sessions_and_their_time_add_up_over_pauses_and_runs_for_the_same_user()
    {
        string folder = Directory.CreateTempSubdirectory("orvane-test-").FullName;
        var first = new TestApp(folder: folder);
        var (metrics, backend) = (AppMetrics.Instance, BackendService.Instance!);
        Pause(after: 2, seconds: 1);        // too early to count
        Pause(after: 7, seconds: 100);
        first.Seconds(20);
        // The 30 seconds are 2 + 1 + 7 + 20: the short pause counts as time in the app, the one of
        // 100 seconds does not. That long pause also starts the second session, which has lasted
        // 20.
        Assert.Equal((2, 20, 30), (metrics.SessionCount, MathF.Round(metrics.SessionDuration), MathF.Round(metrics.TimeInApp)));
        first.Dispose();

        var next = new TestApp(folder: folder);
        (metrics, var again) = (AppMetrics.Instance, BackendService.Instance!);
        // The same folder carries the totals over: the new run is session three and begins with
        // the 30 seconds already counted.
        next.Step();
        Assert.Equal((3, 30, 0), (metrics.SessionCount, MathF.Round(metrics.TimeInApp), metrics.TimeSinceLastRateReqeustSeconds));
        // Parsing both ids compares their values and not their spelling, and fails if either is no
        // Guid.
        Assert.Equal(Guid.Parse(backend.UserId), Guid.Parse(again.UserId));
        next.Dispose();
        Directory.Delete(folder, recursive: true);

        void Pause(double after, double seconds)
        {
            first.Seconds(after);
            first.App.SetPaused(true);
            first.Time.Advance(seconds);
            first.App.SetPaused(false);
        }
    }
}
