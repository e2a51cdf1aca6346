using System.Runtime.InteropServices;

namespace Engine;

/// <summary>Runs the program in its window until it quits: steps at their fixed pace, a picture after the last of them.</summary>
public sealed class Loop(App app, Window window, LaunchOptions options)
{
    /// <summary>After a long standstill the program goes on where it was instead of running after the time.</summary>
    const int MostStepsAtOnce = 4;

    /// <summary>Waking costs more than a step in which nothing happens: at rest three are made at once. Any event wakes the program earlier.</summary>
    const double SecondsUntilRest = 0.5, Doze = 2 * Clock.StepSeconds;

    readonly Display display = new(app, window.Gl);
    readonly ScriptPlayer? script = options.Script == null ? null : new ScriptPlayer(app, window, options.Script);
    bool drawn;

    public void Run()
    {
        using PosixSignalRegistration shutdown = QuitOn(PosixSignal.SIGTERM), interrupt = QuitOn(PosixSignal.SIGINT), logout = QuitOn(PosixSignal.SIGHUP);
        using var trace = options.Trace == null ? null : new FrameTrace(options.Trace);
        app.Scenes.FinishStep();        // the first picture shows the first scene
        Action draw = Draw;
        double next = app.Clock.RealTime, last = next, lastPicture = next;
        if (script != null)
        {
            script.Picture += display.SavePicture;
        }
        while (!app.IsQuitting)
        {
            WaitUntil(next, atRest: app.Clock.RealTime - lastPicture > SecondsUntilRest && app.Touches.Count == 0);
            window.Poll();
            double now = app.Clock.RealTime;
            (app.Clock.FrameSeconds, last) = (drawn ? (float)(now - last) : Clock.StepSeconds, now);
            int steps = Math.Min((int)((now - next) / Clock.StepSeconds) + 1, MostStepsAtOnce);
            next = steps == MostStepsAtOnce ? now + Clock.StepSeconds : next + steps * Clock.StepSeconds;
            (double begin, drawn) = (FrameTrace.Now, false);
            int scene = app.Scenes.Replacements;
            for (int i = 1; i <= steps && scene == app.Scenes.Replacements; i++)
            {
                if (script is { IsRunning: true })
                {
                    script.Step();
                    window.Poll();      // its deeds arrive in their own step, however many steps a slow machine makes at once
                }
                app.Step(i == steps && window.IsVisible ? draw : null);
            }
            if (scene != app.Scenes.Replacements)
            {
                next = app.Clock.RealTime;      // the time of loading is not made up for: a new scene's first step is drawn
            }
            lastPicture = drawn ? now : lastPicture;
            trace?.EndFrame(begin, app.Touches.Current is [{ Phase: FingerPhase.Moved }], drawn);
            if (options.Screenshot != null && app.Clock.Time >= options.After && script is not { IsRunning: true })
            {
                display.SavePicture(options.Screenshot);
                app.Quit();
            }
        }
        app.TellClosing();
    }

    /// <summary>Events wait for their step: to wake for each move of a mouse would cost more than the step does.</summary>
    void WaitUntil(double time, bool atRest)
    {
        if (atRest)
        {
            window.Wait(time + Doze - app.Clock.RealTime);
        }
        while (time - app.Clock.RealTime is > 0 and var seconds)
        {
            Thread.Sleep((int)Math.Ceiling(seconds * 1000));
        }
    }

    /// <summary>When the system asks the program to end, it ends as if its window were closed: some work is saved only then.</summary>
    PosixSignalRegistration QuitOn(PosixSignal signal) => PosixSignalRegistration.Create(signal, asked =>
    {
        asked.Cancel = !app.IsQuitting;      // asked twice, it goes at once
        app.Quit();
    });

    void Draw()
    {
        if (drawn = display.Draw())
        {
            window.Swap();
        }
    }
}
