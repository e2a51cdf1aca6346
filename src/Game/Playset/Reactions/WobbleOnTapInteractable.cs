namespace Orvane.Playset;

/// <summary>Wobbles once for a tap; another tap begins it anew.</summary>
public class WobbleOnTapInteractable : TappableInteractable
{
    public Curve curve = SquashAndStretch.Usual;

    /// <summary>What wobbles. Its scale is written whole, so it has to be 1 at rest.</summary>
    public Transform thisTransform = null!;
    public float scaleOffset;

    /// <summary>Wobbles a second.</summary>
    public float wobbleSpeed = 1;
    public bool disableXWobble, disableYWobble, disableZWobble;

    protected bool wobbling { get; private set; }

    /// <summary>Share of the wobble that is over.</summary>
    protected float wobbleT { get; private set; }

    public override void OnTapped()
    {
        base.OnTapped();
        (wobbleT, wobbling) = (0, IsActive);        // another answer to the same tap may have switched it off
    }

    protected override void OnTick()
    {
        if (!wobbling)
        {
            return;
        }
        wobbleT += App.Clock.Delta * wobbleSpeed;
        wobbling = wobbleT < 1;
        Squash();
    }

    /// <summary>The wobble is over, and leaves nothing squashed.</summary>
    protected override void OnDeactivate()
    {
        if (wobbling)
        {
            (wobbleT, wobbling) = (1, false);
            Squash();
        }
    }

    void Squash() => thisTransform.Scale =
        SquashAndStretch.ScaleAt(curve.Evaluate(wobbleT), scaleOffset, thisTransform.Scale, disableXWobble, disableYWobble, disableZWobble);
}
