namespace Orvane.Playset.Kavuro;

/// <summary>How a held note swells, settles and dies away.</summary>
public sealed record SampleSettings
{
    public float attack = .1f, decay = .1f, release = .1f;

    /// <summary>Loudness while the finger stays.</summary>
    public float sustain = .7f;
}
