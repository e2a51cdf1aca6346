namespace Engine;

/// <summary>What a program starts with. Tests bring a clock, a seed and a folder of their own.</summary>
public sealed record AppOptions
{
    /// <summary>Where the user's work is kept.</summary>
    public required string DataFolder { get; init; }

    /// <summary>Where the user looks for pictures. Without it they stay below the data folder.</summary>
    public string? PicturesFolder { get; init; }
    public Product Product { get; init; } = new("Program", "program", "1.0.0");
    public AssetPack? Content { get; init; }
    public TypeRegistry Types { get; init; } = new();
    public TimeProvider Time { get; init; } = TimeProvider.System;
    public int? Seed { get; init; }

    /// <summary>The link that opens the program; empty for none.</summary>
    public string Link { get; init; } = "";
}

/// <summary>The running program: its clock, its scenes and everything else that components reach through it.</summary>
public sealed class App : IDisposable
{
    readonly MainThread mainThread = new();
    bool focused = true, paused;
    bool focusTold = true;

    public App(AppOptions options)
    {
        Memory.KeepOneHeap();
        Current = this;
        SynchronizationContext.SetSynchronizationContext(mainThread);
        Product = options.Product;
        LaunchLink = options.Link;
        DataFolder = options.DataFolder;
        PicturesFolder = options.PicturesFolder ?? Path.Combine(DataFolder, "Pictures");
        Clock = new Clock(options.Time);
        Random = options.Seed is { } seed ? new Random(seed) : new Random();
        Files = new UserFiles(DataFolder);
        Settings = new SettingsStore(Path.Combine(DataFolder, "settings.txt"), Clock, Files);
        Assets = new Assets(options.Content, options.Types);
        Fonts = new Fonts(() => Assets.Load<Alphabet>("Data/Letters"));
        Routines = new Routines(Clock);
        Scenes = new Scenes(this);
        Physics = new Physics(this);
        SceneRenderer = new SceneRenderer(this);
        Mouse = new Mouse(Touches, () => Screen.Size);
        Ui = new Ui(this);
    }

    /// <summary>The one program of this process.</summary>
    public static App Current { get; private set; } = null!;

    public Product Product { get; }
    public string DataFolder { get; }
    public string PicturesFolder { get; }
    public Clock Clock { get; }
    public Random Random { get; }
    public Screen Screen { get; } = new();
    public SettingsStore Settings { get; }
    public UserFiles Files { get; }
    public Assets Assets { get; }
    public Fonts Fonts { get; }
    public Scenes Scenes { get; }
    public Physics Physics { get; }
    public Routines Routines { get; }
    public Tweens Tweens { get; } = new();
    public Touches Touches { get; } = new();
    public Mouse Mouse { get; }
    public Keys Keys { get; } = new();
    public Ui Ui { get; }
    public Audio Audio { get; } = new();

    /// <summary>The graphics context of the program's window.</summary>
    public Gpu Gpu => Display?.Gpu ?? throw new InvalidOperationException("nothing can be drawn without a window");

    internal Display? Display { get; set; }

    /// <summary>Is there a window, and so somebody to draw for?</summary>
    public bool HasWindow => Display != null;
    internal SceneRenderer SceneRenderer { get; }

    /// <summary>
    /// Saves what the window shows, at the end of a step: larger, or drawn finer and scaled down. Without a window there is nothing to save.
    /// </summary>
    public void SavePicture(string file, int size = 1, int samples = 1) => Display?.SavePicture(file, size, samples);

    /// <summary>Where links lead out of the program.</summary>
    public IUrlOpener UrlOpener { get; set; } = new SystemUrlOpener();

    /// <summary>What the program last gave to the system's clipboard.</summary>
    public string Clipboard
    {
        get;
        set
        {
            field = value;
            ClipboardChanged?.Invoke(value);
        }
    } = "";
    internal event Action<string>? ClipboardChanged;

    /// <summary>The link that opened the program; empty for none.</summary>
    public string LaunchLink { get; }

    /// <summary>A link that leads into the running program. It comes from outside, so trust nothing in it.</summary>
    public event Action<string>? LinkOpened;

