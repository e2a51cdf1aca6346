namespace Orvane.UI;

/// <summary>The curtain of the theatre: closed while its object is on. Its halves lie beside that object, so they are still seen opening.</summary>
public sealed class Curtain : Component
{
    const float CloseSeconds = .3f, OpenSeconds = .35f;

    public RectTransform? left;
    public RectTransform? right;

    /// <summary>0 open, 1 closed.</summary>
    float closed;
    Tween? tween;

    public bool IsClosed => closed > .999f;

    protected override void OnCreate() => Show(0);
    protected override void OnActivate() => Move(1, CloseSeconds);
    protected override void OnDeactivate() => Move(0, OpenSeconds);

    protected override void OnRectChanged() => Show(closed);

    void Move(float goal, float seconds)
    {
        tween?.Kill();
        tween = Tween.To(left, () => closed, Show, goal, seconds).With(Ease.InOutSine);
    }

    void Show(float share)
    {
        closed = share;
        Place(left, -1);
        Place(right, 1);

        void Place(RectTransform? half, int side)
        {
            half?.Object.ActiveSelf = share > 0;
            half?.AnchoredPosition = new((1 - share) * side * half.Size.X, 0);
        }
    }
}
