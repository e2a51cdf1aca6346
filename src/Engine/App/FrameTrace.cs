using System.Collections.Concurrent;
using System.Diagnostics;

namespace Engine;

/// <summary>
/// Notes when each frame began and ended and when each line of the log came, and writes it all down at the end.
/// Times are seconds on the system's own stopwatch, so that another process can lay its own beside them.
/// </summary>
sealed class FrameTrace : IDisposable
{
    readonly string file;
    readonly List<(double Begin, double End, bool Moved, bool Drawn)> frames = new(1 << 12);
    readonly ConcurrentQueue<(double Time, string Text)> lines = [];

    public FrameTrace(string file)
    {
        this.file = file;
        Log.Written += Note;
    }

    public static double Now => Stopwatch.GetTimestamp() / (double)Stopwatch.Frequency;

    /// <param name="moved">A finger moved in it.</param>
    public void EndFrame(double begin, bool moved, bool drawn) => frames.Add((begin, Now, moved, drawn));

    public void Dispose()
    {
        Log.Written -= Note;
        File.WriteAllLines(file, frames.Select(f => $"frame {f.Begin:F5} {f.End:F5} {f.Moved} {f.Drawn}")
            .Concat(lines.Select(line => $"log {line.Time:F5} {line.Text.ReplaceLineEndings(" ")}")));
    }

    void Note(LogLine line) => lines.Enqueue((Now, line.Text));
}
