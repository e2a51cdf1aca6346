/*
 * Writes the delay before Play at each tap, so a changed playAfterTime counts from the next tap.
 */
namespace Orvane.Playset;

/// <summary>A tap plays an effect.</summary>
public class PlayParticlesOnTapInteractable : TappableInteractable
{
    public float playAfterTime;
    public Particles particles = null!;

    public override void OnTapped()
    {
        base.OnTapped();
        particles.Delay = playAfterTime;
        particles.Play();
    }
}
