using static Orvane.Playset.RecyclingController;

namespace Orvane.DressUp;

/// <summary>Lets a finger take a worn thing off: dragged into the bin it is gone, dropped anywhere else it goes back to its place.</summary>
public sealed class CharacterPartRecycle : Component, IBeginDrag, IDrag, IEndDrag
{
    /// <summary>Shares of the screen, from the bottom left.</summary>
    const float RECYCLING_AREA_WIDTH = .16f, RECYCLING_AREA_HEIGHT = .16f;

    /// <summary>Pixels to either side until the thing comes off: a tap with a shaky hand leaves it on.</summary>
    const float PullDistance = 8;

    /// <summary>From the finger to the thing's middle, so that the finger doesn't hide it.</summary>
    static readonly Vector2 besideFinger = new(55, 10);

    public ClothesMenuController _clothesMenu = null!;

    CharacterNode _characterNode = null!;
    bool _dragStarted, _isInRecyclingArea;

    public void OnBeginDrag(PointerEvent pointer) => _dragStarted = _isInRecyclingArea = false;

    public void OnDrag(PointerEvent pointer)
    {
        if (!_dragStarted)
        {
            if (MathF.Abs(pointer.Position.X - pointer.PressPosition.X) <= PullDistance)
            {
                return;
            }
            _dragStarted = true;
            _clothesMenu.characterGroup.DisableEditButtons();
            _characterNode.SetDragOffsets(true);
            Object.SiblingIndex = Object.Parent!.Children.Count - 1;
            Tell(BinState.Opening, held: true);
        }
        if (Object.Parent!.Rect.TryFromScreen(pointer.Position, out var finger))
        {
            Object.Rect.AnchoredPosition = finger + besideFinger;
        }
        bool inside = pointer.Position.X <= RECYCLING_AREA_WIDTH * App.Screen.Width
            && pointer.Position.Y <= RECYCLING_AREA_HEIGHT * App.Screen.Height;
        if (inside != _isInRecyclingArea)
        {
            _isInRecyclingArea = inside;
            Tell(inside ? BinState.Interacting : BinState.InteractingCancelled, held: true);
        }
    }

    public void OnEndDrag(PointerEvent pointer)
    {
        if (!_dragStarted)
        {
            return;
        }
        bool removes = _isInRecyclingArea && !pointer.IsCanceled;
        PutBack();
        if (removes)
        {
            _clothesMenu.OnRemoveItem(_characterNode._kind);
        }
        Tell(removes ? BinState.InteractingFinished : BinState.Closing, held: false);
    }

    protected override void OnCreate() => _characterNode = Object.Get<CharacterNode>()!;

    protected override void OnDeactivate()
    {
        if (_dragStarted)
        {
            PutBack();
        }
    }

    void PutBack()
    {
        _dragStarted = false;
        _characterNode.SetDragOffsets(false);
        Object.Rect.AnchoredPosition = Vector2.Zero;
        _clothesMenu.characterGroup.MoveDressLayer();
    }
}
