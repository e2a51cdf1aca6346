namespace Orvane.Playset.MorvathsLair;

/// <summary>What a tap rocks to the left or to the right, as chance will have it.</summary>
public abstract class SidewaysTilt : TimedReaction
{
    public float animationTime = 1;

    /// <summary>How it rocks, over the whole time.</summary>
    public Curve tiltCurve = Curve.Straight((0, 0), (1, 0));
    public Transform tiltingTransform = null!;
    public float tiltMultiplier = 1;

    int direction;

    protected override float Seconds => animationTime;

    /// <param name="tilt">What the curve says, to one side or the other.</param>
    protected abstract Quaternion TurnFor(float tilt);

    protected override void Begin() => direction = App.Random.NextSingle() < .5f ? 1 : -1;
    protected override void Show(float share) => tiltingTransform.Turn = TurnFor(tiltCurve.Evaluate(share) * tiltMultiplier * direction);
    protected override void Rest() => tiltingTransform.Turn = Quaternion.Identity;
}
