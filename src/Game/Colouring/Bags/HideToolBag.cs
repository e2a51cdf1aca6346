namespace Orvane.Painting;

/// <summary>Slides a bag out of the way and back: its awning goes up and its body down, until only a strip with a handle is left.</summary>
public sealed class HideToolBag : Component
{
    const float animationDuration = .1f, Strip = 50, HiddenShareOfAwning = .4f;

    /// <summary>When the screen opens the bag comes slowly enough to be seen, and not before the curtain has moved.</summary>
    const float EntranceDelay = .2f, EntranceSeconds = .35f;

    public RectTransform UpPannel = null!, DownPannel = null!;
    public Button DownwardButton = null!, UpwardButton = null!;

    /// <summary>What lies in the bag: nothing of it peeps out of the strip.</summary>
    public CanvasGroup contents = null!;

    Action<bool>? showBagCallback;
    Tween? sliding;

    /// <summary>0 in, 1 out.</summary>
    float away;

    /// <summary>In, or on its way in.</summary>
    public bool IsShown { get; private set; } = true;

    /// <param name="callback">Hears when a slide has ended.</param>
    public void Init(Action<bool> callback) => showBagCallback = callback;

    public void OnHide() => Slide(show: false);
    public void OnShow() => Slide(show: true);

    protected override void OnCreate()
    {
        Place(1);
        sliding = Tween.To(this, () => away, Place, 0, EntranceSeconds).With(Ease.OutBack).After(EntranceDelay);
    }

    void Slide(bool show)
    {
        if (IsShown == show)
        {
            return;
        }
        IsShown = contents.BlocksPointers = show;
        sliding?.Kill();
        sliding = Tween.To(this, () => away, Place, show ? 0 : 1, animationDuration).With(Ease.InSine).Then(Arrive);
    }

    void Arrive()
    {
        DownwardButton.Object.ActiveSelf = IsShown;
        UpwardButton.Object.ActiveSelf = !IsShown;
        showBagCallback?.Invoke(IsShown);
    }

    void Place(float share)
    {
        away = share;
        UpPannel.AnchoredPosition = UpPannel.AnchoredPosition with { Y = UpPannel.Size.Y * float.Lerp(HiddenShareOfAwning, 1, share) };
        DownPannel.AnchoredPosition = DownPannel.AnchoredPosition with { Y = (Strip - DownPannel.Size.Y) * share };
        contents.Alpha = 4 * (1 - share);
    }
}
