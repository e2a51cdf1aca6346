namespace Orvane.Playset.Rumbleden;

/// <summary>A cone that rocks and lets its firework go, sooner or later. Until both are over nobody hears of a tap.</summary>
public sealed class ConeInteractable : TiltReaction
{
    const float SecondsToBang = 1;

    public Transform cone = null!;
    public Particles particles = null!;

    ConeAudio? coneAudio;

    protected override Transform Item => cone;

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
        base.Begin();
        float delay = App.Random.NextSingle() * tiltTime * .75f;
        particles.PlayAfter(delay);
        coneAudio?.PlayAudio(delay, delay + SecondsToBang);
    }
}