    public void OpenLink(string link) => LinkOpened?.Invoke(link);

    /// <summary>Codes of the languages that the system's user reads, the dearest first: "de-AT", "en".</summary>
    public IReadOnlyList<string> SystemLanguages { get; set; } = [];
    public bool IsQuitting { get; private set; }

    /// <summary>
    /// The program ends, but not before all is done that is returned here: until then it makes its steps behind a closed window.
    /// So work is saved as at any other time, also what only the GPU has.
    /// </summary>
    public event Func<Task>? Closing;

    /// <summary>The window was closed, but something can't be saved: the program goes on, and the family should hear why.</summary>
    public event Action? StayedOpen;

    internal async Task SaveAll()
    {
        await TellClosing();
        await Settings.SaveOnWorker();
        await Files.Pay();
    }

    internal void StayOpen()
    {
        IsQuitting = false;
        StayedOpen?.Invoke();
    }

    Task TellClosing() => Task.WhenAll((Closing?.GetInvocationList() ?? []).Cast<Func<Task>>().Select(SaveLast));

    /// <summary>One that fails keeps no other from its work.</summary>
    static async Task SaveLast(Func<Task> save)
    {
        try
        {
            await save();
        }
        catch (Exception error)
        {
            Log.Exception(error, $"App::Closing - {save.Target?.GetType().Name}::{save.Method.Name} has failed");
        }
    }

    /// <summary>Ends the program after this step.</summary>
    public void Quit() => IsQuitting = true;

    /// <summary>One step of everything, in the order that all code relies on.</summary>
    /// <param name="draw">Puts the scenes on the screen; null when this step is not shown.</param>
    public void Step(Action? draw = null)
    {
        Clock.Advance();
        mainThread.Run();

        Mouse.Step();
        Touches.Step();
        Keys.Step();
        Ui.EventSystem?.Step(Touches);

        if (!Clock.StandsStill)
        {
            Scenes.PhysicsTick();
            Physics.Step(Clock.Delta);
            Routines.PhysicsStep();
        }

        Scenes.Tick();
        Routines.Step();
        Tweens.Step(Clock.Delta, Clock.StandsStill);
        Scenes.LateTick();
        Ui.Refresh();
        SceneRenderer.Watch();
        Audio.Step(Clock.Time);

        draw?.Invoke();
        Scenes.AfterRender();
        Routines.EndOfFrame();

        TellFocus();
        Scenes.FinishStep();
        Settings.OnStep();
    }

    /// <summary>A step out of which no error gets: one that nobody has caught cuts it short, and the child's work is still there.</summary>
    /// <returns>Whether it was made whole.</returns>
    internal bool TryStep(Action? draw = null)
    {
        try
        {
            Step(draw);
            return true;
        }
        catch (Exception error)
        {
            Log.Exception(error, "App::Step - a step was cut short");
            return false;
        }
    }

    /// <summary>The window gained or lost the focus. Running touches end first; the step that shows their end then tells of the focus.</summary>
    public void SetFocus(bool on)
    {
        focused = on;
        if (!on)
        {
            Touches.CancelAll();
            Mouse.Forget();
        }
    }

    /// <summary>Minimised or back again.</summary>
    public void SetPaused(bool on)
    {
        if (paused != on)
        {
            paused = on;
            Audio.SetPaused(on);
            Scenes.Tell(on ? Hooks.Paused : Hooks.Resumed);
            if (on)
            {
                _ = Settings.SaveOnWorker();
            }
        }
    }

    /// <summary>The program's end: components hear of the pause, the quitting and their teardown, since some work is saved only there.</summary>
    public void Dispose()
    {
        IsQuitting = true;
        SetPaused(true);
        Scenes.Tell(Hooks.Quit);
        Scenes.Close();
        Physics.Dispose();
        Files.Finish();
        Display?.Gpu.Programs.Finish();
        Settings.Save();
    }

    void TellFocus()
    {
        if (focused != focusTold)
        {
            focusTold = focused;
            Scenes.Tell(focused ? Hooks.Focused : Hooks.Unfocused);
            if (!focused)
            {
                _ = Settings.SaveOnWorker();
            }
        }
    }
}
