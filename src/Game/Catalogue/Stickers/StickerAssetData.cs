/*
 * Extends the merge of StickerRecord by id, mirror-mask flag and scan flag; IsFree keeps its own
 * value.
 */
namespace Orvane.Data;

/// <summary>A sticker of the built-in catalogue.</summary>
public sealed class StickerAssetData : StickerRecord
{
    public override void UpdateFrom(IRuntimeStickerData other)
    {
        base.UpdateFrom(other);
        StickerID = other.StickerID;
        HasMirrorMask = other.HasMirrorMask;
        IsScan = other.IsScan;
    }
}
