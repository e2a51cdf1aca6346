namespace Wrenfield.ActionManagement;

/// <summary>An action that is a class of its own.</summary>
public abstract class CustomAction(bool canCancel) : CommonAction(canCancel)
{
    public sealed override void Start()
    {
        State = ActionState.InProgress;
        CustomStart();
    }

    public sealed override void Update() => Become(CustomUpdate());

    protected abstract void CustomStart();
    protected abstract ActionState CustomUpdate();
}
