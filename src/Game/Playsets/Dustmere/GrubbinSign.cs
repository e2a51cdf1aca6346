namespace Orvane.Playset.Dustmere;

/// <summary>The sign over the tyre shop nods to whoever taps it.</summary>
public sealed class GrubbinSign : TimedReaction
{
    public Transform sign = null!;

    /// <summary>Degrees for 1 of the curve.</summary>
    public float tiltMultiplier = 1;
    public Curve tiltCurve = Curve.Straight((0, 0), (1, 0));
    public float duration = 1;

    Vector3 rotation;

    protected override float Seconds => duration;
    protected override string SoundId => "sign_tap";

    protected override void OnCreate()
    {
        base.OnCreate();
        rotation = sign.WorldRotation;
    }

    protected override void Show(float share) => sign.WorldRotation = rotation with { X = tiltCurve.Evaluate(share) * tiltMultiplier };

    protected override void Rest() => sign.WorldRotation = rotation with { X = 0 };
}
