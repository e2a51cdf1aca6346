namespace Orvane.Playset.ZarimaCastle;

/// <summary>A pot that puffs out grain, while it grows higher and thinner and its lid lifts.</summary>
public sealed class KitchenPotInteractable : TappableInteractable
{
    /// <summary>Shares of the way that the lid goes in a step: up while it wobbles, and back down.</summary>
    const float LidLifts = .2f, LidFalls = .35f;

    public Particles grainSystem = null!;
    public Transform potLid = null!, thisTransform = null!;
    public Curve curve = Curve.Smooth((0, .5f), (.25f, 1), (.75f, 0), (1, .5f));

    /// <summary>How much thinner and wider it gets, and how many times a second.</summary>
    public float scaleOffset, wobbleSpeed = 1;
    public bool disableXWobble, disableYWobble, disableZWobble;

    /// <summary>Degrees to which the lid opens.</summary>
    public Vector3 targetLidRot;

    bool wobbling;
    float wobbleT = .5f;
    Quaternion initLidRot;

    public override void OnTapped()
    {
        base.OnTapped();
        (wobbleT, wobbling) = (0, true);
        grainSystem.Play();
    }

    protected override void OnBegin() => initLidRot = potLid.Turn;

    protected override void OnTick()
    {
        if (!wobbling)
        {
            TurnLid(initLidRot, LidFalls);
            return;
        }
        wobbleT += App.Clock.Delta * wobbleSpeed;
        wobbling = wobbleT < 1;
        thisTransform.Scale =
            SquashAndStretch.ScaleAt(curve.Evaluate(wobbleT), scaleOffset, thisTransform.Scale, disableXWobble, disableYWobble, disableZWobble);
        TurnLid(Angles.ToTurn(targetLidRot), wobbleT * LidLifts);
    }

    void TurnLid(Quaternion goal, float share)
    {
        if (MathF.Abs(Quaternion.Dot(potLid.Turn, goal)) < 1 - 1e-6f)
        {
            potLid.Turn = Quaternion.Normalize(Quaternion.Lerp(potLid.Turn, goal, share));
        }
    }
}
