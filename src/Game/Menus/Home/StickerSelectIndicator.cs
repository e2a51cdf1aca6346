namespace Orvane.Menus;

/// <summary>The badge that counts the new pages of a pack. It glows on and off.</summary>
public sealed class StickerSelectIndicator : Component
{
    public Image? _swapIndicatorImage;
    public Text StickerCountIndicator = null!;

    public int Count { get; private set; }

    public void RefreshCount(int newCount)
    {
        Count = newCount;
        StickerCountIndicator.Value = $"{newCount}";
    }

    protected override void OnBegin()
    {
        _swapIndicatorImage?.Alpha = 0;
        _swapIndicatorImage?.FadeTo(1, 1).With(Ease.Linear).Repeated(-1, Repeat.PingPong);
    }
}
