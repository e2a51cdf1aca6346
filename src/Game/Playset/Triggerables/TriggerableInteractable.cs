/*
 * Turns the engine's volume events into sticker events. The two protected handlers let only
 * objects with a StickerController through, then call the virtual methods, which tell the
 * listeners.
 */
namespace Orvane.Playset;

/// <summary>A volume that tells when stickers come into it and leave it.</summary>
public class TriggerableInteractable : Component
{
    public readonly EventSlot<StickerController> onStickerTriggerBegin = new(), onStickerTriggerEnd = new();

    /// <summary>
    /// An override that leaves out this base method keeps the event from the listeners.
    /// </summary>
    public virtual void OnStickerTriggerBegin(StickerController sticker) => onStickerTriggerBegin.Trigger(sticker);
    public virtual void OnStickerTriggerEnd(StickerController sticker) => onStickerTriggerEnd.Trigger(sticker);

    protected override void OnVolumeEnter(Collider other)
    {
        if (other.Object.Get<StickerController>() is { } sticker)
        {
            OnStickerTriggerBegin(sticker);
        }
    }

    protected override void OnVolumeExit(Collider other)
    {
        if (other.Object.Get<StickerController>() is { } sticker)
        {
            OnStickerTriggerEnd(sticker);
        }
    }
}
