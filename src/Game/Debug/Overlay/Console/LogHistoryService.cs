/*
 * Turns log lines into messages and keeps the latest in a ring buffer. The log may be written from
 * any thread, but other threads hand their message to the context captured at construction, so the
 * buffer and the listeners do without a lock.
 */
namespace Wrenfield.DebugWindow;

/// <summary>Listens to the log. Lines of workers arrive in the next step.</summary>
public sealed class LogHistoryService : ILogHistory
{
    readonly RingBuffer<LogMessage> messageBuffer;
    /// <summary>
    /// Captured along with the thread below, so the service has to be constructed on the main
    /// thread.
    /// </summary>
    readonly SynchronizationContext? mainThread = SynchronizationContext.Current;
    readonly int thread = Environment.CurrentManagedThreadId;

    public LogHistoryService(int historyLength)
    {
        messageBuffer = new RingBuffer<LogMessage>(historyLength);
        Log.Written += OnWritten;
    }

    public event Action<LogMessage>? LogReceived;

    public int Count => messageBuffer.Count;

    public void Dispose()
    {
        Log.Written -= OnWritten;
        LogReceived = null;
    }

    public IEnumerator<LogMessage> GetEnumerator() => messageBuffer.GetEnumerator();
    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();

    void OnWritten(LogLine line)
    {
        var message = new LogMessage(line.Text, line.Error?.ToString() ?? "", line.Level switch
        {
            LogLevel.Info => MessageLevel.Log,
            LogLevel.Warning => MessageLevel.Warning,
            LogLevel.Exception => MessageLevel.Exception,
            _ => MessageLevel.Error,
        });
        if (Environment.CurrentManagedThreadId == thread)
        {
            Keep(message);
        }
        else
        {
            // Without a captured context, lines from other threads are not kept.
            mainThread?.Post(_ => Keep(message), null);
        }
    }

    void Keep(LogMessage message)
    {
        // Stored before the event is raised, so a listener that reads the history finds the new
        // line in it.
        messageBuffer.Add(message);
        LogReceived?.Invoke(message);
    }
}
