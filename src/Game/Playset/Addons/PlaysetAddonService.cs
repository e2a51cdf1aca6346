namespace Orvane.Playset;

/// <summary>Knows the room that the child is in. Its stickers come and go with it.</summary>
public sealed class PlaysetAddonService
{
    readonly PlaysetStickers stickers;
    IPlaysetAddonController? _currentAddonController;

    internal PlaysetAddonService(PlaysetStickers stickers) => this.stickers = stickers;

    /// <summary>null outside of playsets.</summary>
    public static PlaysetAddonService? Current =>
        ServiceContainer.HasService<PlaysetAddonService>() ? GetService<PlaysetAddonService>() : null;

    public void SetActiveAddonController(IPlaysetAddonController? controller) => _currentAddonController = controller;
    public IPlaysetAddonController? GetCurrentAddonController() => _currentAddonController;

    /// <returns>null when no room is open.</returns>
    public int? GetCurrentAddonControllerCollisionLayerMask() => _currentAddonController?.CollisionLayerMask;

    /// <summary>Brings back who was in a room when it closed last. It has to be the one in focus.</summary>
    public void Furnish(SceneObject room) => stickers.EnterRoom(room);

    /// <summary>All who were made in a room, wherever in it they are.</summary>
    public IReadOnlyList<StickerController> GuestsOf(SceneObject room) => PlaysetStickers.InRoom(room.Name);

    /// <summary>Lets go of whom a finger holds in a room that is about to go, and of whom it would catch.</summary>
    public void Freeze(SceneObject room) => stickers.Freeze(room.Name);

    /// <summary>Takes them out of the scene; the save keeps them.</summary>
    public void Clear(SceneObject room) => stickers.LeaveRoom(room.Name);
}
