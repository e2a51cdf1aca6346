namespace StickerBook;

/// <summary>Celebrates a furnished room. From here its picture goes to the gallery, and the child to the next room.</summary>
public sealed class RoomCompletedPresenter : PanelPresenter, ISavesWork
{
    static readonly int[] congratulations = [1, 2, 3, 4, 6, 7];

    public Image m_roomImage = null!;
    public Button m_saveButton = null!;
    public Button m_continueButton = null!;
    public SceneObject m_celebrationParticleParent = null!;

    SceneObject? m_celebrationParticles;
    Task<Texture> picture = null!;

    string RoomName => $"{stickerBookModel.ShortName}_{stickerBookModel.GetSelectedRoomData()!.roomName}";

    public override Panel GetPanelEnum() => Panel.RoomCompleted;

    public override IEnumerator Initialise(IPanelInfo? panelInfo)
    {
        picture = ((RoomCompletedPanelInfo)panelInfo!).capturedTexture;
        yield return picture;
        m_roomImage.Texture = picture.Result;
        m_celebrationParticles ??= stickerBookModel.completedRoomCelebration?.Instantiate(m_celebrationParticleParent);
        foreach (var effect in m_celebrationParticles?.GetAllBelow<Particles>() ?? [])
        {
            effect.Play();
        }
        GetService<AnalyticsService>()?.LogScreenView("activity_decorate_complete_" + RoomName,
            MenuController.CurrentScreenViewClass);
        ShowButtons(save: true, next: true);
        GetService<IAudioManagementService>()?.PlaySystemVO("AudioVO/congrat_" + congratulations.Pick(), withFanfare: true);
        stickerBookModel.PlaySFX(DecorateSFX.save_sticker);
    }

    public override IEnumerator Release()
    {
        m_roomImage.Texture = null;
        yield break;
    }

    public override async void OnBackButtonAction()
    {
        if (await CanLeave())
        {
            stickerBookCanvasController.SwitchPanel(Panel.Room);
        }
    }

    public async void OnSaveButtonClick()
    {
        stickerBookModel.PlaySFX(DecorateSFX.button_press);
        ShowButtons(save: false, next: true);
        bool isSaved = await stickerBookCanvasController.RoomPicture.Keep(picture);
        if (!IsAlive)
        {
            return;
        }
        ShowButtons(save: !isSaved, next: true);
        GetService<AnalyticsService>()?.Send("decorate_room_saved", "room_name", RoomName);      // how often it is wanted
    }

    public async void OnContinueButtonClick()
    {
        stickerBookModel.PlaySFX(DecorateSFX.button_press);
        if (await CanLeave())
        {
            stickerBookCanvasController.RoomPicture.AskToKeep(() => picture, GoNextRoom);
        }
    }

    public Task<bool> SaveWork(bool leaves) => KeepForNow(() => picture);

    /// <summary>
    /// Whoever taps "keep" and goes on at once has answered the question: it waits for the picture. So does whoever goes back, as the room
    /// hears neither "done" nor "back" until then.
    /// </summary>
    /// <returns>false when it could not be kept: the child has been told why.</returns>
    async Task<bool> CanLeave()
    {
        var keeping = stickerBookCanvasController.RoomPicture.Keeping;
        return keeping.IsCompleted || (await GetService<IDialogService>().ShowWhile(() => keeping) && IsAlive);
    }

    /// <summary>While that one isn't here the castle shows how far it is.</summary>
    void GoNextRoom()
    {
        if (stickerBookCanvasController.isLoading || !IsActive)
        {
            return;             // while the picture was being kept the child has gone back
        }
        if (!stickerBookModel.HasRooms)
        {
            stickerBookCanvasController.SwitchPanel(Panel.Castle);
            return;
        }
        stickerBookModel.SetSelectedRoomData(GetNextRoomData().roomName);
        stickerBookCanvasController.freeStickerPool.RecycleAll();
        stickerBookCanvasController.RoomPicture.Forget();
        stickerBookCanvasController.SwitchPanel(Panel.Room);
    }

    /// <summary>After the last room comes the first one.</summary>
    StickerRoomRawData GetNextRoomData()
    {
        var rooms = stickerBookModel.roomDatas;
        return rooms[(rooms.IndexOf(stickerBookModel.GetSelectedRoomData()!) + 1) % rooms.Count];
    }

    void ShowButtons(bool save, bool next) => (m_saveButton.Object.ActiveSelf, m_continueButton.Object.ActiveSelf) = (save, next);
}
