namespace Orvane.Painting;

/// <summary>The guided first visit highlights one control after the other.</summary>
public sealed partial class PaintingUIController
{
    public SceneObject? tutorialMaskStep2, tutorialMaskStep3, tutorialMaskStep10, tutorialMaskStep11;

    /// <summary>The list of tools, which stands still while one of them is highlighted.</summary>
    public ScrollView? brushScrollView;

    public void SetTutorialMaskActive(int step, bool active)
    {
        var mask = step switch { 2 => tutorialMaskStep2, 3 => tutorialMaskStep3, 4 => tutorialMaskStep10, 5 => tutorialMaskStep11, _ => null };
        mask?.ActiveSelf = active;
        if (active && step == 2)
        {
            brushScrollView?.Horizontal = brushScrollView.Vertical = false;
        }
        else if (active && step == 3)
        {
            coloringMenu.TutorialSwitchBrushAndColor();
        }
    }

    void BeginTutorial()
    {
        GetService<PaintingManager>()!.paintingController = this;
        if (Tutorial.Instance.IsCurrentState(Tutorial.TutorialState.Step_2))
        {
            SetTutorialMaskActive(2, true);
        }
    }

    /// <summary>The page is on the disk.</summary>
    void EndTutorialStep()
    {
        if (Tutorial.Instance.IsCurrentState(Tutorial.TutorialState.Step_4))
        {
            Tutorial.Instance.NextStep();
            SetTutorialMaskActive(4, false);
        }
    }
}
