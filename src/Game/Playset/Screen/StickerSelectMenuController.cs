using static Orvane.UI.UIMenuStates;

namespace Orvane.Playset;

/// <summary>
/// The side bar of a playset: a row of franchises above the stickers of the chosen one. A sticker is dragged out into the scene,
/// or tapped twice to be coloured.
/// </summary>
public sealed class StickerSelectMenuController : MenuController
{
    const int MenuPoolSize = 24;
    const float LockedStickerTimeout = 10;

    public SideBarPanel panel = null!;
    public RecyclingLoadOnDemandButtonScrollRect stickerScrollRect = null!;
    public LoadOnDemandController loader = null!;
    public Template stickerTemplate = null!;
    public ScrollView ipButtonScrollRect = null!;
    public Template ipButtonTemplate = null!;

    /// <summary>The clock, which always stands first in the row.</summary>
    public IPButton recentButton = null!;

    readonly List<IPButton> franchiseButtons = [];
    readonly IPButtonChoice choice = new();

    /// <summary>The list that is shown now holds either the one or the other.</summary>
    List<IRuntimeStickerData> stickers = [];
    List<DressupData> outfits = [];
    double nextLockedAnnouncement;

    /// <summary>Every placed sticker is to leave its edit mode.</summary>
    public event Action? OnEditModeOff;

    /// <summary>A sticker was dragged out of the list. Who can't place it calls <see cref="OnStickerDragEnd"/>, or the bar stays away.</summary>
    public event Action<string, PointerEvent>? onCreateSticker;

    public bool IsStickerbookOpen => panel.IsOpen;

    /// <summary>Puts the playset's own franchise before the others; it is chosen when nothing else is asked for.</summary>
    public void SetupInitialState(string? ipName)
    {
        if (ButtonOf(ipName?.Trim()) is { } button && franchiseButtons.Remove(button))
        {
            franchiseButtons.Insert(0, button);
            button.Object.SiblingIndex = recentButton.Object.SiblingIndex + 1;
        }
    }

    /// <param name="targetIPButtonFilterName">One that the row doesn't have means the first franchise.</param>
    /// <param name="ipTargetPos">How far the row is scrolled, 0 to 1.</param>
    public void SetMenuPosition(string targetIPButtonFilterName, int targetMenuIndex, float ipTargetPos)
    {
        Select(ButtonOf(targetIPButtonFilterName) ?? franchiseButtons.FirstOrDefault() ?? recentButton);
        stickerScrollRect.positionIndex = targetMenuIndex;
        ipButtonScrollRect.HorizontalPosition = Math.Clamp(ipTargetPos, 0, 1);
    }

    /// <summary>Chooses the first franchise that has a sticker, and opens the bar there.</summary>
    public void SetMenuPosition(string stickerID)
    {
        string? holder = franchiseButtons.Find(button => SideBarLists.StickersOf(button.CharFilterName)
            .Exists(sticker => sticker.StickerID == stickerID))?.IPFilterName;
        ManualStickerbookState(holder != null || panel.IsOpen);
        SetMenuPosition(holder ?? "", 0, 0);
    }

    /// <summary>Only where a scene shows the bar like a panel. It comes back as it was.</summary>
    public override void BackButton() => HideMenu(0);

    public void ManualStickerbookState(bool state) => panel.SetOpen(state);
    public void OnToggleStickerbookState() => panel.SetOpen(!panel.IsOpen);

    public void OnStickerDragBegin()
    {
        Log.Detail("StickerSelectMenuController::OnStickerDragBegin -");
        SystemSFX.Playset_Sticker_Select.Play();
        LeaveEditMode();
        panel.MakeWay(true);
    }

    /// <summary>It stays out of the way while another child still holds a sticker.</summary>
    public void OnStickerDragEnd()
    {
        Log.Detail("StickerSelectMenuController::OnStickerDragEnd -");
        panel.MakeWay(App.Scenes.FindAll<StickerController>().Exists(static sticker => sticker.TouchController.IsHeld));
    }

    /// <summary>The first tap on a placed sticker.</summary>
    public void OnStickerTap()
    {
        Log.Detail("StickerSelectMenuController::OnStickerTap -");
        OnEditModeOffButton(true);
    }

    /// <summary>The second tap on a placed sticker.</summary>
    public void OnSceneStickerEditTap(string stickerID)
    {
        Log.Detail("StickerSelectMenuController::OnStickerEditTap -");
        OnStickerButton(stickerID);
    }

    /// <param name="all">The placed stickers too.</param>
    public void OnEditModeOffButton(bool all)
    {
        SystemSFX.StickerBook_Edit_Exit.Play();
        LeaveEditMode();
        if (all)
        {
            OnEditModeOff?.Invoke();
        }
    }

    protected override void OnCreate()
    {
        if (SideBarLists.Outfits().Count > 0)
        {
            AddButton(SideBarLists.DressUpStickerItems, SideBarLists.DressUpStickerItems);      // first: who has just dressed somebody looks for them
        }
        foreach (var (key, franchise) in SideBarLists.Filters())
        {
            AddButton(key, franchise);
        }
        foreach (var button in franchiseButtons.Append(recentButton))
        {
            button.Object.Get<Button>()!.Clicked.Add(() => OnIPButton(button));
        }
        recentButton.Object.Get<Button>()!.Interactable = SideBarLists.StickersOf(recentButton.CharFilterName).Count > 0;
        stickerScrollRect.Changed.Add(_ => panel.PostponeNudge());
        ipButtonScrollRect.Changed.Add(_ => panel.PostponeNudge());
    }

