namespace StickerBook;

/// <summary>A choice of stickers: those of a room, or the favourites.</summary>
public readonly record struct CategoryData(string name, Texture? sprite);
