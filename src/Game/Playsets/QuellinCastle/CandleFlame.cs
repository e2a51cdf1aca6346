/*
 * Turns flame and halo on or off together and, while they are on, swells the halo's scale along a
 * sine wave.
 */
namespace Orvane.Playset.QuellinCastle;

/// <summary>A flame with a halo that breathes. No two flicker in step.</summary>
public sealed class CandleFlame : Component
{
    const float pulseAMount = .03f;

    public Renderer haloRenderer = null!;

    Renderer flameRenderer = null!;
    float haloPulsePhase;

    public bool IsPlaying { get; private set; }

    /// <summary>
    /// Has to run before Play or Stop, which need flameRenderer.
    /// </summary>
    public void Init()
    {
        IsPlaying = true;
        haloPulsePhase = App.Random.NextSingle() * 4;
        flameRenderer = Object.Get<Renderer>()!;
        Object.Get<Animator>()?.SetFloat("InitialOffset", App.Random.NextSingle());
    }

    public void Play() => Show(true);
    public void Stop() => Show(false);

    protected override void OnTick()
    {
        if (IsPlaying && Sway.IsTurn)
        {
            haloPulsePhase = (haloPulsePhase + Sway.Delta) % 1;
            // One phase unit is one full breath: .25 gives a scale of 1.03, .75 gives .97. The
            // remainder above brings the random start, up to 4, below 1.
            float scale = 1 + pulseAMount * MathF.Sin(2 * MathF.PI * haloPulsePhase);
            haloRenderer.Transform.Scale = new Vector3(scale, scale, 1);
        }
    }

    void Show(bool on) => IsPlaying = flameRenderer.Enabled = haloRenderer.Enabled = on;
}
