using System.Runtime;
using System.Runtime.InteropServices;

namespace Engine;

/// <summary>When the program keeps memory that it has no use for, and when it gives it back to the system.</summary>
static class Memory
{
    /// <summary>
    /// The C library gives each new thread a heap of its own, of which it never gives back the last 8 MB. This has to come before the first worker.
    /// </summary>
    public static void KeepOneHeap() => OnGlibc(static () =>
    {
        const int mostHeaps = -8;
        _ = mallopt(mostHeaps, 1);
    });

    /// <summary>
    /// The software renderer frees its memory after every frame, and the C library gives it back to the system each time.
    /// Thousands of page faults a frame follow. This keeps the memory; it has to come before the context.
    /// </summary>
    public static void KeepForDriver() => OnGlibc(static () =>
    {
        const int trimThreshold = -1, topPad = -2, mapThreshold = -3;
        _ = mallopt(trimThreshold, 1 << 30);
        _ = mallopt(mapThreshold, 32 << 20);
        _ = mallopt(topPad, 16 << 20);
    });

    /// <summary>The collector doesn't know what a texture weighs on the GPU: left to itself it keeps those of many past scenes.</summary>
    public static void Release(Moment moment)
    {
        if (moment == Moment.AtRest)
        {
            GCSettings.LargeObjectHeapCompactionMode = GCLargeObjectHeapCompactionMode.CompactOnce;     // the files of pictures have left gaps
        }
        bool moves = moment == Moment.InMotion;     // then what lives stays where it is: to move it together takes several times as long
        GC.Collect(GC.MaxGeneration, moves ? GCCollectionMode.Forced : GCCollectionMode.Aggressive, blocking: true, compacting: !moves);
        GC.WaitForPendingFinalizers();
        if (App.Current.Display is { Gpu: var gpu })
        {
            gpu.Drain();
            gpu.ForgetDrawings();
            gpu.ReleaseCompiler();
            if (moment == Moment.BehindCurtain)
            {
                gpu.HasTidied = true;
                gpu.ReleaseSoon();      // first the next scene's pictures take what they need of what is free: fresh memory is dear
                return;
            }
        }
        _ = TrimLater();
    }

    /// <summary>
    /// What was freed goes back to the system. A worker does it, but it takes two frames' time in which nobody else gets memory:
    /// not while a curtain opens.
    /// </summary>
    public static async Task TrimLater()
    {
        const int untilDrawn = 300;     // milliseconds: the renderer's threads are still at work on what the last frames needed
        await Task.Delay(untilDrawn).ConfigureAwait(false);
        OnGlibc(static () => _ = malloc_trim(0));
    }

    static void OnGlibc(Action call)
    {
        try
        {
            if (OperatingSystem.IsLinux())
            {
                call();
            }
        }
        catch (EntryPointNotFoundException)
        {
            // another C library; it has no such habits
        }
    }

    /// <summary>Who would see that a frame comes late?</summary>
    public enum Moment { BehindCurtain, AtRest, InMotion }

    [DllImport("libc")]
    static extern int mallopt(int parameter, int value);

    [DllImport("libc")]
    static extern int malloc_trim(nint pad);
}
