/*
 * Runs a slide show in which the dots hold the choice of page. OnCreate loads the images and makes
 * a dot for each; OnActivate makes the pages and OnDeactivate destroys them, while the dots stay.
 * A change of page passes through GoToScreen, which silences the old page and slides the
 * container, and EndScreenChange starts text, mouse and voice once the slide has ended. One page
 * number indexes images, paginationChildren and voiceLines alike.
 */
using static Orvane.LocalisedTerms.LocalizationKey;
using static Orvane.Menus.MenuServices;

namespace Orvane.Menus;

/// <summary>How the program works: photographs of it side by side, a voice for each, and a dot for each to choose it by.</summary>
public sealed class TutorialMenuController : GrownUpsPanel
{
    const float SlideSeconds = .5f;

    /// <summary>
    /// Indexed by page, so the order here has to follow the images: page 0 says new_tutorial_1,
    /// page 8 intro_welcome, and pages from 9 on have no voice.
    /// </summary>
    static readonly string[] voiceLines =
    [
        AudioVO.new_tutorial_1, AudioVO.new_tutorial_16, AudioVO.new_tutorial_15, AudioVO.new_tutorial_17, AudioVO.new_tutorial_4,
        AudioVO.new_tutorial_5, AudioVO.new_tutorial_7, AudioVO.new_tutorial_8, AudioVO.intro_welcome,
    ];

    public ToggleGroup BreadcrumbGroup = null!;
    public Template BreadcrumbTemplate = null!;
    public Button NextButton = null!, PreviousButton = null!;

    /// <summary>As wide as a page. Each page lies a width further to the right than the one before.</summary>
    public RectTransform screensContainer = null!;
    public Template imgHolder = null!;
    public TutorialMenuContentController tutorialContent = null!;
    public TutorialMouse mouse = null!;

    readonly List<Toggle> paginationChildren = [];
    List<TutorialImage> images = [];

    public int CurrentPage { get; private set; }

    public override void BackButton()
    {
        AudioService?.StopSystemVO();
        base.BackButton();
    }

    public void NextScreen() => GoToScreen(CurrentPage + 1);
    public void PreviousScreen() => GoToScreen(CurrentPage - 1);

    public void GoToScreen(int index)
    {
        if (index < 0 || index >= images.Count)
        {
            return;
        }
        // From page 0 to 1: dot 1 is still off, so it is switched on, its Changed handler calls
        // GoToScreen(1) again, and that second call finds it on and does the work. The first must
        // return, or the slide would start twice.
        if (!paginationChildren[index].IsOn)
        {
            paginationChildren[index].IsOn = true;      // it clicks and comes back here
            return;
        }
        AudioService?.StopSystemVO();
        mouse.Stop();
        tutorialContent.Object.ActiveSelf = false;
        CurrentPage = index;
        App.Tweens.Kill(screensContainer);
        screensContainer.SlideToX(PlaceOf(index), SlideSeconds).With(Ease.OutCubic).Then(EndScreenChange);
        PreviousButton.Interactable = index > 0;
        NextButton.Interactable = index < images.Count - 1;
    }

    protected override void OnCreate()
    {
        images = App.Assets.Load<TutorialImageDescriptor>("TutorialContent/TutorialImageDescriptor")?.tutorialImages ?? [];
        if (images.Count == 0)
        {
            Log.Error("UITutorialMenuController::LoadTutorialImages -> sprites.Length is equals or less than 0.");
        }
        foreach (var (page, _) in images.Index())
        {
            var dot = BreadcrumbTemplate.Instantiate(BreadcrumbGroup.Object).Get<Toggle>()!;
            dot.Group = BreadcrumbGroup;
            dot.Changed.Add(on =>
            {
                if (on)
                {
                    SystemSFX.UI_Button_Press.Play();
                    GoToScreen(page);
                }
            });
            paginationChildren.Add(dot);
        }
    }

    protected override void OnActivate()
    {
        Analytics?.Send("tutorial_start");
        foreach (var (page, image) in images.Index())
        {
            // The anchors count in widths of the container: page 2 reaches from 2 to 3, so pages
            // follow its size.
            var holder = imgHolder.Instantiate(screensContainer.Object);
            (holder.Rect.AnchorMin, holder.Rect.AnchorMax) = (new Vector2(page, 0), new Vector2(page + 1, 1));
            holder.Find("Sheet/Photograph")!.Get<Image>()!.Texture = image.Picture;
        }
        screensContainer.AnchoredPosition = Vector2.Zero;
        // Silently, so that the handler neither clicks nor turns the page; GoToScreen(0) then
        // finds the dot on and goes straight through, and its slide from 0 to 0 still ends in
        // EndScreenChange.
        paginationChildren.FirstOrDefault()?.SetSilently(true);
        GoToScreen(0);
    }

    protected override void OnDeactivate()
    {
        mouse.Stop();
        App.Tweens.Kill(screensContainer);
        foreach (var page in screensContainer.Object.Children.ToArray())
        {
            page.Destroy();
        }
    }

    protected override void OnRectChanged()
    {
        // A running slide aims at a place reckoned with the old width, so it is completed and the
        // place set anew: page 2 at width 800 lies at -1600.
        App.Tweens.Kill(screensContainer, complete: true);
        screensContainer.AnchoredPosition = new Vector2(PlaceOf(CurrentPage), 0);
    }

    float PlaceOf(int page) => -page * screensContainer.Size.X;

    void EndScreenChange()
    {
        tutorialContent.Object.ActiveSelf = true;
        tutorialContent.UpdateContent(CurrentPage);
        mouse.Play(images[CurrentPage]);
        if (CurrentPage < voiceLines.Length)
        {
            AudioService?.PlaySystemVO(voiceLines[CurrentPage]);
        }
    }
}
