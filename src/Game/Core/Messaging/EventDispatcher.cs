/*
 * Keeps a table from event id to a list of listeners, which Register and Unregister change and
 * Dispatch reads. The first listener creates an id's entry and the last one to unregister removes
 * it, so a missing key means that nobody listens. Registering, a successful removal and each
 * listener's run are reported to the hook in MessagingExplorerHelper, if one is set.
 */
namespace Wrenfield.Messaging.EventSystem;

/// <summary>Listeners by event id, called at once and in the order in which they were registered.</summary>
public sealed class EventDispatcher
{
    readonly Dictionary<int, List<Action<SimpleEvent?>>> m_EventList = [];

    /// <summary>An id is listed while it has a listener.</summary>
    public IReadOnlyDictionary<int, List<Action<SimpleEvent?>>> EventList => m_EventList;

    public void Register(int id, Action<SimpleEvent?> listener)
    {
        if (!m_EventList.TryGetValue(id, out var listeners))
        {
            m_EventList[id] = listeners = [];
        }
        // Duplicates are kept: a listener added twice runs twice and needs two calls of
        // Unregister.
        listeners.Add(listener);
        MessagingExplorerHelper.m_ActionCaller?.Invoke(null);
    }

    /// <summary>Afterwards the id has this listener only.</summary>
    public void RegisterSingle(int id, Action<SimpleEvent?> listener)
    {
        m_EventList.Remove(id);
        Register(id, listener);
    }

    public void Unregister(int id, Action<SimpleEvent?> listener)
    {
        if (m_EventList.TryGetValue(id, out var listeners) && listeners.Remove(listener))
        {
            if (listeners.Count == 0)
            {
                m_EventList.Remove(id);
            }
            MessagingExplorerHelper.m_ActionCaller?.Invoke(null);
        }
    }

    public void Dispatch(int id, SimpleEvent? payload)
    {
        if (!m_EventList.TryGetValue(id, out var listeners))
        {
            return;
        }
        if (payload != null)
        {
            // Set before the first listener runs, so one handler serving several ids can tell them
            // apart.
            payload.m_Type = id;
        }
        // Walks a copy, because a listener may register or unregister during the call, and
        // changing the list itself would make the loop throw. If A removes B here, B still hears
        // this event.
        foreach (var listener in listeners.ToArray())
        {
            listener(payload);
            MessagingExplorerHelper.m_ActionCaller?.Invoke(listener);
        }
    }

    public void Clear() => m_EventList.Clear();
}
