using static Orvane.UI.UIMenuStates;

namespace Orvane.Painting;

/// <summary>
/// The colouring screen: opens the page that was asked for with the child's earlier paint on it, leads to the reward, and back to the opener.
/// </summary>
public sealed partial class PaintingUIController : CanvasController, ISavesWork
{
    const float CelebrationSeconds = 3;

    /// <summary>What is seen stays until the curtain has closed over it.</summary>
    const float LeavingSeconds = 1;

    public ColoringMenuController coloringMenu = null!;
    public PageCelebration celebratePageColoured = null!;
    public StickerUnlockedMenuController stickerUnlockedOverlay = null!;
    public PaintShareController shareController = null!;

    IAudioManagementService? audioManagementService;
    ColoringNavigationBroadcast coloringNavigationMessage = null!;
    WayBack wayBack = null!;
    IRuntimeStickerData? sticker;
    IDisposable? pictureRequest;
    Routine? celebrationRoutine;
    PageSaver saver = null!;
    Task<PageSave> saving = Task.FromResult(new PageSave(true));
    bool paintingLoaded, hasLeft;

    /// <summary>The child was told that this state of the page can't be saved.</summary>
    int failedVersion = -1;

    public PaintingSceneInputData PaintingData { get; private set; } = new();

    public bool IsCelebrating => celebrationRoutine != null;

    static OrvaneDataService Data => OrvaneDataService.Instance;
    static IDialogService? Dialogs => GetService<IDialogService>();
    static PaintingManager Manager => GetService<PaintingManager>()!;

    /// <summary>
    /// Off while the page is being saved, and for good once the child leaves with it: paint that came after the images were taken would be seen,
    /// and then be gone.
    /// </summary>
    bool CanPaint
    {
        get => Manager.AcceptsGestures;
        set => Manager.AcceptsGestures = coloringMenu.saveButton.Interactable = value;
    }

    public override bool IsOnTheWay => base.IsOnTheWay || !saving.IsCompleted;

    public override void ShowMenu(MenuState newTargetState, bool immediate)
    {
        if (currentState == MenuState.Transitioning)
        {
            return;
        }
        switch (newTargetState)
        {
            case MenuState.ColorMenu:
                coloringMenu.ShowMenu(0);
                break;
            case MenuState.ColorStickerMenu when wayBack.IsHome:
                celebratePageColoured.ShowSticker(PaintingData.stickerID);
                celebrationRoutine = StartRoutine(CelebrateColouringComplete());
                break;
            case MenuState.ColorStickerMenu when wayBack.FromScene == SceneNavigationBroadcast.ExitToPlaysetMenu:
                stickerUnlockedOverlay.DisplayOnlyDoneButton();
                stickerUnlockedOverlay.ShowMenu(0);
                stickerUnlockedOverlay.SetMesh(PaintingData.stickerID, colored: true);
                break;
            case MenuState.ColorStickerMenu:
                OnBack();           // a playset shows the reward itself
                break;
            case MenuState.ColorStylizedPageMenu:
                celebratePageColoured.ShowPage();
                celebrationRoutine = StartRoutine(CelebrateColouringComplete());
                break;
            case MenuState.ShareMenu:
                shareController.ShowMenu(0);
                pictureRequest = Data.TryLoadUserTexture(PaintingData.stickerID, StickerImageType.UserComposite)
                    .Subscribe(picture => shareController.SetPicture(picture, PaintingData.stickerID));
                break;
        }
        (currentState, targetState) = (MenuState.Transitioning, newTargetState);
    }