    void AddButton(string key, string face)
    {
        var button = ipButtonTemplate.Instantiate(ipButtonScrollRect.Content!.Object).Get<IPButton>()!;
        button.Object.Name = button.IPFilterName = button.CharFilterName = key;
        button.IPImage!.Texture = App.Assets.Load<Texture>("Pictures/Franchises/" + face);
        franchiseButtons.Add(button);
    }

    IPButton? ButtonOf(string? filterName) => franchiseButtons.Append(recentButton).FirstOrDefault(button => button.IPFilterName == filterName);

    void OnIPButton(IPButton pressedButton)
    {
        SystemSFX.UI_Button_Press.Play();
        if (choice.Hears(pressedButton))
        {
            Select(pressedButton);
        }
    }

    void Select(IPButton button)
    {
        choice.Choose(button);
        panel.PostponeNudge();
        bool isDressUp = button.CharFilterName == SideBarLists.DressUpStickerItems;
        outfits = isDressUp ? SideBarLists.Outfits() : [];
        stickers = isDressUp ? [] : SideBarLists.StickersOf(button.CharFilterName);
        if (stickers.Count + outfits.Count > 0)
        {
            stickerScrollRect.Init(MenuPoolSize, stickers.Count + outfits.Count, MakeButton, Bind, loader);
        }
        else
        {
            stickerScrollRect.CleanContent();
        }
    }

    LoadOnDemandButton MakeButton()
    {
        var item = stickerTemplate.Instantiate(stickerScrollRect.Content!.Object);
        var taps = item.Get<StickerSelectButton>()!;
        taps.singleClickHandler = OnEditModeOnButton;
        taps.doubleClickHandler = OnStickerButton;
        item.Get<StickerControl>()!.createAction = OnDraggedOut;
        return item.Get<LoadOnDemandButton>()!;
    }

    void Bind(LoadOnDemandButton button, int index)
    {
        if (outfits.Count > 0)
        {
            string key = DressupManifest.getManifestKey(outfits[index]);
            button.Object.Name = "Card_" + key;
            button.ResetDressupItem(index, loader, outfits[index], MenuState.PlaysetStickerSelectMenu);
            button.closeAssetBundleDownloadData();
            button.Object.Get<StickerSelectButton>()!.ResetDressupItem(key);
            return;
        }
        var sticker = stickers[index];
        button.Object.Name = "Card_" + sticker.StickerID;
        button.ResetItem(index, loader, OnButtonLoaded, sticker, MenuState.PlaysetStickerSelectMenu);
        button.RefreshAssetBundleDownloadData();
        button.Object.Get<StickerSelectButton>()!.ResetItem(sticker.IsStickerLocked,
            sticker is { WasRecentlyColored: true, IsStickerLocked: false }, sticker.StickerID);
    }

    /// <summary>A sticker is new until the bar has shown it once.</summary>
    void OnButtonLoaded(SceneObject button, string stickerID)
    {
        if (OrvaneDataService.Instance.GetStickerData(stickerID) is { WasRecentlyColored: true } sticker)
        {
            sticker.WasRecentlyColored = false;
            App.Settings.Set(SettingsStoreKeys.NewStickerUnlocked, 0);
        }
    }

    /// <summary>The bar makes way before the host hears of it, so that a refusal can bring it back.</summary>
    void OnDraggedOut(string stickerID, PointerEvent pointer)
    {
        if (onCreateSticker != null)
        {
            OnStickerDragBegin();
            onCreateSticker(stickerID, pointer);
        }
    }

    void OnEditModeOnButton(StickerSelectButton button)
    {
        SystemSFX.Playset_Sticker_Edit.Play();
        LeaveEditMode();
        panel.PostponeNudge();
        if (OrvaneDataService.Instance.GetStickerData(button.control.stickerID) is { } sticker && !StickerData.IsAssetBundleAvailable(sticker))
        {
            GetService<IAssetManager>()?.DownloadAssetBundleAsync(sticker.AssetBundleName);    // it was damaged since the bar opened
            return;
        }
        button.TurnEditModeOn();
    }

    void LeaveEditMode()
    {
        foreach (var button in stickerScrollRect.Object.GetAllBelow<StickerSelectButton>())
        {
            button.TurnEditModeOff();
        }
    }

    void OnStickerButton(string stickerID)
    {
        if (OrvaneDataService.Instance.GetDressupSticker(stickerID) is { } outfit)
        {
            SystemSFX.UI_Select_Item.Play();
            GetService<PlaysetService>()?.OpenDressUp(outfit, MenuState.PlaysetStickerSelectMenu, WayBackTo(stickerID));
            return;
        }
        if (OrvaneDataService.Instance.GetStickerData(stickerID) is { IsStickerLocked: false } sticker && StickerData.IsAssetBundleAvailable(sticker))
        {
            SystemSFX.UI_Select_Item.Play();
            GetService<PlaysetService>()?.OpenColouring(stickerID, MenuState.PlaysetStickerSelectMenu, WayBackTo(stickerID));
        }
        else if (App.Clock.Time >= nextLockedAnnouncement)
        {
            nextLockedAnnouncement = App.Clock.Time + LockedStickerTimeout;
            GetService<IAudioManagementService>()?.PlaySystemVO("AudioVO/instruction_color_to_unlock");
        }
    }

    /// <summary>How the bar stands now.</summary>
    PlaysetStickerMenuBroadcast WayBackTo(string stickerID) => new()
    {
        isOpen = panel.IsOpen,
        ipFilter = choice.Chosen?.IPFilterName ?? "",
        stickerId = stickerID,
        ipMenuPosition = ipButtonScrollRect.HorizontalPosition,
    };
}
