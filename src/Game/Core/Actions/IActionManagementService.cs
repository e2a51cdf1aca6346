namespace Wrenfield.ActionManagement;

/// <summary>A queue of actions for each agent.</summary>
public interface IActionManagementService
{
    void Enqueue(IActionAgent agent, IAction action);

    /// <summary>In place of what waits; what runs and can't be cancelled is finished first.</summary>
    void SetAction(IActionAgent agent, IAction action);
    int Count(IActionAgent agent);
    IEventRegister<IActionAgent, IAction> FinishedAction { get; }
    IEventRegister<IActionAgent, IAction> FailedAction { get; }
}
