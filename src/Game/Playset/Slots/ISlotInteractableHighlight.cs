namespace Orvane.Playset;

/// <summary>The cue that asks for a sticker.</summary>
public interface ISlotInteractableHighlight
{
    /// <summary>One has come: the cue goes.</summary>
    void OnStickerPlaced();

    /// <summary>The cue comes back.</summary>
    void ResetSlotTrigger();
}
