namespace Engine;

/// <summary>Does something when it is tapped.</summary>
public class Button : Control, IPointerClick
{
    double nextClick;

    /// <summary>
    /// Seconds after a click in which it hears no other. For a way back that stays where it is: who clicks it twice wants back once.
    /// </summary>
    public float Rest { get; set; }
    public Listeners Clicked { get; } = new();

    public virtual void OnPointerClick(PointerEvent pointer)
    {
        if (IsInteractable && App.Clock.Time >= nextClick)
        {
            nextClick = App.Clock.Time + Rest;
            Clicked.Call();
        }
    }
}
