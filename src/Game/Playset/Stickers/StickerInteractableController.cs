namespace Orvane.Playset;

/// <summary>A sticker's place in a slot. It snaps in while it is carried; the slot hears of it only when the finger lets go.</summary>
public sealed class StickerInteractableController(StickerController sticker)
{
    SceneObject? currentInteractable;

    public bool IsInInteractable { get; private set; }

    /// <summary>The slot that it is in.</summary>
    public SceneObject? Slot => IsInInteractable ? currentInteractable : null;

    /// <summary>The slot that it entered last, also when it has left.</summary>
    public ISlotInteractable? SlotInteractable => currentInteractable?.Get<ISlotInteractable>();

    public Collider? GetCollisionMesh() => SlotInteractable?.CollisionMesh;

    /// <summary>Does nothing while it sits in any slot.</summary>
    public void SnapToInteractable(SceneObject interactable, bool playSound)
    {
        if (IsInInteractable || interactable.Get<ISlotInteractable>() is not { } slot)
        {
            return;
        }
        (currentInteractable, IsInInteractable) = (interactable, true);
        sticker.TransformController.SetPosition(interactable.Transform.WorldPosition);
        // half of it has to look out, or a hat is lost in there, and the seat with it
        float hidden = slot.Covered - sticker.GetHeight() * slot.GetScale().Y / 2;
        Take(interactable, slot.GetOffset() + new Vector3(0, MathF.Max(0, hidden), 0), slot.GetRotation(), slot.GetScale());
        if (playSound)
        {
            SystemSFX.Sticker_Place_Interactable.Play();
        }
    }

    public void RestOnInteractable()
    {
        SlotInteractable?.OnStickerPlaced(sticker.Object);
        sticker.SavePlace();
    }

    public void RemoveFromInteractable(bool playSound = true)
    {
        if (!IsInInteractable)
        {
            return;
        }
        IsInInteractable = false;
        sticker.TransformController.SetScaleCorrectParent(null);
        SlotInteractable?.OnStickerRemoved();
        Take(null, Vector3.Zero, Vector3.Zero, Vector3.One);
        if (playSound)
        {
            SystemSFX.Sticker_Pickup_Interactable.Play();
        }
        sticker.SaveLifted();
    }

    /// <summary>For a saved sticker. The slot is told a step later, when all props have started.</summary>
    public void LoadInInteractable(SceneObject slot)
    {
        SnapToInteractable(slot, playSound: false);
        sticker.StartRoutine(TellSlot());

        IEnumerator TellSlot()
        {
            yield return null;
            SnapToInteractable(slot, playSound: false);
            SlotInteractable?.OnStickerLoadedInSlot(sticker.Object);
        }
    }

    void Take(SceneObject? slot, Vector3 offset, Vector3 rotation, Vector3 scale)
    {
        var transform = sticker.TransformController;
        transform.SetInteractableOffset(offset);
        transform.SetInteractableRotation(rotation);
        transform.SetInteractableScale(scale);
        transform.SetScaleCorrectParent(slot);
        transform.IsUsingExactPositioning = slot != null;
    }
}
