/*
 * Reads a theme's old XML list of favourites and answers whether a sticker is among them. Entries
 * without a room name are dropped, and a missing index counts as 0.
 */
using System.Xml.Linq;

namespace StickerBook;

/// <summary>The favourites of a theme as earlier versions stored them. They are taken over once.</summary>
public sealed record FavoritesRawSave(string themeName, List<StickerUnit> stickerSaveUnits)
{
    public static FavoritesRawSave Load(string themeName) =>
        new(themeName, StickerBookFile.ReadOld(themeName, "FavoritesSave.xml", "FavoritesSave", root =>
        root.Elements("Stickers").Elements("SaveUnit")
            .Select(unit => new StickerUnit((string?)unit.Attribute("RoomName") ?? "", (int?)unit.Attribute("StickerIndex") ?? 0))
            .Where(unit => unit.roomName != "")));

    public bool IsFavorite(string roomName, int stickerIndex) => stickerSaveUnits.Contains(new StickerUnit(roomName, stickerIndex));
}

/// <summary>
/// Equality by value is what lets IsFavorite find an entry with a newly made unit.
/// </summary>
public readonly record struct StickerUnit(string roomName, int stickerIndex);
