/*
 * Filters messages by level and sends them to the engine's log, where Critical and Error share one
 * channel, and Info and Debug another.
 */
namespace Wrenfield.RemoteServicesToolkit.Logging;

/// <summary>Writes to the program's log.</summary>
public sealed class EngineLogger(LoggingLevel loggingLevel) : ILogger
{
    public LoggingLevel LoggingLevel => loggingLevel;

    public void Log(LoggingLevel level, string message, object? context)
    {
        // Less severe levels have larger numbers: a logger at Warning (2) writes Error (1) and
        // drops Info (3).
        if (level > loggingLevel || level == LoggingLevel.None)
        {
            return;
        }
        string line = $"[{level}]{message}" + (context is SceneObject or Component ? $" ({context})" : "");
        switch (level)
        {
            case LoggingLevel.Critical or LoggingLevel.Error:
                Engine.Log.Error(line);
                break;
            case LoggingLevel.Warning:
                Engine.Log.Warning(line);
                break;
            default:
                Engine.Log.Info(line);
                break;
        }
    }
}
