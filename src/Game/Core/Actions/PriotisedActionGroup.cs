namespace Wrenfield.ActionManagement;

/// <summary>Several actions at once, of which one decides how the group ends.</summary>
public sealed class PriotisedActionGroup : ActionGroup
{
    public PriotisedActionGroup(bool canCancel, int priority, params IAction[] actions) : base(canCancel, actions)
    {
        actions[priority].Finished.AddListener(() => Become(ActionState.Success));
        actions[priority].Failed.AddListener(() => Become(ActionState.Failure));
    }
}
