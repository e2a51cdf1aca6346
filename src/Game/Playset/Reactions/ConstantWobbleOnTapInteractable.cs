namespace Orvane.Playset;

/// <summary>A tap sets it wobbling; the next one lets it come to rest at the end of its round.</summary>
public class ConstantWobbleOnTapInteractable : TappableInteractable
{
    public Curve onAnimation = SquashAndStretch.Usual;

    /// <summary>What wobbles. Its scale is written whole, so it has to be 1 at rest.</summary>
    public Transform thisTransform = null!;
    public float scaleOffset;
    public float wobbleSpeed = 1;

    float wobbleT;
    bool on, turningOff;

    public override void OnTapped()
    {
        base.OnTapped();
        (on, turningOff) = (true, on && !turningOff);
    }

    protected override void OnTick()
    {
        if (!on)
        {
            return;
        }
        wobbleT += App.Clock.Delta * wobbleSpeed;
        if (wobbleT >= 1)
        {
            (wobbleT, on, turningOff) = turningOff ? (0, false, false) : (wobbleT - 1, true, false);
        }
        thisTransform.Scale = SquashAndStretch.ScaleAt(onAnimation.Evaluate(wobbleT), scaleOffset);
    }
}
