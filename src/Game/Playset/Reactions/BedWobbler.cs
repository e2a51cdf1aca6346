namespace Orvane.Playset;

/// <summary>A bed that gives way when something lands on it.</summary>
public sealed class BedWobbler : Component
{
    public Curve curve = SquashAndStretch.Usual;

    /// <summary>What wobbles. Its scale is written whole, so it has to be 1 at rest.</summary>
    public Transform thisTransform = null!;
    public float scaleOffset;
    public float wobbleSpeed = 1;

    bool wobbling;
    float wobbleT;

    public void Wobble() => (wobbleT, wobbling) = (0, true);

    protected override void OnTick()
    {
        if (wobbling)
        {
            wobbleT += App.Clock.Delta * wobbleSpeed;
            wobbling = wobbleT < 1;
            thisTransform.Scale = SquashAndStretch.ScaleAt(curve.Evaluate(wobbleT), scaleOffset);
        }
    }
}
