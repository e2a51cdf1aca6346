namespace Wrenfield.ActionManagement;

/// <summary>Every action in turn; the first that fails ends it.</summary>
public sealed class ActionSequence(bool canCancel, params IAction[] actions) : ActionChain(canCancel, actions)
{
    protected override void OnEnd(ActionState state)
    {
        if (state == ActionState.Success)
        {
            GoOn(ActionState.Success);
        }
        else
        {
            Become(ActionState.Failure);
        }
    }
}
