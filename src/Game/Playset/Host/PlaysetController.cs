namespace Orvane.Playset;

/// <summary>
/// The host of the scene that shows any playset of the catalogue: the one that
/// the child has chosen. Its props get no <see cref="IInteractable"/> calls,
/// and only those of the playset's list can hold a saved sticker.
/// </summary>
public sealed class PlaysetController : PlaysetHost
{
    /// <summary>For a scene that has its playset in its own text.</summary>
    public string manualTemplateID = "";

    readonly EventSlot<StickerController> stickerCreated = new();
    string playsetTemplateID = "";

    public string PlaysetId => playsetTemplateID;

    /// <summary>A sticker was dragged in from the side bar. Those that were saved come without a word.</summary>
    public IEventRegister<StickerController> StickerCreated => stickerCreated;

    /// <summary>The child has left this playset to colour, and is back. Known from the second step on.</summary>
    public bool returnedFromColoring { get; private set; }

    protected override void OnBegin()
    {
        if (manualTemplateID != "")
        {
            playsetTemplateID = manualTemplateID;
            ManualInitScene();
            return;
        }
        var call = TakeCall();
        playsetTemplateID = call?.templateId ?? "";
        if (FindRecord(playsetTemplateID) is not { } playset)
        {
            GoHome();
            return;
        }
        OpenScreen(playset, call);
        try
        {
            InitScene(playset);
        }
        catch (Exception error)     // whatever is wrong with one prop, the child can play with the rest
        {
            Log.Error($"PlaysetController::InitScene - An unhandled exception of type '{error.GetType().Name}' occured trying to Load playset for '{playsetTemplateID}'. Message: '{error.Message}'.");
            Log.Error($"PlaysetController::InitScene - Stacktrace: {error.StackTrace}");
        }
        uiCanvasController?.Initialize();
    }

    void InitScene(PlaysetAssetData playset)
    {
        LogSource(playset, nameof(InitScene));
        Load<Template>(playset, playset.playsetTemplate)?.Instantiate();
        Load<Template>(playset, playset.baseTemplate)?.Instantiate();
        var slots = BuildProps(playset).SelectMany(prop => prop.GetAllBelow<ISlotInteractable>()).ToList();
        returnedFromColoring = OpenView();
        OpenSave(playset, slots).Created = stickerCreated.Trigger;
        ReportVisit(playset);
    }

    void ManualInitScene()
    {
        OpenSave(new PlaysetAssetData { playsetID = manualTemplateID }, []).Created = stickerCreated.Trigger;
        OpenView();
        uiCanvasController?.Initialize();
    }
}
