namespace Orvane.Menus;

/// <summary>
/// Pages as sheets of paper with their marks, in the recycling list of this object. The row, the grid and the gallery each have one.
/// </summary>
public sealed class PageList : Component
{
    const string ButtonTemplate = "Templates/UI/ColoringPageSelectButton";
    const int MenuPoolSizeEven = 34, MenuPoolSizeOdd = 35;
    static readonly Vector2 AlternativeGridSize = new(250, 250);

    List<IRuntimeStickerData> pages = [];
    List<Tile> tiles = [];
    Action<IRuntimeStickerData, ColoringPageSelectButton>? onTap;

    /// <summary>Whether new pages and the one that was coloured last stand out.</summary>
    public bool marksPages = true;

    /// <summary>What is missing comes while the child stays, and opens at a later tap.</summary>
    public bool fetchesInPlace;

    public RecyclingLoadOnDemandButtonScrollRect ScrollRect => Object.Get<RecyclingLoadOnDemandButtonScrollRect>()!;
    public Grid Grid => ScrollRect.Content!.Object.Get<Grid>()!;

    int Count => tiles.Count + pages.Count;

    /// <param name="tap">Hears of a page when it is on this machine: others are fetched first.</param>
    /// <param name="leading">What stands before the pages.</param>
    public void Show(List<IRuntimeStickerData> listed, Action<IRuntimeStickerData, ColoringPageSelectButton> tap, List<Tile>? leading = null)
    {
        (pages, onTap, tiles) = (listed, tap, leading ?? []);
        (Grid as FillingGrid)?.Hold(Count, AlternativeGridSize);
        App.Assets.ReleaseSoon();       // the sheets of the list before
        if (Count == 0 || App.Assets.Load<Template>(ButtonTemplate) is not { } template)
        {
            ScrollRect.CleanContent();
            return;
        }
        ScrollRect.Init(Count % 2 == 0 ? MenuPoolSizeEven : MenuPoolSizeOdd, Count,
            () => Make(template), Bind, Object.Get<LoadOnDemandController>()!);
    }

    /// <summary>The list comes back with a whole row at its top, and the page that the child took must then be in full view.</summary>
    public int IndexToComeBackTo(ColoringPageSelectButton taken) =>
        Math.Max(ScrollRect.positionIndex, taken.Object.Get<LoadOnDemandButton>()!.index - Grid.ConstraintCount);

    /// <summary>Something else to do than a page.</summary>
    public sealed record Tile(Texture Picture, Action Open);

    LoadOnDemandButton Make(Template template)
    {
        var button = template.Instantiate(ScrollRect.Content!.Object).Get<LoadOnDemandButton>()!;
        button.Object.Get<Button>()!.Clicked.Add(() => OnButton(button));
        return button;
    }

    void Bind(LoadOnDemandButton button, int index)
    {
        var marks = button.Object.Get<ColoringPageSelectButton>()!;
        marks.ResetItem();
        if (index < tiles.Count)
        {
            button.Object.Name = "Tile_" + index;
            button.SetCustomSpriteImage(index, Object.Get<LoadOnDemandController>()!, tiles[index].Picture);
            button.closeAssetBundleDownloadData();
            marks.EnableShine(false);
            return;
        }
        var page = pages[index - tiles.Count];
        button.Object.Name = page.StickerID;
        button.ResetItem(index, Object.Get<LoadOnDemandController>()!, OnButtonLoaded, page, UIMenuStates.MenuState.MainColoringPageSelectMenu);
        button.RefreshAssetBundleDownloadData();
        marks.EnableShine(marksPages && page.StickerID == OrvaneDataService.Instance.GetLastColouredPageID());
    }

    void OnButtonLoaded(SceneObject button, string stickerID)
    {
        var marks = button.Get<ColoringPageSelectButton>()!;
        bool isReward = stickerID == App.Settings.GetText(SettingsStoreKeys.NewColouringUnlockedId);
        marks.rewardIcon.ActiveSelf = isReward;
        marks.SetAsNew(marksPages && !isReward && OrvaneDataService.Instance.GetStickerData(stickerID) is { IsColoringPageNewlyUnlocked: true });     // both have the same corner
    }

    void OnButton(LoadOnDemandButton button)
    {
        if (button.index < tiles.Count)
        {
            tiles[button.index].Open();
        }
        else
        {
            OnColoringPageButton(pages[button.index - tiles.Count], button.Object.Get<ColoringPageSelectButton>()!);
        }
    }

    void OnColoringPageButton(IRuntimeStickerData page, ColoringPageSelectButton button)
    {
        if (!StickerData.IsAssetBundleAvailable(page))
        {
            SystemSFX.UI_Button_Press_V2.Play();
            if (fetchesInPlace)
            {
                button.Object.GetBelow<AssetBundleDownloadController>()?.DoDownload(null, null);
                return;
            }
            WayToContent.Open(page.AssetBundleName, () => onTap?.Invoke(page, button));
            return;
        }
        onTap?.Invoke(page, button);
        if (page.StickerType != StickerType.Prop)       // those belong to a playset, not to a pack
        {
            WayToContent.FetchMeanwhile(page.AssetBundleName);
        }
    }
}
