namespace Orvane.Data;

/// <summary>A page as the browsers list it. The picture itself is a sticker of the catalogue.</summary>
public sealed class ColoringPage
{
    /// <summary>Names the page in the order in which pages open.</summary>
    public string PageKey = "";

    /// <summary>The id of its sticker.</summary>
    public string PageXmlId = "";
    public string PackKey = "";
    public bool IsFree;
    public bool IsUnlocked;
    public bool Vo;
    public string PageStyle = "";

    /// <summary>The franchises that list it.</summary>
    public List<string> CharacterFilter = [];
    public int StickerOrder;

    /// <summary>Its place when the pages of its pack open one by one.</summary>
    public int UnlockOrder;

    /// <summary>Where the sticker bar of the playsets lists it.</summary>
    public string PlaysetCharacterFilter = "";
    public bool ShowContent = true;
}
