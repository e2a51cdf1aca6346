namespace Orvane.Playset.CubbyhillCarnival;

/// <summary>A prize at the duck gallery: it jumps at a tap, and giggles as long as water runs over it.</summary>
public sealed class PlomberryPrize : TappableInteractable
{
    const float scaleMultiplier = .05f, animationSpeed = 5;

    /// <summary>How much larger it is, from its own size back to that.</summary>
    public Curve tapAnimationCurve = Curve.Smooth((0, 0), (.25f, 1), (.6f, -.4f), (1, 0));
    public float tapAnimationDuration = .6f;
    public float tapAnimationScale = .2f;

    /// <summary>What swells. Its scale is written whole, so it has to be 1 at rest.</summary>
    public Transform animationTransform = null!;

    AudioSource? audioSource;
    Routine? tapAnimationRoutine;
    bool wasHitThisCycle, isHitAnimating;
    float animationPhase;
    Vector3 hitScaleOffset, tapScaleOffset;

    public IReadOnlyList<Collider> Colliders { get; private set; } = [];

    public override void OnTapped()
    {
        StopRoutine(tapAnimationRoutine);
        audioSource?.Play();
        tapAnimationRoutine = StartRoutine(Utils.DoActionForDuration(tapAnimationDuration,
            share => tapScaleOffset = new Vector3(tapAnimationScale * tapAnimationCurve.Evaluate(share))));
    }

    /// <summary>One step of water.</summary>
    public void OnHit()
    {
        wasHitThisCycle |= isHitAnimating;
        isHitAnimating = true;
    }

    protected override void OnCreate()
    {
        base.OnCreate();
        audioSource = Object.Get<AudioSource>();
        Colliders = [.. Object.GetAll<Collider>()];
    }

    protected override void OnTick()
    {
        animationTransform.Scale = Vector3.One + hitScaleOffset + tapScaleOffset;
        if (!isHitAnimating)
        {
            return;
        }
        animationPhase += animationSpeed * App.Clock.Delta;
        if (animationPhase > 1)
        {
            (isHitAnimating, wasHitThisCycle) = (wasHitThisCycle, false);
            animationPhase = isHitAnimating ? animationPhase % 1 : 0;
        }
        hitScaleOffset = new Vector3(scaleMultiplier * (1 - MathF.Cos(MathF.Tau * animationPhase)) / 2);
    }
}
