/*
 * Runs the hub of the home scene. UIController sets CurrentState and calls ShowMenu, which clears
 * every screen, opens the chosen one through ShowSubmenuMenu and starts the roll-in. From then on
 * tabs, links and the back button change screens through ShowSubmenuMenu, which maps a state to
 * its screen with ScreenOf and keeps the side tabs in step. The clothes menu lies outside the hub,
 * so that state is handed to UIController. Requests from links are turned into a screen, with its
 * filters or presets set, before the hub opens.
 */
using static Orvane.UI.UIMenuStates;

namespace Orvane.Menus;

/// <summary>The hub: the tabs at the side, the back button, and one screen at a time between them.</summary>
public sealed class MainMenuCanvas : MenuController
{
    /// <summary>In which the hub rolls in.</summary>
    const float AppearSeconds = 1;

    /// <summary>The child sees where it is before a link leads it on, but has no time to tap anything else.</summary>
    internal const float RedirectionSeconds = .1f;

    public UIController _canvasController = null!;
    public SidePanelController _sidePanelController = null!;
    public MainColoringCanvas _mainColoringCanvas = null!;
    public GalleryCanvas _galleryCanvas = null!;
    public IpCategoriesCanvas _ipCategoriesCanvas = null!;
    public PackCategoriesCanvas _packCategoriesCanvas = null!;
    public ColoringCanvas _coloringCanvas = null!;
    public DressUpCanvas _dressUpCanvas = null!;
    public FreeContentCanvas _freeContentCanvas = null!;
    public PlayCanvas _playCanvas = null!;
    public CanvasGroup _backButtonPanelGroup = null!;
    public RectTransform _panelRect = null!;
    public RectTransform _backButtonRect = null!;
    public SceneObject _crossPromoButton = null!;

    /// <summary>
    /// _currentState is the screen on show, Invalid while there is none, unlike CurrentState, which
    /// is only read when the hub opens. _previousState matters to BackButton alone, and only while
    /// the page grid is showing.
    /// </summary>
    MenuState _currentState = MenuState.Invalid, _previousState = MenuState.Invalid;

    /// <summary>The screen with which the hub opens the next time.</summary>
    public MenuState CurrentState { get; set; } = MenuState.Invalid;

    /// <summary>
    /// UIController asks this before it opens the hub, and falls back to MainMenu when the answer
    /// is no.
    /// </summary>
    public bool HasScreen(MenuState state) => ScreenOf(state) != null;

    public override void ShowMenu(float transitionTime)
    {
        base.ShowMenu(transitionTime);
        // Afterwards only the screen that ShowSubmenuMenu opens is on, whatever was active before.
        // ToList ends the search before the first screen is switched off.
        foreach (var screen in Object.GetAllBelow<HubScreen>().ToList())
        {
            screen.InstantDisable();
        }
        _crossPromoButton.ActiveSelf = MenuServices.ShowsOtherPrograms;
        ShowSubmenuMenu(CurrentState);
        StartRoutine(Appear());
    }

    public override void HideMenu(float transitionTime)
    {
        // The next ShowMenu counts on Invalid here: were the old state kept, reopening the hub at
        // the same screen would return early from ShowSubmenuMenu, with every screen already
        // disabled.
        ResetCurrentState();
        base.HideMenu(transitionTime);
    }

    public void ShowSubmenuMenu(MenuState newTargetState)
    {
        if (newTargetState == MenuState.MainDressUpClothesSelectMenu)
        {
            _canvasController.ShowMenu(newTargetState);
            return;
        }
        // Asking for the screen already on show, or for a state that has none in the hub, leaves
        // everything as it is.
        if (newTargetState == _currentState || ScreenOf(newTargetState) is not { } screen)
        {
            return;
        }
        // back from a page grid and back again must not lead to that grid once more
        _previousState = _currentState == MenuState.MainColoringPageSelectMenu ? MenuState.Invalid : _currentState;
        // Must come before _currentState is overwritten, since the old state is what finds the
        // screen to hide.
        ResetCurrentState();
        // Every screen but play and dress-up belongs to the colouring tab, the gallery and the
        // free content included.
        _sidePanelController.ShowPanel(screen == _playCanvas ? PanelState.PlayPanel
            : screen == _dressUpCanvas ? PanelState.DressUpPanel : PanelState.ColorPanel);
        _currentState = newTargetState;
        screen.ShowMenu(0);
    }

