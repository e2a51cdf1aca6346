using static Orvane.Menus.MenuServices;
using static Orvane.UI.UIMenuStates;

namespace Orvane.Menus;

/// <summary>Leads through the home scene: from the intro to the hub and back, or straight to the place from which the child left.</summary>
public sealed class UIController : HomeController
{
    public const string MainMenuMusic = "mainmenu_music";
    public const string NewUncoloredPages = "new_uncolored";
    const int BannersAtFirst = 3;
    const float IntroOpeningSeconds = 1, IntroLeavingSeconds = 1;

    public IntroPlayCanvas _introPlayCanvas = null!;
    public MainMenuCanvas _mainMenuCanvas = null!;
    public SettingsMenuController _settingsMenu = null!;
    public TutorialMenuController _tutorialMenu = null!;
    public CreditsMenuController _creditsMenu = null!;

    /// <summary>Asks grown-ups for a review, now and then. Off until the intro has been seen.</summary>
    public SceneObject? _inAppReviewGo;

    /// <summary>The dressing room has scenery of its own in place of this.</summary>
    public SceneObject _background = null!;
    public MenuController _dressupCanvas = null!;

    CanvasGroup _panelGroup = null!;
    Routine? returning;

    /// <summary>The hub goes on from screen to screen by itself: this stays the one at which it was entered.</summary>
    public MenuState CurrentState { get => currentState; set => currentState = value; }

    /// <summary>Near 4 : 3, where grids have smaller cells.</summary>
    public static bool IsAspectRatioCloseToTarget(int width, int height) => MathF.Abs((float)width / height - 4f / 3) <= .15f;

    /// <summary>Shows on a pack's button how many of its pages are new, in place of what the button said before.</summary>
    public static void ColoringPageNewlySelectedCount(SceneObject button, string filterName)
    {
        button.GetBelow<StickerSelectIndicator>(inactive: true)?.Object.Destroy();
        int count = filterName == NewUncoloredPages ? 0
            : OrvaneDataService.Instance.GetStickerDataForFilter(filterName).Count(page => page.IsColoringPageNewlyUnlocked);
        if (count > 0)
        {
            CreateNewlySelectedStickerTemplate(button, count);
        }
    }

    public static void CreateNewlySelectedStickerTemplate(SceneObject parent, int count) =>
        App.Current.Assets.Load<Template>("Templates/UI/category_button_new_indicator")?.Instantiate(parent)
            .Get<StickerSelectIndicator>()?.RefreshCount(count);

    public override bool IsOnTheWay => base.IsOnTheWay || returning is { IsRunning: true };

    public override void ShowMenu(MenuState newTargetState, bool immediate = false)
    {
        if (IsLeaving)
        {
            return;
        }
        switch (currentState)
        {
            case MenuState.Transitioning:
                return;
            case MenuState.Invalid:
                break;
            case MenuState.IntroPlayScreen when newTargetState == MenuState.SettingsMenuScreen:
                _introPlayCanvas.HideMenu(0);
                break;
            case MenuState.IntroPlayScreen:
                _introPlayCanvas.HideMenu(IntroLeavingSeconds);
                StartRoutine(TransitioningInteractionDelay(IntroLeavingSeconds));
                break;
            case MenuState.MainDressUpClothesSelectMenu:
                _dressupCanvas.HideMenu(0);
                break;
            default:
                (PageForGrownUps(currentState) ?? (MenuController)_mainMenuCanvas).HideMenu(0);
                break;
        }
        if (newTargetState != MenuState.IntroPlayScreen && PageForGrownUps(newTargetState) == null)
        {
            newTargetState = _mainMenuCanvas.GoToAnnouncedContent() ?? newTargetState;
        }
        _background.ActiveSelf = newTargetState != MenuState.MainDressUpClothesSelectMenu;
        if (newTargetState == MenuState.MainDressUpClothesSelectMenu)
        {
            _dressupCanvas.ShowMenu(0);
        }
        else if (newTargetState == MenuState.IntroPlayScreen)
        {
            _inAppReviewGo?.ActiveSelf = true;
            _introPlayCanvas.ShowMenu(0);
            _introPlayCanvas.StartRoutine(PrepareHub());
        }
        else if (PageForGrownUps(newTargetState) is { } page)
        {
            page.ShowMenu(0);
        }
        else
        {
            // whatever another scene asks for, the child never stands before an empty stage
            newTargetState = _mainMenuCanvas.HasScreen(newTargetState) ? newTargetState : MenuState.MainMenu;
            _mainMenuCanvas.CurrentState = newTargetState;
            _mainMenuCanvas.ShowMenu(0);
        }
        (currentState, targetState) = (MenuState.Transitioning, newTargetState);
    }

