namespace Orvane.Playset;

/// <summary>Squashes a thing and lets it come back. A tap meanwhile changes nothing.</summary>
public sealed class TriggerableSquash : TriggerableRoutine
{
    /// <summary>Its own when there is none.</summary>
    public Transform? target;
    public Vector3 squashedValue = new(1.05f, .9f, 1.05f);
    public float duration = .3f;

    /// <summary>0 is the thing as it stands, 1 squashed.</summary>
    public Curve squashAnimCurve = Curve.Smooth((0, 0), (.3f, 1), (1, 0));

    Vector3 defaultScale;

    protected override IEnumerator Answer() => Utils.DoActionForDuration(duration,
        share => target!.Scale = Vector3.Lerp(defaultScale, squashedValue, Math.Clamp(squashAnimCurve.Evaluate(share), 0, 1)));

    protected override void OnCreate()
    {
        base.OnCreate();
        target ??= Transform;
        defaultScale = target.Scale;
    }
}
