namespace Orvane.Playset;

/// <summary>
/// The host of a scene that shows one playset and no other. It starts the props
/// in two phases: when all exist, and when the child's stickers are back.
/// </summary>
public sealed class PlaysetSceneController : PlaysetHost, IChecked
{
    /// <summary>The playset's id in the catalogue.</summary>
    public string templateId = "";

    /// <summary>For a playset that no catalogue lists, as that of the show room.</summary>
    public PlaysetAssetData? ownRecord;

    PlaysetAssetData? playset;

    /// <summary>The curtain is kept closed until the second scene has come.</summary>
    bool isCurtainKept;
    List<IInteractable> interactables = [];

    public IEnumerable<string?> Problems(Assets content) => [ownRecord == null ? content.MissingPlayset(templateId) : null];

    protected override void OnCreate()
    {
        base.OnCreate();
        playset = ownRecord ?? FindRecord(templateId);
        if (playset == null)
        {
            return;
        }
        LogSource(playset, nameof(OnCreate));
        Load<Template>(playset, playset.playsetTemplate)?.Instantiate();
        if (playset.HasAddonScene)
        {
            BuildProps(playset);
            LoadAddonScene(playset.AssetBundleName + "_scene");
        }
        else
        {
            Load<Template>(playset, playset.baseTemplate)?.Instantiate();
            BuildProps(playset);
            WakeProps();
        }
        ReportVisit(playset);
    }

    protected override void OnBegin()
    {
        if (playset == null)
        {
            GoHome();
        }
        else if (!playset.HasAddonScene)
        {
            BeginSceneLoad(playset);
        }
    }

    /// <summary>A link may lead away while the second scene is on its way, and nobody else would open the curtain.</summary>
    protected override void OnTeardown()
    {
        OpenCurtain();
        base.OnTeardown();
    }

    /// <summary>Part of the playset stands in a scene of its own, which comes a moment later. Until then the curtain stays closed.</summary>
    void LoadAddonScene(string bundle)
    {
        Log.Detail($"PlaysetSceneController::OnCreate - Loading Additive Scene from bundle {bundle}");
        isCurtainKept = true;
        GetService<UIManagerService>()?.ShowLoadingView();
        GetService<IAssetBundleManager>()?.LoadSceneAsync(bundle, SceneLoadMode.Additive, OnLoadSceneComplete);
    }

    void OnLoadSceneComplete(bool success, string message)
    {
        if (!IsAlive)
        {
            return;
        }
        OpenCurtain();
        if (success)
        {
            WakeProps();
            BeginSceneLoad(playset!);
            return;
        }
        Log.Error("PlaysetSceneController::OnLoadSceneComplete - Loading Additive Scene from bundle failed, with error" + message);
        GetService<IDialogService>()?.ShowError(DialogString.ErrorUnspecified.GetLocalisedString());
        GoHome();
    }

    void OpenCurtain()
    {
        if (isCurtainKept)
        {
            isCurtainKept = false;
            GetService<UIManagerService>()?.DismissLoadingView();
        }
    }

    void WakeProps()
    {
        interactables = App.Scenes.FindAll<IInteractable>();
        Log.Detail($"PlaysetSceneController::OnCreate - Collected a total of {interactables.Count} interactables");
        interactables.ForEach(interactable => interactable.OnAwake());
    }

    void BeginSceneLoad(PlaysetAssetData playset)
    {
        OpenScreen(playset, TakeCall());
        uiCanvasController?.Initialize();
        OpenView();
        OpenSave(playset, interactables.OfType<ISlotInteractable>());
        Log.Detail($"PlaysetSceneController::OnBegin - Collected a total of {interactables.Count} interactables");
        interactables.ForEach(interactable => interactable.OnStart());
    }
}
