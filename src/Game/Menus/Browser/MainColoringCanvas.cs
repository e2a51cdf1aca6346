/*
 * Runs the start screen for colouring. OnCreate makes and wires the rows of franchises, packs and
 * brands, while each ShowMenu fills anew what depends on the child's progress: banners, gallery
 * button and page row. Taps end in ShowPages with one filter set, in Open for another menu, or in
 * one of the ways to content. The gallery button and the page row share the grid's left padding,
 * so the gallery part has to run first.
 */
using static Orvane.Menus.MenuServices;
using static Orvane.UI.UIMenuStates;

namespace Orvane.Menus;

/// <summary>Where colouring begins: banners, faces and boxes that lead to pages, and some pages that wait on the stage.</summary>
public sealed class MainColoringCanvas : HubScreen
{
    const int IpDisplayLimit = 14, CategoryDisplayLimit = 12, PageDisplayPagesLimit = 8;
    /// <summary>
    /// Left padding of the page row, with room for the gallery button or without it.
    /// </summary>
    const float GalleryLLayoutOffset = 300, NoGalleryLLayoutOffset = 10;
    const float LeastSpacing = 26, MostSpacing = 100;

    public FeaturedCarousel _featuredCarousel = null!;
    public List<CarouselItemModel> _featuredContent = [];
    public FilterController _filterController = null!;
    public SceneObject _ipContentParent = null!;
    public SceneObject _categoriesContentParent = null!;
    public PageList _coloringPageList = null!;
    public RectTransform _galleryContainer = null!;
    public CanvasGroup _galleryButtonPanelGroup = null!;
    public Image _galleryImage = null!;
    public Image _sparkleImage_01 = null!;
    public Image _sparkleImage_02 = null!;

    /// <summary>Lies on the first page: the next thing to do.</summary>
    public Template _firstPageMark = null!;

    /// <summary>
    /// Owns the one picture behind the gallery button; a new Load drops the one before, and
    /// OnTeardown drops the last.
    /// </summary>
    readonly UserPicture galleryPicture = new();

    public override void ShowMenu(float transitionTime)
    {
        base.ShowMenu(transitionTime);
        _featuredCarousel.InitializeCarousel(_featuredContent.Where(banner => !banner.IsFree), this);
        // Comes before PopulateColoringMenu because it sets the left padding from which Spread
        // works out the gaps.
        PopulateGalleryButton();
        PopulateColoringMenu();
    }

    /// <summary>
    /// What category holds depends on type: the key of a franchise, pack or brand, the id of a
    /// dress-up entry, or the name that the sticker book is opened with.
    /// </summary>
    public override void FeaturedPress(FeaturedContentType type, string category, string sceneName)
    {
        if (type is FeaturedContentType.DressUpPlay or FeaturedContentType.DressUpCharacterPlay or FeaturedContentType.StickerbookPlay)
        {
            SystemSFX.UI_Button_Press_V2.Play();        // the banner; the others are heard by the way that they take
        }
        switch (type)
        {
            case FeaturedContentType.IPFilter:
                ShowPages(characterGroup: category);
                break;
            case FeaturedContentType.CategoryFilter:
                ShowPages(category: category);
                break;
            case FeaturedContentType.BrandFilter:
                ShowPages(brand: category);
                break;
            case FeaturedContentType.DressUpPlay:
                AudioService?.PlaySystemVO("AudioVO/intro_lets_dressup");
                SystemSFX.UI_Select_Item.Play();
                _canvasController.ShowSubmenuMenu(MenuState.MainDressUpSelectMenu);
                break;
            case FeaturedContentType.DressUpCharacterPlay:
                SystemSFX.UI_Select_Item.Play();
                _canvasController.ShowClothes(OrvaneDataService.Instance.GetAllDressUpMenuData()
                    .FindIndex(entry => entry.id == category), MenuState.MainMenu);
                break;
            case FeaturedContentType.FreeContent:
                Open(MenuState.FreeContentMenu);
                break;
            case FeaturedContentType.StickerbookPlay:
                WayToStickerBook.Open(category, MenuState.MainMenu);
                break;
            // A type without a case of its own is heard but opens nothing.
            default:
                SystemSFX.UI_Button_Press_V2.Play();
                break;
        }
    }

    public void OnIpFilterButton(IPButton button)
    {
        ReportTap("characterIcons_" + button.IPFilterName);
        ShowPages(characterGroup: button.IPFilterName);
    }

    public void OnCategoryButton(IPButton button)
    {
        ReportTap("IPIcons_" + button.IPFilterName);
        ShowPages(category: button.IPFilterName);
    }

    public void OnBrandButton(string brandFilter)
    {
        ReportTap("brandBanners_" + brandFilter);
        ShowPages(brand: brandFilter);
    }

    public void OnIpMoreButton() => Open(MenuState.MainIpCategoriesMenu);
    public void OnCategoryMoreButton() => Open(MenuState.MainPackCategoriesMenu);

    public void OnGalleryButton()
    {
        ReportTap("coloringHistory");
        Open(MenuState.MainGalleryMenu);
    }

    public void OnColoringPageButton(IRuntimeStickerData page, ColoringPageSelectButton button)
    {
        CurrentScreenViewClass = "FreePages";
        // Only what stands before the first dot is reported: an id "castle.page.3" gives
        // "freePages_castle". Locked pages are reported too, as the lock is checked afterwards.
        ReportTap("freePages_" + page.StickerID.Split('.')[0]);
        if (!page.IsColoringLocked)
        {
            WayToColouring.OpenColoringPage(page, MenuState.MainMenu);
        }
    }