    /// <summary>To the clothes of a character, in the outfit that it wore last.</summary>
    /// <param name="variantIndex">Its place in the dress-up menu.</param>
    /// <param name="returnState">The screen to which the child comes back.</param>
    public void ShowClothes(int variantIndex, MenuState returnState)
    {
        if (MenuServices.IsLeaving)
        {
            return;
        }
        if (BodyOf(variantIndex) is not { } body)
        {
            Log.Warning($"MainMenuCanvas::ShowClothes - there is no character {variantIndex}");
            return;
        }
        // Checked before anything is queued, so a download that doesn't succeed leaves no messages
        // behind. The callback starts again from the top, and so asks IsLeaving and the bundle
        // once more.
        if (!StickerData.IsAssetBundleAvailable(body))
        {
            WayToContent.Open(body.AssetBundleName, () => ShowClothes(variantIndex, returnState));
            return;
        }
        // UIController.OnBack dequeues this state when the child leaves the clothes. Both messages
        // have to be waiting before the menu is opened below.
        MessagingManager.Instance.QueueMessage(MenuStateBroadcast.channel, new MenuStateBroadcast { targetMenuState = returnState });
        MessagingManager.Instance.QueueMessage(DressupMenuBroadcast.channel, DressupMenuBroadcast.Of(variantIndex));
        ShowSubmenuMenu(MenuState.MainDressUpClothesSelectMenu);
    }

    /// <summary>What the page grid lists when it is shown next. Empty filters don't count.</summary>
    public void SetupFilters(string category, string characterGroup, string brand, int firstPage = 0)
    {
        // All four values are overwritten on each call, so nothing from an earlier visit narrows
        // the new list. The grid isn't opened here: the caller shows it afterwards.
        _coloringCanvas.currentCategoryButtonFilter = category;
        _coloringCanvas.currentIPButtonFilter = characterGroup;
        _coloringCanvas.currentBrandButtonFilter = brand;
        _coloringCanvas.coloringPageMenuTargetIdx = firstPage;
    }

    /// <summary>What a link or an announcement asks for.</summary>
    /// <returns>The screen that opens it, or null when nothing is asked for.</returns>
    public MenuState? GoToAnnouncedContent() =>
        MessagingManagerHelper.TryGetMessageAndClear<ContentRequestBroadcast>(ContentRequestBroadcast.channel) is { } request
        ? ScreenFor(request) : null;

    /// <summary>Takes the screen away that is shown now.</summary>
    public void ResetCurrentState()
    {
        // Harmless when nothing is shown, because ScreenOf gives null for Invalid.
        ScreenOf(_currentState)?.HideMenu(0);
        _currentState = MenuState.Invalid;
    }

    public void OnBackButton()
    {
        SystemSFX.UI_Button_Press_V2.Play();
        BackButton();
    }

    public override void BackButton()
    {
        switch (_currentState)
        {
            // From these screens back leads out of the hub. OnBack goes by the state at which the
            // hub was entered, so it is set to MainMenu first: entered at MainDressUpSelectMenu,
            // it would otherwise open MainMenu in place of the intro.
            case MenuState.MainMenu or MenuState.MainPlaysetSelectMenu
                or MenuState.MainDressUpSelectMenu or MenuState.MainHivernDressUpSelectMenu or MenuState.MainZorboDressUpSelectMenu:
                _canvasController.CurrentState = MenuState.MainMenu;
                _canvasController.OnBack();
                break;
            // Packs, then grid, then back gives the packs again. A grid with which the hub opened
            // has Invalid as its previous state and falls to the next case, which leads to
            // MainMenu.
            case MenuState.MainColoringPageSelectMenu when _previousState is MenuState.MainIpCategoriesMenu or MenuState.MainPackCategoriesMenu:
                ShowSubmenuMenu(_previousState);
                break;
            case not MenuState.Invalid:
                ShowSubmenuMenu(MenuState.MainMenu);
                break;
        }
    }

    protected override void OnDeactivate()
    {
        // Slides begun by Appear may still be running when the hub goes. Appear sets the starting
        // positions again at the next opening, so one that stops half way does no harm.
        App.Tweens.Kill(_panelRect);
        App.Tweens.Kill(_backButtonRect.Object);
        App.Tweens.Kill(_crossPromoButton);
    }

    /// <summary>
    /// Gives null for an index outside the list, including the -1 with which FindIndex reports an
    /// unknown character.
    /// </summary>
    static IRuntimeStickerData? BodyOf(int variantIndex) =>
        OrvaneDataService.Instance.GetAllDressUpMenuData().ElementAtOrDefault(variantIndex)?.dressUpCharacterVariant?.Body;

