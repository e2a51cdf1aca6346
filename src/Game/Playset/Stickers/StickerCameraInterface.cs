/*
 * Holds the last places set for a carried sticker in static fields, one set for all callers, while
 * both interaction methods work on the shared PlaysetInteraction.Type.
 */
namespace Orvane.Playset;

/// <summary>What the camera knows of the sticker that is carried. The places stay when it is put down.</summary>
public static class StickerCameraInterface
{
    /// <summary>
    /// Zero until first set; neither setter updates the other place.
    /// </summary>
    static Vector2 stickerDragScreenPosition;
    static Vector3 stickerDragWorldPosition;

    public static Vector2 GetStickerDragScreenPosition() => stickerDragScreenPosition;
    public static void SetStickerDragScreenPosition(Vector2 position) => stickerDragScreenPosition = position;
    public static Vector3 GetStickerDragWorldPosition() => stickerDragWorldPosition;
    public static void SetStickerDragWorldPosition(Vector3 position) => stickerDragWorldPosition = position;

    public static bool IsUserMovingCamera() =>
        PlaysetInteraction.Type is PlaysetInteraction.InteractionType.PANNING or PlaysetInteraction.InteractionType.PINCHING;

    /// <summary>
    /// Overwrites whatever type was set: false gives NONE even during PANNING or PINCHING, and
    /// either value makes IsUserMovingCamera return false.
    /// </summary>
    public static void SetStickerActionInProgress(bool actionInProgress) =>
        PlaysetInteraction.Type = actionInProgress ? PlaysetInteraction.InteractionType.STICKER_ACTION : PlaysetInteraction.InteractionType.NONE;
}
