/*
 * Draws the side in Begin, follows the eased share about the world's Z axis in Show, and ends at
 * zero in Rest.
 */
namespace Orvane.Playset.Dustmere;

/// <summary>The cup before the cafe turns once round, this way or that.</summary>
public sealed class DrennasCafeSign : TimedReaction
{
    public Transform sign = null!;
    public Curve rotationEase = Curve.Smooth((0, 0), (1, 1));
    public float duration;

    float directionalDegrees = 360;

    protected override float Seconds => duration;

    protected override void Begin() => directionalDegrees = App.Random.NextSingle() < .5f ? 360 : -360;

    /// <summary>
    /// Sets the angle outright instead of adding to it: an eased share of .25 gives 90 degrees or
    /// -90.
    /// </summary>
    protected override void Show(float share) => sign.WorldRotation = Vector3.UnitZ * rotationEase.Evaluate(share) * directionalDegrees;

    protected override void Rest() => sign.WorldRotation = Vector3.Zero;
}
