using System.Runtime.InteropServices;

namespace Engine;

/// <summary>
/// The software renderer wakes a thread on every core for each drawing, however small, and the waking costs more than a stroke's dabs.
/// So while little is drawn its threads share one core: that is half the processor time, and sooner done. A GPU has no such threads.
/// </summary>
sealed class RendererThreads
{
    /// <summary>One core draws these in a millisecond or two.</summary>
    const float FewPixels = 100_000;
    const int FramesUntilGathering = 5, BytesOfAllCores = 128;

    float pixels;
    int smallFrames;

    /// <summary>The system's numbers for them.</summary>
    public int[] Ids { get; } = Find();

    /// <summary>So much more is about to be drawn in this frame.</summary>
    public void Expect(float morePixels)
    {
        pixels += morePixels;
        if (pixels > FewPixels)
        {
            if (smallFrames == FramesUntilGathering)
            {
                Move(toOneCore: false);
            }
            smallFrames = 0;
        }
    }

    /// <summary>All of this frame was announced.</summary>
    public void EndFrame()
    {
        if (pixels <= FewPixels && smallFrames < FramesUntilGathering && ++smallFrames == FramesUntilGathering)
        {
            Move(toOneCore: true);
        }
        pixels = 0;
    }

    /// <summary>To the core of the main thread, or to all that it may use. Where the system refuses, they stay.</summary>
    void Move(bool toOneCore)
    {
        Span<byte> cores = stackalloc byte[BytesOfAllCores];
        if (Ids.Length == 0 || sched_getaffinity(0, BytesOfAllCores, ref cores[0]) != 0)
        {
            return;
        }
        if (toOneCore && sched_getcpu() is >= 0 and var core)
        {
            cores.Clear();
            cores[core / 8] = (byte)(1 << core % 8);
        }
        foreach (int id in Ids)
        {
            _ = sched_setaffinity(id, BytesOfAllCores, ref cores[0]);
        }
    }

    static int[] Find() => OperatingSystem.IsLinux() && Directory.Exists("/proc/self/task")
        ? [.. Directory.GetDirectories("/proc/self/task").Where(Renders).Select(thread => int.Parse(Path.GetFileName(thread)))] : [];

    static bool Renders(string thread)
    {
        try
        {
            return File.ReadAllText(Path.Combine(thread, "comm")).StartsWith("llvmpipe");
        }
        catch (IOException)
        {
            return false;       // a worker that has just ended
        }
    }

    [DllImport("libc")]
    static extern int sched_getcpu();

    [DllImport("libc")]
    static extern int sched_getaffinity(int thread, nuint size, ref byte cores);

    [DllImport("libc")]
    static extern int sched_setaffinity(int thread, nuint size, ref byte cores);
}
