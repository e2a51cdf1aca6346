namespace Orvane.Painting;

/// <summary>During the guided first visit fingers paint only through the button that is highlighted.</summary>
public sealed partial class PaintingManager
{
    public PaintingUIController? paintingController { get; set; }

    public bool IsTutorial { get; private set; }

    /// <summary>Call it in every step while the drawing button is held.</summary>
    public void TutorialDrawUpdate()
    {
        if (App.Touches.Count > 0 && touchRoutine is not { IsRunning: true })
        {
            touchRoutine = StartRoutine(new PaintingGesture(this, view, drawMovementPixelThreshold).DoGesture(App.Touches.Current[0]));
        }
    }

    /// <summary>On from rubbing to filling, and from there to saving.</summary>
    public IEnumerator OnTutorialDrawComplete(float seconds)
    {
        yield return Wait.RealSeconds(seconds);
        Log.Detail("PaintingManager::OnTutorialDrawComplete - Begin");
        for (int step = 2; step <= 3; step++)
        {
            if (Tutorial.Instance.IsCurrentState((Tutorial.TutorialState)step))
            {
                paintingController?.SetTutorialMaskActive(step, false);
                Tutorial.Instance.NextStep();
                paintingController?.SetTutorialMaskActive(step + 1, true);
                yield break;
            }
        }
    }

    public IEnumerator SetTimedTutorialMaskActive(int step, bool active, float seconds)
    {
        yield return Wait.RealSeconds(seconds);
        paintingController?.SetTutorialMaskActive(step, active);
    }
}
