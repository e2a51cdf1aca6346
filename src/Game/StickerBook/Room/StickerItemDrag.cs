using static Orvane.Playset.RecyclingController;

namespace StickerBook;

/// <summary>
/// A sticker in the room: it is moved, looks where it is going when it is pulled swiftly, and goes when it is dropped into the bin.
/// </summary>
public sealed class StickerItemDrag : StickerPoolObject, IPointerDown, IPointerUp, IBeginDrag, IDrag, IEndDrag
{
    const float STICKER_MIN_SIZE = .5f, STICKER_MAX_SIZE = 3;

    /// <summary>So far outside the room a finger may let it go; it then sticks to the edge.</summary>
    const float Margin = 100, SwipeMargin = 60;

    /// <summary>From the edges of the picture a sticker's middle stays so far away, and the corners of what is left to it are round.</summary>
    const float LeastInside = 24, CornerRadius = 130;

    /// <summary>Units a second, measured over a while: the trembling of a hand is no swipe.</summary>
    const float m_minSwipeSpeed = 540, SwipeSample = .1f;
    const float LandingSize = 1.12f, LandingSeconds = .25f;

    public Image image = null!;

    RoomPanelPresenter room = null!;
    Vector2 m_touchOffset, _originalPosition, m_lastPosition;
    double m_lastDragTime;
    float m_nowScale = 1;
    bool isCarried, isOverBin;

    /// <summary>1 is the size at which it was drawn.</summary>
    public float Size
    {
        get => m_nowScale;
        set
        {
            m_nowScale = Math.Clamp(value, STICKER_MIN_SIZE, STICKER_MAX_SIZE);
            App.Tweens.Kill(Transform);
            Show(m_nowScale);
        }
    }

    public void Initail(RoomPanelPresenter room, Texture? sprite, float creationSize)
    {
        (this.room, image.Texture, isCarried, isOverBin) = (room, sprite, false, false);
        Transform.Scale = Vector3.One;
        Size = creationSize;
    }

    public void OnPointerDown(PointerEvent pointer)
    {
        if (room.stickerBookCanvasController.SetMainPointID(pointer.Id))
        {
            Hold();
        }
    }

    /// <summary>A tap brings it to the front, and it answers.</summary>
    public void OnPointerUp(PointerEvent pointer)
    {
        if (room.stickerBookCanvasController.UsingMainPointID(pointer.Id) && !pointer.IsDragging)
        {
            room.stickerBookCanvasController.ReleaseMainPointID();
            room.OnDragStickerStateUpdate(false);
            Settle();
            StickerBookEvents.Send(StickerBookEvents.RoomContentChanged);
            room.OnPlaceStickerOntoRoom(IColoringCommand.Drag);
        }
    }

    public void OnBeginDrag(PointerEvent pointer)
    {
        if (room.stickerBookCanvasController.UsingMainPointID(pointer.Id))
        {
            BeginDrag(pointer);
        }
    }

    public void OnDrag(PointerEvent pointer)
    {
        if (isCarried && room.stickerBookCanvasController.UsingMainPointID(pointer.Id))
        {
            Drag(pointer.Position);
        }
    }

    public void OnEndDrag(PointerEvent pointer)
    {
        if (!isCarried || !room.stickerBookCanvasController.UsingMainPointID(pointer.Id))
        {
            return;
        }
        room.stickerBookCanvasController.ReleaseMainPointID();
        bool isRemoved = isOverBin && !pointer.IsCanceled;
        if (isRemoved)
        {
            SystemSFX.Sticker_Pickup_Interactable.Play();
            room.OnPlaceStickerOntoRoom(IColoringCommand.ProcessFailed);
        }
        else if (room.m_captureRect.IsAt(pointer.Position, new Vector2(Margin)))
        {
            Land();
            room.OnPlaceStickerOntoRoom(IColoringCommand.Drag);
        }
        else
        {
            PutDown(_originalPosition);
            SystemSFX.StickerBook_Remove_Sticker.Play();
        }
        LetGo(isRemoved);
        StickerBookEvents.Send(StickerBookEvents.RoomContentChanged);
    }

