namespace Orvane.Playset;

/// <summary>The layers of a playset. Content names them as <see cref="Name"/> says.</summary>
public static class LayerMaskIds
{
    /// <summary>Where the camera's gestures take hold of the scene; nothing else meets it.</summary>
    const int CameraTouchHitBox = 16;

    /// <summary>The box at a sticker's foot. Only presses meet it: it belongs among a scene's interactive layers.</summary>
    public const int StickerGrip = 17;

    /// <summary>Walls and shut doors: presses end there, and so does a sticker's way to a slot. Nothing else meets them.</summary>
    public const int StopsTouch = 19;

    /// <summary>What only a camera of its own sees, to draw an effect for others to show.</summary>
    public const int HiddenEffects = 20;

    /// <summary>What a stream of water or a ball would splash on: no grips, no unseen walls.</summary>
    public const LayerMask SEEN = LayerMask.DEFAULT | LayerMask.STICKER | LayerMask.PLACEMENT_MESH
        | LayerMask.INTERACTABLE | LayerMask.CUSTOM_ACTIVITY | (LayerMask)(1 << StopsTouch);

    public enum LayerMaskID
    {
        DEFAULT = 0,
        STICKER = 11,

        /// <summary>Scenery that stickers can't stand in.</summary>
        COLLIDES_WITH_STICKER = 12,

        /// <summary>The same, but fingers reach through it.</summary>
        COLLIDES_WITH_STICKER_BUT_NOT_TOUCH = 13,

        /// <summary>Ground on which stickers may stand.</summary>
        PLACEMENT_MESH = 14,

        /// <summary>Things to tap, and slots.</summary>
        INTERACTABLE = 15,
        CUSTOM_ACTIVITY = 18,
    }

    [Flags]
    public enum LayerMask
    {
        DEFAULT = 1 << LayerMaskID.DEFAULT,
        STICKER = 1 << LayerMaskID.STICKER,
        COLLIDES_WITH_STICKER = 1 << LayerMaskID.COLLIDES_WITH_STICKER,
        COLLIDES_WITH_STICKER_BUT_NOT_TOUCH = 1 << LayerMaskID.COLLIDES_WITH_STICKER_BUT_NOT_TOUCH,
        PLACEMENT_MESH = 1 << LayerMaskID.PLACEMENT_MESH,
        INTERACTABLE = 1 << LayerMaskID.INTERACTABLE,
        CUSTOM_ACTIVITY = 1 << LayerMaskID.CUSTOM_ACTIVITY,
    }

    public static void Name()
    {
        Layers.Name((int)LayerMaskID.DEFAULT, "Default");
        Layers.Name((int)LayerMaskID.STICKER, "Sticker");
        Layers.Name((int)LayerMaskID.COLLIDES_WITH_STICKER, "CollidesWithSticker");
        Layers.Name((int)LayerMaskID.COLLIDES_WITH_STICKER_BUT_NOT_TOUCH, "CollidesWithStickerButNotTouch");
        Layers.Name((int)LayerMaskID.PLACEMENT_MESH, "PlacementMesh");
        Layers.Name((int)LayerMaskID.INTERACTABLE, "Interactable");
        Layers.Name((int)LayerMaskID.CUSTOM_ACTIVITY, "CustomActivity");
        Layers.Name(CameraTouchHitBox, nameof(CameraTouchHitBox));
        Layers.Name(StickerGrip, nameof(StickerGrip));
        Layers.Name(StopsTouch, nameof(StopsTouch));
        Layers.Name(HiddenEffects, nameof(HiddenEffects));
    }
}
