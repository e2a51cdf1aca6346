namespace StickerBook;

/// <summary>
/// Shows that the sticker which was placed last can grow. A card beside the room, where it hides nothing, says by what:
/// two fingers, or the wheel where there is a mouse.
/// </summary>
public sealed class PinchHint : Component
{
    /// <summary>Lies on the sticker.</summary>
    public Transform place = null!;
    public List<Image> pictures = [];
    public SceneObject fingers = null!, mouse = null!;

    RoomPanelPresenter room = null!;

    protected override void OnCreate()
    {
        room = Object.GetAbove<RoomPanelPresenter>()!;
        mouse.ActiveSelf = App.Mouse.IsInWindow;
        fingers.ActiveSelf = !mouse.ActiveSelf;
        Follow();
    }

    protected override void OnTick() => Follow();

    void Follow()
    {
        var sticker = room.stickerBookCanvasController.lastDragTarget;
        place.Object.ActiveSelf = sticker is { IsActive: true };
        if (place.Object.ActiveSelf)
        {
            place.WorldPosition = sticker!.Transform.WorldPosition;
            place.Scale = sticker.Transform.WorldScale / Transform.WorldScale;
            pictures.ForEach(picture => picture.Texture = sticker.image.Texture);
        }
    }
}
