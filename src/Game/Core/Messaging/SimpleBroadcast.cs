namespace Wrenfield.Messaging;

/// <summary>What is sent through a channel: queued for the next scene or given to listeners. Records add their own fields.</summary>
public class SimpleBroadcast(int type = 0, object? data = null)
{
    /// <summary>A message type; dispatching an event overwrites it with the event's id.</summary>
    public int m_Type = type;
    public object? m_Data = data;
}
