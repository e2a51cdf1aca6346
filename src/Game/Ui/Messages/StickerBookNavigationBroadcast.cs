namespace Orvane.UI;

/// <summary>Which picture of the sticker book opens.</summary>
public sealed class StickerBookNavigationBroadcast : SimpleBroadcast
{
    public const string channel = "StickerBookNavigationBroadcast";

    public string templateId = "";

    /// <summary>The characters whose stickers lie on top.</summary>
    public string ipHighlightId = "";
}
