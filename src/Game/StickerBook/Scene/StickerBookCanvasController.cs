using static Orvane.UI.UIMenuStates;

namespace Orvane.UI.StickerBook;

/// <summary>Leads from panel to panel, and knows which finger holds a sticker.</summary>
public sealed class StickerBookCanvasController : CanvasController, IHardwareButtonListener
{
    const int DEFAULT_POINT_ID = -99, FreeStickers = 30;
    const float FadeSeconds = .25f;
    static readonly Curve popIn = Curve.Smooth((0, 0), (.3f, 1.3f), (.5f, 1));

    public CanvasGroup panelGroup = null!;
    public PanelPresenter roomPanel = null!;
    public PanelPresenter roomCompletedPanel = null!;
    public PanelPresenter galleryPanel = null!;
    public SceneObject galleryButton = null!;
    public SceneObject backButton = null!;
    public StickerPool freeStickerPool = null!;

    StickerBookModel model = null!;
    CastlePanelPresenter castlePanel = null!;
    PanelPresenter? currentPanel;
    int mainPointerId = DEFAULT_POINT_ID;

    /// <summary>The screen of the menu from which the child came.</summary>
    MenuState cameFrom = MenuState.MainPlaysetSelectMenu;

    /// <summary>The placed sticker that was touched last: a pinch scales it.</summary>
    public StickerItemDrag? lastDragTarget { get; set; }

    public RoomPicture RoomPicture { get; private set; } = null!;

    /// <summary>One panel is giving way to another.</summary>
    public bool isLoading { get; private set; }

    /// <summary>For the host, once the theme stands.</summary>
    public void Initialize(StickerBookModel theme)
    {
        model = theme;
        RoomPicture = new RoomPicture(theme.themeName);
        MenuController.CurrentScreenViewClass = "Decorate";
        if (MessagingManagerHelper.TryGetMessageAndClear<MenuStateBroadcast>(MenuStateBroadcast.channel) is { } message)
        {
            cameFrom = message.targetMenuState;
        }
        StickerBookCommonFunc.UpdateTextureFiles();
        StickerBookCommonFunc.DropOldDrafts();
        castlePanel = model.Object.GetBelow<CastlePanelPresenter>(inactive: true)!;
        castlePanel.OnCameraMovementCompleted += OnCastlePresented;
        foreach (var panel in (PanelPresenter[])[castlePanel, roomPanel, roomCompletedPanel, galleryPanel])
        {
            panel.stickerBookCanvasController = this;
            panel.SetModel(model);
            panel.Object.ActiveSelf = false;
        }
        freeStickerPool.Initail(FreeStickers);
        MessagingManager.Instance.RegisterEvent(StickerBookEvents.ChannelName, StickerBookEvents.RoomContentChanged, RoomContentChanged);
        BackKey.Take(this);
        SwitchPanel(Panel.Castle, new CastlePanelInfo(showCameraMovement: true));
    }

    /// <summary>One change at a time: two at once would close the panel that has just opened.</summary>
    public void SwitchPanel(Panel nextPanelState, IPanelInfo? panelInfo = null)
    {
        if (!isLoading)
        {
            StartRoutine(LoadPanel(nextPanelState, panelInfo));
        }
    }

    public void ShowGallery()
    {
        model.PlaySFX(DecorateSFX.button_press);
        SwitchPanel(Panel.Gallery);
    }

    public bool CanGoBack => currentPanel is { CanGoBack: true } && !isLoading;

    public void BackButton() => OnBackButtonClick();

    public void OnBackButtonClick()
    {
        if (currentPanel == null || isLoading)
        {
            return;
        }
        model.PlaySFX(DecorateSFX.button_press);
        currentPanel.OnBackButtonAction();
    }

    /// <summary>Back to the screen of the menu from which the child came.</summary>
    public override void OnBack() => WayHome.Open(cameFrom);

    public void SwitchBackButton(bool isOn) => backButton.ActiveSelf = isOn;

