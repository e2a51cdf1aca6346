/*
 * Runs the castle panel, from which a room is chosen. Initialise clears the selection, shows a
 * button for each room that the model knows, and starts the spoken hints and, if asked, the camera
 * movement. A tap on a room arrives through the action that OnCreate puts on the buttons; it
 * stores the room in the model and opens the closeup, whose play action then switches to the room
 * panel. That switch passes no room along, so the choice must be in the model before it.
 */
namespace StickerBook;

/// <summary>The castle with its rooms. A tap on one shows it from near, and from there the child goes in.</summary>
public sealed class CastlePanelPresenter : PanelPresenter
{
    const float FirstHint = 15, NextHint = 30, PulseSeconds = 1.5f, PulseDelay = .2f;
    static readonly Color dim = new(.6f, .6f, .6f, 1);

    public CloseupView m_closeupView = null!;
    public RoomButton[] m_roomButtons = [];
    public CameraMovement m_cameraMovement = null!;
    public StickerbookParticleTap castleBackgroundTap = null!;

    Routine? m_voCycleRoutine, preparing;

    public event Action? OnCameraMovementCompleted;

    public bool IsCameraMoving => m_cameraMovement.IsMoving;

    public override Panel GetPanelEnum() => Panel.Castle;

    public override IEnumerator Initialise(IPanelInfo? panelInfo)
    {
        GetService<AnalyticsService>()?.LogScreenView("screen_decorate_menu_" + stickerBookModel.ShortName,
            MenuController.CurrentScreenViewClass);
        castleBackgroundTap.Initialise(stickerBookModel.OnTapCastleParticles);
        Select(null);
        foreach (var button in m_roomButtons)
        {
            // A button whose name has no room in the model is hidden, so the lookup in
            // OnRoomButtonClick normally succeeds.
            button.Object.ActiveSelf = stickerBookModel.RoomOf(button.RoomName) != null;
            button.SetData(stickerBookModel.bundleName);
        }
        WayToContent.FetchMeanwhile(stickerBookModel.bundleName);
        m_voCycleRoutine = StartRoutine(PlayVoCycle());
        if (panelInfo is CastlePanelInfo { showCameraMovement: true })
        {
            CameraMovementStart(canSkip: stickerBookModel.rawData.wasAccessed);
        }
        yield break;
    }

    public override IEnumerator Release()
    {
        StopRoutine(m_voCycleRoutine);
        m_closeupView.Hide();
        yield break;
    }

    public void OnRoomButtonClick(RoomButton button)
    {
        stickerBookModel.PlaySFX(DecorateSFX.button_press);
        if (stickerBookModel.RoomOf(button.RoomName) is not { } room)
        {
            Log.Error("CastlePanelPresenter - room's data is not found. id:" + button.RoomName);
            return;
        }
        // Without the rooms' content a tap only asks for the download: nothing is selected and no
        // closeup opens, so the child has to tap again later.
        if (!stickerBookModel.HasRooms)
        {
            Select(null);
            stickerBookModel.DownloadAssetBundle();
            return;
        }
        stickerBookModel.SetSelectedRoomData(room.roomName);
        Select(button);
        m_closeupView.Show(stickerBookModel.PictureOf(room.roomName, "closeup"));
        // Only the room tapped last is prepared: a second tap stops the routine of the first.
        StopRoutine(preparing);
        preparing = StartRoutine(stickerBookModel.PrepareRoom(room));
    }

    public void OnPlayButtonClick()
    {
        stickerBookModel.StopAllSFX();
        stickerBookModel.PlaySFX(DecorateSFX.button_press);
        stickerBookCanvasController.SwitchPanel(Panel.Room);
    }

    public void OnBackgroundButtonClick()
    {
        // Does nothing, not even a sound, unless a closeup is open.
        if (m_closeupView.Object.ActiveSelf)
        {
            SystemSFX.Sticker_Place.Play();
            Select(null);
        }
    }

    public override void OnBackButtonAction() => stickerBookCanvasController.OnBack();

    protected override void OnCreate()
    {
        m_closeupView.SetPlayAction(OnPlayButtonClick);
        foreach (var button in m_roomButtons)
        {
            button.onButtonClickAction = OnRoomButtonClick;
        }
        var glow = new StickerBookEvents { colorValue = Color.White };
        // Goes from white to grey in 1.5 seconds and back in the same time, without end. All
        // buttons receive the one glow object, which keeps the rooms in step.
        Tween.To(this, () => glow.colorValue, color => glow.colorValue = color, dim, PulseSeconds)
            .With(Ease.Linear).After(PulseDelay).Repeated(-1, Repeat.PingPong)
            .OnUpdate(() => StickerBookEvents.Send(StickerBookEvents.SharedRoomColor, glow));
    }

    void Select(RoomButton? selected)
    {
        foreach (var button in m_roomButtons)
        {
            button.SetSelectState(button == selected);
        }
        if (selected == null)
        {
            m_closeupView.Hide();
        }
    }

    IEnumerator PlayVoCycle()
    {
        // The first hint comes after 15 seconds, each later one 30 seconds after the one before.
        // The loop has no end of its own; Release stops it.
        for (float pause = FirstHint; ; pause = NextHint)
        {
            yield return Wait.Seconds(pause);
            // Next leaves out its upper bound, so this draws 1 to 100: the first line is spoken in
            // 80 of 100 cases.
            GetService<IAudioManagementService>()?.PlaySystemVO(App.Random.Next(1, 101) <= 80
                ? "AudioVO/decorate_room_menu_1" : "AudioVO/decorate_room_menu_2");
        }
    }

    void CameraMovementStart(bool canSkip)
    {
        // The panel takes no input from here until CameraMovementCompleted gives it back, so that
        // callback has to come.
        panelGroup.Interactable = panelGroup.BlocksPointers = false;
        m_cameraMovement.DoMove(canSkip, CameraMovementCompleted);
        stickerBookModel.PlayCastleCameraZoomAudio(true);
    }

    void CameraMovementCompleted()
    {
        stickerBookModel.PlayCastleCameraZoomAudio(false);
        stickerBookModel.PlayCastleBackgroundAudio();
        stickerBookModel.SetFirstTimeState();
        panelGroup.Interactable = panelGroup.BlocksPointers = true;
        // Raised last, when listeners find the panel usable again.
        OnCameraMovementCompleted?.Invoke();
    }
}
