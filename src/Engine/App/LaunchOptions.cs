/*
 * Turns the command line into one immutable record that the rest of the program reads. Parse goes
 * through the arguments from left to right and replaces its record with a changed copy at each
 * switch, so the initial values stand for whatever wasn't given. The small readers at the end
 * check sizes, days and seconds, and refuse bad text with a FormatException. Loop takes the
 * script, screenshot, delay and trace from the result.
 */
using System.Globalization;

namespace Engine;

/// <summary>The switches with which any screen is reached without hands.</summary>
public sealed record LaunchOptions
{
    /// <summary>
    /// The 1280x720 and the 1 in this text repeat the initial values of Width, Height and After,
    /// and the switch names repeat those in Parse: change them together.
    /// </summary>
    public const string Usage = """
        --install               puts it into the menu or onto the desktop, and lets links open it
        --scene NAME            opens a scene, a world or a page directly
        --size WIDTHxHEIGHT     size of the window (1280x720, or what is as large on this screen)
        --data FOLDER           keeps the child's work and pictures there instead of in the system's places
        --date YEAR-MONTH-DAY   lets it be that day
        --host ADDRESS          fetches worlds and pages from there, as if none lay beside the program
        --feeds ADDRESS         asks there for news and other programs, whatever the configuration says
        --staging               opens it as a build for testers
        --screenshot FILE       saves a picture of the window and quits
        --after SECONDS         when the picture is taken (1)
        --script FILE           plays clicks, drags and keys; docs/engine.md has the list
        --trace FILE            writes down how long each frame took, for the benchmark
        LINK                    a link into the program, as the system hands it over; nothing after it counts
        """;

    public bool Help { get; private init; }
    public bool Install { get; private init; }
    /// <summary>
    /// Null as long as the switch wasn't given, as with the other nullable options here.
    /// </summary>
    public string? Scene { get; private init; }

    /// <summary>Somebody has asked for this very size.</summary>
    public bool HasSize { get; private init; }
    /// <summary>
    /// With HasSize false these are only the default; a size that was asked for lies between 64 and
    /// 8192 each way.
    /// </summary>
    public int Width { get; private init; } = 1280;
    public int Height { get; private init; } = 720;
    public string? DataFolder { get; private init; }
    public DateOnly? Date { get; private init; }
    public string? Host { get; private init; }
    public string? Feeds { get; private init; }
    public bool Staging { get; private init; }
    public string? Screenshot { get; private init; }
    /// <summary>
    /// Loop compares this with Clock.Uptime, which counts steps: 1 means the 60th step at the
    /// earliest, and later while a script still runs.
    /// </summary>
    public float After { get; private init; } = 1;
    public string? Script { get; private init; }
    public string? Trace { get; private init; }

    /// <summary>Nobody is there to close a message, and every screen must show the same.</summary>
    public bool IsAlone => Script != null || Screenshot != null;

    /// <summary>Whether it means anything is found out later.</summary>
    public string Link { get; private init; } = "";

    /// <summary>Throws a <see cref="FormatException"/> that says what is wrong.</summary>
    public static LaunchOptions Parse(IReadOnlyList<string> arguments)
    {
        var options = new LaunchOptions();
        for (int i = 0; i < arguments.Count; i++)
        {
            string name = arguments[i];
            if (!name.StartsWith('-'))
            {
                // The copy keeps what was read before: "--staging a --scene b" gives Staging and
                // the link "a", but no Scene.
                return options with { Link = name };        // whoever wrote the link must not add switches to it
            }
            if (name is "--help" or "-h")
            {
                // What follows isn't checked any more, while a wrong switch before it has already
                // thrown.
                return options with { Help = true };
            }
            // Only the matching arm runs, so only a switch that takes a value uses up another
            // argument. Given twice, the later one wins.
            options = name switch
            {
                "--install" => options with { Install = true },
                "--staging" => options with { Staging = true },
                "--scene" => options with { Scene = Value() },
                "--size" => Value().Split('x') is [var w, var h] ? options with { HasSize = true, Width = Whole(name, w), Height = Whole(name, h) }
                    : throw new FormatException("--size is written like 1280x720"),
                "--data" => options with { DataFolder = Path.GetFullPath(Value()) },
                "--date" => options with { Date = Day(Value()) },
                "--host" => options with { Host = Value() },
                "--feeds" => options with { Feeds = Value() },
                "--screenshot" => options with { Screenshot = Path.GetFullPath(Value()) },
                "--after" => options with { After = Seconds(Value()) },
                "--script" => options with { Script = Path.GetFullPath(Value()) },
                "--trace" => options with { Trace = Path.GetFullPath(Value()) },
                _ => throw new FormatException($"there is no switch {name}"),
            };

            // Moves the loop's own i: with "--scene" at 0 it returns argument 1, and the loop goes
            // on at 2. The value is taken as it is, even with a dash in front.
            string Value() => ++i < arguments.Count ? arguments[i] : throw new FormatException($"{name} needs a value");
        }
        return options;
    }

    /// <summary>
    /// Both bounds are allowed: 64 passes, 63 throws.
    /// </summary>
    static int Whole(string name, string text) =>
        int.TryParse(text, CultureInfo.InvariantCulture, out int value) && value is >= 64 and <= 8192 ? value
        : throw new FormatException($"{name} needs whole numbers from 64 to 8192");

    /// <summary>
    /// Month and day need two digits each: 2026-01-05 passes, 2026-1-5 throws.
    /// </summary>
    static DateOnly Day(string text) =>
        DateOnly.TryParseExact(text, "yyyy-MM-dd", out var date) ? date : throw new FormatException("--date is written like 2026-10-31");

    /// <summary>
    /// The invariant culture reads 0.5 alike on machines that write a decimal comma.
    /// </summary>
    static float Seconds(string text) =>
        float.TryParse(text, CultureInfo.InvariantCulture, out float seconds) ? seconds : throw new FormatException("--after needs seconds");
}
