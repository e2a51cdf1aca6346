namespace StickerBook;

/// <summary>A theme of the sticker book, with how far the child has come in it.</summary>
public sealed class StickerBookRawData
{
    public string themeName = "";

    /// <summary>The child has seen its castle.</summary>
    public bool wasAccessed;
    public List<StickerRoomRawData> stickerRoomRawDatas = [];
}

public sealed class StickerRoomRawData
{
    public string roomName = "";

    /// <summary>The child has opened the room.</summary>
    public bool wasPlayed;

    /// <summary>Saved files name a sticker by its place in this list.</summary>
    public List<StickerPair> stickerPairList = [];
}

public sealed class StickerPair
{
    public string name = "";
    public bool isFavourite;
}
