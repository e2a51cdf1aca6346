using Orvane.Data;

namespace Orvane.Playset;

/// <summary>The host of a scene that shows one playset and no other. It starts the props in two phases: when all exist, and when the child's stickers are back.</summary>
public sealed class PlaysetSceneController : PlaysetHost, IChecked
{
    /// <summary>The playset's id in the catalogue.</summary>
    public string templateId = "";

    /// <summary>For a playset that no catalogue lists, as that of the show room.</summary>
    public PlaysetAssetData? ownRecord;

    PlaysetAssetData? playset;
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
        Load<Template>(playset, playset.playsetTemplate)?.Instantiate();
        Load<Template>(playset, playset.baseTemplate)?.Instantiate();
        BuildProps(playset);
        interactables = App.Scenes.FindAll<IInteractable>();
        Log.Info($"PlaysetSceneController::OnCreate - Collected a total of {interactables.Count} interactables");
        interactables.ForEach(interactable => interactable.OnAwake());
        ReportVisit(playset);
    }

    protected override void OnBegin()
    {
        if (playset == null)
        {
            GoHome();
            return;
        }
        OpenScreen(playset, TakeCall());
        uiCanvasController?.Initialize();
        OpenSave(playset, interactables.OfType<ISlotInteractable>());
        OpenView();
        interactables.ForEach(interactable => interactable.OnStart());
    }
}
