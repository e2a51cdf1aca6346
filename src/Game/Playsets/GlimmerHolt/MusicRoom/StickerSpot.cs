namespace Orvane.Playset.Glimmerholt.MusicRoom;

/// <summary>A place for a sticker that moves with the music. It stands beside the slot, which keeps the sticker for the next visit.</summary>
public abstract class StickerSpot : Component
{
    public SlotInteractable Slot = null!;

    protected StickerController? sticker { get; private set; }
    protected MusicController? Music { get; private set; }

    protected override void OnBegin()
    {
        Slot.StickerPlaced.AddListener(Take);
        Slot.StickerLoadedInSlot.AddListener(TakeAgain);
        Slot.StickerRemoved.AddListener(LetGo);
        Music = Object.GetAbove<MusicController>();
        Music?.BeatHit.AddListener(OnBeat);
    }

    /// <summary>The child has put the sticker here.</summary>
    protected abstract void OnPlaced(StickerController sticker);

    /// <summary>It was here already when the room was left.</summary>
    protected abstract void OnRestored(StickerController sticker);
    protected abstract void OnRemoved();
    protected abstract void OnBeat(int step);

    void Take(StickerController placed)
    {
        Hold(placed);
        OnPlaced(placed);
    }

    void TakeAgain(StickerController restored)
    {
        Hold(restored);
        OnRestored(restored);
    }

    void Hold(StickerController held)
    {
        sticker = held;
        held.TransformController.SetInteractableRotation(Vector3.Zero);
    }

    void LetGo()
    {
        sticker = null;
        Slot.ResetSlotHighlight();
        OnRemoved();
    }
}
