namespace Orvane.Data;

/// <summary>The images of a sticker. The names of the child's own stand in file names.</summary>
public enum StickerImageType
{
    Color, LineArt, UI_512, Mask_512, CustomMirrorMask_1024,

    /// <summary>The picture as the child finished it.</summary>
    UserComposite,

    /// <summary>The same for a sticker that is turned round, with what must not be reversed turned back.</summary>
    UserCompositeCustomMirrored,

    /// <summary>The paint alone. A page counts as coloured when it is there.</summary>
    UserColor,
    UserUI_512,

    /// <summary>The outline of a dressed character.</summary>
    UserMask_512,
}
