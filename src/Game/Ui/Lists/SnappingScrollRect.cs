namespace Orvane.UI.Common;

/// <summary>A row that knows where its items begin, and that can sweep by itself to show that there is more.</summary>
public sealed class SnappingScrollRect : NestedScrollRect
{
    readonly EdgeBounce edges = new();
    float[] snapPoints = [];
    Tween? autoScrollSequence;

    /// <summary>Any drag that starts on it, also one that it hands on to the list around it.</summary>
    public new event Action<SnappingScrollRect>? OnDragBegin;
    public event Action<SnappingScrollRect>? OnDragComplete;
    public event Action<SnappingScrollRect>? OnBounce;

    /// <summary>The sweep has come back. One that was cut short says nothing.</summary>
    public event Action<SnappingScrollRect>? OnAutoScrollComplete;

    public bool IsDragging { get; private set; }
    public bool IsAutoScrolling => autoScrollSequence is { IsRunning: true };

    /// <summary>Makes a snap point for each of the first items, as they are laid out now, and one for each end.</summary>
    public void SetSnappingPositions(int numItems)
    {
        float hidden = Content!.Size.X - Viewport!.Size.X;
        var items = Content.Object.Children;
        var points = items.Take(hidden > 0 ? numItems : 0)
            .Select(item => Math.Clamp((item.Rect.AnchoredPosition.X - items[0].Rect.AnchoredPosition.X) / hidden, 0, 1));
        SetSnapPoints([.. points.Prepend(0).Append(1).Distinct()]);
    }

    /// <param name="points">Horizontal positions, 0 to 1.</param>
    public void SetSnapPoints(float[] points) => snapPoints = points;

    public void SnapTo(int id)
    {
        if (id >= 0 && id < snapPoints.Length)
        {
            HorizontalPosition = snapPoints[id];
        }
    }

    /// <summary>Sweeps to a position, rests there and sweeps back to the start.</summary>
    /// <param name="duration">Seconds for the whole length.</param>
    public void StartAutoScroll(float amountToShow, float duration, float pauseDuration)
    {
        if (Content!.Object.Children.Count == 0 || IsDragging)
        {
            return;
        }
        StopAutoScroll();
        autoScrollSequence = new TweenSequence(this)
            .Append(SweepTo(amountToShow, MathF.Max(0, 1 - HorizontalPosition) * duration))
            .Wait(pauseDuration)
            .Append(SweepTo(0, duration))
            .Then(() => OnAutoScrollComplete?.Invoke(this));

        Tween SweepTo(float goal, float seconds) =>
            Tween.To(this, () => HorizontalPosition, x => HorizontalPosition = x, goal, seconds).With(Ease.Linear);
    }

    public void StopAutoScroll() => autoScrollSequence?.Kill();

    /// <summary>The even gap with which as many whole items as possible fill the window.</summary>
    public float GetItemSpacing(float itemWidth)
    {
        float width = Viewport!.Size.X, count = MathF.Floor(width / itemWidth);
        return count < 2 ? 0 : (width - count * itemWidth) / (count - 1);
    }

    public override void OnBeginDrag(PointerEvent eventData)
    {
        StopAutoScroll();
        base.OnBeginDrag(eventData);
        IsDragging = true;
        OnDragBegin?.Invoke(this);
    }

    public override void OnEndDrag(PointerEvent eventData)
    {
        base.OnEndDrag(eventData);
        IsDragging = false;
        OnDragComplete?.Invoke(this);
    }

    public override void OnWheel(float notches)
    {
        StopAutoScroll();
        base.OnWheel(notches);
    }

    protected override void OnLateTick()
    {
        if (Movement == ScrollMovement.Elastic && edges.HasBounced(this))
        {
            OnBounce?.Invoke(this);
        }
        base.OnLateTick();
    }

    protected override void OnDeactivate()
    {
        StopAutoScroll();
        IsDragging = false;
        base.OnDeactivate();
    }
}
