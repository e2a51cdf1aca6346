namespace Orvane.Playset;

/// <summary>
/// What every host of a playset does: it builds the stage from the catalogue's record, brings back the child's stickers, and saves them.
/// It stands first in its scene, so that picking hears a press before the camera does.
/// </summary>
public abstract class PlaysetHost : Component, ISavesWork
{
    /// <summary>What analytics call all that the child sees in a playset.</summary>
    const string ScreenClass = "Playset";

    /// <summary>The screen with its side bar. Without one the playset only shows what was placed before.</summary>
    public PlaysetCanvasController? uiCanvasController;

    private protected PlaysetStickers? Stickers { get; private set; }
    protected StickerSelectMenuController? SideBar => uiCanvasController?.stickerSelectMenu;

    /// <summary>For props that reward the child with a sticker.</summary>
    public StickerController? HandOut(string stickerId, Vector3 place) => Stickers?.HandOut(stickerId, place);

    protected override void OnCreate()
    {
        if (!ServiceContainer.HasService<IInputRaycastService>())
        {
            ServiceContainer.AddService<IInputRaycastService>(new Orvane_InputRaycastService(GetService<IInputGestureService>()!));
        }
        else if (GetService<IInputRaycastService>() is Orvane_InputRaycastService picking)
        {
            picking.RemoveGestureListeners();
            picking.AddGestureListeners();
        }
    }

    protected override void OnActivate() => App.Touches.MultiTouch = true;

    public Task<bool> SaveWork(bool leaves) => PlaysetSaveManager.Instance.SaveCurrentPlayset();

    protected override void OnTeardown()
    {
        SaveTrouble.TellUnless(PlaysetSaveManager.Instance.EndPlayset());       // what was still in the child's hand on the way out has been put down since
        (GetService<IInputRaycastService>() as Orvane_InputRaycastService)?.RemoveGestureListeners();
        PlaysetInteraction.Type = PlaysetInteraction.InteractionType.NONE;
    }

    /// <summary>The record that the catalogue has of a playset; a missing one is logged.</summary>
    protected PlaysetAssetData? FindRecord(string id)
    {
        var record = OrvaneDataService.Instance.GetPlaysetData(id);
        if (record == null)
        {
            Log.Error($"{GetType().Name}::OnCreate - Unable to load PlaysetData for {id}");
        }
        return record;
    }

    protected static void GoHome() => GetService<UIManagerService>()?.Show(SceneNames.MainMenu, UITransition.DefaultCrossFade);

    /// <summary>For whoever has to find out why a stage came up empty.</summary>
    protected void LogSource(PlaysetAssetData record, string operation) => Log.Detail($"{GetType().Name}::{operation} " + (record.IsAssetBundle
        ? $"- Using Asset Bundles, attempting to load asset bundle {record.AssetBundleName} for playset {record.playsetID}"
        : "- Loading from Resources"));

    /// <summary>A template or list that the record names, in whatever pack it lies.</summary>
    protected T? Load<T>(PlaysetAssetData record, string path) where T : class
    {
        if (path == "")
        {
            return null;
        }
        string folder = App.Assets.Exists<T>(record.EmbeddedPath + path) ? record.EmbeddedPath : "";
        return App.Assets.Load<T>(folder + path);
    }

    /// <returns>The props, in the order of their list. One that can't be read is missing; the log says so.</returns>
    protected List<SceneObject> BuildProps(PlaysetAssetData record)
    {
        if (Load<InteractableTemplates>(record, record.interactableTemplates) is not { templates: var templates })
        {
            return [];
        }
        Log.Detail($"{GetType().Name}::OnCreate - Found Total {templates.Count} Interactable Assets");
        return [.. templates.Where(template => template != null).Select(template => template.Instantiate())];
    }

    protected static PlaysetNavigationBroadcast? TakeCall() =>
        MessagingManagerHelper.TryGetMessageAndClear<PlaysetNavigationBroadcast>(PlaysetNavigationBroadcast.channel);

    /// <summary>The sounds, the side bar and the way to colouring.</summary>
    /// <param name="call">What brought the child here; none when the scene was opened directly.</param>
    protected void OpenScreen(PlaysetAssetData record, PlaysetNavigationBroadcast? call)
    {
        var audio = GetService<IAudioManagementService>();
        if (record.musicChannel == "")
        {
            audio?.StopMusic();
        }
        else
        {
            audio?.PlayMusic(record.musicChannel);      // who comes back from the clothes still hears the menu's
        }
        audio?.SetAudioState(AudioState.On, 1);
        StartRoutine(UpdateAudioSourceMixers());

        string highlight = call?.ipHighlightId ?? record.ipHighlightId;
        var service = new PlaysetService(record.playsetID, highlight) { HomeState = call?.homeState ?? UIMenuStates.MenuState.MainPlaysetSelectMenu };
        ServiceContainer.AddServiceForActiveSceneDuration(service);
        SideBar?.SetupInitialState(highlight);
    }

    /// <summary>Brings back what the child has placed, and lets new stickers in.</summary>
    private protected PlaysetStickers OpenSave(PlaysetAssetData record, IEnumerable<ISlotInteractable> slots)
    {
        Log.Detail($"{GetType().Name}::InitScene for playset {record.playsetID}");
        Stickers = new PlaysetStickers(record, SideBar);
        ServiceContainer.AddServiceForActiveSceneDuration(new PlaysetAddonService(Stickers));
        SideBar?.onCreateSticker += Stickers.OnStickerAdded;
        Stickers.Restore(slots);
        if (PlaysetSaveManager.Instance.currentSave!.IsLocked)
        {
            GetService<IDialogService>()?.ShowError(LocalisedTexts.Messages.ms_error_unspecified);
            GoHome();           // what the child places on a stage that seems empty could not be saved
        }
        return Stickers;
    }

    /// <returns>Whether the child comes back from colouring, to the view that it had left.</returns>
    protected bool OpenView()
    {
        App.Scenes.Find<CameraController>()?.stickerSelectMenu = SideBar;
        var view = MessagingManagerHelper.TryGetMessageAndClear<CameraPositionBroadcast>(CameraPositionBroadcast.channel);
        if (view != null)
        {
            App.Scenes.Find<CameraIntroAnimation>()?.SetCameraPosition(view.cameraPosition);
        }
        return view != null;
    }

    protected static void ReportVisit(PlaysetAssetData record)
    {
        string name = record.playsetID.Split('.')[^1];
        MenuController.CurrentScreenViewClass = ScreenClass;
        var analytics = GetService<AnalyticsService>();
        analytics?.LogScreenView("activity_playset_" + name, ScreenClass);
        analytics?.Send("playset_enter", "playset_name", name);
    }

    /// <summary>Sources that content left without a group would ignore the volume that the family has set.</summary>
    IEnumerator UpdateAudioSourceMixers()
    {
        yield return null;
        var effects = App.Assets.Load<AudioMixer>("Audio/MainMixer")?.Find("SFX").FirstOrDefault();
        foreach (var source in App.Scenes.FindAll<AudioSource>())
        {
            source.Group ??= effects;
        }
    }
}