    /// <summary>
    /// "Done" and "back". A page that can't be saved stays open and says so; "back" then tries again, and leaves without it when that fails too,
    /// or the child would be shut in.
    /// </summary>
    /// <param name="celebrates">Saves in any case, and shows the reward. Otherwise only new paint is saved.</param>
    public async void Leave(bool celebrates)
    {
        if (!CanPaint || hasLeft || IsCelebrating)
        {
            return;
        }
        if (!celebrates && !saver.HasUnsavedPaint)
        {
            OnBack();
            return;
        }
        var save = await Dialogs.ShowWhile(() => Save(evenBlank: celebrates));
        if (save.IsSaved)
        {
            CanPaint = false;
            wayBack.MainMenuMessage?.unlockedColoringPageId = save.UnlockedPage;
            EndTutorialStep();
            ShowReward(celebrates);
            return;
        }
        bool wasTold = !celebrates && failedVersion == Manager.CanvasTexture.Version;
        failedVersion = Manager.CanvasTexture.Version;
        if (!wasTold)
        {
            SaveTrouble.Tell();
        }
        if (wasTold || PaintingData.isDressUp)
        {
            saver.RecordProgress();         // the paint is still there, and written as soon as there is room
            OnBack();
        }
    }

    public override void OnBack()
    {
        if (currentState == MenuState.Transitioning || hasLeft)
        {
            return;
        }
        hasLeft = true;
        coloringMenu.HideMenu(LeavingSeconds);
        wayBack.Go();
    }

    /// <summary>From here to the playsets, wherever the child came from.</summary>
    public void OnPlaysetMenu()
    {
        wayBack.LeadToPlaysets();
        OnBack();
    }

    /// <summary>For a prompt to turn the device, which windows don't need.</summary>
    public void SetPortraitModePopupShown(bool shown) => App.Settings.Set(SettingsStoreKeys.PortraitModePopupDisplayed, shown ? 1 : 0);

    public void SkipCelebrateColouringComplete()
    {
        OnBack();
        if (hasLeft)            // a tap that came too early must not take the timer away
        {
            StopRoutine(celebrationRoutine);
        }
    }

    protected override void OnCreate()
    {
        audioManagementService = GetService<IAudioManagementService>();
        coloringMenu.InstantDisable();
        coloringNavigationMessage = MessagingManagerHelper.TryGetMessageAndClear<ColoringNavigationBroadcast>(ColoringNavigationBroadcast.channel)
            ?? FirstPage();
        wayBack = new WayBack();
        sticker = Data.GetStickerData(coloringNavigationMessage.stickerID);
        if (sticker == null || LoadPage(sticker) is not { } page)
        {
            sticker = null;
            return;
        }
        PaintingData = page;
        saver = new PageSaver(Manager, page);
        coloringMenu.BaseArtTexture = page.baseArtTexture;
        if (sticker.IsScan)
        {
            coloringMenu.SetupForScannedImage();
        }
    }

    protected override void OnActivate()
    {
        if (audioManagementService is { MusicEnabled: true })
        {
            audioManagementService.SetAudioState(AudioState.On, 1);
        }
        BeginTutorial();
    }

    protected override void OnBegin()
    {
        Manager.ClearCanvas();
        if (sticker == null)
        {
            Refuse();
            return;
        }
        SayPage(sticker);
        Dialogs?.ShowLoadingOverlay(LocalisedTexts.Messages.ms_info_processing);
        pictureRequest =
            Data.TryLoadUserTexture(PaintingData.ImageKey, StickerImageType.UserColor, ignoreConflict: false).Subscribe(OnPaintingLoaded);
    }

    protected override void OnTeardown()
    {
        pictureRequest?.Dispose();
        if (!paintingLoaded && sticker != null)
        {
            Dialogs?.HideLoadingOverlay();
        }
    }

    /// <summary>For whoever opens the scene by itself.</summary>
    static ColoringNavigationBroadcast FirstPage() => new()
    {
        stickerID = Data.GetAvailableFilters().SelectMany(Data.GetStickerDataForFilter).FirstOrDefault()?.StickerID ?? "",
    };

