using System.Collections.Concurrent;
using System.Numerics;
using System.Text;
using Engine;

namespace Tests;

/// <summary>
/// A program of its own for a test: time that only the test moves, a fixed seed, a temporary folder and content written in place.
/// Dispose it; only one lives at a time.
/// </summary>
public sealed class TestApp : IDisposable
{
    readonly ConcurrentQueue<LogLine> log = [];
    readonly bool keepsFolder;
    readonly SynchronizationContext? mainThread;

    /// <param name="types">Classes that the content may name, beside the engine's.</param>
    /// <param name="folder">A data folder to go on with; it then stays.</param>
    /// <param name="content">Paths and texts, as ("Scenes/Yard.xml", "&lt;Scene/&gt;").</param>
    public TestApp(Func<TypeRegistry, TypeRegistry>? types = null, string? folder = null, params (string Path, string Text)[] content)
        : this(types, folder, PackOf(BytesOf(content))) { }

    /// <param name="types">Classes that the content may name, beside the engine's.</param>
    /// <param name="folder">A data folder to go on with; it then stays.</param>
    /// <param name="content">Ready content, such as <see cref="BuiltIn"/>.</param>
    public TestApp(Func<TypeRegistry, TypeRegistry>? types, string? folder, AssetPack content)
    {
        Log.Written += log.Enqueue;
        keepsFolder = folder != null;
        Folder = folder ?? Directory.CreateTempSubdirectory("orvane-test-").FullName;
        var registry = new TypeRegistry().AddEngine();
        App = new App(new AppOptions
        {
            DataFolder = Folder,
            Content = content,
            Types = types?.Invoke(registry) ?? registry,
            Time = Time,
            Seed = 1,
        });
        FindBundles(App.Assets);
        mainThread = SynchronizationContext.Current;
    }

    /// <summary>The program's own content, which lies beside the tests.</summary>
    public static AssetPack BuiltIn => AssetPack.Open(Path.Combine(AppContext.BaseDirectory, "content.pack"));

    /// <summary>Its bundles lie there too.</summary>
    public static void FindBundles(Assets content) =>
        content.Bundles.Find = name => content.Bundles.FileOf(name) is { } file ? AssetPack.Open(Path.Combine(AppContext.BaseDirectory, file)) : null;

    /// <summary>The same with some files exchanged.</summary>
    public static AssetPack BuiltInWith(params (string Path, string Text)[] instead)
    {
        using var own = BuiltIn;
        var kept = own.Paths.Except(instead.Select(file => file.Path), StringComparer.OrdinalIgnoreCase);
        return PackOf(kept.Select(path => (path, own.Read(path)!)).Concat(BytesOf(instead)));
    }

    public App App { get; }
    public ManualTime Time { get; } = new();
    public string Folder { get; }

    /// <summary>What was logged so far; lines of information are left out.</summary>
    public IEnumerable<string> Complaints => log.Where(l => l.Level != LogLevel.Info).Select(Words);

    /// <summary>Complaints without the warnings.</summary>
    public IEnumerable<string> Errors => log.Where(l => l.Level is LogLevel.Error or LogLevel.Exception).Select(Words);

    static string Words(LogLine line) => line.Error == null ? line.Text : $"{line.Text}: {line.Error.Message}";

    /// <summary>Steps of logic, with the wall clock keeping pace.</summary>
    public void Step(int steps = 1)
    {
        // the test runner has put its own context around ours, and would wait for ever for loads that are under way when the test ends
        SynchronizationContext.SetSynchronizationContext(mainThread);
        for (int i = 0; i < steps; i++)
        {
            Time.Advance(Clock.StepSeconds);
            App.Step();
        }
    }

    public void Seconds(double seconds) => Step((int)Math.Round(seconds * Clock.StepsPerSecond));

    /// <summary>A key that the next step sees.</summary>
    public void Press(Key key) => App.Keys.Press(key, control: false, shift: false);

    /// <summary>A finger touches down on the middle of an object and lifts a step later.</summary>
    public void Tap(SceneObject target) => Tap(App.Screen.PlaceOf(target));

    public void Tap(Vector2 place)
    {
        App.Touches.Down(0, place);
        Step();
        App.Touches.Up(0, place);
        Step();
    }

    /// <summary>Steps until a worker or async code has answered.</summary>
    public T Wait<T>(Task<T> task)
    {
        Until(() => task.IsCompleted);
        return task.GetAwaiter().GetResult();
    }

    /// <summary>Steps until something has come about that waits for workers.</summary>
    public void Until(Func<bool> done)
    {
        var patience = System.Diagnostics.Stopwatch.StartNew();
        while (!done())
        {
            Step();
            Thread.Sleep(1);
            if (patience.Elapsed.TotalSeconds > 120)
            {
                throw new TimeoutException("no answer came");
            }
        }
    }

    /// <summary>Opens a scene and waits until it stands.</summary>
    public void Open(string scene, bool additive = false)
    {
        _ = App.Scenes.Load(scene, additive) ?? throw new InvalidOperationException($"there is no scene {scene}");
        Step();
    }

    public void Dispose()
    {
        App.Dispose();
        Log.Written -= log.Enqueue;
        if (!keepsFolder)
        {
            Directory.Delete(Folder, recursive: true);
        }
    }

    static IEnumerable<(string Path, byte[] Bytes)> BytesOf((string Path, string Text)[] content) =>
        content.Select(c => (c.Path, Encoding.UTF8.GetBytes(c.Text)));

    public static AssetPack PackOf(IEnumerable<(string Path, byte[] Bytes)> content)
    {
        string file = Path.GetTempFileName();
        AssetPack.Write(file, content);
        var pack = new AssetPack(File.ReadAllBytes(file));
        File.Delete(file);
        return pack;
    }
}

/// <summary>A clock that stands still until it is told to go on.</summary>
public sealed class ManualTime : TimeProvider
{
    public DateTimeOffset Now { get; set; } = new(2024, 5, 17, 10, 0, 0, TimeSpan.Zero);
    long ticks;

    public override long TimestampFrequency => TimeSpan.TicksPerSecond;
    public override TimeZoneInfo LocalTimeZone => TimeZoneInfo.Utc;
    public override DateTimeOffset GetUtcNow() => Now;
    public override long GetTimestamp() => ticks;

    public void Advance(double seconds)
    {
        long passed = (long)Math.Round(seconds * TimeSpan.TicksPerSecond);
        ticks += passed;
        Now = Now.AddTicks(passed);
    }
}
