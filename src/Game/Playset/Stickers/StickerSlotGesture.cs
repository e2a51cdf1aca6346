using System.Numerics;

namespace Orvane.Playset;

/// <summary>
/// How a carried sticker gets into slots and out of them. What the child sees decides: the sticker's feet. Only where they find neither a slot
/// nor a floor does it count what lies below them, down to the finger.
/// </summary>
sealed class StickerSlotGesture(StickerController sticker)
{
    /// <summary>
    /// Shares of the screen's smaller side. So far the finger has to leave a slot: at its edge the sticker would rattle in and out.
    /// And so far one that sits must be pulled before another slot can have it: a tap that slips moves nobody.
    /// </summary>
    const float Leave = .05f, Slip = .03f;

    /// <summary>Where the finger last was on the slot, as seen from it: the stage may move under a finger that rests.</summary>
    Vector2 heldAt;

    /// <summary>Where the slot was then. A boat goes on with its guest, and the finger that rests hasn't pulled it out.</summary>
    Vector3 place;

    /// <summary>It sat there when it was touched. The slot is hidden from rays until the sticker has left it.</summary>
    bool isSeated;

    StickerInteractableController Seat => sticker.InteractableController;

    public void OnPickUp(Vector2 finger, Camera camera)
    {
        isSeated = Seat.IsInInteractable;
        Hold(finger, camera);
    }

    /// <param name="hasFloor">The feet are on something to stand on.</param>
    /// <returns>Whether a slot has the sticker now.</returns>
    public bool OnMove(Vector2 finger, Vector2 foot, bool hasFloor, Camera camera)
    {
        var screen = App.Current.Screen.Size;
        float way = MathF.Min(WayFrom(place), WayFrom(SlotPlace)) / MathF.Min(screen.X, screen.Y);
        var (old, slot) = (Seat.Slot, Find());
        if (old != null && (slot == null ? way < Leave : isSeated && way < Slip))
        {
            return true;
        }
        if (isSeated)
        {
            isSeated = false;
            Seat.RemoveFromInteractable(playSound: false);
            slot ??= Find();
        }
        if (slot != Seat.Slot)
        {
            Seat.RemoveFromInteractable(playSound: false);
            if (slot != null)
            {
                Seat.SnapToInteractable(slot, playSound: false);
            }
        }
        if (slot != old)
        {
            (slot == null ? SystemSFX.Sticker_Pickup_Interactable : SystemSFX.Sticker_Place_Interactable).Play();
        }
        Hold(finger, camera);
        return slot != null;

        float WayFrom(Vector3 origin) => Vector2.Distance(From(origin, finger, camera), heldAt);
        SceneObject? Find() => SlotAt(foot, camera) ?? (hasFloor ? null : SlotAt((foot + finger) / 2, camera) ?? SlotAt(finger, camera));
    }

    Vector3 SlotPlace => Seat.Slot?.Transform.WorldPosition ?? Vector3.Zero;

    void Hold(Vector2 finger, Camera camera) => heldAt = From(place = SlotPlace, finger, camera);

    static Vector2 From(Vector3 place, Vector2 finger, Camera camera) => finger - camera.WorldToScreen(place).AsVector2();

    /// <summary>Who went into a seat behind a shut door would be gone. And a hat is for the one who stands before the chair.</summary>
    SceneObject? SlotAt(Vector2 pixel, Camera camera) =>
        App.Current.Physics.Raycast(camera.ScreenRay(pixel), PlacementSearch.RayLength, (int)(LayerMaskIds.LayerMask.INTERACTABLE
            | LayerMaskIds.LayerMask.STOPS_TOUCH | (sticker is PropController ? LayerMaskIds.LayerMask.STICKER : 0)), out var hit)
        && hit.Object.Get<ISlotInteractable>() is { } slot && IsInReach(slot) && ISlotInteractable.IsFree(hit.Object, sticker) ? hit.Object : null;

    /// <summary>Behind an add-on room stands the playset, whose slots a ray still meets. Who went there would be gone from the room.</summary>
    bool IsInReach(ISlotInteractable slot) => sticker.Room == null || slot.GetSlotID().EndsWith('>' + sticker.Room);
}
