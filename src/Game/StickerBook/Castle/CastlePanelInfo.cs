namespace StickerBook;

/// <param name="showCameraMovement">The castle appears out of the fog, as when the scene opens.</param>
public sealed record CastlePanelInfo(bool showCameraMovement) : IPanelInfo;
