using static Orvane.Menus.MenuServices;

namespace Orvane.Menus;

/// <summary>The older home's pages: a row of packs, and the pages of the chosen one. It opens with the pack that was chosen last.</summary>
public sealed class ColoringSelectMenuController : MenuController
{
    const float RewardSeconds = 4, SecondsBeforeDownload = .4f;

    /// <summary>For as long as the program runs.</summary>
    static string lastSelectedIP = "";

    public MainMenuCanvasController canvasController = null!;
    public FilterController filter = null!;
    public ScrollView ipButtonScrollRect = null!;

    /// <summary>Begins with the button for pages that the child hasn't coloured yet.</summary>
    public SceneObject ipButtonContainer = null!;
    public PageList coloringPageList = null!;
    public StickerUnlockedMenuController unlockedRewardScreen = null!;

    readonly LockedPageLine lockedPageLine = new();
    List<IPButton> packs = [];
    string currentIPButtonFilter = "";

    public override void ShowMenu(float transitionTime)
    {
        base.ShowMenu(transitionTime);
        InitializeCategories();
        SetMenuPosition(currentIPButtonFilter, 0, 0);
    }

    /// <param name="filter">A pack; empty for the one that was chosen last.</param>
    /// <param name="targetMenuIdx">The page to which the list scrolls.</param>
    /// <param name="ipTargetMenuPos">How far the row of packs is scrolled, 0 to 1.</param>
    public void SetMenuPosition(string filter, int targetMenuIdx, float ipTargetMenuPos)
    {
        if (OnIPButtonWhatsNew(filter != "" ? filter : lastSelectedIP) == null)
        {
            SelectCategory(UIController.NewUncoloredPages);
        }
        coloringPageList.ScrollRect.positionIndex = targetMenuIdx;
        StartRoutine(GoToMenuPosition(ipTargetMenuPos));
    }

    /// <summary>To a page, in the first pack that has it.</summary>
    public void SetMenuPosition(string stickerID)
    {
        foreach (string pack in OrvaneDataService.Instance.GetAvailableFilters())
        {
            int index = PackPages.Of(pack).FindIndex(page => page.StickerID == stickerID);
            if (index >= 0)
            {
                SetMenuPosition(pack, index, 0);
                return;
            }
        }
        SetMenuPosition("", 0, 0);
    }

    /// <summary>Back from colouring, perhaps with a page that this has opened.</summary>
    public void SetMenuPosition(string unlockedColoringPageId, string filter, int targetMenuIdx, float ipTargetMenuPos)
    {
        if (unlockedColoringPageId != "")
        {
            App.Settings.Set(SettingsStoreKeys.NewColouringUnlockedId, unlockedColoringPageId);
            if (App.Settings.GetInt(SettingsStoreKeys.NewColouringUnlocked) == 1)
            {
                AudioService?.PlaySystemVO($"AudioVO/info_new_coloring_page_{App.Random.Next(1, 5)}");
                App.Settings.Set(SettingsStoreKeys.NewColouringUnlocked, 0);
                App.Settings.Save();
                ShowReward(unlockedColoringPageId, filter);
            }
            int unlocked = PackPages.Of(filter).FindIndex(page => page.StickerID == unlockedColoringPageId);
            if (filter != UIController.NewUncoloredPages && unlocked < 0)
            {
                Log.Warning($"Could not find sticker({unlockedColoringPageId}) in IP Filter({filter})");
            }
            targetMenuIdx = filter != UIController.NewUncoloredPages && unlocked >= 0 ? unlocked : targetMenuIdx;
        }
        SetMenuPosition(filter, targetMenuIdx, ipTargetMenuPos);
    }

    /// <summary>Chooses a pack by its name.</summary>
    /// <returns>Its button; without one nothing changes.</returns>
    public IPButton? OnIPButtonWhatsNew(string name)
    {
        var button = packs.Find(pack => pack.IPFilterName == name);
        if (button != null)
        {
            SelectCategory(name);
        }
        return button;
    }

    /// <summary>Fetches all that the chosen pack still lacks. A child that only passes by has gone on before that begins.</summary>
    public void OnDownloadStartPerIp() => CallLater(() =>
    {
        var missing = PackPages.Of(currentIPButtonFilter).Where(page => !StickerData.IsAssetBundleAvailable(page));
        foreach (string bundle in missing.Select(page => page.AssetBundleName).Distinct().ToList())
        {
            WayToContent.FetchMeanwhile(bundle);
        }
    }, SecondsBeforeDownload);

    public void OnColoringPageButton(IRuntimeStickerData page, ColoringPageSelectButton button)
    {
        Log.Detail("____ clicking colour button " + page.StickerID);
        if (page.IsColoringLocked)
        {
            lockedPageLine.PlayInstructionVO();
            return;
        }
        WayToColouring.OpenColoringPage(page, UIMenuStates.MenuState.MainColoringPageSelectMenu, new MainColoringPageMenuBroadcast
        {
            ipFilter = currentIPButtonFilter,
            coloringPageIndex = coloringPageList.IndexToComeBackTo(button),
            ipMenuPosition = ipButtonScrollRect.HorizontalPosition,
        });
    }

    public void HideRewardScreen() => unlockedRewardScreen.HideMenu(0);

    public void OnBackButton()
    {
        SystemSFX.UI_Button_Press.Play();
        canvasController.OnBack();
    }

    public override void BackButton() => OnBackButton();

    void InitializeCategories()
    {
        if (packs.Count > 0)
        {
            return;
        }
        filter.InitializeCategoryFilter(ipButtonContainer);
        packs = [.. ipButtonContainer.GetAllBelow<IPButton>()];
        foreach (var button in packs)
        {
            UIController.ColoringPageNewlySelectedCount(button.Object, button.IPFilterName);
            button.Object.Get<Button>()!.Clicked.Add(() => OnIPButton(button));
        }
    }

    void OnIPButton(IPButton button)
    {
        Analytics?.LogScreenView($"coloring_{button.IPFilterName}_screen", screenViewClass);
        SystemSFX.UI_Button_Press.Play();
        SelectCategory(button.IPFilterName);
    }

    void SelectCategory(string pack)
    {
        currentIPButtonFilter = lastSelectedIP = pack;
        foreach (var button in packs)
        {
            button.SetHighlight(button.IPFilterName == pack);
        }
        coloringPageList.Show(PackPages.Of(pack), OnColoringPageButton);
    }

    void ShowReward(string pageId, string pack)
    {
        if (OrvaneDataService.Instance.GetStickerData(pageId) is not { } page)
        {
            return;
        }
        if (!StickerData.IsAssetBundleAvailable(page))
        {
            WayToContent.FetchMeanwhile(page.AssetBundleName);
            return;
        }
        unlockedRewardScreen.playVO = false;
        unlockedRewardScreen.ShowMenu(0);
        unlockedRewardScreen.DisplayOnlyDoneButton();
        unlockedRewardScreen.SetMesh(pageId, colored: false);
        CallLater(HideRewardScreen, RewardSeconds);
        Analytics?.Send("reward_unlock", "category_name", pack);
    }

    /// <summary>The row can be scrolled only when it has been laid out.</summary>
    IEnumerator GoToMenuPosition(float packsPosition)
    {
        yield return Wait.EndOfFrame;
        ipButtonScrollRect.HorizontalPosition = packsPosition;
    }
}
