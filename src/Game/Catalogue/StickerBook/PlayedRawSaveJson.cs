/*
 * Stores as JSON which rooms of a theme were opened and whether its castle was seen. Load passes
 * Take to StickerBookFile, to fill the object property by property, and Save passes a callback
 * that writes the values. The file to write is chosen by themeName, so it must be set before Save.
 */
using System.Text.Json;

namespace StickerBook;

/// <summary>The opened rooms of a theme, as they are stored.</summary>
public sealed class PlayedRawSaveJson
{
    const string file = "PlayedRawSave.txt";

    public string themeName { get; set; } = "";

    /// <summary>The child has seen the theme's castle.</summary>
    public bool wasAccessed { get; set; }
    public List<string> playedRoomNames { get; set; } = [];

    public static bool Exists(string themeName) => File.Exists(StickerBookFile.PathOf(themeName, file));

    public static PlayedRawSaveJson Load(string themeName)
    {
        Log.Detail($"Played rooms loading {themeName}");
        return StickerBookFile.ReadJson<PlayedRawSaveJson>(themeName, file, "played rooms", "playedRoomNames", Take);
    }

    public Task<bool> Save()
    {
        Log.Detail("Saving PlayedRawSaveJson");
        return StickerBookFile.WriteJson(themeName, file, json =>
        {
            // Has a value of its own, because an empty list of rooms can't tell whether the castle
            // was seen.
            json.WriteBoolean("wasAccessed", wasAccessed);
            json.WriteStartArray("playedRoomNames");
            playedRoomNames.ForEach(json.WriteStringValue);
            json.WriteEndArray();
        });
    }

    /// <summary>
    /// The name must match exactly, upper and lower case included.
    /// </summary>
    public bool IsPlayed(string roomName) => playedRoomNames.Contains(roomName);

    static void Take(PlayedRawSaveJson save, string key, JsonElement value)
    {
        // A property with another name is ignored, and one that is left out keeps its default,
        // such as false or an empty list.
        switch (key)
        {
            case "themeName":
                save.themeName = value.GetString() ?? "";
                break;
            case "wasAccessed":
                save.wasAccessed = value.GetBoolean();
                break;
            case "playedRoomNames":
                save.playedRoomNames.AddRange(value.EnumerateArray().ReadEach(name => name.GetString()));
                break;
        }
    }
}
