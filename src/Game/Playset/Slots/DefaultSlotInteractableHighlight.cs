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

    protected override void OnTeardown() => StopListening();

    void Hide()
    {
        StopListening();
        Object.ActiveSelf = false;
    }

    void StopListening()
    {
        foreach (var slot in triggers)
        {
            slot.StickerPlaced.RemoveListener(Hide);
        }
    }
}
