namespace StickerBook;

/// <summary>A room that the child furnishes with stickers.</summary>
public sealed class RoomPanelPresenter : PanelPresenter, ISavesWork
{
    public Image wallImage = null!;
    public Image m_backgroundImage = null!;
    public Image m_roomFrameImage = null!;
    public Image m_sideMenuBackgroundImage = null!;
    public StickerbookParticleTap _roomBackgroundTap = null!;

    /// <summary>What the kept picture shows.</summary>
    public RectTransform m_captureRect = null!;

    /// <summary>The stickers of the room, and the one that is carried: above the bar and the bin.</summary>
    public RectTransform m_dragStickerCompletedParent = null!;
    public RectTransform m_dragStickerTempParent = null!;
    public StickerBookSelectMenuController m_stickerBar = null!;
    public Button m_comfirmButton = null!;

    bool isDraggingSticker;

    /// <summary>What the child just did, for hints that wait for it.</summary>
    public event Action<IColoringCommand>? CommandProcessed;

    public override Panel GetPanelEnum() => Panel.Room;

    public override IEnumerator Initialise(IPanelInfo? panelInfo)
    {
        var room = stickerBookModel.GetSelectedRoomData()!;
        wallImage.Texture = stickerBookModel.roomWallImage;
        m_roomFrameImage.Texture = stickerBookModel.roomFrameImage;
        m_sideMenuBackgroundImage.Texture = stickerBookModel.roomSideMenuBackgroundImage;
        m_backgroundImage.Texture = stickerBookModel.PictureOf(room.roomName, "background");
        string name = $"{stickerBookModel.ShortName}_{room.roomName}";
        var analytics = GetService<AnalyticsService>();
        analytics?.LogScreenView("activity_decorate_" + name, MenuController.CurrentScreenViewClass);
        analytics?.Send("decorate_enter", "room_name", name);
        stickerBookModel.PlayRoomBackgroundAudio(room.roomName);
        _roomBackgroundTap.Initialise(stickerBookModel.OnTapRoomParticles, () => isDraggingSticker);
        if (!room.wasPlayed)
        {
            stickerBookModel.SetRoomPlayed();
        }
        m_stickerBar.Initialise(this, stickerBookModel);
        m_stickerBar.SetMenuPosition(room.roomName);
        (App.Touches.MultiTouch, isDraggingSticker) = (true, false);
        yield break;
    }

    public override IEnumerator Release()
    {
        App.Touches.MultiTouch = false;
        yield break;
    }

    /// <summary>What is in the child's other hand would be missing in the picture. And while that is being kept, the room is closing.</summary>
    public override bool CanGoBack => (!isDraggingSticker || App.Touches.Count == 0) && stickerBookCanvasController.RoomPicture.Keeping.IsCompleted;

    /// <summary>A changed room asks first whether its picture is to be kept.</summary>
    public override void OnBackButtonAction()
    {
        if (CanGoBack)
        {
            stickerBookCanvasController.RoomPicture.AskToKeep(CaptureTexture, () => stickerBookCanvasController.SwitchPanel(Panel.Castle));
        }
    }

    public void OnConfirmButtonClick()
    {
        if (CanGoBack)
        {
            stickerBookCanvasController.SwitchPanel(Panel.RoomCompleted, new RoomCompletedPanelInfo(CaptureTexture()));
        }
    }

    public void OnDragStickerStateUpdate(bool isDragging) => isDraggingSticker = isDragging;

    public void OnPlaceStickerOntoRoom(IColoringCommand command) => CommandProcessed?.Invoke(command);

    public void PlaySFX(DecorateSFX sound) => stickerBookModel.PlaySFX(sound);

    /// <summary>While the child learns the first steps, nothing leads it astray.</summary>
    public void SetForFTUE(bool isFtue)
    {
        m_stickerBar.SetForFTUE(isFtue);
        m_comfirmButton.Interactable = !isFtue;
    }

    public Task<bool> SaveWork(bool leaves) => KeepForNow(CaptureTexture);

    Task<Texture> CaptureTexture() => App.Ui.PictureOf(m_captureRect);
}
