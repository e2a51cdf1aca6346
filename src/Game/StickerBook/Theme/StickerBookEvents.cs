namespace StickerBook;

/// <summary>What the panels of the sticker book tell each other on a channel of their own.</summary>
public sealed class StickerBookEvents : SimpleEvent
{
    public const string ChannelName = "StickerBook";

    /// <summary>Shows or hides the hearts on the cards of the bar. While they are shown a tap on a card does as much as one on its heart.</summary>
    public static readonly int SwitchStar = MessagingManager.Hash("SwitchStar");

    /// <summary>A sticker has come, gone or moved.</summary>
    public static readonly int RoomContentChanged = MessagingManager.Hash("RoomChanged");

    /// <summary>One was pulled out of the bar and has landed in the room.</summary>
    public static readonly int PlaceStickerOntoRoom = MessagingManager.Hash("PlaceStickerOntoRoom");

    /// <summary>One has found the spot to which it belongs, or another place. The first says how many have so far.</summary>
    public static readonly int PlaceStickerOntoRoomCorrent = MessagingManager.Hash("PlaceStickerOntoRoomCorrent");
    public static readonly int PlaceStickerOntoRoomIncorrent = MessagingManager.Hash("PlaceStickerOntoRoomIncorrent");

    /// <summary>Every spot has its sticker.</summary>
    public static readonly int AnswerIsCompleted = MessagingManager.Hash("AnswerIsCompleted");

    /// <summary>The glow in which all rooms of the castle pulse together.</summary>
    public static readonly int SharedRoomColor = MessagingManager.Hash("SharedRoomColor");

    public Color colorValue;
    public bool boolValue;
    public int intValue;

    public static void Send(int id, StickerBookEvents? payload = null) => MessagingManager.Instance.DispatchEvent(ChannelName, id, payload);
}
