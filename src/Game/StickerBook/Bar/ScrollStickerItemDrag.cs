namespace StickerBook;

/// <summary>
/// A card of the sticker bar. Pulled across the list it gives out its sticker, pulled along it scrolls; its heart marks a favourite.
/// </summary>
public sealed class ScrollStickerItemDrag : StickerRecyclingItem, IPotentialDrag, IBeginDrag, IDrag, IEndDrag, IPointerClick
{
    const int MaxStickerTexturesAllowedInPlayset = 30;

    /// <summary>A drag that began along the list and then leaves it by this much meant the sticker after all.</summary>
    const float AcrossList = 120;
    static readonly Vector2 reference = new(1920, 1080);

    StickerItemDrag? dragTarget;
    TweenSequence? nudge;
    bool isScrolling, m_isFavoriteMode;

    /// <summary>Where the sticker lay when the finger came down on it. The list may have moved since.</summary>
    Vector3 pressedAt;

    public RoomPanelPresenter room { get; set; } = null!;

    /// <summary>Off: every drag pulls the sticker out.</summary>
    public bool allowScrolling { get; set; } = true;

    ScrollView List => Object.GetAbove<ScrollView>()!;

    public void OnPotentialDrag(PointerEvent pointer)
    {
        List.OnPotentialDrag(pointer);
        pressedAt = m_image.Transform.WorldPosition;
    }

    public void OnBeginDrag(PointerEvent pointer)
    {
        if (!room.stickerBookCanvasController.SetMainPointID(pointer.Id))
        {
            return;
        }
        var way = Vector2.Abs(pointer.Delta) * reference / App.Screen.Size;
        if (!allowScrolling || way.X > way.Y)
        {
            PullOut(pointer);
            return;
        }
        isScrolling = true;
        SystemSFX.Swipe.Play();
        List.OnBeginDrag(pointer);
        room.OnPlaceStickerOntoRoom(IColoringCommand.InProcess);
    }

    public void OnDrag(PointerEvent pointer)
    {
        if (!room.stickerBookCanvasController.UsingMainPointID(pointer.Id))
        {
            return;         // small children take a card with thumb and finger
        }
        if (dragTarget != null)
        {
            dragTarget.Drag(pointer.Position);
        }
        else if (isScrolling && MathF.Abs(pointer.Position.X - pointer.PressPosition.X) * reference.X / App.Screen.Size.X > AcrossList)
        {
            EndScrolling(pointer);
            PullOut(pointer);
        }
        else if (isScrolling)
        {
            List.OnDrag(pointer);
        }
    }

    public void OnEndDrag(PointerEvent pointer)
    {
        if (!room.stickerBookCanvasController.UsingMainPointID(pointer.Id))
        {
            return;
        }
        room.stickerBookCanvasController.ReleaseMainPointID();
        if (isScrolling)
        {
            EndScrolling(pointer);
            room.OnPlaceStickerOntoRoom(IColoringCommand.ProcessFailed);
        }
        if (dragTarget is not { } sticker)
        {
            return;
        }
        dragTarget = null;
        if (!pointer.IsCanceled && room.m_captureRect.IsAt(pointer.Position))
        {
            sticker.Land();
            sticker.LetGo(isRemoved: false);
            StickerBookEvents.Send(StickerBookEvents.RoomContentChanged);
            StickerBookEvents.Send(StickerBookEvents.PlaceStickerOntoRoom);
            room.OnPlaceStickerOntoRoom(IColoringCommand.Drag);
        }
        else
        {
            sticker.ReturnObject();
            SystemSFX.StickerBook_Remove_Sticker.Play();
            room.OnPlaceStickerOntoRoom(IColoringCommand.ProcessFailed);
        }
    }

    /// <summary>A child that only taps sees which way the sticker wants to go.</summary>
    public void OnPointerClick(PointerEvent pointer)
    {
        if (m_isFavoriteMode)
        {
            m_starToggle.IsOn = !m_starToggle.IsOn;
        }
        else if (nudge is not { IsRunning: true })
        {
            float x = m_image.Rect.AnchoredPosition.X;
            nudge = new TweenSequence(m_image.Rect).Append(m_image.Rect.SlideToX(x - 40, .15f)).Append(m_image.Rect.SlideToX(x, .3f).With(Ease.OutBack));
        }
    }

    /// <summary>The bar went while the sticker was on its way.</summary>
    protected override void OnDeactivate()
    {
        base.OnDeactivate();
        dragTarget?.ReturnObject();
        (dragTarget, isScrolling) = (null, false);
    }

    protected override void SwitchStar(SimpleEvent? payload)
    {
        base.SwitchStar(payload);
        m_isFavoriteMode = m_starToggle.Object.ActiveSelf;
    }

    void PullOut(PointerEvent pointer)
    {
        if (room.m_dragStickerCompletedParent.Object.Children.Count >= MaxStickerTexturesAllowedInPlayset)
        {
            RecyclingController.TellFull();
            return;
        }
        dragTarget = (StickerItemDrag)room.stickerBookCanvasController.freeStickerPool.GetObject();
        dragTarget.Object.SetParent(room.m_dragStickerTempParent.Object);
        dragTarget.Transform.WorldPosition = pressedAt;
        dragTarget.Initail(room, m_image.Texture, stickerData.stickerPair.defaultSize);
        dragTarget.BeginDrag(pointer);
        room.OnPlaceStickerOntoRoom(IColoringCommand.InProcess);
    }

    void EndScrolling(PointerEvent pointer)
    {
        isScrolling = false;
        List.OnEndDrag(pointer);
    }
}
