namespace Orvane.Playset.CubbyhillCarnival;

/// <summary>Shrinks a sticker that is hung on a wall until it leaves its neighbours room.</summary>
public sealed class WallSlotScaler : Component, IInteractable
{
    public float maxWidth = 3.5f, maxHeight = 3;

    SlotInteractable slot = null!;

    public void OnAwake()
    {
        slot = Object.Get<SlotInteractable>()!;
        slot.StickerPlaced.AddListener(Fit);
        slot.StickerLoadedInSlot.AddListener(Fit);
    }

    void Fit(StickerController sticker)
    {
        float width = sticker.GetWidth(), height = sticker.GetHeight();
        if (width > maxWidth || height > maxHeight)
        {
            sticker.TransformController.SetInteractableScale(new Vector3(width > maxWidth ? maxWidth / width : maxHeight / height));
        }
    }
}
