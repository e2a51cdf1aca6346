namespace Orvane.Playset;

/// <summary>How a door swings: the curve is stretched so that it leads from shut to open.</summary>
public sealed class DoorAnimation
{
    public Curve curve = Curve.Smooth((0, 0), (1, 1));

    /// <summary>Swings a second.</summary>
    public float speed = 1;

    internal float EvaluateAnimation(float t)
    {
        float start = curve.Evaluate(0);
        return (curve.Evaluate(t) - start) / (curve.Evaluate(1) - start);
    }
}
