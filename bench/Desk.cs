using System.Diagnostics;
using Tests;

namespace Bench;

/// <summary>Where a program is measured: a screen of its own, with a mouse that it takes for a real one.</summary>
sealed class Desk(string size) : IDisposable
{
    readonly VirtualScreen screen = new(size);

    public Process Start(string program, IEnumerable<string> arguments)
    {
        var start = new ProcessStartInfo(program, arguments) { RedirectStandardInput = true, RedirectStandardOutput = true, RedirectStandardError = true };
        screen.Show(start);
        return Process.Start(start)!;
    }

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

    public void Dispose() => screen.Dispose();
}
