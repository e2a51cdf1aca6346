/*
 * Swaps in a debug service of its own while the page is open and puts the earlier one back at the
 * end. OnBegin remembers the old service, turns authoring mode on, and gives the new overlay the
 * lantern and a validator as tabs. The buttons call TesterTools or ForgetField, and the answers of
 * the validator and the support log end up in Answer.
 */
namespace Orvane.Debugging;

/// <summary>Opens the real tools for testers and gives them something to look at. They go with the page.</summary>
public sealed class TesterShelf : Component
{
    public SceneObject Buttons = null!;
    public Text Answer = null!;
    public Lantern Lantern = null!;

    IDebugService? before;
    IRuntimeSceneValidator? validator;

    protected override void OnBegin()
    {
        // Has to be read before Create below replaces the instance, or OnTeardown would have
        // nothing to go back to.
        before = DebugServiceContainer.Instance;
        AuthoringMode.IsOn = true;
        validator = RuntimeSceneValidator.Create();
        var service = new DebugService(TesterTools.LogHistoryLength, TesterTools.CanvasSortingOrder);
        DebugServiceContainer.Create(service);
        service.DebugOverlay.AddObjectInstanceAsTab(Lantern);
        service.DebugOverlay.AddObjectInstanceAsTab(validator);
        Choices.AddButton(Buttons, "Tools_window", TesterTools.ToolsWindow);
        Choices.AddButton(Buttons, "Screenshots", TesterTools.Screenshots);
        Choices.AddButton(Buttons, "Forget_a_field", ForgetField);
        Choices.AddButton(Buttons, "Support_log", () => TesterTools.SendSupportLog(Show));
    }

    protected override void OnTeardown()
    {
        AuthoringMode.IsOn = false;
        // Disposes of whichever service is current by now, and only then restores the earlier one,
        // which may be null.
        DebugServiceContainer.Instance?.Dispose();
        DebugServiceContainer.Create(before);
        (validator as Component)?.Object.Destroy();
        App.Scenes.Find<ScreenshotMenu>()?.Close();
    }

    /// <summary>The validator names the object and what is missing.</summary>
    void ForgetField()
    {
        // Its fields are left unset for the validator to find. It hangs below this object and so
        // goes with the page; each press adds another.
        new SceneObject("Forgetful lantern", Object).Add<Lantern>();
        validator!.RunSceneValidation();
        Show(validator.LastValidationResult);
    }

    void Show(string answer) => Answer.Value = answer;
}
