namespace Orvane.Playset.ZarimaCastle;

/// <summary>A pot that puffs out grain, while it grows higher and thinner and its lid lifts.</summary>
public sealed class KitchenPotInteractable : WobbleOnTapInteractable
{
    /// <summary>Shares of the way that the lid goes in a step: up while it wobbles, and back down.</summary>
    const float LidLifts = .2f, LidFalls = .35f;

    public Particles grainSystem = null!;
    public Transform potLid = null!;

    /// <summary>Degrees to which the lid opens.</summary>
    public Vector3 targetLidRot;

    Quaternion initLidRot;

    public KitchenPotInteractable() => curve = Curve.Smooth((0, .5f), (.25f, 1), (.75f, 0), (1, .5f));

    public override void OnTapped()
    {
        base.OnTapped();
        grainSystem.Play();
    }

    protected override void OnBegin() => initLidRot = potLid.Turn;

    protected override void OnTick()
    {
        bool lifts = wobbling;
        base.OnTick();
        TurnLid(lifts ? Angles.ToTurn(targetLidRot) : initLidRot, lifts ? wobbleT * LidLifts : LidFalls);
    }

    void TurnLid(Quaternion goal, float share)
    {
        if (MathF.Abs(Quaternion.Dot(potLid.Turn, goal)) < 1 - 1e-6f)
        {
            potLid.Turn = Quaternion.Normalize(Quaternion.Lerp(potLid.Turn, goal, share));
        }
    }
}
