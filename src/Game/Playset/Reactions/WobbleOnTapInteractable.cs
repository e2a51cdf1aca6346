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

    bool wobbling;
    float wobbleT;

    public override void OnTapped()
    {
        base.OnTapped();
        (wobbleT, wobbling) = (0, true);
    }

    protected override void OnTick()
    {
        if (!wobbling)
        {
            return;
        }
        wobbleT += App.Clock.Delta * wobbleSpeed;
        wobbling = wobbleT < 1;
        thisTransform.Scale =
            SquashAndStretch.ScaleAt(curve.Evaluate(wobbleT), scaleOffset, thisTransform.Scale, disableXWobble, disableYWobble, disableZWobble);
    }
}
