namespace Orvane.Playset;

/// <summary>Where a sticker is, as its entry in the playset's save tells it: only here is that written, and only here is it read.</summary>
static class SavedPlace
{
    // who                      has as slotID    parentInstanceID    position
    // stands in the playset    -                -                   in the world
    // stands in a room         the room's name  -                   in the world
    // rides on another         -                the other's id      on the other's card, as if that was drawn at full size
    // sits in a slot           the slot's id    -                   where it stood before, if it did

    /// <summary>No finger leaves a sticker further than this from the ground, or from the foot of its carrier.</summary>
    const float Reach = 8;

    /// <summary>Writes where it was put down, and which way it looks.</summary>
    /// <param name="goal">Where it will stand, while it is still on its way.</param>
    public static void SavePlace(this StickerController sticker, Vector3? goal = null)
    {
        var (entry, carrier, slot) = (sticker.SaveData, sticker.Carrier, sticker.InteractableController.Slot?.Get<ISlotInteractable>());
        if (slot == null)
        {
            entry.position = goal ?? sticker.Transform.Position / (carrier?.TransformController.CardScale ?? Vector3.One);
        }
        else if (entry.parentInstanceID != null)
        {
            entry.position = null;      // it was one on a card
        }
        entry.parentInstanceID = carrier?.SaveData.instanceID;
        entry.slotID = slot?.GetSlotID() ?? (carrier == null ? sticker.Room : null);
        foreach (var withRiders in sticker.Object.GetAllBelow<StickerController>())      // they were turned round with it
        {
            withRiders.SaveData.facingDirection = withRiders.FlipController.SeenDirection;
        }
    }

    /// <summary>Writes that it has left its slot and isn't put down yet. An entry with neither slot nor position is not loaded again.</summary>
    public static void SaveLifted(this StickerController sticker)
    {
        sticker.SaveData.slotID = sticker.Room;
        sticker.SaveData.position ??= PlacementSearch.NearestGround(sticker.Transform.WorldPosition);
    }

    /// <summary>It sits in a slot of the room, stands about in it or rides on somebody who does.</summary>
    public static bool IsIn(string room, PlaysetSaveUnit entry, PlaysetSaveUnit[] all)
    {
        string? place = WithCarriers(entry, all).Last().slotID;
        return place == room || place?.EndsWith('>' + room) == true;
    }

    /// <summary>Mends damaged entries, and takes out of the save what rides on something that isn't in it.</summary>
    /// <returns>The others. Carriers come first: a rider's place is known only when its carrier is back.</returns>
    public static IEnumerable<PlaysetSaveUnit> Mend(PlaysetSaveUnit[] entries)
    {
        foreach (var entry in entries)
        {
            if (entry.parentInstanceID != null && !string.IsNullOrEmpty(entry.slotID))
            {
                (entry.parentInstanceID, entry.position) = (null, null);        // the slot came later
            }
            float far = entry.position?.Vector3.Length() ?? 0;
            if (!float.IsFinite(far) || (far >= Reach && entry.parentInstanceID != null))
            {
                entry.position = null;
            }
        }
        var grounded = entries.ToLookup(entry => WithCarriers(entry, entries).Last().parentInstanceID == null);
        foreach (var orphan in grounded[false])
        {
            PlaysetSaveManager.Instance.RemoveStickerFromCurrent(orphan);
        }
        return grounded[true].OrderBy(entry => WithCarriers(entry, entries).Count());
    }

    /// <summary>What it rides on, if anything, is in the scene.</summary>
    public static bool IsCarrierHere(PlaysetSaveUnit entry) => entry.parentInstanceID == null || CarrierOf(entry) != null;

    /// <summary>Puts it onto its carrier, into its slot or where it stood. If that place is gone, it comes into view.</summary>
    /// <param name="slots">null for one that comes by itself, later: whoever makes it knows its place.</param>
    public static void PutBack(this StickerController sticker, IReadOnlyList<(ISlotInteractable Slot, SceneObject Object)>? slots = null)
    {
        var (entry, transform) = (sticker.SaveData, sticker.TransformController);
        sticker.FlipController.SetFacingDirection(entry.facingDirection == StickerFacing.Invalid ? sticker.StickerData.Facing : entry.facingDirection);
        if (HookParentSticker(entry, sticker))
        {
            return;
        }
        if (entry.position is { } place)
        {
            transform.StandAt(place);
        }
        if (slots?.FirstOrDefault(pair => pair.Slot.GetSlotID() == entry.slotID).Object is { } slot)
        {
            sticker.InteractableController.LoadInInteractable(slot);
            transform.UpdateTransform();
        }
        else if (slots != null && !IsInReach(entry.position))
        {
            PutInView(sticker);
        }
    }

    /// <returns>false when it doesn't ride on anything.</returns>
    static bool HookParentSticker(PlaysetSaveUnit entry, StickerController sticker)
    {
        if (CarrierOf(entry) is not { } carrier)
        {
            return false;
        }
        sticker.Transform.WorldPosition = carrier.Transform.ToWorld((entry.position ?? default) * carrier.TransformController.CardScale);
        sticker.TransformController.SetScaleCorrectParent(carrier.Object);
        return true;
    }

    static StickerController? CarrierOf(PlaysetSaveUnit entry) =>
        entry.parentInstanceID is { } id ? PlaysetSaveManager.Instance.GetSceneObject(id)?.Get<StickerController>() : null;

    /// <summary>The entry, its carrier's, that one's carrier's and so on. Ends also where a damaged save leads round in a circle.</summary>
    static IEnumerable<PlaysetSaveUnit> WithCarriers(PlaysetSaveUnit? entry, PlaysetSaveUnit[] all)
    {
        for (int i = 0; i <= all.Length && entry != null; i++)
        {
            yield return entry;
            entry = Array.Find(all, other => other.instanceID == entry.parentInstanceID);
        }
    }

    /// <summary>Left anywhere else, it would count against the playset's limit and could never be put into the bin.</summary>
    static bool IsInReach(Vector3? position) => position is { } place
        && App.Current.Physics.OverlapBoxAny(place, new Vector3(Reach), Quaternion.Identity, (int)LayerMaskIds.LayerMask.PLACEMENT_MESH)
        && Camera.Main?.Object.GetAbove<CameraBounds>()?.Reaches(place) != false;

    /// <summary>Before all else in what the child sees after the flight.</summary>
    static void PutInView(StickerController sticker)
    {
        if (Camera.Main is not { } camera)
        {
            return;
        }
        var pixel = App.Current.Screen.Size * new Vector2(float.Lerp(.25f, .6f, App.Current.Random.NextSingle()), .05f);
        var ray = camera.ScreenRay(pixel);
        ray = ray with { Origin = ray.Origin + (App.Current.Scenes.Find<CameraIntroAnimation>()?.WayAhead ?? default) };
        if (App.Current.Physics.Raycast(ray, PlacementSearch.RayLength, (int)LayerMaskIds.LayerMask.PLACEMENT_MESH, out var ground))
        {
            sticker.TransformController.StandAt(ground.Point);
            if (sticker.SaveData.position == null)
            {
                sticker.SavePlace();        // a place that only lacks its ground today is good again tomorrow
            }
        }
    }
}
