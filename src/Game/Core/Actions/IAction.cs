namespace Wrenfield.ActionManagement;

/// <summary>Something that takes several steps and ends well or badly.</summary>
public interface IAction : IUpdatable
{
    ActionState State { get; }
    bool CanCancel { get; }
    IEventRegister Finished { get; }
    IEventRegister Failed { get; }

    /// <summary>Only listeners without arguments hear it.</summary>
    IEventRegister<bool> Cancelled { get; }
    void Start();
    void Cancel(bool forceCancel);
}
