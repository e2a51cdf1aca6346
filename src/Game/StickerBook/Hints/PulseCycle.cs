namespace StickerBook;

/// <summary>Makes the next thing to do pulse when it appears, and again whenever nobody has touched anything for a while.</summary>
public sealed class PulseCycle : Component
{
    public float loopTimeLength = 5;
    public Curve m_curve = Curve.Smooth((0, 1), (.3f, 1.12f), (.55f, .97f), (.8f, 1.05f), (1, 1));

    double nextPulse;

    protected override void OnActivate() => nextPulse = App.Clock.Time;
    protected override void OnDeactivate() => App.Tweens.Kill(Transform);

    protected override void OnTick()
    {
        if (App.Touches.Count > 0)
        {
            nextPulse = App.Clock.Time + loopTimeLength;
        }
        else if (App.Clock.Time >= nextPulse)
        {
            nextPulse = App.Clock.Time + loopTimeLength;
            Transform.Scale = System.Numerics.Vector3.Zero;
            Transform.ScaleTo(1, 1).With(m_curve);
        }
    }
}
