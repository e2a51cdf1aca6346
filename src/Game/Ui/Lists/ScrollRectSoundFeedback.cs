namespace Orvane.UI.Common;

/// <summary>Lets the list on its object be heard: when a drag begins, and when it runs over an end.</summary>
public sealed class ScrollRectSoundFeedback : Component
{
    public bool hasSwipeSfx = true;
    public SystemSFX onSwipeSfx = SystemSFX.Swipe;
    public bool hasBounceSfx = true;
    public SystemSFX onBounceSfx = SystemSFX.UI_Scroll_End_Hit;

    readonly EdgeBounce edges = new();
    CustomScrollRect? _scrollRect;

    protected override void OnCreate() => _scrollRect = Object.Get<CustomScrollRect>();
    protected override void OnActivate() => _scrollRect?.OnDragBegin += OnSwipe;
    protected override void OnDeactivate() => _scrollRect?.OnDragBegin -= OnSwipe;

    protected override void OnLateTick()
    {
        if (hasBounceSfx && _scrollRect != null && edges.HasBounced(_scrollRect))
        {
            onBounceSfx.Play();
        }
    }

    void OnSwipe(CustomScrollRect list)
    {
        if (hasSwipeSfx)
        {
            onSwipeSfx.Play();
        }
    }
}
