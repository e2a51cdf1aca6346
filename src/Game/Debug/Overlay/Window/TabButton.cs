/*
 * Makes a button the head of a tab: while its view is shown the button cannot be pressed, and the
 * mark is switched on in its stead.
 */
namespace Wrenfield.DebugWindow.UI;

public sealed class TabButton : Component
{
    public Text titleUi = null!;
    public Button button = null!;

    /// <summary>Lies there while its tab is shown.</summary>
    public SceneObject? mark;

    public Listeners OnClick => button.Clicked;

    public bool Interactable
    {
        get => button.Interactable;
        set
        {
            button.Interactable = value;
            mark?.ActiveSelf = !value;
        }
    }

    public void Setup(string title)
    {
        titleUi.Value = title;
        // "Frame Times" becomes "Frame_Times_tab".
        Object.Name = $"{title.Replace(' ', '_')}_tab";      // for scripts
    }
}
