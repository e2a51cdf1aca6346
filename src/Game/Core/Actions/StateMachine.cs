namespace Wrenfield.StateMachine;

/// <summary>Is in one state at a time and runs it in each step.</summary>
public class StateMachine : Component
{
    BehaviourState? currentState;

    public BehaviourState? CurrentState => currentState;

    public virtual void ChangeState(BehaviourState? newState)
    {
        if (newState != currentState)
        {
            currentState?.ExitState();
            currentState = newState;
            currentState?.EnterState();
        }
    }

    protected override void OnTick() => currentState?.Update();
}
