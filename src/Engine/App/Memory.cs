using System.Globalization;
using System.Runtime;
using System.Runtime.InteropServices;

namespace Engine;

/// <summary>When the program keeps memory that it has no use for, and when it gives it back to the system.</summary>
static class Memory
{
    /// <summary>The parts of the driver's compiler that the last shaders needed.</summary>
    static volatile List<(nint Start, nint Length)> compiler = [];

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
        OnGlibc(static () =>
        {
            _ = malloc_trim(0);
            LeaveCompiler();
        });
    }

    /// <summary>A new scene brings shaders: a worker fetches what they need of the driver's compiler while the curtain closes.</summary>
    public static void FetchCompiler() => Task.Run(static () => OnGlibc(static () =>
    {
        const int populateRead = 22;
        foreach (var (start, length) in compiler)
        {
            _ = madvise(start, length, populateRead);
        }
    }));

    /// <summary>
    /// The driver's compiler is 45 MB of code that nothing needs once a screen's shaders are made. It stays in the system's cache,
    /// which may have the room for something else, and is there again at the first call.
    /// </summary>
    static void LeaveCompiler()
    {
        const int dontNeed = 4;
        List<(nint, nint)> used = [];
        foreach (string line in File.ReadLines("/proc/self/maps"))
        {
            // only code, of which each page is as it is in the file
            if (line.Contains(" r-xp ") && line.Contains("/libLLVM") && line.Split('-', ' ') is [var from, var to, ..]
                && nint.TryParse(from, NumberStyles.HexNumber, null, out nint start) && nint.TryParse(to, NumberStyles.HexNumber, null, out nint end))
            {
                used.AddRange(PartsInMemory(start, end));
                _ = madvise(start, end - start, dontNeed);
            }
        }
        if (used.Count > 0)
        {
            compiler = used;
        }
    }

    static List<(nint Start, nint Length)> PartsInMemory(nint start, nint end)
    {
        const long isThere = 1L << 63;
        int page = Environment.SystemPageSize;
        long[] pages = new long[(end - start) / page];
        using var map = File.OpenHandle("/proc/self/pagemap");
        int known = RandomAccess.Read(map, MemoryMarshal.AsBytes(pages.AsSpan()), start / page * sizeof(long)) / sizeof(long);
        List<(nint, nint)> parts = [];
        for (int i = 0, first = 0; i <= known; i++)
        {
            if (i == known || (pages[i] & isThere) == 0)
            {
                if (i > first)
                {
                    parts.Add((start + first * page, (i - first) * page));
                }
                first = i + 1;
            }
        }
        return parts;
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
        catch (Exception error) when (error is EntryPointNotFoundException or IOException or UnauthorizedAccessException)
        {
            // another C library, which has no such habits, or a system that doesn't tell what lies where
        }
    }

    [DllImport("libc")]
    static extern int mallopt(int parameter, int value);

    [DllImport("libc")]
    static extern int malloc_trim(nint pad);

    [DllImport("libc")]
    static extern int madvise(nint start, nint length, int advice);
}
