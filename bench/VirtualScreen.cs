using System.Diagnostics;

namespace Bench;

/// <summary>A screen of its own for the programs that are measured, with a mouse that they take for a real one.</summary>
sealed class VirtualScreen : IDisposable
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

    public Process Start(string program, IEnumerable<string> arguments) => Process.Start(new ProcessStartInfo(program, arguments)
    {
        RedirectStandardInput = true,
        RedirectStandardOutput = true,
        RedirectStandardError = true,
        Environment = { ["DISPLAY"] = display, ["WAYLAND_DISPLAY"] = null, ["SDL_AUDIO_DRIVER"] = "dummy", ["SDL_AUDIODRIVER"] = "dummy" },
    })!;

    /// <summary>Ten seconds of loops all over the middle of the screen, 1,200 moves without lifting.</summary>
    public void Scribble()
    {
        using var mouse = Start("xdotool", ["-"]);
        var clock = Stopwatch.StartNew();
        for (int move = 0; move <= 1200; move++)
        {
            Thread.Sleep(Math.Max(0, (int)(move * 1000 / 120.0 - clock.ElapsedMilliseconds)));
            mouse.StandardInput.WriteLine($"mousemove {(int)(480 + 200 * Math.Sin(move * 0.11))} {(int)(330 + 200 * Math.Sin(move * 0.073))}");
            mouse.StandardInput.Write(move == 0 ? "mousedown 1\n" : move == 1200 ? "mouseup 1\n" : "");
        }
        mouse.StandardInput.Close();
        mouse.WaitForExit();
    }

    public void Dispose()
    {
        Process.Start("kill", [server.Id.ToString()]).WaitForExit();
        server.Dispose();
    }
}
