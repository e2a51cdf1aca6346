/*
 * Makes a new burst for each sticker that enters, so bursts can overlap, and destroys each after
 * its Duration.
 */
namespace Orvane.Playset.Rumbleden;

/// <summary>A place that bursts under every sticker that comes into it.</summary>
public sealed class TriggerParticleExplosion : TriggerableInteractable
{
    public Template particleExplosion = null!;

    public override void OnStickerTriggerBegin(StickerController sticker)
    {
        base.OnStickerTriggerBegin(sticker);
        var burst = particleExplosion.Instantiate(Object).Get<Particles>()!;
        // Only X and Z come from the sticker; the burst keeps the height it was made at.
        burst.Transform.WorldPosition = sticker.Transform.WorldPosition with { Y = burst.Transform.WorldPosition.Y };
        burst.Play();
        burst.CallLater(burst.Object.Destroy, burst.Duration);
    }
}
