/*
 * Holds the state of one sticker and derives asset paths, bundle name and user image paths from it
 * on each call, so a change of StickerID, IsFree or Ip shows at once. The path properties differ
 * in folder, prefix and suffix and meet in ItemPath; IsFree then decides between the built-in form
 * and that of a pack. StickerAssets loads what these paths name. UpdateFrom merges a second record
 * of the same sticker and is extended by StickerAssetData.
 */
namespace Orvane.Data;

/// <summary>What both kinds of sticker records share: the fields, and the rules that lead from an id to assets.</summary>
public abstract class StickerRecord : IRuntimeStickerData
{
    const string textureFolderName = "Textures", meshFolderName = "Models", voFolderName = "Vo";
    const string texturePrefix = "tex", meshPrefix = "mdl", voPrefix = "vo";

    public string StickerID { get; set; } = "";
    public StickerType StickerType { get; set; }
    public StickerFacing Facing { get; set; } = StickerFacing.Invalid;
    public bool IsFree { get; set; }
    public bool IsScan { get; set; }
    public bool HasMirrorMask { get; set; }
    public string Ip { get; set; } = "";
    public DateTime PageUnlockDate { get; set; }
    public bool IsColoringPageNewlyUnlocked { get; set; }
    public DateTime LastUsedDate { get; set; }
    public DateTime StickerUnlockDate { get; set; }
    public bool IsStickerNewlyUnlocked { get; set; }
    public bool WasRecentlyColored { get; set; }
    public bool WasColored { get; set; }
    public bool WasRecentlyColoredPage { get; set; }

    /// <summary>Everything is open to every child. What is stored only counts when records are merged.</summary>
    public virtual bool IsStickerLocked { get => false; set => StoredStickerLock = value; }
    public virtual bool IsColoringLocked { get => false; set => StoredColoringLock = value; }
    protected bool StoredStickerLock { get; private set; } = true;
    /// <summary>
    /// Starts true, so a record whose source says nothing of the lock can't open the page of
    /// another one in UpdateFrom.
    /// </summary>
    protected bool StoredColoringLock { get; private set; } = true;

    /// <summary>
    /// IsFree starts false, so a new record counts as belonging to a pack until it is set.
    /// </summary>
    public bool IsAssetBundle => !IsFree;

    public string AssetBundleName
    {
        get
        {
            // The type picks the naming rule and Ip fills it. A Prop has no rule here, so like an
            // empty Ip it ends at the warning and gets an empty name.
            if (Ip != "")
            {
                switch (StickerType)
                {
                    case StickerType.Sticker or StickerType.StylizedPage: return OrvaneAssetBundles.StickerBundleNameParser(Ip);
                    case StickerType.PlaysetDrawing: return OrvaneAssetBundles.PlaysetBundleNameParser(Ip);
                    case StickerType.DressUp: return OrvaneAssetBundles.DressUpBundleNameParser(Ip);
                }
            }
            Log.Warning("StickerData::AssetBundleName - Unknown! Please check Sticker configuration");
            return "";
        }
    }

    public string ColoringVOPath => GetEmbeddedItemPath(voFolderName, voPrefix);
    public string EmbeddedThumbnailPath => GetEmbeddedThumbnailItemPath("ui_512");
    public string EmbeddedLineThumbnailPath => GetEmbeddedThumbnailItemPath("ui_line");
    public string EmbeddedMirrorThumbnailPath => GetEmbeddedThumbnailItemPath("mirrored");
    public string EmbeddedThumbnailMaskPath => GetEmbeddedThumbnailItemPath("mask_512");
    public string EmbeddedColorPath => TexturePath("color");
    public string EmbeddedFillMaskPath => TexturePath("fill_regions_1024");
    public string EmbeddedMirrorMaskPath => TexturePath("mirror_mask_1024");
    public string EmbeddedUIMaskPath => TexturePath("mask_512");
    public string EmbeddedCompactUIMaskPath => TexturePath("compact_mask_512");
    public string EmbeddedUIPath => TexturePath("ui_512");
    public string LineArtPath => TexturePath("line_art_alpha");
    public string DressupEditIconPath => TexturePath("editicon");
    public string UILinePath => TexturePath("ui_line");
    public string meshPath => GetEmbeddedItemPath(meshFolderName, meshPrefix);
    public string dressupMeshPath(string suffix) => GetEmbeddedItemPath(meshFolderName, meshPrefix, suffix);

    public string UserColorPath => GetUserImagePath(StickerImageType.UserColor);
    public string UserCompositeCustomMirroredPath => GetUserImagePath(StickerImageType.UserCompositeCustomMirrored);
    public string UserCompositePath => GetUserImagePath(StickerImageType.UserComposite);
    public string UserUIPath => GetUserImagePath(StickerImageType.UserUI_512);

    /// <summary>
    /// Takes over what describes the sticker. IsFree, the dates and the marks for used, coloured or
    /// newly unlocked keep the values of this record.
    /// </summary>
    public virtual void UpdateFrom(IRuntimeStickerData other)
    {
        StickerType = other.StickerType;
        Facing = other.Facing;
        Ip = other.Ip;
        // The lock passes between records of one class, which also makes the cast hold. It goes
        // one way: an open record opens this one, a locked one never closes it again.
        if (other.GetType() == GetType() && !((StickerRecord)other).StoredColoringLock)
        {
            StoredColoringLock = false;
        }
    }

    string TexturePath(string suffix) => GetEmbeddedItemPath(textureFolderName, texturePrefix, suffix);

    /// <summary>Built-in assets keep their case below "Core/"; those of a pack are all lower case.</summary>
    string GetEmbeddedItemPath(string folder, string prefix, string suffix = "")
    {
        // With the id "Sea.Fish.Cod" and the suffix "color", a free sticker gives
        // "Core/IPs/Sea/Fish/Textures/tex_Cod_color", one from a pack
        // "ips/sea/fish/textures/tex_cod_color".
        string path = "IPs/" + ItemPath(folder, prefix, suffix);
        return IsFree ? "Core/" + path : path.ToLowerInvariant();
    }

    /// <summary>Thumbnails are always built in.</summary>
    string GetEmbeddedThumbnailItemPath(string suffix) => "Thumbnails/" + ItemPath(textureFolderName, texturePrefix, suffix);

    /// <summary>"a.b.c" lies in the folder "a/b/Textures" as "tex_c_suffix".</summary>
    string ItemPath(string folder, string prefix, string suffix)
    {
        string path = StickerID.Replace('.', '/');
        // LastIndexOf answers -1 for an id without a dot, which makes this 0. Folder and prefix
        // are then left out: "Cup" with "color" becomes "Cup_color".
        int name = path.LastIndexOf('/') + 1;
        return (name == 0 ? path : path.Insert(name, $"{folder}/{prefix}_")) + (suffix == "" ? "" : "_" + suffix);
    }

    /// <summary>
    /// The id keeps its dots here, so the images of all stickers lie side by side in one folder:
    /// "Sea.Fish.Cod_UserColor".
    /// </summary>
    string GetUserImagePath(StickerImageType kind) => $"{App.Current.DataFolder}/Data/UserStickers/{StickerID}_{kind}";
}