    /// <returns>Whether this finger now holds the sticker, or did before. A second one is not heard.</returns>
    public bool SetMainPointID(int id)
    {
        if (mainPointerId == DEFAULT_POINT_ID)
        {
            mainPointerId = id;
        }
        return UsingMainPointID(id);
    }

    public bool UsingMainPointID(int id) => mainPointerId == id;
    public void ReleaseMainPointID() => mainPointerId = DEFAULT_POINT_ID;

    /// <summary>A hand that rests on the screen must not open two things at once. Only a room hears a second finger.</summary>
    protected override void OnActivate() => App.Touches.MultiTouch = false;
    protected override void OnDeactivate() => App.Touches.MultiTouch = true;

    /// <summary>A gesture that has lost its finger holds up no other.</summary>
    protected override void OnTick()
    {
        if (App.Touches.Count == 0)
        {
            ReleaseMainPointID();
        }
    }

    protected override void OnTeardown()
    {
        MessagingManager.Instance.UnregisterEvent(StickerBookEvents.ChannelName, StickerBookEvents.RoomContentChanged, RoomContentChanged);
        BackKey.Release(this);
    }

    void RoomContentChanged(SimpleEvent? _) => RoomPicture.OnRoomChanged();

    IEnumerator LoadPanel(Panel nextPanelState, IPanelInfo? panelInfo)
    {
        (isLoading, panelGroup.Interactable) = (true, false);
        PanelPresenter next = nextPanelState switch
        {
            Panel.Room => roomPanel,
            Panel.RoomCompleted => roomCompletedPanel,
            Panel.Gallery => galleryPanel,
            _ => castlePanel,
        };
        try
        {
            galleryButton.ActiveSelf = false;
            next.panelGroup.Alpha = currentPanel == null || LiesBelow(next, currentPanel) ? 1 : 0;
            next.Object.ActiveSelf = true;
            yield return next.Initialise(panelInfo);
            if (currentPanel != null)
            {
                yield return Fade(currentPanel, next);
                yield return currentPanel.Release();
                currentPanel.Object.ActiveSelf = false;
            }
            currentPanel = next;
            if (next == castlePanel)
            {
                freeStickerPool.RecycleAll();
                RoomPicture.Discard();      // only now: until it is gone the room hears taps, they count as changes, and a draft may be kept
                OnCastlePresented();
            }
        }
        finally
        {
            next.Object.ActiveSelf = next == currentPanel;      // one that has failed leaves the child where it was
            (isLoading, panelGroup.Interactable) = (false, true);
        }
    }

    static bool LiesBelow(PanelPresenter lower, PanelPresenter upper) => lower.GetPanelEnum() < upper.GetPanelEnum();

    /// <summary>They lie on each other in their order: the upper one comes or goes.</summary>
    static IEnumerator Fade(PanelPresenter from, PanelPresenter to)
    {
        bool comes = LiesBelow(from, to);
        var upper = (comes ? to : from).panelGroup;
        upper.Alpha = comes ? 0 : 1;
        upper.FadeTo(comes ? 1 : 0, FadeSeconds);
        yield return Wait.Seconds(FadeSeconds);
        upper.Alpha = 1;
    }

    /// <summary>The way to the gallery is there once it holds a picture of this theme, and the first time it pops up.</summary>
    void OnCastlePresented()
    {
        bool hasPictures = !castlePanel.IsCameraMoving && StickerBookCommonFunc.GetTextureNamesFromUserDataText(model.themeName).Count > 0;
        galleryButton.ActiveSelf = hasPictures;
        if (hasPictures && App.Settings.GetInt(SettingsStoreKeys.StickerBookFirstTimeSave, 1) == 1)
        {
            App.Settings.Set(SettingsStoreKeys.StickerBookFirstTimeSave, 0);
            galleryButton.Transform.Scale = Vector3.Zero;
            galleryButton.Transform.ScaleTo(1, 1).With(popIn);
        }
    }
}
