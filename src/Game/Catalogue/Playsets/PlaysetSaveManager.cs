namespace Orvane.Data;

/// <summary>
/// Remembers what the child places in the playset that is open. Hosts start a save when the scene is set up, store it now and then and end it
/// on every way out; starting another one drops the current one as it is.
/// </summary>
public sealed partial class PlaysetSaveManager : Singleton<PlaysetSaveManager>
{
    /// <summary>null outside a playset.</summary>
    public PlaysetSave? currentSave { get; private set; }

    /// <returns>What stood there: the stickers, then the props, each in the order in which they came.</returns>
    public PlaysetSaveUnit[] StartPlayset(string playsetID)
    {
        currentSave = PlaysetSave.LoadPlayset(playsetID);
        return [.. currentSave.stickers, .. currentSave.props];
    }

    /// <returns>Whether the file stands; also true when there is nothing to store.</returns>
    public Task<bool> SaveCurrentPlayset() => currentSave is { IsLocked: false } save ? save.SavePlayset() : Task.FromResult(true);

    /// <summary>Stores it and forgets it: it knows all that stands in the scene, and would keep that in memory.</summary>
    public Task<bool> EndPlayset()
    {
        var saved = SaveCurrentPlayset();
        currentSave = null;
        return saved;
    }

    /// <summary>Every playset begins empty again. The child's pictures are kept elsewhere.</summary>
    /// <returns>Whether all saves are gone.</returns>
    public bool DeleteAllPlaysets()
    {
        currentSave = null;
        return App.Files.DeleteFolder(PlaysetSave.Folder).Result;
    }

    /// <returns>The new item's record, to be filled in as it moves; null when no playset is open.</returns>
    public PlaysetSaveUnit? AddStickerToCurrent(string stickerID, bool isProp)
    {
        if (currentSave == null)
        {
            return null;
        }
        int instance = currentSave.instanceDict.GetValueOrDefault(stickerID);
        currentSave.instanceDict[stickerID] = instance + 1;
        var unit = new PlaysetSaveUnit { instanceID = new StickerInstanceID(stickerID, instance) };
        currentSave.AddSaveUnit(unit, isProp);
        return unit;
    }

    public PlaysetSaveUnit? AddDressupStickerToCurrent(string stickerID, int idx, bool isProp) =>
        AddStickerToCurrent(DressupManifest.getManifestKeyByString(stickerID, idx), isProp);

    public void RemoveStickerFromCurrent(PlaysetSaveUnit unit) => currentSave?.RemoveSaveUnit(unit);

    /// <summary>Makes a spawned item known, so that others find it as their carrier.</summary>
    public void RegisterSceneObject(string stickerID, SceneObject item)
    {
        if (!currentSave!.sceneObjects.TryGetValue(stickerID, out var items))
        {
            currentSave.sceneObjects[stickerID] = items = [];
        }
        items.Add(item);
    }

    public void UnregisterSceneObject(string stickerID, SceneObject item) => currentSave!.sceneObjects.GetValueOrDefault(stickerID)?.Remove(item);

    public SceneObject? GetSceneObject(StickerInstanceID instanceID) => currentSave!.sceneObjects.GetValueOrDefault(instanceID.stickerID)
        ?.Find(item => item.Get<IPlacedSticker>()?.SaveData?.instanceID.instance == instanceID.instance);

    public int GetSavedCount() => currentSave!.stickers.Count + currentSave.props.Count;

    /// <summary>How many of the child's pictures a sticker shows: one that can't simply be turned round has two.</summary>
    public static int PicturesOf(string stickerID) => OrvaneDataService.Instance.GetStickerData(stickerID) is { HasMirrorMask: true } ? 2 : 1;

    /// <summary>Those that the scene shows.</summary>
    public int GetUserCompisiteTextureCount()
    {
        var service = OrvaneDataService.Instance;
        return currentSave!.stickers.Concat(currentSave.props).Where(unit => !unit.isReward).Sum(unit =>
        {
            string id = unit.instanceID.stickerID;
            if (service.CheckStickerData(id) || service.CheckDressupSticker(id))
            {
                return PicturesOf(id);
            }
            Log.Error($"Sticker '{id}' has no matching data");
            return 0;
        });
    }
}
