namespace Orvane.Playset.Glimmerholt;

/// <summary>Nobody has read here for long: a tap puffs out what has gathered.</summary>
public sealed class DustyBookshelf : TappableInteractable
{
    public Particles particles1 = null!;
    public Particles? particles2;

    public override void OnTapped()
    {
        base.OnTapped();
        particles1.Play();
        particles2?.Play();
    }
}
