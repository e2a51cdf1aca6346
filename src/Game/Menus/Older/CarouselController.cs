namespace Orvane.Menus;

/// <summary>
/// A strip of banners that waits above the screen until it is pulled down. Every few seconds the next banner slides in, from the side to which
/// the child last swiped. The strip ends with a copy of the first banner, so that it can begin anew unseen.
/// </summary>
public sealed class CarouselController : Component, IDrag
{
    const int adWidth = 1024;
    const float transitionDelay = 8, transitionTime = 1, PullSeconds = .5f;

    public List<BannerAdSetting> BannerAdSettings = [];
    public Template AdHolderTemplate = null!;

    /// <summary>Its left padding moves the strip.</summary>
    public Row horizontalLayoutGroup = null!;

    /// <summary>Gets a tapped banner's link and name.</summary>
    public Action<string, string>? onOpenURL;

    float carouselInitialPosition, currentTransitionTime, leftPadding;
    int adCount, transitionIndex, direction = 1;
    double timeLastTransitionEnded;
    bool transitioning, transitionActive;

    /// <summary>The strip has been pulled down.</summary>
    public bool IsVisible { get; private set; }

    public void OpenUrl(string url, string advertName)
    {
        SystemSFX.UI_Button_Press.Play();
        onOpenURL?.Invoke(url, advertName);
    }

    /// <summary>Back to the first banner.</summary>
    public void ResetCarousel()
    {
        transitionIndex = 0;
        Scroll(0);
    }

    /// <summary>Doesn't wait for the next slide.</summary>
    public void FastForwardCarousel() => timeLastTransitionEnded = double.NegativeInfinity;

    /// <summary>Slides to the banner whose turn it is, from where the strip stood before.</summary>
    public void StartAnimatedTransition() => (currentTransitionTime, transitionActive) = (0, true);

    /// <summary>Pulls the strip down, or lets it go up again.</summary>
    public void AnimateCarousel()
    {
        if (transitioning)
        {
            return;
        }
        (transitioning, transitionActive) = (true, false);
        float y = Object.Rect.AnchoredPosition.Y, target = y == carouselInitialPosition ? y / 2 : carouselInitialPosition;
        SystemSFX.UI_Panel_Slide.Play();
        Object.Rect.SlideToY(target, PullSeconds).With(Ease.OutCubic).Then(() =>
        {
            (transitioning, transitionActive) = (false, true);
            IsVisible = target != carouselInitialPosition;
        });
    }

    public void OnDrag(PointerEvent pointer)
    {
        if (pointer.Delta.X != 0)
        {
            direction = pointer.Delta.X < 0 ? 1 : -1;
        }
    }

    protected override void OnCreate()
    {
        carouselInitialPosition = Object.Rect.AnchoredPosition.Y;
        foreach (var banner in BannerAdSettings.Append(BannerAdSettings[0]).Select(setting => setting.Ours).OfType<PlatformAdSetting>())
        {
            var cell = AdHolderTemplate.Instantiate(horizontalLayoutGroup.Object);
            cell.Name = $"Banner{adCount++}";
            cell.GetBelow<Image>()!.Texture = banner.Image;
            cell.GetBelow<Button>()!.Clicked.Add(() => OpenUrl(banner.Url, banner.CrossSellClickedKey));
        }
    }

    protected override void OnActivate() => timeLastTransitionEnded = App.Clock.Time;

    /// <summary>Whoever comes back finds the strip where it was at the start.</summary>
    protected override void OnDeactivate()
    {
        App.Tweens.Kill(Object.Rect);
        Object.Rect.AnchoredPosition = Object.Rect.AnchoredPosition with { Y = carouselInitialPosition };
        transitioning = IsVisible = false;
    }

    protected override void OnPhysicsTick()
    {
        if (transitionActive)
        {
            Slide();
        }
        else if (!transitioning && adCount > 1 && App.Clock.Time - timeLastTransitionEnded > transitionDelay)
        {
            StartSlide();
        }
    }

    void StartSlide()
    {
        int last = adCount - 1;
        transitionIndex = direction > 0 && transitionIndex >= last ? 0 : direction < 0 && transitionIndex <= 0 ? last : transitionIndex;
        leftPadding = transitionIndex * -adWidth;
        Scroll(leftPadding);
        transitionIndex += direction;
        StartAnimatedTransition();
    }

    void Slide()
    {
        currentTransitionTime = MathF.Min(currentTransitionTime + Clock.StepSeconds, transitionTime);
        float t = currentTransitionTime / transitionTime, share = Math.Clamp(t * t * (t * (6 * t - 15) + 10), 0, 1);
        Scroll(leftPadding + (transitionIndex * -adWidth - leftPadding) * share);
        if (share >= 1)
        {
            (transitionActive, direction, timeLastTransitionEnded) = (false, 1, App.Clock.Time);
        }
    }

    void Scroll(float padding) => horizontalLayoutGroup.Padding = horizontalLayoutGroup.Padding with { Left = MathF.Truncate(padding) };
}
