namespace StickerBook;

/// <summary>Someone who lives at the castle and hops when tapped.</summary>
public sealed class CastleDweller : Component, IPointerClick
{
    const float Height = 54, UpSeconds = .18f, DownSeconds = .42f;

    public RectTransform figure = null!;

    public void OnPointerClick(PointerEvent pointer)
    {
        App.Tweens.Kill(figure);
        new TweenSequence(figure).Append(figure.SlideToY(Height, UpSeconds).With(Ease.OutQuad))
            .Append(figure.SlideToY(0, DownSeconds).With(Ease.OutBounce));
    }
}
