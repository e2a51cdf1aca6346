using static Orvane.Menus.MenuServices;
using static Orvane.UI.UIMenuStates;

namespace Orvane.Menus;

/// <summary>
/// The play tab: a strip with a theatre for each playset that can be entered and the sticker books, in one row, or in two near 4 : 3.
/// </summary>
public sealed class PlayCanvas : HubScreen, IBeginDrag
{
    static readonly Vector2 phoneGridSize = new(600), tabletGridSize = new(300);

    const float Margin = 72, Tabs = 120;

    /// <summary>So three large theatres, or four small ones, stand in full view beside the tabs.</summary>
    const float PhoneScale = .92f, TabletScale = .96f;

    /// <summary>So many theatres stand before each sticker book: at the strip's end nobody would find one.</summary>
    const int TheatresBeforeBook = 3;

    public RectTransform _itemsContainer = null!;
    public Grid _gridLayout = null!;
    public SnappingScrollRect _scrollRect = null!;
    public FeaturedCarousel _featuredCarousel = null!;

    /// <summary>Those that lead to something that isn't there yet are left out.</summary>
    public List<CarouselItemModel> _featuredContent = [];

    /// <summary>The upper of two rows stands on it.</summary>
    public SceneObject shelf = null!;
    public Template theatre = null!, lastPlayedMark = null!;

    readonly List<PlaysetButton> _playsetButtons = [];
    SceneObject? mark;

    /// <summary>What opens by itself with the next showing.</summary>
    public FeaturedContentType PresetContentType { get; set; }
    public string PresetContentId { get; set; } = "";

    public override void ShowMenu(float transitionTime)
    {
        SetUpPlaysetButtons();
        base.ShowMenu(transitionTime);
        _featuredCarousel.InitializeCarousel(_featuredContent.Where(CanOpen), this);
        SlideIn(_itemsContainer, FromTheRight, .5f).With(Ease.OutCubic);       // the stage is empty till it comes
        StartRoutine(ShowTheOnePlayedLast());
        SayNewPlayset();
        if (PresetContentType != FeaturedContentType.None)
        {
            CallLater(RedirectionBehavior, MainMenuCanvas.RedirectionSeconds);
        }
    }

    public override void FeaturedPress(FeaturedContentType type, string category, string sceneName)
    {
        switch (type)
        {
            case FeaturedContentType.Play:
                OnPlaysetUnlockedButton(category, sceneName);
                break;
            case FeaturedContentType.StickerbookPlay:
                WayToStickerBook.Open(category, MenuState.MainPlaysetSelectMenu);
                break;
            case FeaturedContentType.HivernDressUpPlay or FeaturedContentType.DressUpPlay or FeaturedContentType.ZorboDressUpPlay:
                OnDressUpButton(playAudio: true);
                break;
            case FeaturedContentType.DressUpCharacterPlay when OrvaneDataService.Instance.GetAllDressUpMenuData()
                .FindIndex(character => character.id == category) is >= 0 and var index:
                SystemSFX.UI_Select_Item.Play();
                _canvasController.ShowClothes(index, MenuState.MainPlaysetSelectMenu);
                break;
        }
    }

    /// <param name="playsetName">Its id. Who writes a link may leave out what stands before the world's own name.</param>
    /// <param name="sceneName">Empty: the one that the playset's record names.</param>
    public void OnPlaysetUnlockedButton(string playsetName, string sceneName)
    {
        var data = OrvaneDataService.Instance;
        if ((data.GetPlaysetData(playsetName) ?? data.GetAllPlaysetData().Find(p => p.playsetID.EndsWith('.' + playsetName))) is not { } playset)
        {
            Log.Error("Playset [" + playsetName + "] is unrecognized!");
            return;
        }
        _scrollRect.Object.Get<IdleSweep>()!.Rest();
        WayToPlayset.Open(playset, sceneName);
    }

    public void OnDressUpButton(bool playAudio)
    {
        AudioService?.PlaySystemVO("AudioVO/intro_lets_dressup");
        if (playAudio)
        {
            SystemSFX.UI_Select_Item.Play();
        }
        _canvasController.ShowSubmenuMenu(MenuState.MainDressUpSelectMenu);
    }

