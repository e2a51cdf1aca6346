namespace Orvane.Playset;

/// <summary>A tap sets it wobbling; the next one lets it come to rest at the end of its round.</summary>
public class ConstantWobbleOnTapInteractable : TappableInteractable
{
    public Curve onAnimation = SquashAndStretch.Usual;

    /// <summary>What wobbles. Its scale is written whole, so it has to be 1 at rest.</summary>
    public Transform thisTransform = null!;
    public float scaleOffset;
    public float wobbleSpeed = 1;

    readonly WobbleRounds rounds = new();

    public override void OnTapped()
    {
        base.OnTapped();
        if (rounds.IsOn)
        {
            rounds.End();
        }
        else
        {
            rounds.GoOn();
        }
    }

    protected override void OnTick() => rounds.Step(thisTransform, onAnimation, scaleOffset, wobbleSpeed);
}
