using System.Numerics;

namespace Engine;

/// <summary>
/// Which of an effect's colours a new particle gets: one of them, any between two neighbours, or all in turn while the effect lasts.
/// </summary>
public enum ParticleColors { OneOf, Between, OverTime }

/// <summary>Where particles come out, seen from the effect.</summary>
public enum ParticleShape { Ball, Disc, Box }

/// <summary>
/// What an effect looks like: a small text in "content/particles". Lengths are those of the effect's own space, times are seconds,
/// angles degrees. Particles leave along the effect's upward direction.
/// </summary>
public sealed class ParticlePreset
{
    /// <summary>A row of equal pictures; each particle is one of them.</summary>
    public Texture? Picture { get; set; }
    public int Pictures { get; set; } = 1;
    public Material? Material { get; set; }

    /// <summary>How long particles come out. A looping effect begins again after it.</summary>
    public float Duration { get; set; } = 1;
    public bool Loop { get; set; }
    public float Delay { get; set; }

    /// <summary>Particles a second.</summary>
    public float Rate { get; set; }

    /// <summary>Particles at the beginning, all at once.</summary>
    public int Burst { get; set; }

    public ParticleShape Shape { get; set; }

    /// <summary>Width, height and depth of the shape.</summary>
    public Vector3 Area { get; set; }

    /// <summary>How far the direction strays from upwards. 180 goes everywhere.</summary>
    public float Spread { get; set; } = 180;
    public FloatRange Speed { get; set; } = 1;
    public FloatRange Lifetime { get; set; } = 1;
    public FloatRange Size { get; set; } = .1f;

    public Color[] Colors { get; set; } = [Color.White];
    public ParticleColors ColorChoice { get; set; }

    /// <summary>Share of the size over the particle's life.</summary>
    public Curve? Sizes { get; set; }

    /// <summary>Tint over the particle's life.</summary>
    public Gradient? Fade { get; set; }

    /// <summary>Pulls in the world, whichever way the effect is turned.</summary>
    public Vector3 Gravity { get; set; }

    /// <summary>Share of the speed that the air takes in a second, roughly.</summary>
    public float Drag { get; set; }

    /// <summary>Sways to the sides while it falls, as leaves do.</summary>
    public float Flutter { get; set; }
    public FloatRange Angle { get; set; }
    public FloatRange Spin { get; set; }

    /// <summary>Turns over and over and shows its darker back, as cut paper does.</summary>
    public FloatRange Tumble { get; set; }

    /// <summary>Points along its way, as drops and sparks do.</summary>
    public bool Follows { get; set; }

    /// <summary>Particles stay where they are when the effect moves on.</summary>
    public bool InWorld { get; set; } = true;

    /// <summary>Particles end at solid things on these layers, and both sides hear <see cref="Component.OnParticleHit"/>.</summary>
    public LayerMask Hits { get; set; } = 0;
    public int Most { get; set; } = 500;

    /// <summary>
    /// Each particle is drawn at its own depth among cards that the effect
    /// surrounds or passes. Others are drawn together, where the effect stands.
    /// </summary>
    public bool Mingles { get; set; }

    /// <summary>Belongs to the still scene, as a falling leaf does: it is moved with the cards that sway, not at every step.</summary>
    public bool Calm { get; set; }

    /// <summary>What only grows, turns and fades in its place is calm too.</summary>
    internal bool IsCalm => Calm || Speed == default && Gravity == default && Flutter == 0;
}
