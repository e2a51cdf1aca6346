/*
 * Passes Start and Update to all its actions in the same step, then polls their states instead of
 * listening for their ends.
 */
namespace Wrenfield.ActionManagement;

/// <summary>Several actions at once. It is done when none of them is busy any more, however they ended.</summary>
public class ActionGroup(bool canCancel, params IAction[] actions) : CommonAction(canCancel)
{
    public override void Start()
    {
        foreach (var action in actions)
        {
            action.Start();
        }
        State = ActionState.InProgress;
    }

    public override void Update()
    {
        foreach (var action in actions)
        {
            action.Update();
        }
        // A listener in a subclass may have ended the group during the loop above; without the
        // check on State, Success would replace that result and be told as well.
        if (State == ActionState.InProgress && Array.TrueForAll(actions, a => a.State != ActionState.InProgress))
        {
            Become(ActionState.Success);
        }
    }

    public override void Cancel(bool forceCancel)
    {
        // The flag is handed on, so without force each action still goes by its own CanCancel.
        if (CanCancel || forceCancel)
        {
            foreach (var action in actions)
            {
                action.Cancel(forceCancel);
            }
            Become(ActionState.Cancelled);
        }
    }
}
