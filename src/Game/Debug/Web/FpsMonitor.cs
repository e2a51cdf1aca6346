namespace Wrenfield.DebugServer;

/// <summary>How quickly the last frames came.</summary>
public sealed class FpsMonitor : Component
{
    const int FrameLookBack = 120;

    static FpsMonitor? instance;

    readonly float[] frameTimeBuffer = new float[FrameLookBack];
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
        return new Snapshot(mean, rates.DefaultIfEmpty(float.MaxValue).Min(), count == 0 ? 0 : MathF.Sqrt(rates.Average(rate => (rate - mean) * (rate - mean))), count == 0 ? 0 : count / mean);
    }

    protected override void OnTick()
    {
        bufferIndex = (bufferIndex + 1) % FrameLookBack;
        bufferLookBack = Math.Min(bufferLookBack + 1, FrameLookBack);
        frameTimeBuffer[bufferIndex] = 1 / App.Clock.FrameSeconds;
    }

    /// <summary>Frames a second; the time is that of all frames together. The driver doesn't say what it spent where.</summary>
    public readonly record struct Snapshot(float Mean, float Min, float StandardDeviation, float SnapshotTime)
    {
        public float MaxCpuTimeMs => float.NegativeInfinity;
        public float MaxCpuMainThreadTimeMs => float.NegativeInfinity;
        public float MaxCpuRenderTimeMs => float.NegativeInfinity;
        public float MaxGpuTimeMs => float.NegativeInfinity;
    }
}
