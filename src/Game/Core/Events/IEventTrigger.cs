namespace Wrenfield.Events;

/// <summary>The owner's side of an event.</summary>
public interface IEventTrigger
{
    void Trigger();
}

public interface IEventTrigger<in T>
{
    void Trigger(T argument);
}

public interface IEventTrigger<in T1, in T2>
{
    void Trigger(T1 first, T2 second);
}
