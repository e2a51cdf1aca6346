namespace Orvane.Playset;

/// <summary>The cue of several slots: its object is switched on until any of them gets a sticker.</summary>
public sealed class DefaultSlotInteractableHighlight : Component
{
    public DefaultSlotInteractable[] triggers = [];

    protected override void OnBegin()
    {
        foreach (var slot in triggers)
        {
            slot.StickerPlaced.AddListener(Hide);
        }
    }

    /// <summary>It goes on listening: leaving in the middle of the event would make the slot's next listener miss the sticker.</summary>
    void Hide() => Object.ActiveSelf = false;
}