    protected override void OnCreate()
    {
        PopulateIpButtons();
        PopulateCategoryButtons();
    }

    /// <summary>The gallery button leads the row of pages and moves with it.</summary>
    protected override void OnLateTick() => _galleryContainer.AnchoredPosition = _coloringPageList.ScrollRect.Content!.AnchoredPosition;

    protected override void OnTeardown() => galleryPicture.Dispose();

    static void Wire(List<IPButton> row, Action<IPButton> filter, Action more)
    {
        foreach (var button in row)
        {
            // The last button gets the action for all the others whatever its key is, so a row
            // passed in here must end with that button. A row of one would only lead to the full
            // menu.
            button.Object.Get<Button>()!.Clicked.Add(button == row[^1] ? more : () => filter(button));
        }
    }

    void PopulateIpButtons() => Wire(_filterController.InitializeIpFilter(_ipContentParent, IpDisplayLimit), OnIpFilterButton, OnIpMoreButton);

    void PopulateCategoryButtons()
    {
        var row = _filterController.InitializeCategoryFilter(_categoriesContentParent, CategoryDisplayLimit);
        row.ForEach(button => UIController.ColoringPageNewlySelectedCount(button.Object, button.IPFilterName));
        Wire(row, OnCategoryButton, OnCategoryMoreButton);
        // Brands go under the same parent as the packs but not through Wire: their row is made
        // without a limit, so its last button is a brand like the rest and filters by its own key.
        foreach (var button in _filterController.InitializeBrandFilter(_categoriesContentParent))
        {
            button.Object.Get<Button>()!.Clicked.Add(() => OnBrandButton(button.IPFilterName));
        }
    }

    /// <summary>It shows the page that was coloured last, and isn't there before the first one.</summary>
    void PopulateGalleryButton()
    {
        var last = OrvaneDataService.Instance.GetRecentColorStickerData().FirstOrDefault();
        _galleryContainer.Object.ActiveSelf = last != null;
        // Set in both cases, so that the room for the button goes away again when there is nothing
        // to show; the other sides keep their padding.
        _coloringPageList.Grid.Padding = _coloringPageList.Grid.Padding with { Left = last != null ? GalleryLLayoutOffset : NoGalleryLLayoutOffset };
        if (last != null)
        {
            // Load disposes of the texture from the last visit, which the image may still hold, so
            // the image has to let go of it first.
            _galleryImage.Texture = null;
            galleryPicture.Load(last, StickerImageType.UserUI_512, picture => _galleryImage.Texture = picture);
            AnimateObjects();
        }
    }

    /// <summary>When all pages are coloured, those from longest ago come back: the stage is never empty.</summary>
    void PopulateColoringMenu()
    {
        var data = OrvaneDataService.Instance;
        var pages = data.GetStickerDataForUncoloredFreePages(PageDisplayPagesLimit);
        // The recent pages come latest first, so the last eight are the oldest, and Reverse puts
        // the very oldest in front: of 20 pages, places 12 to 19 are taken and 19 leads. This
        // happens only when no uncoloured page is left; with three left, the row has just those
        // three.
        pages = pages.Count > 0 ? pages : [.. data.GetRecentColorStickerData().TakeLast(PageDisplayPagesLimit).Reverse()];
        Spread(pages.Count);
        _coloringPageList.Show(pages, OnColoringPageButton);
        // An empty grid has no first child, and then no mark is made.
        if (_coloringPageList.Grid.Object.Children is [var first, ..])
        {
            _firstPageMark.Instantiate(first);
        }
    }

    /// <summary>In a very wide window the pages stand further apart, or their row would end long before the tabs.</summary>
    void Spread(int pages)
    {
        var grid = _coloringPageList.Grid;
        float free = _coloringPageList.Object.Rect.Size.X - grid.Padding.Left - grid.Padding.Right - pages * grid.CellSize.X;
        // The free width is shared among the gaps, one fewer than the pages; Max keeps a single
        // page from dividing by zero. With 8 pages of 200 and 300 of padding, a width of 2400
        // leaves 500, so each gap is about 71. A width of 2000 leaves 100, about 14 a gap, which
        // is raised to 26, and the row grows wider than its window.
        grid.Spacing = grid.Spacing with { X = Math.Clamp(free / Math.Max(pages - 1, 1), LeastSpacing, MostSpacing) };
    }

    /// <summary>The gallery button comes once, when the rows have rolled in; it sparkles every time.</summary>
    void AnimateObjects()
    {
        // A run from an earlier visit may still be going and would change the same alphas as the
        // new one.
        App.Tweens.Kill(this);
        _sparkleImage_01.Alpha = _sparkleImage_02.Alpha = 0;
        // The panel and the picture are not set back to transparent here, so once they are visible
        // their fades change nothing. The sparkles overlap: the first is gone at 2.5 seconds, the
        // second at 2.85.
        new TweenSequence(this)
            .Insert(.75f, _galleryButtonPanelGroup.FadeTo(1, .5f))
            .Insert(1.2f, _galleryImage.FadeTo(1, .75f))
            .Insert(1.25f, _sparkleImage_01.FadeTo(1, .75f))
            .Insert(2, _sparkleImage_01.FadeTo(0, .5f))
            .Insert(1.6f, _sparkleImage_02.FadeTo(1, .75f))
            .Insert(2.35f, _sparkleImage_02.FadeTo(0, .5f));
    }

    void Open(MenuState screen)
    {
        SystemSFX.UI_Button_Press_V2.Play();
        _canvasController.ShowSubmenuMenu(screen);
    }
}
