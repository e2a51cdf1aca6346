namespace StickerBook;

/// <summary>A theme of the sticker book, with how far the child has come in it.</summary>
public sealed class StickerBookRawData : IChecked
{
    public string themeName = "";

    /// <summary>The template with its castle and its looks. It comes with the program; the rooms lie in a bundle that bears the theme's name.</summary>
    public string templateLocation => $"Templates/{themeName}/Castle";

    /// <summary>Songs of the castle. Each visit has another one.</summary>
    public string[] randomMusicChannelList = [];

    /// <summary>The child has seen its castle.</summary>
    public bool wasAccessed;
    public List<StickerRoomRawData> stickerRoomRawDatas = [];

    public IEnumerable<string?> Problems(Assets content) => stickerRoomRawDatas
        .SelectMany(room => room.stickerPairList.Select(sticker => content.Missing<Texture>($"Pictures/{themeName}/{room.roomName}/{sticker.name}")))
        .Concat(randomMusicChannelList.Select(song => content.Missing<AudioClip>($"Audio/{themeName}/{song}")))
        .Append(content.Missing<Template>(templateLocation));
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

    /// <summary>How large it comes out of the bar: a ship is more than a cup.</summary>
    public float defaultSize = 1.5f;
    public bool isFavourite;
}
