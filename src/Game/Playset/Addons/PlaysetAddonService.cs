namespace Orvane.Playset;

/// <summary>Knows the room that the child is in. Its stickers come and go with it.</summary>
public sealed class PlaysetAddonService
{
    IPlaysetAddonController? _currentAddonController;

    internal PlaysetAddonService(PlaysetStickers stickers) => Stickers = stickers;

    /// <summary>null outside of playsets.</summary>
    public static PlaysetAddonService? Current =>
        ServiceContainer.HasService<PlaysetAddonService>() ? GetService<PlaysetAddonService>() : null;

    internal PlaysetStickers Stickers { get; }

    public void SetActiveAddonController(IPlaysetAddonController? controller) => _currentAddonController = controller;
    public IPlaysetAddonController? GetCurrentAddonController() => _currentAddonController;

    /// <returns>null when no room is open.</returns>
    public int? GetCurrentAddonControllerCollisionLayerMask() => _currentAddonController?.CollisionLayerMask;
}
