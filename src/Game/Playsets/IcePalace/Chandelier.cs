namespace Orvane.Playset.OvalineIcePalace;

/// <summary>
/// Whirls faster with every tap and slows down by itself; its sound, its sparks and its snow follow the speed.
/// It is of paper and would be gone when seen edge-on, so it twists to and fro on its rope and comes to rest facing the viewer.
/// </summary>
public sealed class Chandelier : TappableInteractable
{
    /// <summary>Degrees to each side at full speed.</summary>
    const float WidestTwist = 62;

    /// <summary>Particles a second at full speed, and the rate below which there are none.</summary>
    public float trailEmissionRate, trailEmisionRateCutoff, snowEmissionRate, snowEmissionRateCutoff;
    public List<Particles> trailParticles = [];
    public Particles snowParticles = null!;
    public Transform chandalierTransform = null!;

    /// <summary>Degrees a second.</summary>
    public float maxAngularSpeed = 400, tapSpeed = 200;
    public AudioSource loopSfx = null!, tapSfx = null!;
    public Curve spinLoopVolume = Curve.Straight((0, 0), (1, 1));

    /// <summary>How much higher a tap sounds at full speed.</summary>
    public float tapPitchShift = .1f;

    float angularSpeed, angle, twist;

    float Share => angularSpeed / maxAngularSpeed;

    public override void OnTapped()
    {
        tapSfx.Pitch = 1 + tapPitchShift * Share;
        tapSfx.Play();
        base.OnTapped();
        angularSpeed += tapSpeed;
    }

    protected override void OnTick()
    {
        if (angularSpeed < .5f)
        {
            return;     // nobody sees it turn any more, and nothing has to be drawn
        }
        float delta = App.Clock.Delta;
        angularSpeed = MathF.Min(angularSpeed * (1 - MathF.Min(delta, 1)), maxAngularSpeed);
        angle = (angle + angularSpeed * delta) % 360;
        float turned = WidestTwist * MathF.Sqrt(Share) * MathF.Sin(float.DegreesToRadians(angle));
        chandalierTransform.Rotation += Vector3.UnitY * (turned - twist);
        twist = turned;
        loopSfx.Volume = spinLoopVolume.Evaluate(Share);
        foreach (var trail in trailParticles)
        {
            trail.Rate = RateOf(trailEmissionRate, trailEmisionRateCutoff);
        }
        snowParticles.Rate = RateOf(snowEmissionRate, snowEmissionRateCutoff);
    }

    float RateOf(float full, float cutoff) => full * Share < cutoff ? 0 : full * Share;
}
