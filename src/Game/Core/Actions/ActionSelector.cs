/*
 * One success ends the chain at once; a failure leads to the next action, and only the last one's
 * failure becomes the chain's.
 */
namespace Wrenfield.ActionManagement;

/// <summary>Tries one action after another until one succeeds.</summary>
public sealed class ActionSelector(bool canCancel, params IAction[] actions) : ActionChain(canCancel, actions)
{
    protected override void OnEnd(ActionState state)
    {
        if (state == ActionState.Success)
        {
            Become(ActionState.Success);
        }
        else
        {
            GoOn(ActionState.Failure);
        }
    }
}
