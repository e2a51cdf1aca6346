/*
 * Lifts the tyre along a curve while it turns about X. Both are worked out from the pose read at
 * creation, so no step builds on the one before, and Rest sets that pose again.
 */
namespace Orvane.Playset.Dustmere;

/// <summary>A tyre that hops and turns over in the air.</summary>
public sealed class TyreFlip : TimedReaction
{
    public Curve heightCurve = Curve.Smooth((0, 0), (.5f, 1), (1, 0));
    public float duration = 1;
    public Transform tire = null!;

    /// <summary>How high 1 of the curve is.</summary>
    public float heightMultiplier = 1;
    public int numFlips = 2;

    Vector3 basePosition, baseRotation;

    protected override float Seconds => duration;
    protected override string SoundId => "tire_tap";

    protected override void OnCreate()
    {
        base.OnCreate();
        (basePosition, baseRotation) = (tire.Position, tire.Rotation);
    }

    protected override void Show(float share)
    {
        tire.Position = basePosition + Vector3.UnitY * heightCurve.Evaluate(share) * heightMultiplier;
        // Follows the plain share, so it turns evenly: a quarter of the way with 2 flips is 180
        // degrees. A whole number of flips ends as it began, so Rest makes no jump.
        tire.Rotation = baseRotation + Vector3.UnitX * share * numFlips * 360;
    }

    protected override void Rest() => (tire.Position, tire.Rotation) = (basePosition, baseRotation);
}
