namespace Wrenfield.RemoteServicesToolkit.Logging;

/// <summary>Says before each message who it comes from.</summary>
public sealed class LoggerTagDecoratorLogger(ILogger decoratee, string tag) : ILogger
{
    public LoggingLevel LoggingLevel => decoratee.LoggingLevel;
    public void Log(LoggingLevel level, string message, object? context) => decoratee.Log(level, $"[{tag}]{message}", context);
}
