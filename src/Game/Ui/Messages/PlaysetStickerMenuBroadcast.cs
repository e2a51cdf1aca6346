namespace Orvane.UI;

/// <summary>How the sticker bar of a playset stood when the child went off to colour.</summary>
public sealed class PlaysetStickerMenuBroadcast : SimpleBroadcast
{
    public const string channel = "PlaysetStickerMenuBroadcast";

    public bool isOpen;
    public string ipFilter = "";

    /// <summary>How far the row of filters is scrolled, 0 to 1.</summary>
    public float ipMenuPosition;
    public int stickerIndex;

    /// <summary>The sticker that is being coloured.</summary>
    public string stickerId = "";
}
