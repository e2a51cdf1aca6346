using Wrenfield.Messaging;
using Wrenfield.Messaging.EventSystem;

namespace StickerBook;

/// <summary>What the panels of the sticker book tell each other on a channel of their own.</summary>
public sealed class StickerBookEvents : SimpleEvent
{
    public const string ChannelName = "StickerBook";

    /// <summary>A sticker has come, gone or moved.</summary>
    public static readonly int RoomContentChanged = MessagingManager.Hash("RoomChanged");

    /// <summary>The glow in which all rooms of the castle pulse together.</summary>
    public static readonly int SharedRoomColor = MessagingManager.Hash("SharedRoomColor");

    public Color colorValue;

    public static void Send(int id, StickerBookEvents? payload = null) => MessagingManager.Instance.DispatchEvent(ChannelName, id, payload);
}
