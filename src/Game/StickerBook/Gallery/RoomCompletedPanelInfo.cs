/*
 * Carries the room's picture as a task, which RoomCompletedPresenter awaits before it celebrates.
 */
namespace StickerBook;

public sealed record RoomCompletedPanelInfo(Task<Texture> capturedTexture) : IPanelInfo;
