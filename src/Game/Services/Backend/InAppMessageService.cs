namespace Backend.Wrenfield;

/// <summary>Taps on messages come on a thread of the backend's. They wait here for the main one.</summary>
public sealed class InAppMessageService
{
    readonly Lock gate = new();
    readonly List<NativeInAppMessage> queue = [];

    public event Action<NativeInAppMessage>? ClickedWithAction;

    public void Report(NativeInAppMessage message)
    {
        lock (gate)
        {
            queue.Add(message);
        }
    }

    /// <summary>Called in every step.</summary>
    public void Dispatch()
    {
        NativeInAppMessage[] waiting;
        lock (gate)
        {
            if (queue.Count == 0)
            {
                return;
            }
            waiting = [.. queue];
            queue.Clear();
        }
        foreach (var message in waiting)
        {
            ClickedWithAction?.Invoke(message);
        }
    }
}
