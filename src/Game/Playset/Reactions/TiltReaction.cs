namespace Orvane.Playset;

/// <summary>A thing that rocks on its foot, forwards and sideways, and comes to rest.</summary>
public abstract class TiltReaction : TimedReaction
{
    /// <summary>How it rocks, over the whole time.</summary>
    public Curve tiltCurveX = Curve.Straight((0, 0), (1, 0)), tiltCurveZ = Curve.Straight((0, 0), (1, 0));
    public float tiltTime = 1.5f;

    /// <summary>Degrees for 1 of the curves.</summary>
    public int tiltMultiplier = 75;

    Vector3 baseRotation;

    protected abstract Transform Item { get; }
    protected override float Seconds => tiltTime;

    protected override void Begin() => baseRotation = Item.Rotation;

    protected override void Show(float share) =>
        Item.Rotation = baseRotation + new Vector3(tiltCurveX.Evaluate(share), 0, tiltCurveZ.Evaluate(share)) * tiltMultiplier;

    protected override void Rest() => Item.Rotation = baseRotation;
}
