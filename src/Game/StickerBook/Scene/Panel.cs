/*
 * Numbers the panels by stacking order; the fades compare these values.
 */
namespace Orvane.UI.StickerBook;

public enum Panel { None = 0, Castle = 1, Room = 2, RoomCompleted = 3, Gallery = 4, Count = 5 }
