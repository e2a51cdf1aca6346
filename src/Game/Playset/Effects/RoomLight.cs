namespace Orvane.Playset;

/// <summary>A light that pulses, drawn as a picture. All with one period pulse in step.</summary>
public sealed class RoomLight : Component
{
    public Image m_lightImage = null!;

    /// <summary>How bright it is over one period.</summary>
    public Curve m_curve = Curve.Smooth((0, 0), (.5f, 1), (1, 0));
    public float m_timeLength = 3;

    protected override void OnTick() =>
        m_lightImage.Color = Color.White with { A = m_curve.Evaluate((float)(App.Clock.Time % m_timeLength) / m_timeLength) };
}
