namespace Wrenfield.Messaging;

/// <summary>
/// Named channels through which scenes talk without knowing each other. What is queued outlives the scene that queued it.
/// A name that nobody has created gets its channel on first use, with a warning.
/// </summary>
public sealed class MessagingManager : Singleton<MessagingManager>
{
    static readonly Dictionary<int, string> hashBackups = [];

    readonly Dictionary<string, Channel> m_Channels = [];

    /// <summary>The id of an event that is known by name.</summary>
    public static int Hash(string text)
    {
        int id = NameHash.Of(text);
        if (!hashBackups.TryAdd(id, text) && hashBackups[id] != text)
        {
            Log.Warning($"MessagingManager::Hash - '{text}' and '{hashBackups[id]}' have the same id and share their listeners");
        }
        return id;
    }

    public Channel CreateChannel(string name)
    {
        if (!m_Channels.TryGetValue(name, out var channel))
        {
            m_Channels[name] = channel = new Channel(name);
        }
        return channel;
    }

    public IReadOnlyDictionary<string, Channel> GetChannels() => m_Channels;

    public void QueueMessage(string name, SimpleBroadcast message) => Find(name).QueueMessage(message);
    public bool HasQueueItems(string name) => Find(name).HasQueuedItens;

    /// <summary>Takes the oldest record; ask <see cref="HasQueueItems"/> first, an empty queue throws.</summary>
    public SimpleBroadcast DequeueMessage(string name) => Find(name).Dequeue();

    public void RegisterEvent(string name, int id, Action<SimpleEvent?> listener) => Find(name).RegisterEvent(id, listener);
    public void RegisterEvent(string name, string id, Action<SimpleEvent?> listener) => RegisterEvent(name, Hash(id), listener);

    /// <summary>Afterwards the event has this listener only.</summary>
    public void RegisterSingleEvent(string name, int id, Action<SimpleEvent?> listener) => Find(name).RegisterSingleEvent(id, listener);
    public void RegisterSingleEvent(string name, string id, Action<SimpleEvent?> listener) => RegisterSingleEvent(name, Hash(id), listener);

    public void UnregisterEvent(string name, int id, Action<SimpleEvent?> listener) => Find(name).UnregisterEvent(id, listener);
    public void UnregisterEvent(string name, string id, Action<SimpleEvent?> listener) => UnregisterEvent(name, Hash(id), listener);

    /// <summary>Listeners run now, in the order in which they were registered.</summary>
    public void DispatchEvent(string name, int id, SimpleEvent? payload = null) => Find(name).DispatchEvent(id, payload);
    public void DispatchEvent(string name, string id, SimpleEvent? payload = null) => DispatchEvent(name, Hash(id), payload);

    /// <summary>Drops every listener and every queued record. The channel stays.</summary>
    public void ClearChannel(string name) => Find(name).ClearChannel();

    /// <summary>Channels stay as long as the program: who listens on one must also hear whoever finds it later.</summary>
    public void RemoveChannel(string name) { }

    Channel Find(string name)
    {
        if (!m_Channels.ContainsKey(name))
        {
            Log.Warning("Channel " + name + " not found. Maybe its missing registering.");
        }
        return CreateChannel(name);
    }
}
