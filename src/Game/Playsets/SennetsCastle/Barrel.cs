namespace Orvane.Playset.SennetsCastle;

/// <summary>A barrel of rain water that splashes over.</summary>
public sealed class Barrel : TappableInteractable
{
    public Particles particles = null!;
    public Particles? particles2;

    public override void OnTapped()
    {
        base.OnTapped();
        particles.Play();
        particles2?.Play();
    }
}
