namespace Orvane.Painting;

/// <summary>Lies over the part of the page that the guided first visit wants to be painted. Only through it the page takes paint.</summary>
public sealed class TutorialCustomButton : Component, IPointerDown, IPointerUp
{
    /// <summary>Rubbing is done the second time the finger is lifted: the first time the child only tries.</summary>
    const int Tries = 2;

    public PaintingManager paintingManager = null!;

    /// <summary>Shows what to do while no finger does it.</summary>
    public SceneObject? hand;
    public float drawDoneTime = .05f;

    bool isDrawing;
    int step3Counter;

    public void OnDown()
    {
        Log.Detail("OnDown Tutorial");
        isDrawing = true;
        hand?.ActiveSelf = false;
    }

    public void OnUp()
    {
        Log.Detail("TutorialCustomButton::OnUp Tutorial");
        isDrawing = false;
        if (Tutorial.Instance.IsCurrentState(Tutorial.TutorialState.Step_3))
        {
            hand?.ActiveSelf = true;
            if (++step3Counter < Tries)
            {
                return;
            }
        }
        Complete();
    }

    /// <summary>For a step that is done with a tap, wherever the finger was.</summary>
    public void OnClick()
    {
        Log.Detail("TutorialCustomButton::::OnClick Tutorial");
        Complete();
    }

    /// <summary>The bucket needs only a tap.</summary>
    public void OnFillTool()
    {
        Log.Detail("TutorialCustomButton::OnFillTool - ");
        isDrawing = true;
        hand?.ActiveSelf = false;
        StartRoutine(Fill());
    }

    public void OnPointerDown(PointerEvent pointer) => OnDown();
    public void OnPointerUp(PointerEvent pointer) => OnUp();

    protected override void OnTick()
    {
        if (isDrawing)
        {
            paintingManager.TutorialDrawUpdate();
        }
    }

    void Complete() => StartRoutine(paintingManager.OnTutorialDrawComplete(drawDoneTime));

    IEnumerator Fill()
    {
        yield return Wait.RealSeconds(.05f);
        isDrawing = false;
        Complete();
    }
}
