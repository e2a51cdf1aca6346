using static Orvane.LocalisedTerms.LocalizationKey;
using static Orvane.Menus.MenuServices;

namespace Orvane.Menus;

/// <summary>
/// The pages of a pack ("category"), a franchise ("character group") or a brand, below a row of the packs among which the child can change.
/// Who opens it sets the filters first.
/// </summary>
public sealed class ColoringCanvas : HubScreen
{
    const string DefaultCategory = "classic_halcyra";
    const float CategoryInputDelay = .75f, SlideSeconds = .5f, IpHeaderWidth = 280, BrandHeaderWidth = 330;

    public FilterController filter = null!;
    public RectTransform _categoryContainer = null!;
    public RectTransform _itemsContainer = null!;

    /// <summary>The header together with the packs.</summary>
    public RectTransform _filterRow = null!;
    public Row _filterLayoutGroup = null!;
    public IPButton _ipButton = null!;
    public IPButton _brandButton = null!;

    /// <summary>Below it lies the scenery of each brand, under its key. The first is there for all other pages.</summary>
    public SceneObject _brandData = null!;
    public ScrollView ipButtonScrollRect = null!;
    public PageList coloringPageList = null!;

    /// <summary>Celebrates over the pages, for whoever has something to celebrate there.</summary>
    public StickerUnlockedMenuController unlockedRewardScreen = null!;

    /// <summary>The franchise.</summary>
    public string currentIPButtonFilter = "";
    public string currentCategoryButtonFilter = "";
    public string currentBrandButtonFilter = "";

    /// <summary>The page at which the list opens the next time.</summary>
    public int coloringPageMenuTargetIdx;

    readonly LockedPageLine lockedPageLine = new();
    List<IPButton> categoryButtons = [];
    double nextCategoryTap;

    bool HasHeader => currentIPButtonFilter != "" || currentBrandButtonFilter != "";

    /// <summary>How analytics call the way on which the child came here.</summary>
    (string Name, string Class) Entrance =>
        currentIPButtonFilter != "" ? ("screen_character_icons_menu", "CharacterIcons")
        : currentBrandButtonFilter != "" ? ("screen_brand_banners_menu", "BrandBanners") : ("screen_ip_icons_menu", "IpIcons");

    public override void ShowMenu(float transitionTime)
    {
        if (currentBrandButtonFilter != "")
        {
            currentIPButtonFilter = "";
        }
        if (!HasHeader && currentCategoryButtonFilter == "")
        {
            currentCategoryButtonFilter = DefaultCategory;
        }
        (screenViewName, screenViewClass) = Entrance;
        base.ShowMenu(transitionTime);
        BrandSetup();
        InitializeCategories();
        SetupIPFilter();
        SelectCategory(currentCategoryButtonFilter);
        CalculateAndSetMenuPosition();
        coloringPageList.ScrollRect.positionIndex = coloringPageMenuTargetIdx;
        SystemSFX.UI_Panel_Items_Appear.Play();
        SlideIn(_categoryContainer, FromTheRight, SlideSeconds);
        SlideIn(_itemsContainer, FromBelow, SlideSeconds);
    }

    public void OnCategoryButtonSelect(IPButton button)
    {
        if (App.Clock.Time < nextCategoryTap)
        {
            return;
        }
        nextCategoryTap = App.Clock.Time + CategoryInputDelay;
        Analytics?.LogScreenView((currentBrandButtonFilter != "" ? "screen_brand_banners_menu_" : "screen_ip_icons_menu_") + button.IPFilterName,
            Entrance.Class);
        ChangeCategory(button.IPFilterName);
    }

    /// <summary>The franchise or brand at the head of the row: all its pages again, and the row from its start.</summary>
    public void OnCharacterButton()
    {
        ChangeCategory("");
        CalculateAndSetMenuPosition();
    }

    public void OnColoringPageButton(IRuntimeStickerData page, ColoringPageSelectButton button)
    {
        if (page.IsColoringLocked)
        {
            lockedPageLine.PlayInstructionVO();
            return;
        }
        WayToColouring.OpenColoringPage(page, UIMenuStates.MenuState.MainColoringPageSelectMenu, new MainColoringPageMenuBroadcast
        {
            ipFilter = currentCategoryButtonFilter,
            characterFilter = currentIPButtonFilter,
            brandFilter = currentBrandButtonFilter,
            coloringPageIndex = coloringPageList.IndexToComeBackTo(button),
            ipMenuPosition = ipButtonScrollRect.HorizontalPosition,
        });
    }

    public void HideRewardScreen()
    {
        if (unlockedRewardScreen.IsActive)
        {
            unlockedRewardScreen.HideMenu(0);
        }
    }