    /// <returns>null when the page's drawing is missing.</returns>
    PaintingSceneInputData? LoadPage(IRuntimeStickerData page)
    {
        var data = new PaintingSceneInputData
        {
            stickerID = page.StickerID,
            enableMask = wayBack.IsPlayset || wayBack.IsDressUp,
            isDressUp = coloringNavigationMessage.isDressUp,
            dressIndex = coloringNavigationMessage.dressIndex,
            range = coloringNavigationMessage.range,
            baseArtTexture = page.Load<Texture>(page.EmbeddedColorPath),
            maskArtTexture = wayBack.IsPlayset || wayBack.IsDressUp ? page.Load<Texture>(page.EmbeddedUIMaskPath) : null,
        };
        if (page.IsScan)
        {
            return data;
        }
        data.lineArtTexture = page.Load<Texture>(page.LineArtPath);
        data.fillMaskTexture = page.Load<Texture>(page.EmbeddedFillMaskPath);
        data.enableCameraOverride = coloringNavigationMessage.overrideCamera;
        data.cameraReposition = coloringNavigationMessage.overrideCameraPosition;
        data.cameraZoom = coloringNavigationMessage.overrideCameraZoom;
        return data is { lineArtTexture: not null, fillMaskTexture: not null } ? data : null;
    }

    /// <summary>The pages' lines were recorded in English only, and who draws one needn't write any.</summary>
    void SayPage(IRuntimeStickerData page)
    {
        string line = coloringNavigationMessage.stickerColoringVO;
        if (line == "")
        {
            Log.Detail($"No Coloring VO for sticker '{page.StickerID}'");
        }
        else if (Localisation.Instance.CurrentLanguage.Name.Contains("english", StringComparison.OrdinalIgnoreCase)
            && page.Find<AudioClip>(line) is { } clip)
        {
            GetService<IAudioManagementService>()?.StopSystemVO();      // a quick child still hears about the menu
            var voice = Object.Get<AudioSource>()!;
            voice.Clip = clip;
            voice.Play();
        }
    }

    void Refuse()
    {
        Log.Error($"PaintingUIController - the page '{coloringNavigationMessage.stickerID}' can't be opened");
        Dialogs?.ShowError(LocalisedTexts.Messages.ms_error_unspecified);
        wayBack.Go();
    }

    void OnPaintingLoaded(Texture? painting)
    {
        Dialogs?.HideLoadingOverlay();
        if (painting == null && App.Files.IsLocked(DataServiceExtensions.GetFullUserImagePath(PaintingData.ImageKey, StickerImageType.UserColor)))
        {
            Refuse();       // another program holds the painting: on a white page the child would paint over it
            return;
        }
        paintingLoaded = true;
        Log.Detail("TryLoadUserTexture Done! setting paintingLoaded = true");
        PaintingData.userInputTexture = painting ?? App.Gpu.White;
        Manager.Init(PaintingData);
        if (painting != null)
        {
            saver.Begin(painting);
        }
        ShowMenu(MenuState.ColorMenu, false);
    }

    IEnumerator CelebrateColouringComplete()
    {
        SystemSFX.Painting_Color_Confetti_Celebrate.Play();
        yield return Wait.Seconds(CelebrationSeconds);
        OnBack();
    }

    /// <summary>While the child paints, only the images are kept.</summary>
    public async Task<bool> SaveWork(bool leaves)
    {
        if (!CanPaint || !paintingLoaded || !saver.HasUnsavedPaint)
        {
            return (await saving).IsSaved;
        }
        return leaves ? (await Save()).IsSaved : await saver.SaveUserImages() != null;
    }

    Task<PageSave> Save(bool evenBlank = false) => saving = SaveNow(evenBlank);

    async Task<PageSave> SaveNow(bool evenBlank)
    {
        CanPaint = false;
        try
        {
            return await saver.Save(evenBlank);
        }
        finally
        {
            CanPaint = true;
        }
    }

    /// <summary>A drawing of a playset hangs there already, and makes no sticker.</summary>
    void ShowReward(bool celebrates)
    {
        if (!celebrates || PaintingData.isDressUp || sticker!.StickerType == StickerType.PlaysetDrawing)
        {
            OnBack();
            return;
        }
        Object.Get<AudioSource>()!.Stop();      // a quick child is praised while the page still says its name
        bool isStylized = sticker.StickerType == StickerType.StylizedPage || PurchasablesContentCount.Load().IsStylizedPage(sticker.Ip);
        ShowMenu(isStylized ? MenuState.ColorStylizedPageMenu : MenuState.ColorStickerMenu, false);
    }
}
