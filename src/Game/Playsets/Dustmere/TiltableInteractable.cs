using System.Numerics;

namespace Orvane.Playset.Dustmere;

/// <summary>A thing of the workshop that rocks on its foot.</summary>
public sealed class TiltableInteractable : TimedReaction
{
    public Transform tiltingItem = null!;
    public Curve tiltCurveX = Curve.Straight((0, 0), (1, 0)), tiltCurveZ = Curve.Straight((0, 0), (1, 0));
    public float tiltTime = 1.5f;

    /// <summary>Degrees for 1 of the curves.</summary>
    public int tiltMultiplier = 75;

    Vector3 baseRotation;

    protected override float Seconds => tiltTime;
    protected override string SoundId => "item_tap";

    protected override void Begin() => baseRotation = tiltingItem.Rotation;

    protected override void Show(float share) =>
        tiltingItem.Rotation = baseRotation + new Vector3(tiltCurveX.Evaluate(share), 0, tiltCurveZ.Evaluate(share)) * tiltMultiplier;

    protected override void Rest() => tiltingItem.Rotation = baseRotation;
}
