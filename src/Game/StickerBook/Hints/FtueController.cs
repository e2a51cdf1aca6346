namespace StickerBook;

/// <summary>
/// Shows a child on its first visit how to pull out a sticker and how to make it larger, and waits until it has done both.
/// With a mouse the wheel does the second, or a click on the hint.
/// </summary>
public sealed class FtueController : Component
{
    const int DragStep = 0, PinchStep = 1, Done = 3;
    const float Delay = 1;

    public RoomPanelPresenter room = null!;
    public Template dragTemplate = null!;
    public Template pinchToZoomAnimationTemplate = null!;

    int currentStep;
    SceneObject? hint;

    bool IsNeeded => App.Settings.GetInt(SettingsStoreKeys.StickerBookCurrentFTUEStep) is >= DragStep and < Done;

    protected override void OnActivate()
    {
        room.CommandProcessed += OnCommandProcessed;
        currentStep = DragStep;
        if (IsNeeded)
        {
            StartRoutine(Begin());
        }
    }

    protected override void OnDeactivate()
    {
        room.CommandProcessed -= OnCommandProcessed;
        Inactivity.Instance.RemoveInactivityEvent(CheckFtue, Inactivity.InactivityType.CTA);
        if (hint != null)
        {
            GetService<IAudioManagementService>()?.StopSystemVO();      // what it asks for can't be done anywhere else
        }
        InterruptFtue();
    }

    IEnumerator Begin()
    {
        yield return null;          // the bar has its cards by then
        room.SetForFTUE(true);
        yield return Wait.Seconds(Delay);
        yield return Wait.Until(() => App.Touches.Count == 0);      // a quick child is already doing it
        Inactivity.Instance.AddInactivityEvent(CheckFtue, Inactivity.InactivityType.CTA);
        CheckFtue();
    }

    void OnCommandProcessed(IColoringCommand command)
    {
        if (!IsNeeded)
        {
            return;
        }
        switch (command)
        {
            case IColoringCommand.InProcess:
                InterruptFtue();
                break;
            case IColoringCommand.Drag when currentStep == DragStep:
                currentStep = PinchStep;
                CheckFtue();
                break;
            case IColoringCommand.Pinch when currentStep == PinchStep:
                Finish();
                break;
            case IColoringCommand.ProcessFailed when room.m_dragStickerCompletedParent.Object.Children.Count == 0:
                currentStep = DragStep;         // there is nothing to make larger any more
                InterruptFtue();
                goto default;
            default:
                CheckFtue(speaks: false);        // the child has heard it, and is busy with its picture
                break;
        }
    }

    /// <summary>Shows the hint for the step, also when the child has not touched anything for a while: nobody is left with a locked room.</summary>
    void CheckFtue() => CheckFtue(speaks: true);

    void CheckFtue(bool speaks)
    {
        if (hint != null)
        {
            return;
        }
        bool isDrag = currentStep == DragStep;
        hint = (isDrag ? dragTemplate : pinchToZoomAnimationTemplate).Instantiate(Object);
        hint.GetBelow<Button>()?.Clicked.Add(() => SystemSFX.UI_Button_Press.Play());
        hint.GetBelow<Button>()?.Clicked.Add(Finish);
        if (speaks)
        {
            GetService<IAudioManagementService>()?.PlaySystemVO(isDrag
                ? "AudioVO/decorate_onboarding_1" : "AudioVO/decorate_onboarding_2");
        }
    }

    void InterruptFtue()
    {
        hint?.Destroy();
        hint = null;
    }

    void Finish()
    {
        StopRoutines();         // the first hint may still be waiting for a hand that rests on the picture
        InterruptFtue();
        Inactivity.Instance.RemoveInactivityEvent(CheckFtue, Inactivity.InactivityType.CTA);
        App.Settings.Set(SettingsStoreKeys.StickerBookCurrentFTUEStep, Done);
        room.SetForFTUE(false);
        room.m_comfirmButton.Transform.PunchScale(new Vector3(.2f), .5f, 1, .5f);
    }
}
