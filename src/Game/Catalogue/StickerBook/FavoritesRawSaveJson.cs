namespace StickerBook;

/// <summary>The favourites of a theme, as they are stored.</summary>
public sealed class FavoritesRawSaveJson
{
    const string file = "FavoritesSave.txt";

    public string themeName { get; set; } = "";
    public List<StickerbookRoomItem>? roomItems { get; set; }

    public static bool Exists(string themeName) => File.Exists(StickerBookFile.PathOf(themeName, file));

    public static FavoritesRawSaveJson Load(string themeName)
    {
        Log.Info($"Favourites loading {themeName}");
        return StickerBookFile.ReadJson(themeName, file, "favourites", StickerBookJson.Default.FavoritesRawSaveJson) ?? new FavoritesRawSaveJson();
    }

    public Task<bool> Save() => StickerBookFile.WriteJson(themeName, file, this, StickerBookJson.Default.FavoritesRawSaveJson);
}

/// <summary>A favourite: a room, and the sticker's place in its list.</summary>
public readonly record struct StickerbookRoomItem(string roomName, int index);
