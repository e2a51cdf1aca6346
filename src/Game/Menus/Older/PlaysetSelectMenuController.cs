using static Orvane.Menus.MenuServices;

namespace Orvane.Menus;

/// <summary>The older home's playsets, side by side. One that isn't on this machine comes while the child stays, and opens at a later tap.</summary>
public sealed class PlaysetSelectMenuController : MenuController
{
    /// <summary>From one playset to the next.</summary>
    const float EntryWidth = 520;

    public MainMenuCanvasController canvasController = null!;

    /// <summary>The row. What stands in it from the start keeps the first place.</summary>
    public SceneObject PlaysetRootController = null!;
    public Template entry = null!;

    /// <summary>Praises the child at the end of the guided first visit.</summary>
    public SceneObject? tutorialSuccessPage;

    readonly List<PlaysetButton> playsetButtons = [];

    public override void ShowMenu(float transitionTime)
    {
        SetUpPlaysetButtons();
        base.ShowMenu(transitionTime);
        SayNewPlayset();
    }

    public void OnPlaysetUnlockedButton(string playsetName, string sceneName)
    {
        if (OrvaneDataService.Instance.GetPlaysetData(playsetName) is not { } playset)
        {
            Log.Error("Playset [" + playsetName + "] is unrecognized!");
            return;
        }
        if (playsetButtons.Find(button => button.playsetID == playsetName) is { IsHere: false } missing)
        {
            missing.download.DoDownload(null, null);
            return;
        }
        WayToPlayset.Open(playset, sceneName);
    }

    /// <summary>Brings a playset to the start of the row.</summary>
    public void SetNewPlaysetAlign(string playsetId)
    {
        var entries = PlaysetRootController.Children;
        if (entries.FirstOrDefault(child => child.Name == EntryName(playsetId)) is not { } playset)
        {
            Log.Error($"PlaysetSelectMenuController::SetNewPlaysetAlign faield to find playset {playsetId} from context");
            return;
        }
        StartRoutine(MoveRow(entries.TakeWhile(child => child != playset).Count(child => child.ActiveSelf) * -EntryWidth));
    }

    public void OnTutorialCompleted()
    {
        tutorialSuccessPage?.ActiveSelf = false;
        Log.Detail("PlaysetSelectMenuController::OnTutorialComplete Tutorial Completed!");
        canvasController.ShowMenu(UIMenuStates.MenuState.MainMenu, immediate: false);
    }

    public void OnBackButton()
    {
        SystemSFX.UI_Button_Press.Play();
        canvasController.OnBack();
    }

    public override void BackButton() => OnBackButton();

    static string EntryName(string playsetId) => "playset_button_" + playsetId;

    /// <summary>Before the row is laid out it would spring back.</summary>
    IEnumerator MoveRow(float x)
    {
        yield return Wait.EndOfFrame;
        var row = PlaysetRootController.Rect;
        row.AnchoredPosition = row.AnchoredPosition with { X = x };
    }

    void SetUpPlaysetButtons()
    {
        foreach (var playset in OrvaneDataService.Instance.GetAllPlaysetData()
            .Where(playset => playset.IsBuilt && !playsetButtons.Exists(known => known.playsetID == playset.playsetID)))
        {
            var holder = entry.Instantiate(PlaysetRootController);
            holder.Name = EntryName(playset.playsetID);
            holder.SiblingIndex = playsetButtons.Count + 1;
            var button = holder.GetBelow<PlaysetButton>(inactive: true)!;
            button.Show(playset);
            button.OnUnlockedTap = OnPlaysetUnlockedButton;
            playsetButtons.Add(button);
        }
    }
}
