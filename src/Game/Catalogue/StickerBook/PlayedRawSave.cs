using System.Xml.Linq;

namespace StickerBook;

/// <summary>The opened rooms of a theme as earlier versions stored them. They are taken over once.</summary>
public sealed record PlayedRawSave(string themeName, List<string> playedRoomNames)
{
    public static PlayedRawSave Load(string themeName) =>
        new(themeName, StickerBookFile.ReadOld(themeName, "PlayedRawSave.xml", "PlayeddRawSave", root =>
        root.Elements("PlayedRoomNames").Elements("string").Select(name => name.Value).Where(name => name != "")));

    public bool IsPlayed(string roomName) => playedRoomNames.Contains(roomName);
}