    /// <summary>Lifts it out of the room, at the point where the finger took it.</summary>
    public void BeginDrag(PointerEvent pointer)
    {
        isCarried = true;
        Hold();
        Object.SetParent(room.m_dragStickerTempParent.Object);
        m_touchOffset = Object.Rect.AnchoredPosition - PlaceOf(pointer.PressPosition);
        Object.Rect.AnchoredPosition = PlaceOf(pointer.Position) + m_touchOffset;       // the way until here took no time, and is no swipe
        (m_lastPosition, m_lastDragTime) = (Object.Rect.AnchoredPosition, App.Clock.Time);
        SystemSFX.Sticker_Pickup.Play();
        room.PlaySFX(DecorateSFX.sticker_pick_up);
        Tell(BinState.Opening, held: true);
    }

    public void Drag(Vector2 finger)
    {
        Object.Rect.AnchoredPosition = PlaceOf(finger) + m_touchOffset;
        if (StickerBinGesture.IsInRecyclingArea(finger) != isOverBin)
        {
            isOverBin = !isOverBin;
            Tell(isOverBin ? BinState.Interacting : BinState.InteractingCancelled, held: true);
        }
        SwipeCheck(finger);
    }

    /// <summary>Leaves it where it is, if enough of it looks out from behind the frame: many drawings are empty towards a side, and more so in a corner.</summary>
    public void Land()
    {
        var straight = room.m_captureRect.Size / 2 - new Vector2(LeastInside + CornerRadius);
        var place = Object.Rect.AnchoredPosition;
        var inner = Vector2.Clamp(place, -straight, straight);
        PutDown(inner + (place - inner) * MathF.Min(CornerRadius / MathF.Max(Vector2.Distance(place, inner), 1), 1));
        Settle();
    }

    /// <summary>The finger has gone, and the bin can close.</summary>
    public void LetGo(bool isRemoved)
    {
        isCarried = isOverBin = false;
        room.OnDragStickerStateUpdate(false);
        Tell(isRemoved ? BinState.InteractingFinished : BinState.Closing, held: false);
        if (isRemoved)
        {
            ReturnObject();
        }
    }

    /// <summary>The child left with the sticker in its hand.</summary>
    protected override void OnDeactivate()
    {
        if (isCarried)
        {
            LetGo(isRemoved: false);
        }
    }

    void Hold()
    {
        Object.SiblingIndex = int.MaxValue;
        room.stickerBookCanvasController.lastDragTarget = this;
        room.OnDragStickerStateUpdate(true);
    }

    void PutDown(Vector2 position)
    {
        Object.SetParent(room.m_dragStickerCompletedParent.Object);
        Object.Rect.AnchoredPosition = _originalPosition = position;
    }

    void Settle()
    {
        SystemSFX.Sticker_Place.Play();
        App.Tweens.Kill(Transform);
        Show(m_nowScale * LandingSize);
        Transform.ScaleTo(Facing(m_nowScale), LandingSeconds);
    }

    /// <summary>Both layers lie on the room, so a place is the same on either.</summary>
    Vector2 PlaceOf(Vector2 finger) => room.m_captureRect.TryFromScreen(finger, out var point) ? point : Object.Rect.AnchoredPosition;

    void SwipeCheck(Vector2 finger)
    {
        float seconds = (float)(App.Clock.Time - m_lastDragTime);
        if (seconds < SwipeSample || !room.m_captureRect.IsAt(finger, new Vector2(SwipeMargin)))
        {
            return;
        }
        float way = Object.Rect.AnchoredPosition.X - m_lastPosition.X;
        if (MathF.Abs(way) / seconds >= m_minSwipeSpeed)
        {
            Transform.Scale = Transform.Scale with { X = MathF.CopySign(Transform.Scale.X, -way) };
        }
        (m_lastPosition, m_lastDragTime) = (Object.Rect.AnchoredPosition, App.Clock.Time);
    }

    void Show(float size) => Transform.Scale = Facing(size);

    /// <summary>Drawn to look left; mirrored, its width is negative.</summary>
    Vector3 Facing(float size) => new(MathF.CopySign(size, Transform.Scale.X), size, 1);
}
