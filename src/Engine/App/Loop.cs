namespace Engine;

/// <summary>Runs the program in its window until it quits: steps at their fixed pace, a picture after the last of them.</summary>
public sealed class Loop(App app, Window window, LaunchOptions options)
{
    /// <summary>After a long standstill the program goes on where it was instead of running after the time.</summary>
    const int MostStepsAtOnce = 4;

    /// <summary>
    /// Waking costs more than a step in which nothing happens: at rest so many more are made at once. Any event wakes the program earlier.
    /// </summary>
    const int DozedSteps = 7;
    const double SecondsUntilRest = 0.5;

    /// <summary>When nobody has touched anything for so long, paper moves as it does in a film of cut paper: with ten pictures a second.</summary>
    const double SecondsUntilUnwatched = 20;
    const int UnwatchedSteps = 5;

    /// <summary>Behind a window that nobody sees, what was begun comes to its end. Then a few steps a second are left.</summary>
    const double SecondsUntilAsleep = 5, SecondsOfSleep = 0.25;

    /// <summary>So many steps that fail, one after the other, are five seconds in which nothing works any more.</summary>
    const int MostFailures = 5 * Clock.StepsPerSecond;

    readonly Display display = new(app, window.Gl);
    readonly ScriptPlayer? script = options.Script == null ? null : new ScriptPlayer(app, window, options.Script);

    /// <summary>When the next step is due, when something last came in, and when something came in, was drawn or sounded different.</summary>
    double next, lastInput, lastStir;
    int failures;
    bool drawn;
    double drawing;

    public void Run()
    {
        using var ending = new Ending(app, window);
        using var trace = options.Trace == null ? null : new FrameTrace(options.Trace);
        app.Scenes.FinishStep();        // the first picture shows the first scene
        if (script != null)
        {
            script.Picture += display.SavePicture;
        }
        do
        {
            MakeFrames(trace);
        }
        while (!ending.Close(isRead: script is not { IsRunning: false }));
    }

    void MakeFrames(FrameTrace? trace)
    {
        Action draw = Draw;
        double last = next = lastInput = lastStir = app.Clock.RealTime;
        while (!app.IsQuitting)
        {
            bool atRest = app.Clock.RealTime - lastStir > SecondsUntilRest && app.Touches.Count == 0;
            double unwatched = app.Clock.RealTime - lastInput;
            int dozed = atRest ? DozedSteps : unwatched > SecondsUntilUnwatched ? UnwatchedSteps : 0;
            if (unwatched > SecondsUntilAsleep && !window.IsVisible && script is not { IsRunning: true })
            {
                next = app.Clock.RealTime + SecondsOfSleep;
                dozed = 0;
            }
            WaitForNextStep(dozed);
            double now = app.Clock.RealTime;
            trace?.BeginFrame();
            (app.Clock.FrameSeconds, last, drawn) = (drawn ? (float)(now - last) : Clock.StepSeconds, now, false);
            drawing = 0;
            MakeDueSteps(now, dozed, atRest, draw);
            app.Clock.FrameWork = ((float)(app.Clock.RealTime - now), (float)drawing);
            trace?.EndFrame(app.Touches.Current is [{ Phase: FingerPhase.Moved }], drawn);
            if (options.Screenshot != null && app.Clock.Uptime >= options.After && script is not { IsRunning: true })
            {
                display.SavePicture(options.Screenshot);
                app.Quit();
            }
        }
    }

    /// <summary>Events wait for their step: to wake for each move of a mouse would cost more than the step does.</summary>
    void WaitForNextStep(int dozed)
    {
        if (dozed > 0)
        {
            window.Wait(next + dozed * Clock.StepSeconds - app.Clock.RealTime);
        }
        while (next - app.Clock.RealTime is > 0 and var seconds)
        {
            Thread.Sleep((int)Math.Ceiling(seconds * 1000));
        }
    }

    void MakeDueSteps(double now, int dozed, bool atRest, Action draw)
    {
        if (dozed == 0 && (!app.Scenes.HasBegun || app.Ui.Coming.IsSceneNew))
        {
            next = now;     // what a scene takes to come isn't made up for: the curtain would open in a jump
        }
        int most = MostStepsAtOnce + dozed, steps = Math.Min((int)((now - next) / Clock.StepSeconds) + 1, most);
        next = steps == most ? now + Clock.StepSeconds : next + steps * Clock.StepSeconds;
        int scene = app.Scenes.Replacements;
        for (int i = 1; i <= steps; i++)
        {
            // what ends a doze happened at its end; a script's commands arrive in their own step, however slow the machine
            bool scripted = script is { IsRunning: true }, polls = i == (dozed > 0 ? steps : 1) || scripted;
            script?.Step();
            bool stirs = polls && window.Poll(scripted);
            lastInput = stirs || scene != app.Scenes.Replacements ? app.Clock.RealTime : lastInput;
            failures = app.TryStep((i == steps || atRest) && window.IsVisible ? draw : null) ? 0 : failures + 1;
            if (failures == MostFailures)
            {
                app.Quit();     // as if the window were closed, which saves
            }
            stirs |= drawn || app.Audio.HasChanged;
            lastStir = stirs ? app.Clock.RealTime : lastStir;
            if (stirs && atRest || scene != app.Scenes.Replacements)
            {
                next = app.Clock.RealTime;      // neither dozing nor loading is made up for: what begins is seen from its first step
                return;
            }
        }
    }

    void Draw()
    {
        double start = app.Clock.RealTime;
        if (drawn = display.Draw())
        {
            window.Swap();
            app.Gpu.Programs.OnPicture();
        }
        drawing += app.Clock.RealTime - start;
    }
}
