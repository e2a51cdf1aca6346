namespace Orvane.Painting;

public sealed partial class ColoringMenuController
{
    /// <summary>Puts the felt pen and the first colour into the child's hand.</summary>
    public void TutorialSwitchBrushAndColor()
    {
        if (Tutorial.Instance.IsCurrentState(Tutorial.TutorialState.Step_3))
        {
            SwitchBrush(0);
            OnMainColorSelected(0, -1);
        }
    }
}
