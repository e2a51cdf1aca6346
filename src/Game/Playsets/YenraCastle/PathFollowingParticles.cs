namespace Orvane.Playset.YenraCastle;

/// <summary>Sparks on a fuse, or at the edge of a banner.</summary>
public sealed class PathFollowingParticles : ParticlesOnPath
{
    /// <param name="time">Seconds for the whole way.</param>
    public void Play(float time)
    {
        duration = time;
        Run();
    }
}
