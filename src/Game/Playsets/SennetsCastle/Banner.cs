namespace Orvane.Playset.SennetsCastle;

/// <summary>A banner that shakes out the weather that is sewn on it.</summary>
public sealed class Banner : TappableInteractable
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
