namespace Orvane.Painting;

public sealed partial class ColoringMenuController
{
    /// <summary>The guided first visit chooses the tools itself, beginning with the one that the screen opens with.</summary>
    bool isTutorialSelectBrush = true;

    /// <summary>Puts the felt pen and the first colour into the child's hand.</summary>
    public void TutorialSwitchBrushAndColor()
    {
        if (Tutorial.Instance.IsCurrentState(Tutorial.TutorialState.Step_3))
        {
            isTutorialSelectBrush = true;
            SwitchBrush(0);
            OnMainColorSelected(0, -1);
        }
    }

    bool IsToolFree()
    {
        bool isFree = isTutorialSelectBrush || Tutorial.Instance.IsFinished();
        isTutorialSelectBrush = false;
        return isFree;
    }
}
