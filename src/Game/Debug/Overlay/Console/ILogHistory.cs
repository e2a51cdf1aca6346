namespace Wrenfield.DebugWindow;

/// <summary>The latest lines of the log, the oldest first.</summary>
public interface ILogHistory : IReadOnlyCollection<LogMessage>, IDisposable
{
    event Action<LogMessage> LogReceived;
}
