namespace Orvane.Debugging;

/// <summary>Shows the peaks of all that the mixer plays, from -60 dB to full scale.</summary>
public sealed class LevelMeter : Component
{
    const float Range = 60, FallPerSecond = .8f;

    /// <summary>Reaches as far across its parent as the level is high; off in silence.</summary>
    public RectTransform Bar = null!;

    float peak, level;

    protected override void OnActivate() => App.Audio.Tap = Hear;
    protected override void OnDeactivate() => App.Audio.Tap = null;

    protected override void OnTick()
    {
        float heard = 1 + 20 * MathF.Log10(Interlocked.Exchange(ref peak, 0)) / Range;
        level = Math.Clamp(MathF.Max(heard, level - FallPerSecond * App.Clock.Delta), 0, 1);
        Bar.AnchorMax = new(level, 1);
        Bar.Object.ActiveSelf = level > 0;
    }

    /// <summary>On the mixer's thread.</summary>
    void Hear(ReadOnlySpan<float> samples)
    {
        float highest = peak;
        foreach (float sample in samples)
        {
            highest = MathF.Max(highest, MathF.Abs(sample));
        }
        peak = highest;
    }
}
