namespace Orvane.Data;

/// <summary>Which way a sticker looks. Stored under these names.</summary>
public enum StickerFacing { Left, Right, Invalid }