    /// <summary>Leads out of the program, past the gate.</summary>
    public void OnOpenURL(string url, Action? onSuccess, Action? onFailed, Action? onClose)
    {
        SystemSFX.UI_Button_Press_V2.Play();
        GrownUpsOnly.Ask(AudioVO.error_agegate_1, AudioVO.error_agegate_2,
            () => { onSuccess?.Invoke(); OpenUrlWrapper.OpenURL(url); }, onFailed, onClose);
    }

    /// <summary>A row that has room to spare stands in the middle, above its pages. Scenery and the badge of other programs share a corner.</summary>
    protected override void OnLateTick()
    {
        _brandData.ActiveSelf = _canvasController._crossPromoButton is not { ActiveSelf: true, Transform.Scale.X: > 0 };     // it comes when its icons have
        float spare = ipButtonScrollRect.Viewport!.Size.X - ipButtonScrollRect.Content!.Size.X;
        _filterRow.AnchoredPosition = new Vector2(MathF.Max(0, spare / 2), 0);
    }

    /// <summary>Each brand's pages lie before its own scenery.</summary>
    void BrandSetup()
    {
        foreach (var scenery in _brandData.Children)
        {
            scenery.ActiveSelf = currentBrandButtonFilter == "" ? scenery == _brandData.Children[0] : scenery.Name == currentBrandButtonFilter;
        }
    }

    void InitializeCategories()
    {
        if (categoryButtons.Count > 0)
        {
            return;
        }
        categoryButtons = filter.InitializeCategoryFilter(_filterLayoutGroup.Object);
        foreach (var button in categoryButtons)
        {
            UIController.ColoringPageNewlySelectedCount(button.Object, button.IPFilterName);
            button.Object.Get<Button>()!.Clicked.Add(() => OnCategoryButtonSelect(button));
        }
    }

    /// <summary>The header, and behind it the packs that belong to it.</summary>
    void SetupIPFilter()
    {
        (_ipButton.IPFilterName, _brandButton.IPFilterName) = (currentIPButtonFilter, currentBrandButtonFilter);
        _ipButton.Object.ActiveSelf = currentIPButtonFilter != "";
        _brandButton.Object.ActiveSelf = currentBrandButtonFilter != "";
        filter.SetupIpButton(_ipButton);
        filter.SetupBrandButton(_brandButton);
        filter.InitializeCategoryFilter(_filterLayoutGroup.Object, currentIPButtonFilter, currentBrandButtonFilter);
        var row = ipButtonScrollRect.Object.Rect;
        row.OffsetMin = row.OffsetMin with { X = currentIPButtonFilter != "" ? IpHeaderWidth : HasHeader ? BrandHeaderWidth : 0 };
    }

    /// <summary>Brings the chosen pack into view.</summary>
    void CalculateAndSetMenuPosition()
    {
        var shown = categoryButtons.FindAll(button => button.Object.ActiveSelf);
        int chosen = shown.FindIndex(button => button.isHighlighted);
        ipButtonScrollRect.HorizontalPosition = chosen > 0 ? chosen / (shown.Count - 1f) : 0;
    }

    void ChangeCategory(string category)
    {
        SystemSFX.UI_Button_Press_V2.Play();
        if (category != currentCategoryButtonFilter)
        {
            SelectCategory(category);
        }
    }

    void SelectCategory(string category)
    {
        currentCategoryButtonFilter = category;
        foreach (var button in categoryButtons.Concat([_ipButton, _brandButton]))
        {
            bool isHeader = button == _ipButton || button == _brandButton;
            button.SetHighlight(isHeader ? category == "" : button.IPFilterName == category);
        }
        coloringPageList.Show(PagesOf(category), OnColoringPageButton, OnTorvexCta());
    }

    /// <summary>Before all pages of one brand stands another program of its maker, if there is one.</summary>
    List<PageList.Tile> OnTorvexCta()
    {
        if (currentBrandButtonFilter != "torvex" || currentCategoryButtonFilter != "" || Addresses.TorvexApp == "" || !ShowsOtherPrograms)
        {
            return [];
        }
        const string location = "kelq_promo_to_app_store";
        return [new(App.Assets.Load<Texture>("Pictures/Brands/torvex")!, () => OnOpenURL(Addresses.TorvexApp,
            () => Analytics?.LogAgeGate(AgeGateResult.Pass, location),
            () => Analytics?.LogAgeGate(AgeGateResult.Fail, location),
            () => Analytics?.LogAgeGate(AgeGateResult.Close, location)))];
    }

    /// <summary>A chosen pack is listed whole, whatever the header says.</summary>
    List<IRuntimeStickerData> PagesOf(string category)
    {
        var data = OrvaneDataService.Instance;
        return category != "" ? PackPages.Of(category) : StickerSorter.ReorderWithColoringUnlockedFirst(
            currentIPButtonFilter != "" ? data.GetStickerDataForIpFilters(category, currentIPButtonFilter)
            : data.GetStickerDataForBrandFilters(category, currentBrandButtonFilter));
    }
}
