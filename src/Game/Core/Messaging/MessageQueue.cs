namespace Wrenfield.Messaging.QueuedMessage;

/// <summary>Records that wait for the scene that takes them, the oldest first.</summary>
public sealed class MessageQueue
{
    readonly Queue<SimpleBroadcast> m_Messages = new();

    public bool HasItems => m_Messages.Count > 0;

    public void Queue(SimpleBroadcast message) => m_Messages.Enqueue(message);
    public SimpleBroadcast Dequeue() => m_Messages.Dequeue();
    public void Clear() => m_Messages.Clear();
}
