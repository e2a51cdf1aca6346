namespace Orvane.Data;

/// <summary>
/// A sticker, which is also a colouring page. There is one record of each, and marks left in it are seen by everyone.
/// All asset paths are without extension.
/// </summary>
public interface IRuntimeStickerData
{
    string AssetBundleName { get; }
    string ColoringVOPath { get; }
    string EmbeddedThumbnailPath { get; }

    /// <summary>The page as it waits to be coloured: only its lines.</summary>
    string EmbeddedLineThumbnailPath { get; }
    string EmbeddedMirrorThumbnailPath { get; }
    string EmbeddedThumbnailMaskPath { get; }
    string EmbeddedColorPath { get; }
    string EmbeddedFillMaskPath { get; }
    string EmbeddedMirrorMaskPath { get; }
    string EmbeddedUIMaskPath { get; }
    string EmbeddedCompactUIMaskPath { get; }
    string EmbeddedUIPath { get; }
    StickerFacing Facing { get; set; }

    /// <summary>Part of the picture must not be reversed when the sticker is turned round: writing, say.</summary>
    bool HasMirrorMask { get; set; }

    /// <summary>The key of its franchise; of a playset's drawing, the id of the playset.</summary>
    string Ip { get; set; }

    /// <summary>Its assets come in a pack of their own.</summary>
    bool IsAssetBundle { get; }
    bool IsColoringLocked { get; set; }
    bool IsColoringPageNewlyUnlocked { get; set; }

    /// <summary>Built into the program.</summary>
    bool IsFree { get; set; }
    bool IsScan { get; set; }
    bool IsStickerLocked { get; set; }
    bool IsStickerNewlyUnlocked { get; set; }

    /// <summary>UTC.</summary>
    DateTime LastUsedDate { get; set; }
    string LineArtPath { get; }
    string meshPath { get; }

    /// <param name="suffix">The worn items that change the outline.</param>
    string dressupMeshPath(string suffix);
    string DressupEditIconPath { get; }
    string UILinePath { get; }
    DateTime PageUnlockDate { get; set; }
    string StickerID { get; set; }
    StickerType StickerType { get; set; }

    /// <summary>Local time.</summary>
    DateTime StickerUnlockDate { get; set; }
    string UserColorPath { get; }
    string UserCompositeCustomMirroredPath { get; }
    string UserCompositePath { get; }
    string UserUIPath { get; }

    /// <summary>Coloured since the sticker lists last showed it.</summary>
    bool WasRecentlyColored { get; set; }

    /// <summary>The child has a saved painting of the page.</summary>
    bool WasColored { get; set; }

    /// <summary>Takes over what another record says of the same sticker.</summary>
    void UpdateFrom(IRuntimeStickerData other);
}