    public override void OnBack()
    {
        switch (currentState)
        {
            case MenuState.IntroPlayScreen:
                ExitWithPrompt();
                break;
            case MenuState.MainMenu:
                Analytics?.Send("homescreen_back_to_landing_page");
                ReturnToIntro();
                break;
            case MenuState.MainPlaysetSelectMenu:
                ReturnToIntro();
                break;
            case MenuState.MainColoringPageSelectMenu or MenuState.MainGalleryMenu
                or MenuState.MainDressUpSelectMenu or MenuState.MainHivernDressUpSelectMenu or MenuState.MainZorboDressUpSelectMenu:
                ShowMenu(MenuState.MainMenu);
                break;
            case MenuState.MainDressUpClothesSelectMenu:
                ShowMenu(DequeueState() ?? MenuState.MainDressUpSelectMenu);
                break;
        }
    }

    protected override void OnCreate() => _panelGroup = Object.Get<CanvasGroup>()!;

    protected override void OnBegin()
    {
        _introPlayCanvas.InstantDisable();
        _mainMenuCanvas.InstantDisable();
        _dressupCanvas.InstantDisable();
        ShowStartNavigation();
    }

    GrownUpsPanel? PageForGrownUps(MenuState state) => state switch
    {
        MenuState.SettingsMenuScreen => _settingsMenu,
        MenuState.TutorialScreen => _tutorialMenu,
        MenuState.CreditsScreen => _creditsMenu,
        _ => null,
    };

    void ShowStartNavigation()
    {
        AudioService?.PlayMusic(MainMenuMusic);
        var state = DequeueState();
        var grid = MessagingManagerHelper.TryGetMessageAndClear<MainColoringPageMenuBroadcast>(MainColoringPageMenuBroadcast.channel);
        if (state == MenuState.MainColoringPageSelectMenu && grid != null)
        {
            _mainMenuCanvas.SetupFilters(grid.ipFilter, grid.characterFilter, grid.brandFilter, grid.coloringPageIndex);
        }
        _mainMenuCanvas._freeContentCanvas.firstItem = state == MenuState.FreeContentMenu ? grid?.coloringPageIndex ?? 0 : 0;
        ShowMenu(state ?? MenuState.IntroPlayScreen);
    }

    /// <summary>Where whoever came before wants the child to go.</summary>
    internal static MenuState? DequeueState() => MessagingManager.Instance.HasQueueItems(MenuStateBroadcast.channel)
        ? MessagingManagerHelper.DequeueMessage<MenuStateBroadcast>(MenuStateBroadcast.channel)?.targetMenuState : null;

    void ReturnToIntro()
    {
        if (returning is not { IsRunning: true })
        {
            returning = StartRoutine(Return());
        }

        // its pictures were put away
        IEnumerator Return()
        {
            _panelGroup.Interactable = false;
            try
            {
                yield return App.Ui.Prepare(_introPlayCanvas.Object);
            }
            finally
            {
                _panelGroup.Interactable = true;        // whatever fails, the child can go on
            }
            ShowMenu(MenuState.IntroPlayScreen);
        }
    }

    /// <summary>While the intro stands still the hub's pictures go to the GPU. Otherwise it stutters as it rolls in.</summary>
    IEnumerator PrepareHub()
    {
        yield return Wait.Seconds(IntroOpeningSeconds);
        yield return App.Ui.Prepare(_mainMenuCanvas.Object);
        foreach (var banner in _mainMenuCanvas._mainColoringCanvas._featuredContent.Take(BannersAtFirst))
        {
            banner.Sprite?.Bind(App.Gpu);
            yield return null;
        }
    }

    IEnumerator TransitioningInteractionDelay(float time)
    {
        _panelGroup.Interactable = false;
        yield return Wait.Seconds(time);
        _panelGroup.Interactable = true;
        yield return null;
        if (!_introPlayCanvas.Object.IsActive)
        {
            App.Ui.PutAway(_introPlayCanvas.Object);        // a third of what the hub's pictures take
        }
    }
}
