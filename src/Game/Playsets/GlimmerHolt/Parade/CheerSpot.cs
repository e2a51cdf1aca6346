/*
 * Holds one sticker beside the carpet and lets it cheer during a parade. RedCarpet calls OnStart,
 * which wires the slot's events, and later Cheer whenever a parade starts or ends. The slot's
 * events set and clear the sticker, and OnTick moves it only while one is held and the state is
 * CHEERING.
 */
namespace Orvane.Playset.Glimmerholt;

/// <summary>A place beside the carpet, for who has walked down it and for who wants to watch.</summary>
public sealed class CheerSpot : Component
{
    public enum StickerState { IDLE = 0, CHEERING = 1 }

    public SlotInteractable Slot = null!;
    public Particles confetti = null!;

    /// <summary>Degrees to each side.</summary>
    public float maxSpinRotation = 15;

    StickerController? sticker;
    StickerState state;
    RedCarpet carpet = null!;
    GuestDance dance = null!;

    public void OnStart(RedCarpet carpet)
    {
        this.carpet = carpet;
        Slot.StickerPlaced.AddListener(OnStickerPlaced);
        Slot.StickerLoadedInSlot.AddListener(OnStickerLoadedInSlot);
        Slot.StickerRemoved.AddListener(OnStickerRemoved);
        Reset();
    }

    public void Cheer(bool enable)
    {
        state = enable ? StickerState.CHEERING : StickerState.IDLE;
        if (!enable)
        {
            confetti.Stop();
        }
    }

    protected override void OnTick()
    {
        if (sticker is { IsAlive: true } && state == StickerState.CHEERING)
        {
            dance.CheeringSticker(sticker, maxSpinRotation, App.Clock.Delta, confetti);
        }
    }

    void Reset()
    {
        (dance, state) = (GuestDance.Cheering(), StickerState.IDLE);
        // OnStart comes here before the spot holds a sticker, hence the null check.
        sticker?.TransformController.SetInteractableRotation(Vector3.Zero);
    }

    void OnStickerPlaced(StickerController placed)
    {
        OnStickerLoadedInSlot(placed);
        // Has to follow the call above, whose Reset sets IDLE: a guest set down in the middle of a
        // parade would otherwise stand still.
        if (carpet.State == RedCarpet.ParadeState.ON)
        {
            state = StickerState.CHEERING;
        }
    }

    void OnStickerLoadedInSlot(StickerController loaded)
    {
        sticker = loaded;
        Reset();
    }

    void OnStickerRemoved()
    {
        Cheer(false);
        Slot.ResetSlotHighlight();
        sticker = null;
    }
}
