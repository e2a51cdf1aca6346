namespace Engine;

/// <summary>Does something when it is tapped.</summary>
public class Button : Control, IPointerClick
{
    public Listeners Clicked { get; } = new();

    public virtual void OnPointerClick(PointerEvent pointer)
    {
        if (IsInteractable)
        {
            Clicked.Call();
        }
    }
}
