namespace StickerBook;

/// <summary>All themes of the sticker book. What the child did in them is stored in two files for each theme.</summary>
public sealed class StickerBookManifestSO
{
    public List<StickerBookRawData> stickerbooks = [];

    /// <summary>Brings back what is stored.</summary>
    public void LoadAllData()
    {
        foreach (var theme in stickerbooks)
        {
            LoadData(theme.themeName);
        }
    }

    /// <summary>Favourites only come back in a theme of which a room was opened.</summary>
    public void LoadData(string themeName)
    {
        var theme = ThemeOf(themeName);
        var favourites = FavoritesRawSaveJson.Load(themeName);
        var played = PlayedRawSaveJson.Load(themeName);
        bool anything = played.playedRoomNames.Count > 0;
        if (anything)
        {
            theme.wasAccessed = played.wasAccessed;
        }
        else
        {
            Log.Detail("SavedDataManifest not found or data empty");      // no fault: so it is until the child opens a room
        }
        foreach (var room in theme.stickerRoomRawDatas)
        {
            if (anything)
            {
                Log.Detail($"{room.roomName} update data asset");
            }
            room.wasPlayed = anything && played.IsPlayed(room.roomName);
            for (int i = 0; i < room.stickerPairList.Count; i++)
            {
                room.stickerPairList[i].isFavourite = anything && favourites.roomItems.Contains(new StickerbookRoomItem(room.roomName, i));
            }
        }
    }

    /// <summary>Stores a theme whole; it then counts as seen.</summary>
    public void Save(string themeName)
    {
        var theme = ThemeOf(themeName);
        Log.Detail("Stickerbook is not null");
        new FavoritesRawSaveJson
        {
            themeName = themeName,
            roomItems = [.. theme.stickerRoomRawDatas.SelectMany(room => room.stickerPairList.Index()
                .Where(sticker => sticker.Item.isFavourite).Select(sticker => new StickerbookRoomItem(room.roomName, sticker.Index)))],
        }.Save();
        Log.Detail("Saved favorites raw data");
        new PlayedRawSaveJson
        {
            themeName = themeName,
            wasAccessed = true,
            playedRoomNames = [.. theme.stickerRoomRawDatas.Where(room => room.wasPlayed).Select(room => room.roomName)],
        }.Save();
        Log.Detail("Saved played raw data");
    }

    StickerBookRawData ThemeOf(string themeName) => stickerbooks.First(t => t.themeName == themeName);
}
