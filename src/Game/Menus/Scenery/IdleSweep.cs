namespace Orvane.Menus;

/// <summary>Lets a strip that nobody touches sweep to its end and back, to show that there is more, and gives it its sounds.</summary>
public sealed class IdleSweep : Component
{
    /// <summary>Seconds for each column, and of stillness before it begins.</summary>
    const float scrollMultiplier = 3, scrollDelay = 5;

    SnappingScrollRect strip = null!;
    Routine? _scrollRoutine;

    int Columns => strip.Content!.Object.Children.Count / (strip.Content.Object.Get<Grid>()?.ConstraintCount ?? 1);

    /// <summary>Brings an item into the middle, as far as the strip reaches. It has to be laid out.</summary>
    public void ShowItem(int index)
    {
        strip.SetSnappingPositions(Columns);
        float hidden = strip.Content!.Size.X - strip.Viewport!.Size.X;
        var item = strip.Content.Object.Children[index].Rect;
        strip.HorizontalPosition = hidden > 0 ? Math.Clamp((item.AnchoredPosition.X - strip.Viewport.Size.X / 2) / hidden, 0, 1) : 0;
    }

    /// <summary>The child has chosen something: it stays where it is.</summary>
    public void Rest()
    {
        strip.StopAutoScroll();
        OnScrollDragComplete(strip);
    }

    protected override void OnCreate()
    {
        strip = Object.Get<SnappingScrollRect>()!;
        strip.OnDragBegin += OnScrollDragStart;
        strip.OnDragComplete += OnScrollDragComplete;
        strip.OnAutoScrollComplete += OnScrollDragComplete;
        strip.OnBounce += _ => SystemSFX.UI_Scroll_End_Hit.Play();
    }

    protected override void OnActivate() => OnScrollDragComplete(strip);

    void OnScrollDragStart(SnappingScrollRect strip)
    {
        SystemSFX.Swipe_Alt.Play();
        StopRoutine(_scrollRoutine);
    }

    void OnScrollDragComplete(SnappingScrollRect strip)
    {
        StopRoutine(_scrollRoutine);
        _scrollRoutine = StartRoutine(OnScrollInactivity());
    }

    IEnumerator OnScrollInactivity()
    {
        yield return Wait.Until(() => strip.Velocity == default);
        do
        {
            yield return Wait.Seconds(scrollDelay);
        }
        while (IsCovered());
        strip.StartAutoScroll(1, Columns * scrollMultiplier, scrollDelay);
    }

    /// <summary>Whoever comes back from behind a curtain or a message finds the strip as it was.</summary>
    bool IsCovered()
    {
        var hits = new List<Graphic>();
        App.Ui.HitsAt(App.Screen.PlaceOf(Object), hits);
        return hits is [var front, ..] && front.Object.GetAbove<IdleSweep>() != this;
    }
}