    public void OnBeginDrag(PointerEvent eventData) => SystemSFX.Swipe.Play();

    protected override void OnRectChanged() => FitToScreen();

    /// <summary>The side tabs cover the strip's end. A few theatres stand in the middle of what is left.</summary>
    void FitToScreen()
    {
        bool narrow = UIController.IsAspectRatioCloseToTarget(App.Screen.Width, App.Screen.Height)
            || Utils.GetScreenType() == Utils.ScreenType.Tablet;
        (_gridLayout.CellSize, _gridLayout.ConstraintCount) = narrow ? (tabletGridSize, 2) : (phoneGridSize, 1);
        shelf.ActiveSelf = narrow;
        float scale = narrow ? TabletScale : PhoneScale;
        var window = _scrollRect.Object.Rect;
        (window.Scale, window.AnchorMax) = (new Vector3(scale), window.AnchorMax with { X = 1 / scale });
        int columns = (_gridLayout.Object.Children.Count + _gridLayout.ConstraintCount - 1) / _gridLayout.ConstraintCount;
        float free = (Object.Rect.Size.X - Tabs) / scale - columns * (_gridLayout.CellSize.X + _gridLayout.Spacing.X) + _gridLayout.Spacing.X;
        _gridLayout.Padding = _gridLayout.Padding with { Left = MathF.Max(Margin, free / 2), Right = Tabs + Margin };
    }

    void SetUpPlaysetButtons()
    {
        foreach (var playset in OrvaneDataService.Instance.GetAllPlaysetData().Where(playset => playset.IsBuilt))
        {
            if (!_playsetButtons.Exists(known => known.playsetID == playset.playsetID))
            {
                var button = theatre.Instantiate(_gridLayout.Object).Get<PlaysetButton>()!;
                button.Object.SiblingIndex = _playsetButtons.Count;
                button.Show(playset);
                button.OnUnlockedTap = OnPlaysetUnlockedButton;
                _playsetButtons.Add(button);
            }
        }
        foreach (var (i, book) in _gridLayout.Object.GetAllBelow<StickerBookButton>(inactive: true).ToArray().Index())
        {
            book.Object.SiblingIndex = (i + 1) * (TheatresBeforeBook + 1) - 1;
        }
        FitToScreen();
    }

    /// <summary>A theatre or a book. Where they stand is known only when they have been laid out.</summary>
    IEnumerator ShowTheOnePlayedLast()
    {
        string last = App.Settings.GetText(SettingsStoreKeys.LastPlayset);
        var theatre = _playsetButtons.Find(button => button.playsetID == last) ?? _playsetButtons[0];
        var item = _gridLayout.Object.GetAllBelow<StickerBookButton>().FirstOrDefault(book => book.themeName == last)?.Object ?? theatre.Object;
        mark ??= lastPlayedMark.Instantiate();
        mark.SetParent(item.Get<Button>()!.Face!.Object, keepWorld: false);
        mark.ActiveSelf = item != theatre.Object || theatre.IsHere;
        yield return Wait.EndOfFrame;
        _scrollRect.Object.Get<IdleSweep>()!.ShowItem(item.SiblingIndex);
    }

    bool CanOpen(CarouselItemModel banner) => banner.ContentType switch
    {
        FeaturedContentType.Play => OrvaneDataService.Instance.GetPlaysetData(banner.Category) is { IsBuilt: true },
        FeaturedContentType.StickerbookPlay => OrvaneDataService.Instance.GetStickerBookData(banner.Category) != null,
        _ => _canvasController.HasScreen(MenuState.MainDressUpSelectMenu),
    };

    void RedirectionBehavior()
    {
        var (type, id) = (PresetContentType, PresetContentId);
        (PresetContentType, PresetContentId) = (FeaturedContentType.None, "");
        if (!IsLeaving)
        {
            FeaturedPress(type, id, sceneName: "");
        }
    }
}
