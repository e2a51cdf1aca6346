using Orvane.UI.StickerBook;

namespace StickerBook;

public sealed record RoomCompletedPanelInfo(Texture capturedTexture) : IPanelInfo;
