namespace Orvane.StickerBook;

/// <summary>The host of the scene: finds out which theme to open and builds it.</summary>
public sealed class StickerBookController : Component
{
    public StickerBookCanvasController uiCanvasController = null!;

    /// <summary>For a scene that always shows the same theme.</summary>
    public string manualTemplateID = "";

    protected override void OnCreate() => GetService<IAudioManagementService>()?.StopMusic();

    protected override void OnBegin()
    {
        GetService<IAudioManagementService>()?.SetAudioState(AudioState.On, 1);
        var message = MessagingManagerHelper.TryGetMessageAndClear<StickerBookNavigationBroadcast>(StickerBookNavigationBroadcast.channel);
        InitScene(manualTemplateID != "" ? manualTemplateID : message?.templateId ?? OrvaneDataService.Instance.GetAllStickerBookData()[0].themeName);
    }

    /// <summary>A theme that can't be opened leads back to the menu: nobody is left before an empty page.</summary>
    void InitScene(string stickerBookID)
    {
        Log.Detail($"StickerBookController::InitScene for stickerbook {stickerBookID}");
        try
        {
            var theme = OrvaneDataService.Instance.GetStickerBookData(stickerBookID)
                ?? throw new KeyNotFoundException("the catalogue has no such theme");
            var template = App.Assets.Load<Template>(theme.templateLocation)
                ?? throw new FileNotFoundException("its castle is missing", theme.templateLocation);
            uiCanvasController.Initialize(template.Instantiate().Get<StickerBookModel>()!);
        }
        catch (Exception error)
        {
            Log.Exception(error, $"StickerBookController::InitScene - An unhandled exception of type '{error.GetType().Name}' occured trying to Load sticker book for '{stickerBookID}'. Message: '{error.Message}'.");
            WayHome.Open(UIMenuStates.MenuState.MainPlaysetSelectMenu);
        }
    }
}
