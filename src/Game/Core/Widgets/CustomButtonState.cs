namespace Orvane.UI;

/// <summary>How a content button shows whether its content can be opened.</summary>
public abstract class CustomButtonState : Component
{
    public enum State { Available = 0, Locked = 1 }

    public abstract void SetState(State state);
}
