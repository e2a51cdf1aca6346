namespace Wrenfield.Events;

/// <summary>
/// An event that its owner triggers and anyone may listen to; content wires it to methods by name.
/// Listeners run in the order in which they were added. The list is not copied: one added meanwhile still runs,
/// and one that removes itself makes the next one miss that round. A component that is gone hears nothing more; it has to
/// remove itself only from what outlives its scene, which would keep the whole scene in memory.
/// </summary>
public class EventSlot : IEventRegister, IEventTrigger, IWired
{
    List<Action>? m_actions;

    public virtual void AddListener(Action listener) => (m_actions ??= []).Add(listener);
    public virtual void RemoveListener(Action listener) => m_actions?.Remove(listener);

    public virtual void Trigger()
    {
        for (int i = 0; i < m_actions?.Count; i++)
        {
            if (Hears(m_actions[i]))
            {
                m_actions[i]();
            }
        }
    }

    protected static bool Hears(Delegate listener) => listener.Target is not Component { IsAlive: false };

    void IWired.Wire(Action listener) => AddListener(listener);
}

/// <summary>An event with one argument. Listeners without arguments run first.</summary>
public class EventSlot<T> : EventSlot, IEventRegister<T>, IEventTrigger<T>
{
    List<Action<T>>? m_actions;

    public virtual void AddListener(Action<T> listener) => (m_actions ??= []).Add(listener);
    public virtual void RemoveListener(Action<T> listener) => m_actions?.Remove(listener);

    public virtual void Trigger(T argument)
    {
        Trigger();
        for (int i = 0; i < m_actions?.Count; i++)
        {
            if (Hears(m_actions[i]))
            {
                m_actions[i](argument);
            }
        }
    }
}

/// <summary>An event with two arguments. Listeners without arguments run first.</summary>
public class EventSlot<T1, T2> : EventSlot, IEventRegister<T1, T2>, IEventTrigger<T1, T2>
{
    List<Action<T1, T2>>? m_actions;

    public virtual void AddListener(Action<T1, T2> listener) => (m_actions ??= []).Add(listener);
    public virtual void RemoveListener(Action<T1, T2> listener) => m_actions?.Remove(listener);

    public virtual void Trigger(T1 first, T2 second)
    {
        Trigger();
        for (int i = 0; i < m_actions?.Count; i++)
        {
            if (Hears(m_actions[i]))
            {
                m_actions[i](first, second);
            }
        }
    }
}
