/*
 * Stores a theme's favourites as JSON and reads them back. StickerBookFile does the file work:
 * Load hands it Take, which puts one property at a time into the object, and Save hands it a
 * callback that writes the list. Save finds the file by themeName, so that must be set first.
 */
using System.Text.Json;

namespace StickerBook;

/// <summary>The favourites of a theme, as they are stored.</summary>
public sealed class FavoritesRawSaveJson
{
    const string file = "FavoritesSave.txt";

    public string themeName { get; set; } = "";
    public List<StickerbookRoomItem> roomItems { get; set; } = [];

    public static bool Exists(string themeName) => File.Exists(StickerBookFile.PathOf(themeName, file));

    public static FavoritesRawSaveJson Load(string themeName)
    {
        Log.Detail($"Favourites loading {themeName}");
        return StickerBookFile.ReadJson<FavoritesRawSaveJson>(themeName, file, "favourites", "roomItems", Take);
    }

    public Task<bool> Save() => StickerBookFile.WriteJson(themeName, file, json =>
    {
        // The names written here must match those that Take looks for, or stored favourites would
        // be passed over on loading.
        json.WriteStartArray("roomItems");
        foreach (var item in roomItems)
        {
            json.WriteStartObject();
            json.WriteString("roomName", item.roomName);
            json.WriteNumber("index", item.index);
            json.WriteEndObject();
        }
        json.WriteEndArray();
    });

    static void Take(FavoritesRawSaveJson save, string key, JsonElement value)
    {
        switch (key)
        {
            case "themeName":
                save.themeName = value.GetString() ?? "";
                break;
            case "roomItems":
                // An item without roomName or index throws while it is read; a null name becomes
                // empty text.
                save.roomItems.AddRange(value.EnumerateArray().ReadEach(item =>
                    new StickerbookRoomItem(item.GetProperty("roomName").GetString() ?? "", item.GetProperty("index").GetInt32())));
                break;
        }
    }
}

/// <summary>A favourite: a room, and the sticker's place in its list.</summary>
public sealed record StickerbookRoomItem(string roomName, int index);
