namespace Orvane.Playset;

/// <summary>A slot's cue that is its own object.</summary>
public sealed class SlotInteractableHighlight : Component, ISlotInteractableHighlight
{
    public void OnStickerPlaced() => Object.ActiveSelf = false;
    public void ResetSlotTrigger() => Object.ActiveSelf = true;
}
