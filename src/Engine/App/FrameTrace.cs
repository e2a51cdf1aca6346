using System.Buffers.Text;
using System.Collections.Concurrent;
using System.Diagnostics;
using Microsoft.Win32.SafeHandles;

namespace Engine;

/// <summary>
/// Notes when each frame began and ended, what it cost this thread, and when each line of the log came, and writes it all down at the end.
/// Times are seconds on the system's own stopwatch, so that another process can lay its own beside them.
/// </summary>
sealed class FrameTrace : IDisposable
{
    const double Nanosecond = 1e-9;

    readonly string file;
    readonly List<Frame> frames = new(1 << 12);
    readonly ConcurrentQueue<(double Time, string Text)> lines = [];

    /// <summary>
    /// Begins with the time for which this thread has had a processor. That says what a frame costs also while others use the machine.
    /// </summary>
    readonly SafeFileHandle? account = OperatingSystem.IsLinux() ? File.OpenHandle("/proc/thread-self/schedstat") : null;
    (double Time, double Processor) begin;

    public FrameTrace(string file)
    {
        this.file = file;
        Log.Written += Note;
    }

    static double Now => Stopwatch.GetTimestamp() / (double)Stopwatch.Frequency;

    public void BeginFrame() => begin = (Now, Processor);

    /// <param name="moved">A finger moved in it.</param>
    public void EndFrame(bool moved, bool drawn) => frames.Add(new Frame(begin.Time, Now, moved, drawn, Processor - begin.Processor));

    public void Dispose()
    {
        Log.Written -= Note;
        account?.Dispose();
        File.WriteAllLines(file, frames.Select(f => $"frame {f.Begin:F5} {f.End:F5} {f.Moved} {f.Drawn} {f.Processor:F5}")
            .Concat(lines.Select(line => $"log {line.Time:F5} {line.Text.ReplaceLineEndings(" ")}")));
    }

    double Processor
    {
        get
        {
            Span<byte> text = stackalloc byte[64];
            return account != null && Utf8Parser.TryParse(text[..RandomAccess.Read(account, text, 0)], out long time, out _) ? time * Nanosecond : 0;
        }
    }

    void Note(LogLine line) => lines.Enqueue((Now, line.Text));

    readonly record struct Frame(double Begin, double End, bool Moved, bool Drawn, double Processor);
}
