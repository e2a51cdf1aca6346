namespace Orvane.Menus;

/// <summary>The badge that counts the new pages of a pack. It glows on and off.</summary>
public sealed class StickerSelectIndicator : Component
{
    /// <summary>Each change has the row of packs drawn anew, for as long as the menu is open: more of them can't be seen.</summary>
    const int ChangesASecond = 6;

    public Image? _swapIndicatorImage;
    public Text StickerCountIndicator = null!;

    public int Count { get; private set; }

    public void RefreshCount(int newCount)
    {
        Count = newCount;
        StickerCountIndicator.Value = $"{newCount}";
    }

    /// <summary>A second on, a second off, and all badges together.</summary>
    protected override void OnTick()
    {
        float time = (float)(App.Clock.Time % 2), glow = time < 1 ? time : 2 - time;
        _swapIndicatorImage?.Alpha = MathF.Round(glow * ChangesASecond) / ChangesASecond;
    }
}
