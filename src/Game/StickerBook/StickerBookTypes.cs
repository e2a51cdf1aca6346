/*
 * Registers the sticker book's component types with a TypeRegistry in one chain of Add calls, so
 * that content can refer to them. The abstract bases PanelPresenter and StickerPoolObject are not
 * in the list, as neither can be created itself.
 */
namespace StickerBook;

/// <summary>What content may name of the sticker book.</summary>
public static class StickerBookTypes
{
    /// <summary>
    /// Gives back what the last Add returns, so a caller can go on chaining. A further component
    /// that content is to name needs an Add of its own here.
    /// </summary>
    public static TypeRegistry AddStickerBook(this TypeRegistry types) => types
        .Add<CameraMovement>()
        .Add<CastleDweller>()
        .Add<CastlePanelPresenter>()
        .Add<CategoryBar>()
        .Add<CategoryRecyclingItem>()
        .Add<CloseupView>()
        .Add<DragHint>()
        .Add<FogController>()
        .Add<FtueController>()
        .Add<GalleryCloseupView>()
        .Add<GalleryHoldButtonView>()
        .Add<GalleryPanelPresenter>()
        .Add<GalleryRecyclingItem>()
        .Add<PinchHint>()
        .Add<PlacedStickerAnswer>()
        .Add<PlacedStickerItemDrag>()
        .Add<PlaceStickerAnswerCollection>()
        .Add<PulseCycle>()
        .Add<RecyclingItemScrollRect>()
        .Add<RoomButton>()
        .Add<RoomCompletedPresenter>()
        .Add<RoomFrame>()
        .Add<RoomPanelPresenter>()
        .Add<ScrollPlacedStickerItemDrag>()
        .Add<ScrollStickerItemDrag>()
        .Add<StickerBookCanvasController>()
        .Add<StickerBookController>()
        .Add<StickerBookModel>()
        .Add<StickerBookSelectMenuController>()
        .Add<StickerItemDrag>()
        .Add<StickerPinch>()
        .Add<StickerPool>()
        .Add<StickerRecyclingItem>()
        .Add<StickerbookEffectPoolObject>()
        .Add<StickerbookParticleTap>()
        .Add<TutorialHintView>();
}
