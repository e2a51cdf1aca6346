/*
 * Joins an EventDispatcher and a MessageQueue, which share only the channel's name and
 * ClearChannel. A queued record stays until Dequeue takes it, whether or not anyone listens. An
 * event reaches just the listeners registered when it is dispatched and isn't kept for later ones.
 */
namespace Wrenfield.Messaging;

/// <summary>Two ways to talk under one name: records that wait for the next scene, and events that are heard at once.</summary>
public sealed class Channel(string name = "unnamed")
{
    readonly string m_Name = name;
    readonly EventDispatcher m_EventDispatcher = new();
    readonly MessageQueue m_MessageQueue = new();

    public string Name => m_Name;
    public IReadOnlyDictionary<int, List<Action<SimpleEvent?>>> EventList => m_EventDispatcher.EventList;
    public bool HasQueuedItens => m_MessageQueue.HasItems;

    public void QueueMessage(SimpleBroadcast message) => m_MessageQueue.Queue(message);
    /// <summary>
    /// Throws InvalidOperationException when nothing waits, so ask HasQueuedItens first.
    /// </summary>
    public SimpleBroadcast Dequeue() => m_MessageQueue.Dequeue();

    public void RegisterEvent(int id, Action<SimpleEvent?> listener) => m_EventDispatcher.Register(id, listener);
    public void RegisterSingleEvent(int id, Action<SimpleEvent?> listener) => m_EventDispatcher.RegisterSingle(id, listener);
    public void UnregisterEvent(int id, Action<SimpleEvent?> listener) => m_EventDispatcher.Unregister(id, listener);
    public void DispatchEvent(int id, SimpleEvent? payload) => m_EventDispatcher.Dispatch(id, payload);

    /// <summary>
    /// Records not yet taken are lost, and listeners must register again to hear further events.
    /// </summary>
    public void ClearChannel()
    {
        m_EventDispatcher.Clear();
        m_MessageQueue.Clear();
    }
}
