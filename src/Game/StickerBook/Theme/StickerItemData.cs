namespace Orvane.UI.Playset;

/// <summary>An entry of the sticker bar.</summary>
/// <param name="stickerIndex">Its place in the list of that room.</param>
public readonly record struct StickerItemData(StickerPair stickerPair, string roomName, int stickerIndex);
