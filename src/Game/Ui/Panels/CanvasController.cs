namespace Orvane.UI;

/// <summary>The one component of a scene that leads from panel to panel.</summary>
public abstract class CanvasController : Component
{
    /// <summary>Between two panels, or saving: the way back then waits.</summary>
    public virtual bool IsOnTheWay => false;

    public virtual void ShowMenu(UIMenuStates.MenuState newTargetState, bool immediate) { }

    /// <summary>One place back, as the scene sees it.</summary>
    public virtual void OnBack() { }
}
