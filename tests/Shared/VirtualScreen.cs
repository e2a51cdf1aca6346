using System.Diagnostics;

namespace Tests;

/// <summary>A screen of its own for a program, with a focus and a mouse that no other one takes away.</summary>
public sealed class VirtualScreen : IDisposable
{
    readonly Process server;
    readonly string display;

    public VirtualScreen(string size)
    {
        server = Process.Start(new ProcessStartInfo("Xvfb", ["-displayfd", "1", "-screen", "0", size + "x24", "-nolisten", "tcp", "-noreset"])
        {
            RedirectStandardOutput = true,
            RedirectStandardError = true,
        })!;
        display = ":" + server.StandardOutput.ReadLine();
    }

    public static bool IsInstalled { get; } = OperatingSystem.IsLinux()
        && Environment.GetEnvironmentVariable("PATH")!.Split(':').Any(folder => File.Exists(Path.Combine(folder, "Xvfb")));

    /// <summary>What is started so is seen here, and heard by nobody.</summary>
    public void Show(ProcessStartInfo start)
    {
        (start.Environment["DISPLAY"], start.Environment["WAYLAND_DISPLAY"]) = (display, null);
        start.Environment["SDL_AUDIO_DRIVER"] = start.Environment["SDL_AUDIODRIVER"] = "dummy";
    }

    public void Dispose()
    {
        Process.Start("kill", [server.Id.ToString()]).WaitForExit();
        server.Dispose();
    }
}
