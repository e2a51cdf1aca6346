/*
 * Keeps one queue per agent and drives only its head: an Update either starts an Idle head or
 * steps one in progress. When the head ends, its event leads to End, which dequeues it and tells
 * the service's own listeners; the next action then starts in a later Update. Queues are emptied
 * but never removed, so End finds the agent's entry.
 */
namespace Wrenfield.ActionManagement;

public sealed class ActionManagementService : IActionManagementService, IUpdatable
{
    readonly Dictionary<IActionAgent, Queue<IAction>> enqueuedActions = [];
    readonly EventSlot<IActionAgent, IAction> finishedAction = new(), failureAction = new();

    public IEventRegister<IActionAgent, IAction> FinishedAction => finishedAction;
    public IEventRegister<IActionAgent, IAction> FailedAction => failureAction;

    /// <summary>
    /// Counts the running action too; an unknown agent has 0.
    /// </summary>
    public int Count(IActionAgent agent) => enqueuedActions.GetValueOrDefault(agent)?.Count ?? 0;

    public void Enqueue(IActionAgent agent, IAction action)
    {
        if (!enqueuedActions.TryGetValue(agent, out var queue))
        {
            enqueuedActions[agent] = queue = new Queue<IAction>();
        }
        action.Finished.AddListener(() => End(agent, action, finishedAction));
        action.Failed.AddListener(() => End(agent, action, failureAction));
        queue.Enqueue(action);
    }

    public void SetAction(IActionAgent agent, IAction action)
    {
        if (enqueuedActions.TryGetValue(agent, out var queue) && queue.TryPeek(out var head))
        {
            // With A, B and C queued, setting D leaves only D if A can be cancelled, else A and
            // then D. A counts as the head even if it hasn't started.
            queue.Clear();
            if (head.CanCancel)
            {
                head.Cancel(false);
            }
            else
            {
                queue.Enqueue(head);
            }
        }
        Enqueue(agent, action);
    }

    public void Update()
    {
        if (enqueuedActions.Count == 0)
        {
            return;
        }
        foreach (var (agent, queue) in enqueuedActions.ToArray())       // an action that ends may bring in another agent
        {
            if (!queue.TryPeek(out var head))
            {
                continue;
            }
            if (!agent.IsValid)
            {
                // Forced, since nobody is left to act. Neither FinishedAction nor FailedAction
                // tells of a cancelled action.
                head.Cancel(true);
                queue.Clear();
            }
            else if (head.State == ActionState.Idle)
            {
                head.Start();
            }
            else if (head.State == ActionState.InProgress)
            {
                head.Update();
            }
        }
    }

    void End(IActionAgent agent, IAction action, EventSlot<IActionAgent, IAction> heard)
    {
        // Dequeued before anyone hears of it, so a listener that calls Count or SetAction no
        // longer meets the ended action as head.
        enqueuedActions[agent].TryDequeue(out _);
        heard.Trigger(agent, action);
    }
}
