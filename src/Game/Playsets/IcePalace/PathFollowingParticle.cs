namespace Orvane.Playset.OvalineIcePalace;

/// <summary>Sparks on the banister.</summary>
public sealed class PathFollowingParticle : ParticlesOnPath
{
    public void Play() => Run();
}
