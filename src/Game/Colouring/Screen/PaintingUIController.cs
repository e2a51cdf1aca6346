using System.Collections;
using Orvane.Audio;
using Orvane.Data;
using Orvane.Painting.UI;
using Orvane.UI;
using Orvane.UI.Common;
using static Orvane.UI.UIMenuStates;

namespace Orvane.Painting;

/// <summary>The colouring screen: opens the page that was asked for with the child's earlier paint on it, leads to the reward, and back to the opener.</summary>
public sealed class PaintingUIController : CanvasController
{
    const float CelebrationSeconds = 3;

    /// <summary>What is seen stays until the curtain has closed over it.</summary>
    const float LeavingSeconds = 1;

    public ColoringMenuController coloringMenu = null!;
    public PageCelebration celebratePageColoured = null!;
    public StickerUnlockedMenuController stickerUnlockedOverlay = null!;
    public PaintShareController shareController = null!;

    MenuState currentState = MenuState.Invalid, targetState = MenuState.Invalid;
    IAudioManagementService? audioManagementService;
    ColoringNavigationBroadcast coloringNavigationMessage = null!;
    WayBack wayBack = null!;
    IRuntimeStickerData? sticker;
    IDisposable? pictureRequest;
    Routine? celebrationRoutine;
    bool paintingLoaded, hasLeft;

    public PaintingSceneInputData PaintingData { get; private set; } = new();

    public bool IsCelebrating => celebrationRoutine != null;

    static IOrvaneDataService? Data => ServiceContainer.GetService<IOrvaneDataService>();
    static IDialogService? Dialogs => ServiceContainer.GetService<IDialogService>();

    /// <summary>Dropped in the step after another one.</summary>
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
            case MenuState.ColorStickerMenu when wayBack.FromScene == SceneNames.MainMenu:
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
                pictureRequest = Data!.TryLoadUserTexture(PaintingData.stickerID, StickerImageType.UserComposite)
                    .Subscribe(picture => shareController.SetPicture(picture, PaintingData.stickerID));
                break;
        }
        (currentState, targetState) = (MenuState.Transitioning, newTargetState);
    }

    public override void OnBack()
    {
        if (currentState == MenuState.Transitioning || hasLeft)
        {
            return;
        }
        hasLeft = true;
        TryUpdateUnlockedSticker();
        coloringMenu.HideMenu(LeavingSeconds);
        wayBack.Go();
    }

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
        audioManagementService = ServiceContainer.GetService<IAudioManagementService>();
        coloringMenu.InstantDisable();
        coloringNavigationMessage = MessagingManagerHelper.TryGetMessageAndClear<ColoringNavigationBroadcast>(ColoringNavigationBroadcast.channel) ?? FirstPage();
        wayBack = new WayBack();
        sticker = Data?.GetStickerData(coloringNavigationMessage.stickerID);
        if (sticker == null || LoadPage(sticker) is not { } page)
        {
            sticker = null;
            return;
        }
        PaintingData = page;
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
    }

    protected override void OnBegin()
    {
        ServiceContainer.GetService<PaintingManager>()!.ClearCanvas();
        if (sticker == null)
        {
            Log.Error($"PaintingUIController::OnBegin - the page '{coloringNavigationMessage.stickerID}' can't be opened");
            Dialogs?.ShowError(LocalisedTexts.Messages.ms_error_unspecified);
            wayBack.Go();
            return;
        }
        SayPage(sticker);
        Dialogs?.ShowLoadingOverlay(LocalisedTexts.Messages.ms_info_processing);
        pictureRequest = Data!.TryLoadUserTexture(sticker.StickerID, StickerImageType.UserColor, ignoreConflict: false).Subscribe(OnPaintingLoaded);
    }

    protected override void OnTick()
    {
        if (currentState == MenuState.Transitioning)
        {
            currentState = targetState;
        }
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
        stickerID = Data?.GetAvailableFilters().SelectMany(Data.GetStickerDataForFilter).FirstOrDefault()?.StickerID ?? "",
    };

    /// <returns>null when the page's drawing is missing.</returns>
    PaintingSceneInputData? LoadPage(IRuntimeStickerData page)
    {
        var data = new PaintingSceneInputData
        {
            stickerID = page.StickerID,
            enableMask = wayBack.IsPlayset,
            baseArtTexture = page.Load<Texture>(page.EmbeddedColorPath),
            maskArtTexture = wayBack.IsPlayset ? page.Load<Texture>(page.EmbeddedUIMaskPath) : null,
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

    /// <summary>The pages' lines were recorded in English only.</summary>
    void SayPage(IRuntimeStickerData page)
    {
        string line = coloringNavigationMessage.stickerColoringVO;
        if (line == "")
        {
            Log.Info($"No Coloring VO for sticker '{page.StickerID}'");
        }
        else if (Localisation.Instance.CurrentLanguage.Name.Contains("english", StringComparison.OrdinalIgnoreCase) && page.Load<AudioClip>(line) is { } clip)
        {
            var voice = Object.Get<AudioSource>()!;
            voice.Clip = clip;
            voice.Play();
        }
    }

    void OnPaintingLoaded(Texture? painting)
    {
        paintingLoaded = true;
        Dialogs?.HideLoadingOverlay();
        Log.Info("TryLoadUserTexture Done! setting paintingLoaded = true");
        PaintingData.userInputTexture = painting ?? App.Gpu.White;
        ServiceContainer.GetService<PaintingManager>()!.Init(PaintingData);
        painting?.Dispose();
        ShowMenu(MenuState.ColorMenu, false);
    }

    IEnumerator CelebrateColouringComplete()
    {
        SystemSFX.Painting_Color_Confetti_Celebrate.Play();
        yield return Wait.Seconds(CelebrationSeconds);
        OnBack();
    }

    /// <summary>After the reward the lists show the sticker as new, and the grid of pages the one that it has opened.</summary>
    void TryUpdateUnlockedSticker()
    {
        if (currentState != MenuState.ColorStickerMenu || sticker == null)
        {
            return;
        }
        sticker.WasRecentlyColored = sticker.WasColored = true;
        wayBack.MainMenuMessage?.unlockedColoringPageId = coloringMenu.UnlockedColoringPageId;
        if (sticker.IsStickerLocked)
        {
            (sticker.IsStickerLocked, sticker.IsColoringPageNewlyUnlocked, sticker.IsStickerNewlyUnlocked) = (false, false, true);
        }
    }
}
