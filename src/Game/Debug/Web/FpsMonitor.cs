namespace Wrenfield.DebugServer;

/// <summary>How quickly the last frames came.</summary>
public sealed class FpsMonitor : Component
{
    const int FrameLookBack = 120;

    static FpsMonitor? instance;

    readonly float[] frameTimeBuffer = new float[FrameLookBack];
    readonly (float All, float Drawing)[] frameTimings = new (float, float)[FrameLookBack];
    int bufferIndex, bufferLookBack = -1;

    public static FpsMonitor Create()
    {
        if (instance is { IsAlive: true, Object.Scene.IsLoaded: true })
        {
            instance.Object.Destroy();
        }
        var holder = new SceneObject("FpsMonitor");
        holder.KeepAcrossScenes();
        return instance = holder.Add<FpsMonitor>();
    }

    public Snapshot GetSnapshot()
    {
        int count = Math.Max(0, bufferLookBack);
        float[] rates = [.. Enumerable.Range(0, count).Select(i => frameTimeBuffer[(bufferIndex - count + i + FrameLookBack) % FrameLookBack])];
        float mean = count == 0 ? 0 : rates.Average();
        return new Snapshot(mean, rates.DefaultIfEmpty(float.MaxValue).Min(),
            count == 0 ? 0 : MathF.Sqrt(rates.Average(rate => (rate - mean) * (rate - mean))), count == 0 ? 0 : count / mean)
        {
            MaxCpuTimeMs = Longest(timing => timing.All),
            MaxCpuMainThreadTimeMs = Longest(timing => timing.All - timing.Drawing),
            MaxCpuRenderTimeMs = Longest(timing => timing.Drawing),
        };
    }

    protected override void OnTick()
    {
        bufferIndex = (bufferIndex + 1) % FrameLookBack;
        bufferLookBack = Math.Min(bufferLookBack + 1, FrameLookBack);
        frameTimeBuffer[bufferIndex] = 1 / App.Clock.FrameSeconds;
        frameTimings[bufferIndex] = App.Clock.FrameWork;
    }

    float Longest(Func<(float All, float Drawing), float> part) =>
        frameTimings.Where(timing => timing.All > 0).Select(timing => part(timing) * 1000).DefaultIfEmpty(float.NegativeInfinity).Max();

    /// <summary>
    /// Frames a second; the time is that of all frames together. The others are milliseconds of the slowest frame: all of its work, the logic alone
    /// and the picture alone. What isn't known is less than nothing: no driver says what the graphics card spent.
    /// </summary>
    public readonly record struct Snapshot(float Mean, float Min, float StandardDeviation, float SnapshotTime)
    {
        public float MaxCpuTimeMs { get; init; } = float.NegativeInfinity;
        public float MaxCpuMainThreadTimeMs { get; init; } = float.NegativeInfinity;
        public float MaxCpuRenderTimeMs { get; init; } = float.NegativeInfinity;
        public float MaxGpuTimeMs => float.NegativeInfinity;
    }
}
