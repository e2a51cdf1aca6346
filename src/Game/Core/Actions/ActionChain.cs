/*
 * Runs its actions one at a time by an index that moves only when the current one reports its end.
 * Update starts the current action while it is Idle and steps it otherwise. Its end comes back
 * through Finished or Failed to OnEnd, where a subclass picks GoOn or Become.
 */
namespace Wrenfield.ActionManagement;

/// <summary>Actions one after another.</summary>
public abstract class ActionChain : CommonAction
{
    readonly IAction[] actions;
    int index;

    protected ActionChain(bool canCancel, IAction[] actions) : base(canCancel)
    {
        this.actions = actions;
        foreach (var action in actions)
        {
            action.Finished.AddListener(() => OnEnd(ActionState.Success));
            action.Failed.AddListener(() => OnEnd(ActionState.Failure));
        }
    }

    public override void Start()
    {
        index = 0;
        State = ActionState.InProgress;
        // Needs at least one action: an empty array throws here.
        actions[0].Start();
    }

    public override void Update()
    {
        if (actions[index].State == ActionState.Idle)
        {
            actions[index].Start();
        }
        else
        {
            actions[index].Update();
        }
    }

    /// <summary>The current action has ended.</summary>
    protected abstract void OnEnd(ActionState state);

    /// <summary>On to the next one; after the last the chain itself ends like this.</summary>
    protected void GoOn(ActionState end)
    {
        // Only the index moves; the next Update starts the new action. Of three actions, index 2
        // gives 3 < 3, so the chain ends.
        if (index + 1 < actions.Length)
        {
            index++;
        }
        else
        {
            Become(end);
        }
    }
}
