/*
 * Moves the plant from startPos to targetPos along a straight line, eased by a curve, and fires
 * its particles and sound as it starts.
 */
namespace Orvane.Playset;

/// <summary>Lets a plant rise, once in a visit.</summary>
public sealed class VineGrower : TriggerableObject
{
    /// <summary>Its own when there is none.</summary>
    public Transform? target;
    public TriggerableParticles? vineParticles;
    public Vector3 targetPos, startPos;
    public float duration = 1;
    public Curve squashAnimCurve = Curve.Smooth((0, 0), (1, 1));
    public TriggerableAudioSourceAsset? sfx;

    bool animating;

    public override void Trigger()
    {
        if (animating)
        {
            return;
        }
        // Nothing sets this back, so later triggers end at the check above, even after the plant
        // has risen.
        animating = true;
        vineParticles?.Trigger();
        sfx?.Trigger();
        var plant = target ?? Transform;
        StartRoutine(Utils.DoActionForDuration(duration,
            share => plant.Position = Vector3.Lerp(startPos, targetPos, Math.Clamp(squashAnimCurve.Evaluate(share), 0, 1))));
    }
}
