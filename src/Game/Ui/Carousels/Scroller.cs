namespace Orvane.UI.Carousels;

/// <summary>A position on a ring of items that follows the finger and comes to rest on a whole one. It shows nothing itself.</summary>
public sealed class Scroller : Component, IBeginDrag, IDrag, IEndDrag, IWheel
{
    const float SnapSeconds = .35f;

    /// <summary>A flick carries as far as its speed would in this time, but never past the next item.</summary>
    const float SwingSeconds = .25f;

    /// <summary>Units that a finger goes from one item to the next.</summary>
    public float ItemWidth = 440;

    float position, velocity, lastPosition;
    PointerEvent? dragging;
    Tween? snapping;

    public event Action? DragBegan;
    public event Action? PositionChanged;

    /// <summary>The finger has left it on this item.</summary>
    public event Action<int>? SelectionChanged;

    public int TotalCount { get; set; }
    public bool IsDragging => dragging != null;

    /// <summary>In items. It counts on beyond both ends; <see cref="ItemAt"/> says which item stands at a place.</summary>
    public float Position
    {
        get => position;
        private set
        {
            position = value;
            PositionChanged?.Invoke();
        }
    }

    public int ItemAt(int place) => (place % TotalCount + TotalCount) % TotalCount;

    public void JumpTo(int index)
    {
        snapping?.Kill();
        Position = index;
    }

    /// <summary>By the shorter way round; onwards where both are alike.</summary>
    public void ScrollTo(int index)
    {
        int here = (int)MathF.Round(position), ahead = ItemAt(index - here);
        SnapTo(here + (ahead <= TotalCount / 2 ? ahead : ahead - TotalCount));
    }

    public void OnBeginDrag(PointerEvent pointer)
    {
        if (TotalCount > 1 && dragging == null)
        {
            snapping?.Kill();
            (dragging, velocity, lastPosition) = (pointer, 0, position);
            DragBegan?.Invoke();
        }
    }

    public void OnDrag(PointerEvent pointer)
    {
        if (dragging == pointer && Object.Rect.TryFromScreen(pointer.Position, out var now)
            && Object.Rect.TryFromScreen(pointer.Position - pointer.Delta, out var before))
        {
            Position -= (now.X - before.X) / ItemWidth;
        }
    }

    public void OnEndDrag(PointerEvent pointer)
    {
        if (dragging == pointer)
        {
            dragging = null;
            Choose((int)Math.Clamp(MathF.Round(position + velocity * SwingSeconds), MathF.Floor(position), MathF.Ceiling(position)));
        }
    }

    public void OnWheel(float notches)
    {
        if (TotalCount > 1 && dragging == null && snapping is not { IsRunning: true })
        {
            Choose((int)MathF.Round(position) - Math.Sign(notches));
        }
    }

    protected override void OnLateTick()
    {
        if (dragging != null)
        {
            velocity = float.Lerp(velocity, (position - lastPosition) / App.Clock.Delta, App.Clock.Delta * 10);
            lastPosition = position;
        }
    }

    protected override void OnDeactivate() => dragging = null;

    void Choose(int place)
    {
        SnapTo(place);
        SelectionChanged?.Invoke(ItemAt(place));
    }

    void SnapTo(int place)
    {
        snapping?.Kill();
        snapping = Tween.To(this, () => position, p => Position = p, place, SnapSeconds).With(Ease.OutCubic);
    }
}
