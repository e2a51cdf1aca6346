namespace Wrenfield.ActionManagement;

/// <summary>An action of two callbacks: one to begin, one for each step, which says how it stands.</summary>
public sealed class Action(System.Action? start, Func<ActionState> update, bool canCancel) : CommonAction(canCancel)
{
    public override void Start()
    {
        State = ActionState.InProgress;
        start?.Invoke();
    }

    public override void Update() => Become(update());
}
