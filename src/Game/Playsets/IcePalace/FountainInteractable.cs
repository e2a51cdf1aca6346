/*
 * Restarts the pulse at each tap and, if one of the MagicTrail pairs is idle, starts MagicEffect
 * on it. The pairs are made once in OnCreate and used again; IsPlaying keeps a pair taken until
 * its routine ends. MagicEffect asks Place for the positions while t runs from 0 to 1, then plays
 * both bursts at Top. OnTick fades the pulse and has no part in the flights.
 */
namespace Orvane.Playset.Interactables.OvalineIcePalace;

/// <summary>Pulses at a tap and sends two trails of magic round itself to the top, where they burst. Five pairs can fly at once.</summary>
public sealed class FountainInteractable : Component
{
    const string onTapSoundID = "tap";

    public TappableInteractable trigger = null!;
    public Particles magicBurstA = null!, magicBurstB = null!;

    /// <summary>How much of the pulse goes in a second.</summary>
    public float pulseSpeed = .5f;
    public Template trailTemplate = null!;

    /// <summary>Over a flight: share of the radius, of the height, and of the turns.</summary>
    public Curve magicTrailRadius = Curve.Straight((0, 1), (1, 0)),
        magicTrailHeight = Curve.Straight((0, 0), (1, 1)), rotationSpeed = Curve.Straight((0, 0), (1, 1));

    /// <summary>Flights a second.</summary>
    public float trailSpeed = .5f;
    public int trailRotations = 1;
    public float trailInitialRadius = 2.3f, trailYTravelDistanceY = 2.9f, trailInitialOffsetY = .5f;

    readonly MagicTrail[] magicTrails = new MagicTrail[5];
    float texturePulseLevel;
    Renderer surface = null!;

    sealed class MagicTrail(TrailRenderer a, TrailRenderer b)
    {
        public readonly TrailRenderer A = a, B = b;
        public bool IsPlaying;
    }

    Vector3 Top => Vector3.UnitY * (trailInitialOffsetY + trailYTravelDistanceY);

    protected override void OnCreate()
    {
        surface = Object.GetBelow<Card>()!;
        trigger.Tapped.AddListener(OnTapped);
        for (int i = 0; i < magicTrails.Length; i++)
        {
            magicTrails[i] = new MagicTrail(MakeTrail(), MakeTrail());
        }
        magicBurstA.Transform.Position = magicBurstB.Transform.Position = Top;
    }

    protected override void OnTick()
    {
        if (texturePulseLevel > 0)
        {
            // At a pulseSpeed of .5 the pulse lasts two seconds. The floor makes the last value
            // written exactly 0, after which nothing more is set.
            texturePulseLevel = MathF.Max(texturePulseLevel - App.Clock.Delta * pulseSpeed, 0);
            surface.Overrides.Set("_CrossFade", texturePulseLevel);
        }
    }

    void OnTapped(SceneObject fountain)
    {
        texturePulseLevel = 1;
        // With all pairs in the air a tap only renews the pulse, without a flight or its sound.
        if (Array.Find(magicTrails, t => !t.IsPlaying) is { } free)
        {
            StartRoutine(MagicEffect(free));
        }
    }

    IEnumerator MagicEffect(MagicTrail trail)
    {
        trail.IsPlaying = true;
        // A used pair still stands at the top. It is moved down before Clear, so that no streak is
        // left from there to the start.
        Place(trail, 0);
        trail.A.Clear();
        trail.B.Clear();
        trail.A.Emitting = trail.B.Emitting = true;
        Object.Sounds?.Play(onTapSoundID);
        for (float t = 0; t < 1; t += App.Clock.Delta * trailSpeed)
        {
            Place(trail, t);
            yield return null;
        }
        trail.A.Transform.Position = trail.B.Transform.Position = Top;
        magicBurstA.Play();
        magicBurstB.Play();
        // The pair stays taken until its trails have faded, as a new flight would clear them at
        // once.
        yield return Wait.Seconds(trail.A.Lifetime);
        trail.A.Emitting = trail.B.Emitting = false;
        trail.IsPlaying = false;
    }

    void Place(MagicTrail trail, float t)
    {
        // With the default values, t = .25 gives a quarter turn, a radius of .75 * 2.3 = 1.725 and
        // a height of .5 + .25 * 2.9 = 1.225; A is then at Z -1.725 and B opposite at 1.725.
        float angle = rotationSpeed.Evaluate(t) * trailRotations * MathF.Tau, radius = magicTrailRadius.Evaluate(t) * trailInitialRadius;
        var side = new Vector3(MathF.Cos(angle), 0, -MathF.Sin(angle)) * radius;
        var height = Vector3.UnitY * (trailInitialOffsetY + magicTrailHeight.Evaluate(t) * trailYTravelDistanceY);
        (trail.A.Transform.Position, trail.B.Transform.Position) = (height + side, height - side);
    }

    TrailRenderer MakeTrail()
    {
        var trail = trailTemplate.Instantiate(Object).Get<TrailRenderer>()!;
        trail.Emitting = false;
        return trail;
    }
}
