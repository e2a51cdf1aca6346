namespace Orvane.Playset;

/// <summary>The layers of a playset. Content names them as <see cref="Name"/> says.</summary>
public static class LayerMaskIds
{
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

        /// <summary>Where the camera's gestures take hold of the scene; nothing else meets it.</summary>
        CAMERA_TOUCH_HIT_BOX = 16,

        /// <summary>The box at a sticker's foot. Only presses meet it: it belongs among a scene's interactive layers.</summary>
        STICKER_GRIP = 17,
        CUSTOM_ACTIVITY = 18,

        /// <summary>Walls and shut doors: presses end there, and so does a sticker's way to a slot. Nothing else meets them.</summary>
        STOPS_TOUCH = 19,

        /// <summary>What only a camera of its own sees, to draw an effect for others to show.</summary>
        HIDDEN_EFFECTS = 20,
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
        CAMERA_TOUCH_HIT_BOX = 1 << LayerMaskID.CAMERA_TOUCH_HIT_BOX,
        CUSTOM_ACTIVITY = 1 << LayerMaskID.CUSTOM_ACTIVITY,
        STOPS_TOUCH = 1 << LayerMaskID.STOPS_TOUCH,
        HIDDEN_EFFECTS = 1 << LayerMaskID.HIDDEN_EFFECTS,

        /// <summary>What a stream of water or a ball would splash on: no grips, no unseen walls.</summary>
        SEEN = DEFAULT | STICKER | PLACEMENT_MESH | INTERACTABLE | CUSTOM_ACTIVITY | STOPS_TOUCH,
    }

    public static void Name()
    {
        Layers.Name((int)LayerMaskID.DEFAULT, "Default");
        Layers.Name((int)LayerMaskID.STICKER, "Sticker");
        Layers.Name((int)LayerMaskID.COLLIDES_WITH_STICKER, "CollidesWithSticker");
        Layers.Name((int)LayerMaskID.COLLIDES_WITH_STICKER_BUT_NOT_TOUCH, "CollidesWithStickerButNotTouch");
        Layers.Name((int)LayerMaskID.PLACEMENT_MESH, "PlacementMesh");
        Layers.Name((int)LayerMaskID.INTERACTABLE, "Interactable");
        Layers.Name((int)LayerMaskID.CAMERA_TOUCH_HIT_BOX, "CameraTouchHitBox");
        Layers.Name((int)LayerMaskID.STICKER_GRIP, "StickerGrip");
        Layers.Name((int)LayerMaskID.CUSTOM_ACTIVITY, "CustomActivity");
        Layers.Name((int)LayerMaskID.STOPS_TOUCH, "StopsTouch");
        Layers.Name((int)LayerMaskID.HIDDEN_EFFECTS, "HiddenEffects");
    }
}
