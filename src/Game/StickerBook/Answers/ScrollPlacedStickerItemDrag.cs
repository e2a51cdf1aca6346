/*
 * Turns a drag on a card either into scrolling of the list around it or into a copy of its sticker
 * that follows the finger. OnBeginDrag decides which, and until the drag ends just one of
 * scrolling and dragTarget is set; OnDrag and OnEndDrag act on that one. Drop then looks for a
 * fitting spot under the finger and leaves the copy there or returns it to the pool.
 */
namespace StickerBook;

/// <summary>A card with a sticker that belongs to one spot of a picture. It gives out copies; one that is dropped anywhere else goes away.</summary>
public sealed class ScrollPlacedStickerItemDrag : RecyclingItem, IBeginDrag, IDrag, IEndDrag
{
    const string Right = "decorate_sticker_scene_onboarding_drop_sticker_correct", Wrong = "decorate_sticker_scene_onboarding_drop_sticker_incorrect";

    public Image m_image = null!;
    public string answerName = "";
    public float defaultSize = 1;
    public StickerPool placedStickerPool = null!;

    /// <summary>Lies above the picture and the cards.</summary>
    public RectTransform m_dragStickerTempParent = null!;

    readonly List<Graphic> hits = [];
    PlacedStickerItemDrag? dragTarget;
    ScrollView? scrolling;
    /// <summary>
    /// Set only when a drag is accepted, so the events of a refused second finger carry another id
    /// and are ignored.
    /// </summary>
    int finger;

    public void OnBeginDrag(PointerEvent pointer)
    {
        if (dragTarget != null || scrolling != null)
        {
            return;         // a second finger
        }
        finger = pointer.Id;
        // Mostly sideways means scrolling, and a tie does too: a delta of (6, 4) scrolls, (3, 5)
        // pulls out a copy. Without a list above the card, every direction gives a copy.
        if (MathF.Abs(pointer.Delta.X) >= MathF.Abs(pointer.Delta.Y) && Object.GetAbove<ScrollView>() is { } list)
        {
            scrolling = list;
            // The card does not handle the potential drag itself, so the list gets it here, just
            // before the begin.
            list.OnPotentialDrag(pointer);
            list.OnBeginDrag(pointer);
            return;
        }
        SystemSFX.Sticker_Pickup.Play();
        dragTarget = (PlacedStickerItemDrag)placedStickerPool.GetObject();
        dragTarget.Object.SetParent(m_dragStickerTempParent.Object);
        dragTarget.Initail(answerName, m_image.Texture, defaultSize);
        Follow(pointer);
    }

    public void OnDrag(PointerEvent pointer)
    {
        if (pointer.Id == finger)
        {
            scrolling?.OnDrag(pointer);
            Follow(pointer);
        }
    }

    public void OnEndDrag(PointerEvent pointer)
    {
        if (pointer.Id != finger)
        {
            return;
        }
        scrolling?.OnEndDrag(pointer);
        scrolling = null;
        if (dragTarget is not { } copy)
        {
            return;
        }
        // Cleared before the drop, whose events may deactivate this card: OnDeactivate would
        // otherwise return a copy that already lies on its spot.
        dragTarget = null;
        if (pointer.IsCanceled)
        {
            copy.ReturnObject();
        }
        else
        {
            Drop(copy, pointer.Position);
        }
    }

    /// <summary>The list went while the copy was on its way.</summary>
    protected override void OnDeactivate()
    {
        // Later events of the same finger find both fields null and do nothing.
        dragTarget?.ReturnObject();
        (dragTarget, scrolling) = (null, null);
    }

    void Follow(PointerEvent pointer)
    {
        // If the point can't be converted, the copy stays where it was.
        if (dragTarget != null && m_dragStickerTempParent.TryFromScreen(pointer.Position, out var point))
        {
            dragTarget.Object.Rect.AnchoredPosition = point;
        }
    }

    void Drop(PlacedStickerItemDrag copy, Vector2 point)
    {
        var audio = GetService<IAudioManagementService>();
        App.Ui.HitsAt(point, hits);
        // Takes the first hit whose spot still waits for this sticker. Spots that are answered or
        // want another one are passed over, so they don't block a fitting spot beneath them.
        if (hits.Select(hit => hit.Object.GetAbove<PlacedStickerAnswer>())
            .FirstOrDefault(spot => spot?.IsAnswer(copy.spriteName) == true) is not { } answer)
        {
            copy.ReturnObject();
            audio?.PlaySFX(Wrong);
            StickerBookEvents.Send(StickerBookEvents.PlaceStickerOntoRoomIncorrent);
            return;
        }
        // The copy now belongs to the spot and is not returned to the pool.
        copy.Object.SetParent(answer.Object);
        copy.Object.Rect.AnchoredPosition = Vector2.Zero;
        audio?.PlaySFX(Right);
        answer.CorrectAnswer();
    }
}
