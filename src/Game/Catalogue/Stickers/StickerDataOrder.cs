namespace Orvane.Data;

/// <summary>How <see cref="StickerSorter"/> orders stickers.</summary>
public enum StickerDataOrder
{
    StickerFirst,
    PropFirst,

    /// <summary>No order stands behind this and the next one.</summary>
    ValidFirst,
    InvalidFirst,
    StickerUnlockedFirst,
    ColoringUnlockedFirst,
    ColoringPageUnlockDate,

    /// <summary>The latest first.</summary>
    MostRecentlyUsed,
    StickerUnlockedDate,
    ColoringPageNewlyUnlockedFirst,
}
