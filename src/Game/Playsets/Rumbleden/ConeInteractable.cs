using System.Numerics;

namespace Orvane.Playset.Rumbleden;

/// <summary>A cone that rocks and lets its firework go, sooner or later. Until both are over it hears no tap.</summary>
public sealed class ConeInteractable : TimedReaction
{
    const float SecondsToBang = 1;

    public Transform cone = null!;
    public Particles particles = null!;
    public Curve tiltCurveX = Curve.Straight((0, 0), (1, 0)), tiltCurveZ = Curve.Straight((0, 0), (1, 0));
    public float tiltTime = 1.5f;

    /// <summary>Degrees for 1 of the curves.</summary>
    public int tiltMultiplier = 75;

    Vector3 baseRotation;
    ConeAudio? coneAudio;

    protected override float Seconds => tiltTime;

    public override void OnTapped()
    {
        if (!IsRunning && !particles.HasParticles)
        {
            base.OnTapped();
        }
    }

    protected override void OnCreate()
    {
        base.OnCreate();
        coneAudio = Object.Get<ConeAudio>();
    }

    protected override void Begin()
    {
        float delay = App.Random.NextSingle() * tiltTime * .75f;
        particles.Delay = delay;
        particles.Play();
        coneAudio?.PlayAudio(delay, delay + SecondsToBang);
        baseRotation = cone.Rotation;
    }

    protected override void Show(float share) =>
        cone.Rotation = baseRotation + new Vector3(tiltCurveX.Evaluate(share), 0, tiltCurveZ.Evaluate(share)) * tiltMultiplier;

    protected override void Rest() => cone.Rotation = baseRotation;
}
