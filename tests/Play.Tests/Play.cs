using System.Diagnostics;

namespace Play.Tests;

/// <summary>
/// Plays the real program in a window of its own, with the mouse and keys of a script. The child's work is kept in a folder
/// of this play, so that a second run finds it there.
/// </summary>
public sealed class Play : IDisposable
{
    /// <summary>./test names the published program: only there can be missing what native compilation has left out.</summary>
    static readonly string Published = Environment.GetEnvironmentVariable("ORVANE_PROGRAM")
        ?? Path.Combine(AppContext.BaseDirectory, OperatingSystem.IsWindows() ? "Orvane.exe" : "Orvane");

    readonly VirtualScreen? screen = VirtualScreen.IsInstalled ? new VirtualScreen("1920x1080") : null;

    /// <summary>The stage keeps its lowest level of detail: left alone, that would follow the load of the machine.</summary>
    public Play()
    {
        Directory.CreateDirectory(Data);
        File.WriteAllText(Path.Combine(Data, "settings.txt"), "LockQuality\tint\t2\nQualityLevel\tint\t0\n");
    }

    public string Program { get; init; } = Published;

    /// <summary>Another one than the machine's.</summary>
    public string? VideoDriver { get; init; }

    /// <summary>A file of the play's folder that takes down all that is heard: 44100 pairs of floats a second.</summary>
    public string? Loudspeaker { get; init; }

    /// <summary>Another folder for temporary files than the machine's.</summary>
    public string? Temporary { get; set; }

    public string Folder { get; } = Directory.CreateTempSubdirectory("orvane-play-").FullName;
    public string Data => Path.Combine(Folder, "data");
    public string Log { get; private set; } = "";

    /// <summary>Runs the script to its end; the program then quits. Errors in its log fail the test.</summary>
    /// <param name="date">The day on which it is played; today when null.</param>
    /// <param name="staging">As a build for testers.</param>
    /// <param name="expected">Errors that belong to the play: each begins so.</param>
    public string Run(string scene, string script, string size = "1280x720", string? host = null,
        string? date = null, string? feeds = null, bool staging = false, params string[] expected)
    {
        string file = Path.Combine(Folder, "script.txt");
        File.WriteAllText(file, script + "\n+0.1 quit\n");
        string[] switches =
            [.. Switch("--host", host), .. Switch("--date", date), .. Switch("--feeds", feeds), .. staging ? (string[])["--staging"] : []];
        using var program = Start(["--scene", scene, "--size", size, "--script", file, .. switches]);
        var output = program.StandardOutput.ReadToEndAsync();
        var errors = program.StandardError.ReadToEndAsync();
        if (!program.WaitForExit(TimeSpan.FromMinutes(5)))
        {
            program.Kill();
            Assert.Fail($"the program did not quit within five minutes\n{output.Result}\n{errors.Result}");
        }
        Log = output.Result + errors.Result;
        Assert.True(program.ExitCode == 0, $"exit code {program.ExitCode}\n{Log}");
        Assert.DoesNotContain(Log.Split('\n'),
            line => (line.StartsWith("Error: ") || line.StartsWith("Exception: ")) && !expected.Any(line.StartsWith));
        return Log;
    }

    static string[] Switch(string name, string? value) => value == null ? [] : [name, value];

    /// <summary>Starts the program and leaves it running, for tests that end it their own way.</summary>
    public Process Start(params string[] arguments)
    {
        var start = new ProcessStartInfo(Program)
        {
            RedirectStandardOutput = true,
            RedirectStandardError = true,
            WorkingDirectory = Folder,
        };
        foreach (string argument in (string[])["--data", Data, .. arguments])
        {
            start.ArgumentList.Add(argument);
        }
        screen?.Show(start);
        if (VideoDriver != null)
        {
            start.Environment["SDL_VIDEO_DRIVER"] = VideoDriver;
        }
        if (Temporary != null)
        {
            start.Environment["TMPDIR"] = Temporary;
        }
        if (Loudspeaker != null)
        {
            (start.Environment["SDL_AUDIO_DRIVER"], start.Environment["SDL_AUDIO_DISK_OUTPUT_FILE"]) = ("disk", Path.Combine(Folder, Loudspeaker));
        }
        return Process.Start(start)!;
    }

    public void Dispose()
    {
        screen?.Dispose();
        Directory.Delete(Folder, recursive: true);
    }
}
