namespace Orvane.Utilities;

/// <summary>An effect for a tap, which a second tap doesn't start anew while it plays.</summary>
public sealed class ReplayableTapActivity : Component
{
    public Particles? m_particleSystem;

    public void OnTap()
    {
        if (m_particleSystem is { IsPlaying: false })
        {
            m_particleSystem.Play();
        }
    }
}
