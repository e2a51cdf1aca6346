using System.Runtime;
using System.Runtime.InteropServices;

namespace Engine;

/// <summary>When the program keeps memory that it has no use for, and when it gives it back to the system.</summary>
static class Memory
{
    /// <summary>
    /// The software renderer frees its memory after every frame, and the C library gives it back to the system each time.
    /// Thousands of page faults a frame follow. This keeps the memory; it has to come before the context.
    /// </summary>
    public static void KeepForDriver() => OnGlibc(static () =>
    {
        const int trimThreshold = -1, topPad = -2, mapThreshold = -3, mostHeaps = -8;
        _ = mallopt(trimThreshold, 1 << 30);
        _ = mallopt(mapThreshold, 32 << 20);
        _ = mallopt(topPad, 16 << 20);
        _ = mallopt(mostHeaps, 1);      // no heap for each new worker: only the first one can be given back later
    });

    /// <summary>The collector doesn't know what a texture weighs on the GPU: left to itself it keeps those of many past scenes.</summary>
    /// <param name="compacts">What still lives is moved together, which takes several times as long: for where nothing moves.</param>
    /// <param name="isHidden">Behind the curtain the next scene waits for the memory. Otherwise the next frame doesn't wait for it to be given back.</param>
    public static void Release(bool compacts = true, bool isHidden = true)
    {
        if (compacts && !isHidden)
        {
            GCSettings.LargeObjectHeapCompactionMode = GCLargeObjectHeapCompactionMode.CompactOnce;     // the files of pictures have left gaps
        }
        GC.Collect(GC.MaxGeneration, compacts ? GCCollectionMode.Aggressive : GCCollectionMode.Forced, blocking: true, compacting: compacts);
        GC.WaitForPendingFinalizers();
        if (App.Current.Display is { Gpu: var gpu })
        {
            gpu.Drain();
            gpu.ForgetDrawings(!compacts);
            gpu.ReleaseCompiler();
        }
        Trim(whileMoving: !isHidden);
    }

    /// <summary>What was freed goes back to the system. Where something moves a worker does it: that takes a frame's time, and hardly anything waits for it.</summary>
    public static void Trim(bool whileMoving)
    {
        if (whileMoving)
        {
            _ = TrimLater();
        }
        else
        {
            OnGlibc(static () => _ = malloc_trim(0));
        }
    }

    static async Task TrimLater()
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

    [DllImport("libc")]
    static extern int mallopt(int parameter, int value);

    [DllImport("libc")]
    static extern int malloc_trim(nint pad);
}
