namespace StickerBook;

/// <summary>The opened rooms of a theme, as they are stored.</summary>
public sealed class PlayedRawSaveJson
{
    const string file = "PlayedRawSave.txt";

    public string themeName { get; set; } = "";

    /// <summary>The child has seen the theme's castle.</summary>
    public bool wasAccessed { get; set; }
    public List<string> playedRoomNames { get; set => field = value ?? []; } = [];

    public static bool Exists(string themeName) => File.Exists(StickerBookFile.PathOf(themeName, file));

    public static PlayedRawSaveJson Load(string themeName)
    {
        Log.Info($"Played rooms loading {themeName}");
        return StickerBookFile.ReadJson(themeName, file, "played rooms", StickerBookJson.Default.PlayedRawSaveJson) ?? new PlayedRawSaveJson();
    }

    public Task<bool> Save()
    {
        Log.Info("Saving PlayedRawSaveJson");
        return StickerBookFile.WriteJson(themeName, file, this, StickerBookJson.Default.PlayedRawSaveJson);
    }

    public bool IsPlayed(string roomName) => playedRoomNames.Contains(roomName);
}
