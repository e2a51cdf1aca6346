using static Orvane.UI.UIMenuStates;

namespace Orvane.UI;

/// <summary>The one component of a scene that leads from panel to panel. Only the first request of a step counts.</summary>
public abstract class CanvasController : Component
{
    /// <summary>The place that is shown; from a request to the next step <see cref="MenuState.Transitioning"/>, and then the target.</summary>
    protected MenuState currentState = MenuState.Invalid, targetState = MenuState.Invalid;

    /// <summary>Between two panels, or saving: the way back then waits.</summary>
    public virtual bool IsOnTheWay => currentState == MenuState.Transitioning;

    public virtual void ShowMenu(MenuState newTargetState, bool immediate) { }

    /// <summary>One place back, as the scene sees it.</summary>
    public virtual void OnBack() { }

    protected override void OnTick()
    {
        if (currentState == MenuState.Transitioning)
        {
            currentState = targetState;
        }
    }
}
