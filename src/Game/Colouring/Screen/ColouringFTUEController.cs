namespace Orvane.Painting;

/// <summary>
/// On the first visit shows that two fingers make the page larger, and keeps the tools covered until the child has tried it.
/// With a mouse the wheel or the right button does it, or a click on the hint.
/// </summary>
public sealed class ColouringFTUEController : Component, IPointerUp
{
    const float Delay = 1;
    const int NotShown = 0, Pinched = 1, Finished = 2;

    public PaintingManager coloringInputManager = null!;
    public SceneObject[] uiBlockers = [];
    public Template pinchToZoomAnimationTemplate = null!;

    /// <summary>Says the page's name; the hint lets it finish.</summary>
    public AudioSource pageVoice = null!;

    SceneObject? hint;

    /// <summary>Ends the hint for good, as a pinch does.</summary>
    public void EndFTUE()
    {
        if (hint != null)
        {
            Finish();
        }
    }

    /// <summary>The hint lies below this object: whatever fingers do on it, a pinch too, is an answer.</summary>
    public void OnPointerUp(PointerEvent pointer) => EndFTUE();

    protected override void OnActivate()
    {
        coloringInputManager.CommandProcessed += OnCommand;
        StartRoutine(CheckStep());
    }

    /// <summary>The mouse's own pinch presses nothing, and on the hint it doesn't reach the page either.</summary>
    protected override void OnTick()
    {
        if (App.Mouse.MakesTwoFingers)
        {
            EndFTUE();
        }
    }

    protected override void OnDeactivate()
    {
        coloringInputManager.CommandProcessed -= OnCommand;
        if (hint != null)
        {
            GetService<IAudioManagementService>()?.StopSystemVO();      // what it asks for can't be done anywhere else
        }
        Remove();
    }

    IEnumerator CheckStep()
    {
        yield return Wait.Seconds(Delay);
        yield return Wait.Until(() => App.Touches.Count == 0);      // it would cover the stroke that a quick child is drawing
        switch (App.Settings.GetInt(SettingsStoreKeys.PaintingCurrentFTUEStep))
        {
            case NotShown:
                Show();
                break;
            case Pinched:
                Finish();
                break;
        }
    }

    void OnCommand(IColoringCommand command)
    {
        if (hint == null)
        {
            return;
        }
        switch (command)
        {
            case IColoringCommand.Pinch:
                Finish();
                break;
            case IColoringCommand.InProcess:
                Remove();
                break;
            case IColoringCommand.ProcessFailed:
                Remove();
                Show();
                break;
        }
    }

    void Show()
    {
        Block(true);
        hint = pinchToZoomAnimationTemplate.Instantiate(Object);
        hint.GetBelow<Button>()?.Clicked.Add(() => SystemSFX.UI_Button_Press.Play());
        hint.GetBelow<Button>()?.Clicked.Add(EndFTUE);
        StartRoutine(Explain());
    }

    IEnumerator Explain()
    {
        yield return Wait.While(() => pageVoice.IsPlaying);
        if (hint != null)
        {
            GetService<IAudioManagementService>()?.PlaySystemVO("AudioVO/instruction_two_finger_zoom_1");
        }
    }

    void Finish()
    {
        Remove();
        App.Settings.Set(SettingsStoreKeys.PaintingCurrentFTUEStep, Finished);
        Log.Detail($"ColouringFTUEController - step {Finished}");
    }

    void Remove()
    {
        Block(false);
        hint?.Destroy();
        hint = null;
    }

    void Block(bool on)
    {
        foreach (var blocker in uiBlockers)
        {
            blocker.ActiveSelf = on;
        }
    }
}
