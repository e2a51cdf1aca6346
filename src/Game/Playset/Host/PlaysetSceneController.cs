using Orvane.Audio;
using Orvane.Data;
using Orvane.Inputs;
using Orvane.UI;
using Orvane.UI.Common;
using Wrenfield.Inputs;

namespace Orvane.Playset;

/// <summary>
/// The host of a scene that shows one playset: it builds the stage from the catalogue's record, starts the props and brings back the child's stickers.
/// It stands first in its scene, so that picking hears a press before the camera does.
/// </summary>
public sealed class PlaysetSceneController : Component
{
    /// <summary>The playset's id in the catalogue.</summary>
    public string templateId = "";

    /// <summary>For a playset that no catalogue lists, as that of the show room.</summary>
    public PlaysetAssetData? ownRecord;
    public float savePeriodSeconds = 180;

    /// <summary>The screen with its side bar. Without one the playset only shows what was placed before.</summary>
    public PlaysetCanvasController? uiCanvasController;

    PlaysetAssetData? playset;
    List<IInteractable> interactables = [];
    PlaysetStickers? stickers;
    float saveTime;

    protected override void OnCreate()
    {
        ListenToFingers();
        playset = ownRecord ?? FindRecord();
        if (playset == null)
        {
            return;
        }
        Build(playset);
        interactables = App.Scenes.FindAll<IInteractable>();
        Log.Info($"PlaysetSceneController::OnCreate - Collected a total of {interactables.Count} interactables");
        interactables.ForEach(interactable => interactable.OnAwake());

        string name = playset.playsetID.Split('.')[^1];
        var analytics = ServiceContainer.GetService<AnalyticsService>();
        analytics?.LogScreenView("activity_playset_" + name, "Playset");
        analytics?.Send("playset_enter", "playset_name", name);
    }

    protected override void OnActivate() => App.Touches.MultiTouch = true;

    protected override void OnBegin()
    {
        if (playset == null)
        {
            ServiceContainer.GetService<UIManagerService>()?.Show(SceneNames.MainMenu, UITransition.DefaultCrossFade);
            return;
        }
        BeginSceneLoad(playset);
    }

    protected override void OnTick()
    {
        saveTime += App.Clock.Delta;
        if (saveTime > savePeriodSeconds)
        {
            Save();
        }
    }

    /// <summary>A window that is put away may never come back, and one that is closed says this first.</summary>
    protected override void OnPauseChanged(bool paused)
    {
        if (paused)
        {
            Save();
        }
    }

    protected override void OnTeardown()
    {
        Save();     // what was still in the child's hand on the way out has been put down since
        (ServiceContainer.GetService<IInputRaycastService>() as Orvane_InputRaycastService)?.RemoveGestureListeners();
        PlaysetInteraction.Type = PlaysetInteraction.InteractionType.NONE;
    }

    static void ListenToFingers()
    {
        if (!ServiceContainer.HasService<IInputRaycastService>())
        {
            ServiceContainer.AddService<IInputRaycastService>(new Orvane_InputRaycastService(ServiceContainer.GetService<IInputGestureService>()!));
        }
        else if (ServiceContainer.GetService<IInputRaycastService>() is Orvane_InputRaycastService picking)
        {
            picking.RemoveGestureListeners();
            picking.AddGestureListeners();
        }
    }

    PlaysetAssetData? FindRecord()
    {
        if (ServiceContainer.GetService<IOrvaneDataService>() is not { } data)
        {
            Log.Error("PlaysetSceneController::OnCreate - IOrvaneDataService Not found");
            return null;
        }
        var record = data.GetPlaysetData(templateId);
        if (record == null)
        {
            Log.Error($"PlaysetSceneController::OnCreate - Unable to load PlaysetData for {templateId}");
        }
        return record;
    }

    void Build(PlaysetAssetData record)
    {
        var bundles = record.IsAssetBundle ? ServiceContainer.GetService<IAssetManager>() : null;
        if (!record.IsAssetBundle)
        {
            Log.Info("PlaysetSceneController::OnCreate - Loading from Resources");
        }
        else if (bundles == null)
        {
            Log.Error("PlaysetSceneController::InitScene - IAssetManager Not found");
            return;
        }
        else
        {
            Log.Info("PlaysetSceneController::OnCreate - Using Asset Bundles");
            Log.Info($"PlaysetSceneController::OnCreate attempting to load asset bundle {record.AssetBundleName} for playset {templateId}");
        }
        Load<Template>(record.playsetTemplate)?.Instantiate();
        Load<Template>(record.baseTemplate)?.Instantiate();
        if (Load<InteractableTemplates>(record.interactableTemplates) is { } props)
        {
            Log.Info($"PlaysetSceneController::OnCreate - Found Total {props.templates.Count} Interactable Assets");
            props.templates.ForEach(template => template.Instantiate());
        }

        T? Load<T>(string path) where T : class => path == "" ? null
            : bundles == null ? App.Assets.Load<T>(path) : bundles.GetAsset<T>(record.AssetBundleName, "Content/Orvane/" + path, cacheRequired: false);
    }

    void BeginSceneLoad(PlaysetAssetData record)
    {
        var audio = ServiceContainer.GetService<IAudioManagementService>();
        if (record.musicChannel == "")
        {
            audio?.StopMusic();
        }
        audio?.SetAudioState(AudioState.On, 1);

        string highlight = MessagingManagerHelper.TryGetMessageAndClear<PlaysetNavigationBroadcast>(PlaysetNavigationBroadcast.channel)?.ipHighlightId ?? record.ipHighlightId;
        ServiceContainer.AddServiceForActiveSceneDuration(new PlaysetService(templateId, highlight));

        var sideBar = uiCanvasController?.stickerSelectMenu;
        sideBar?.SetupInitialState(highlight);
        uiCanvasController?.Initialize();

        Log.Info($"PlaysetSceneController::InitScene for playset {templateId}");
        stickers = new PlaysetStickers(record, sideBar);
        stickers.Restore(interactables.OfType<ISlotInteractable>());
        sideBar?.onCreateSticker += stickers.OnStickerAdded;
        App.Scenes.Find<CameraController>()?.stickerSelectMenu = sideBar;
        if (MessagingManagerHelper.TryGetMessageAndClear<CameraPositionBroadcast>(CameraPositionBroadcast.channel) is { } view)
        {
            App.Scenes.Find<CameraIntroAnimation>()?.SetCameraPosition(view.cameraPosition);
        }

        Log.Info($"PlaysetSceneController::OnBegin - Collected a total of {interactables.Count} interactables");
        interactables.ForEach(interactable => interactable.OnStart());
    }

    void Save()
    {
        saveTime = 0;
        if (stickers != null)       // else the open save is that of another playset
        {
            _ = PlaysetSaveManager.Instance.SaveCurrentPlayset();
        }
    }
}
