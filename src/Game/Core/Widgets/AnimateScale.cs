/*
 * Each tick sets the scale from the curve at delta / duration, then moves delta on by the clock's
 * step, forwards or backwards.
 */
namespace Orvane;

/// <summary>Swings its object between two sizes for ever.</summary>
public sealed class AnimateScale : Component
{
    public Curve animationCurve = new(new CurveKey(0, 0, 0, 0), new CurveKey(1, 1, 0, 0));
    public Vector3 startValue, targetValue = Vector3.One;

    /// <summary>Seconds for one way.</summary>
    public float duration = 1;

    float delta;
    bool reverse;

    protected override void OnTick()
    {
        Transform.Scale = Vector3.Lerp(startValue, targetValue, Math.Clamp(animationCurve.Evaluate(delta / duration), 0, 1));
        delta += reverse ? -App.Clock.Delta : App.Clock.Delta;
        // With a duration of 1, 1.02 turns back and becomes 1; -0.02 turns forwards and becomes 0.
        if (delta < 0 || delta > duration)
        {
            reverse = delta > duration;
            delta = Math.Clamp(delta, 0, duration);
        }
    }
}
