namespace Orvane.Data;

/// <summary>Stored under these names.</summary>
public enum StickerType { Sticker, StylizedPage, Prop, PlaysetDrawing, DressUp }
