namespace Orvane.Playset;

/// <summary>
/// The child's stickers during one visit of a playset, whichever host shows it: those that were saved, those that come and those that go.
/// </summary>
sealed class PlaysetStickers(PlaysetAssetData playset, StickerSelectMenuController? sideBar)
{
    /// <summary>The child has dragged one in. What was saved or dressed comes without a word.</summary>
    public Action<StickerController>? Created;

    /// <summary>Each sticker holds pictures of its own in memory.</summary>
    const int MaxStickerTexturesAllowedInPlayset = 30;

    /// <summary>Gardens and games never tire of giving. So many cover the lawn, and the file still has room for what the child places.</summary>
    const int MostPrizes = 300;

    /// <param name="slots">Components that saved stickers may sit in; of two with one id the first gets the sticker.</param>
    public void Restore(IEnumerable<ISlotInteractable> slots)
    {
        StickerFactory.stickerScale = playset.StickerScale;
        var units = PlaysetSaveManager.Instance.StartPlayset(playset.playsetID);
        var rooms = App.Current.Scenes.FindAll<IPlaysetAddonController>(inactive: true);
        Place([.. units.Where(unit => !rooms.Exists(room => SavedPlace.IsIn(room.RoomName, unit, units)))], slots);
    }

    /// <summary>Brings back those who were in an add-on room when it was left. It has to be the one in focus.</summary>
    public void EnterRoom(SceneObject room)
    {
        PlaysetSaveUnit[] units = [.. Save.stickers, .. Save.props];
        Place([.. units.Where(unit => SavedPlace.IsIn(room.Name, unit, units))], room.GetAllBelow<ISlotInteractable>());
    }

    /// <summary>No finger carries anybody into a room that is opening, where they would be gone.</summary>
    public static void LetGo() => InRoom(null).ForEach(sticker => sticker.OnReleased());

    /// <summary>No finger carries anybody out of a room that is closing, nor onto a seat or a floor that goes with it.</summary>
    public void Freeze(SceneObject room)
    {
        foreach (var sticker in InRoom(room.Name))
        {
            sticker.OnReleased();
            sticker.IsTouchable = sticker.Enabled = false;      // whoever still falls is saved where it would land
        }
        foreach (var collider in room.GetAllBelow<Collider>())
        {
            collider.Enabled = false;
        }
    }

    /// <summary>They leave the scene, but not the save.</summary>
    public void LeaveRoom(string room)
    {
        foreach (var sticker in InRoom(room))
        {
            Disconnect(sticker);
            StickerFactory.Discard(sticker);
        }
    }

    public void OnStickerAdded(string stickerId, PointerEvent pointer)
    {
        if (HasRoomFor(stickerId) && StickerFactory.CreateSticker(stickerId, pointer) is { } sticker)
        {
            Connect(sticker);
            if (sticker.StickerData.StickerType != StickerType.DressUp)
            {
                Created?.Invoke(sticker);
                App.Current.Settings.Set("Orvane.Playset.FirstSticker." + playset.playsetID, 1);
            }
        }
        else
        {
            sideBar?.OnStickerDragEnd();        // it has made way for a sticker that won't come
        }
    }

    /// <summary>
    /// A prop gives it to the child, who has earned it, also when the side bar has no more. It stays like one from there, and a tap opens its page.
    /// </summary>
    /// <returns>null when there is no such sticker, or when the playset is full of prizes.</returns>
    public StickerController? HandOut(string stickerId, Vector3 place)
    {
        if (PlaysetSaveManager.Instance.currentSave?.props.Count >= MostPrizes
            || PlaysetSaveManager.Instance.AddStickerToCurrent(stickerId, isProp: true) is not { } unit)
        {
            return null;
        }
        unit.isReward = true;
        if (StickerFactory.CreateSticker(unit) is not { } sticker)
        {
            PlaysetSaveManager.Instance.RemoveStickerFromCurrent(unit);
            return null;
        }
        Connect(sticker);
        sticker.Room = null;        // rooms give nothing away: the child has gone into one while the prize was on its way
        sticker.TransformController.StandAt(place);
        sticker.SavePlace();
        CustomizablePlaysetStickerController.SetupCustomizableSticker(sticker);
        return sticker;
    }

    /// <summary>Tells the child when there is none.</summary>
    static bool HasRoomFor(string stickerId)
    {
        int shown = PlaysetSaveManager.Instance.GetUserCompisiteTextureCount();
        if (shown + PlaysetSaveManager.PicturesOf(stickerId) <= MaxStickerTexturesAllowedInPlayset)
        {
            return true;
        }
        RecyclingController.TellFull();
        return false;
    }

    static PlaysetSaveManager.PlaysetSave Save => PlaysetSaveManager.Instance.currentSave!;

    /// <summary>Also whoever is in the child's hand, and has no place yet.</summary>
    static List<StickerController> InRoom(string? room) =>
        App.Current.Scenes.FindAll<StickerController>(inactive: true).FindAll(sticker => sticker.Room == room);

    void Place(PlaysetSaveUnit[] units, IEnumerable<ISlotInteractable> slots)
    {
        foreach (var sticker in StickerFactory.CreateStickers(units, [.. slots.Select(slot => (slot, ((Component)slot).Object))])
            .OfType<StickerController>())
        {
            Connect(sticker);
        }
    }

    void Connect(StickerController sticker)
    {
        sticker.onRemoved += OnStickerRemoved;
        if (sideBar != null)
        {
            sticker.OnTap = sideBar.OnStickerTap;
            sticker.OnDoubleTap = sideBar.OnSceneStickerEditTap;
            sticker.OnDragAction = sideBar.OnStickerDragBegin;
            sticker.OnDragEnd = sideBar.OnStickerDragEnd;
            sideBar.OnEditModeOff += sticker.TurnOFfEditMode;
        }
    }

    void OnStickerRemoved(string stickerId, SceneObject removed)
    {
        foreach (var withRiders in removed.GetAllBelow<StickerController>())
        {
            Disconnect(withRiders);
        }
        removed.Get<StickerController>()!.InteractableController.RemoveFromInteractable();
        StickerFactory.RemoveSticker(stickerId, removed);
    }

    void Disconnect(StickerController sticker)
    {
        sticker.onRemoved -= OnStickerRemoved;
        sideBar?.OnEditModeOff -= sticker.TurnOFfEditMode;
    }
}
