/*
 * Reads and changes the sticker book's records: theme visited, rooms played, stickers marked as
 * favourites. Each setter looks up its record in the loaded manifest, changes it in place and
 * saves the whole theme; an unknown theme is ignored. LoadStickerBookSaves runs once the manifest
 * is loaded, because old saves are checked against its rooms and stickers. It converts old saves
 * first and only then loads the stored data into the manifest.
 */
namespace Orvane.Data;

/// <summary>What the child has done in the sticker book. Every change is stored at once.</summary>
public sealed partial class OrvaneDataService
{
    /// <summary>The only theme of the first versions: what they stored names none.</summary>
    internal const string FirstTheme = "decorate_norrvik_castle";

    public StickerBookRawData? GetStickerBookData(string themeName) => GetAllStickerBookData().Find(t => t.themeName == themeName);
    public List<StickerBookRawData> GetAllStickerBookData() => _stickerBookManifestSO.stickerbooks;
    public void SaveStickerBookManifest(string themeName) => _stickerBookManifestSO.Save(themeName);

    public void SetCastleAccessed(string themeName)
    {
        if (GetStickerBookData(themeName) is { } theme)
        {
            theme.wasAccessed = true;
            SaveStickerBookManifest(themeName);
        }
    }

    public void SetStickerbookRoomHasPlayed(string roomID, string themeName)
    {
        if (GetStickerBookData(themeName) is { } theme)
        {
            // An unknown room changes nothing, yet the theme is still saved below.
            if (RoomOf(theme, roomID) is { } room)
            {
                room.wasPlayed = true;
            }
            Log.Detail("SetStickerbookRoomHasPlayed");
            SaveStickerBookManifest(themeName);
        }
    }

    public void SetStickerbookFavourites(int stickerIndex, bool isFavourite, string roomID, string themeName)
    {
        // An unknown theme, unknown room or index outside the room's list ends here without a
        // save.
        if (GetStickerBookData(themeName) is { } theme && StickerOf(theme, roomID, stickerIndex) is { } sticker)
        {
            sticker.isFavourite = isFavourite;
            Log.Detail("SetStickerbookFavourites");
            SaveStickerBookManifest(themeName);
        }
    }

    void LoadStickerBookSaves()
    {
        // Zero means the old form has not been taken over on this machine; the mark is set before
        // the work begins.
        if (App.Settings.GetInt(SettingsStoreKeys.StickerBookSaveUpdatedFromXmlToAssetAndJson) == 0)
        {
            Log.Detail("Updating stickerbook save data from xml to data asset and json");
            App.Settings.Set(SettingsStoreKeys.StickerBookSaveUpdatedFromXmlToAssetAndJson, 1);
            TakeOverOldSaves();
        }
        Log.Detail("Loading stickerbook save data from json to data asset");
        _stickerBookManifestSO.LoadAllData();
    }

    /// <summary>Leaves alone what is stored in the new form already: the mark in the settings may have been lost.</summary>
    void TakeOverOldSaves()
    {
        if (GetStickerBookData(FirstTheme) is not { } theme)
        {
            return;
        }
        // Favourites and played rooms are tested separately, so one file that exists already does
        // not keep the other from being converted.
        if (!FavoritesRawSaveJson.Exists(FirstTheme))
        {
            // Drops favourites whose room or index the manifest does not have.
            var old = FavoritesRawSave.Load(FirstTheme).stickerSaveUnits.Where(u => StickerOf(theme, u.roomName, u.stickerIndex) != null);
            new FavoritesRawSaveJson { themeName = FirstTheme, roomItems = [.. old.Select(u => new StickerbookRoomItem(u.roomName, u.stickerIndex))] }.Save();
        }
        if (!PlayedRawSaveJson.Exists(FirstTheme))
        {
            // A missing first-time setting reads as 1 and gives wasAccessed = false; only a stored
            // 0 counts as visited.
            new PlayedRawSaveJson
            {
                themeName = FirstTheme,
                wasAccessed = App.Settings.GetInt(SettingsStoreKeys.StickerBookFirstTime, 1) == 0,
                playedRoomNames = [.. PlayedRawSave.Load(FirstTheme).playedRoomNames.Where(name => RoomOf(theme, name) != null)],
            }.Save();
        }
    }

    static StickerRoomRawData? RoomOf(StickerBookRawData theme, string roomName) => theme.stickerRoomRawDatas.Find(r => r.roomName == roomName);
    /// <summary>
    /// The index is the place in the room's list; a negative or too large one gives null instead of
    /// throwing.
    /// </summary>
    static StickerPair? StickerOf(StickerBookRawData theme, string roomName, int index) =>
        RoomOf(theme, roomName)?.stickerPairList.ElementAtOrDefault(index);
}
