namespace Orvane.Playset;

/// <summary>Hears of the stickers in a <see cref="StickerDetectionBox"/>.</summary>
public interface IStickerDetectorListener
{
    /// <summary>Comes in every step for as long as the sticker stays.</summary>
    void StickerDetected(StickerController sticker);
}
