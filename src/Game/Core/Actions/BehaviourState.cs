namespace Wrenfield.StateMachine;

/// <summary>What happens on entering a state, while it lasts and on leaving it.</summary>
public class BehaviourState(Action? enter = null, Action? loop = null, Action? exit = null)
{
    public virtual void EnterState() => enter?.Invoke();
    public virtual void ExitState() => exit?.Invoke();
    public virtual void Update() => loop?.Invoke();
}

/// <summary>A state with something that it works on.</summary>
public class BehaviourState<T>(Action? enter = null, Action? loop = null, Action? exit = null) : BehaviourState(enter, loop, exit)
{
    public T? target;
}
