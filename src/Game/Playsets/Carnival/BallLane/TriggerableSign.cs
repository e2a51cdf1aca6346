namespace Orvane.Playset.CubbyhillCarnival.JibberBall;

/// <summary>Lets a sign blink at a tap.</summary>
public sealed class TriggerableSign : TriggerableObject
{
    public JibberBallSign sign = null!;
    public int numFlashes = 4;

    public override void Trigger() => sign.FlashSign(numFlashes);
}
