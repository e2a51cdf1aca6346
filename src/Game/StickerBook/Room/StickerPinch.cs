namespace StickerBook;

/// <summary>
/// Two fingers anywhere scale the sticker that was touched last. The wheel and the right button of a mouse mean the one under the pointer.
/// </summary>
public sealed class StickerPinch : Component
{
    public RoomPanelPresenter room = null!;

    readonly List<Graphic> hits = [];
    StickerItemDrag? target;

    /// <summary>Distance of the fingers and size of the sticker when they took hold.</summary>
    float m_initialDistance, m_initialScale;

    StickerBookCanvasController Book => room.stickerBookCanvasController;

    protected override void OnTick()
    {
        if (App.Touches.Count < 2)
        {
            if (target != null)
            {
                target = null;
                SystemSFX.Sticker_Place.Play();
            }
            return;
        }
        float distance = Vector2.Distance(App.Touches.Current[0].Position, App.Touches.Current[1].Position);
        if (target == null)
        {
            Begin(distance);
        }
        else if (m_initialDistance > 0)
        {
            target.Size = m_initialScale * distance / m_initialDistance;
            if (target.Size != m_initialScale * distance / m_initialDistance)      // at a limit: the way back begins here
            {
                (m_initialScale, m_initialDistance) = (target.Size, distance);
            }
        }
    }

    void Begin(float distance)
    {
        target = App.Mouse.MakesTwoFingers ? StickerAt(App.Mouse.Position) ?? Book.lastDragTarget : Book.lastDragTarget;
        if (target is not { IsActive: true })
        {
            target = null;
            return;
        }
        Book.lastDragTarget = target;
        (m_initialDistance, m_initialScale) = (distance, target.Size);
        SystemSFX.Sticker_Pickup.Play();
        room.OnPlaceStickerOntoRoom(IColoringCommand.Pinch);
        StickerBookEvents.Send(StickerBookEvents.RoomContentChanged);
    }

    StickerItemDrag? StickerAt(Vector2 point)
    {
        App.Ui.HitsAt(point, hits);
        return hits.Select(hit => hit.Object.GetAbove<StickerItemDrag>()).FirstOrDefault(sticker => sticker != null);
    }
}
