namespace Wrenfield.ActionManagement;

/// <summary>What all actions have in common: their state and who hears of their end.</summary>
public abstract class CommonAction(bool canCancel) : IAction
{
    readonly EventSlot finished = new(), failed = new();
    readonly EventSlot<bool> cancelled = new();

    public ActionState State { get; protected set; }
    public bool CanCancel => canCancel;
    public IEventRegister Finished => finished;
    public IEventRegister Failed => failed;
    public IEventRegister<bool> Cancelled => cancelled;

    public abstract void Start();
    public abstract void Update();

    public virtual void Cancel(bool forceCancel)
    {
        if (canCancel || forceCancel)
        {
            cancelled.Trigger();
        }
    }

    /// <summary>Takes a state and tells of it if it is an end.</summary>
    protected void Become(ActionState state)
    {
        State = state;
        (state switch
        {
            ActionState.Success => finished,
            ActionState.Failure => failed,
            ActionState.Cancelled => cancelled,
            _ => null,
        })?.Trigger();
    }
}