    /// <summary>Tells the screen that opens the request what to show.</summary>
    MenuState ScreenFor(ContentRequestBroadcast request)
    {
        switch (request.ContentType)
        {
            case FeaturedContentType.IPFilter:
                SetupFilters("", request.ContentId, "");
                return MenuState.MainColoringPageSelectMenu;
            case FeaturedContentType.CategoryFilter:
                SetupFilters(request.ContentId, "", "");
                return MenuState.MainColoringPageSelectMenu;
            case FeaturedContentType.BrandFilter:
                SetupFilters("", "", request.ContentId);
                return MenuState.MainColoringPageSelectMenu;
            // An unknown key gives index -1 and no body, so this case doesn't match and the next
            // one opens the dress-up menu instead.
            case FeaturedContentType.DressUpCharacterPlay
                when OrvaneDataService.Instance.GetAllDressUpMenuData().FindIndex(entry => entry.characterKey == request.ContentId) is var character
                    && BodyOf(character) is { } body:
                if (!StickerData.IsAssetBundleAvailable(body))
                {
                    // The dress-up menu opens first, and .1 seconds later ShowClothes starts the
                    // download over it.
                    CallLater(() => ShowClothes(character, MenuState.MainDressUpSelectMenu), RedirectionSeconds);        // it is fetched first
                    return MenuState.MainDressUpSelectMenu;
                }
                // No return state is queued here, so UIController.OnBack uses its default,
                // MainDressUpSelectMenu.
                MessagingManager.Instance.QueueMessage(DressupMenuBroadcast.channel, DressupMenuBroadcast.Of(character));
                return MenuState.MainDressUpClothesSelectMenu;
            case FeaturedContentType.HivernDressUpPlay or FeaturedContentType.DressUpPlay
                or FeaturedContentType.ZorboDressUpPlay or FeaturedContentType.DressUpCharacterPlay:
                return MenuState.MainDressUpSelectMenu;
            case FeaturedContentType.Play or FeaturedContentType.StickerbookPlay:
                (_playCanvas.PresetContentType, _playCanvas.PresetContentId) = (request.ContentType, request.ContentId);
                return MenuState.MainPlaysetSelectMenu;
            default:
                return MenuState.MainPlaysetSelectMenu;
        }
    }

    /// <summary>
    /// Null marks states that are no hub screen, such as the clothes or Invalid, and callers rely
    /// on it. A new hub state needs an entry here, or UIController replaces it with MainMenu. Three
    /// dress-up states share one screen.
    /// </summary>
    HubScreen? ScreenOf(MenuState state) => state switch
    {
        MenuState.MainMenu => _mainColoringCanvas,
        MenuState.MainPlaysetSelectMenu => _playCanvas,
        MenuState.MainDressUpSelectMenu or MenuState.MainHivernDressUpSelectMenu or MenuState.MainZorboDressUpSelectMenu => _dressUpCanvas,
        MenuState.MainColoringPageSelectMenu => _coloringCanvas,
        MenuState.MainIpCategoriesMenu => _ipCategoriesCanvas,
        MenuState.MainPackCategoriesMenu => _packCategoriesCanvas,
        MenuState.MainGalleryMenu => _galleryCanvas,
        MenuState.FreeContentMenu => _freeContentCanvas,
        _ => null,
    };

    IEnumerator Appear()
    {
        // A pace of 0 makes each duration and delay below zero, so the parts take their places
        // without a show.
        float pace = HubScreen.IsCovered ? 0 : 1;
        _panelRect.AnchoredPosition = new Vector2(4000, 0);
        _backButtonRect.AnchoredPosition = new Vector2(-200, 0);
        _backButtonPanelGroup.Alpha = 0;
        (_crossPromoButton.Rect.AnchoredPosition, _crossPromoButton.Rect.SizeDelta) = (new Vector2(75, 975), new Vector2(150));
        // The starting positions get a frame of their own before the slides begin.
        yield return null;
        SystemSFX.UI_Panel_Slide.Play();
        // The tabs make their entrance only when the hub opens at MainMenu; at other screens they
        // stay where they are.
        if (_currentState == MenuState.MainMenu && pace > 0)
        {
            _sidePanelController.Appear();
        }
        _panelRect.SlideToX(0, AppearSeconds * pace).With(Ease.InOutCubic);
        _backButtonRect.SlideToX(100, .5f * pace).With(Ease.InOutCubic);
        _crossPromoButton.Rect.SlideTo(new Vector2(50), .5f * pace).With(Ease.InOutCubic);
        _crossPromoButton.Rect.SizeTo(new Vector2(100), .5f * pace);
        // A fade of no length after .85 seconds: the panel turns visible at one stroke, when the
        // button's .5 second slide is over.
        _backButtonPanelGroup.FadeTo(1, 0).After(.85f * pace);
    }
}
