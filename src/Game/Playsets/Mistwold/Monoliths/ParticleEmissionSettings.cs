namespace Orvane.Playset.Mistwold;

/// <summary>How many sparkles taps call forth.</summary>
public sealed record ParticleEmissionSettings
{
    public float maxTapEmission = 1, tapEmission = 1;

    /// <summary>Fewer than this a second are none.</summary>
    public float sparkleEmissionRateCutoff;

    /// <summary>Sparkles a second after many taps.</summary>
    public float sparkleEmissionRate;
}
