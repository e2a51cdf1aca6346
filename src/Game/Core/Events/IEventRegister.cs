namespace Wrenfield.Events;

/// <summary>The side of an event that a service shows: anyone may listen, only the owner triggers.</summary>
public interface IEventRegister
{
    void AddListener(Action listener);
    void RemoveListener(Action listener);
}

public interface IEventRegister<out T> : IEventRegister
{
    void AddListener(Action<T> listener);
    void RemoveListener(Action<T> listener);
}

public interface IEventRegister<out T1, out T2> : IEventRegister
{
    void AddListener(Action<T1, T2> listener);
    void RemoveListener(Action<T1, T2> listener);
}
