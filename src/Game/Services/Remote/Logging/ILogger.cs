namespace Wrenfield.RemoteServicesToolkit.Logging;

/// <summary>Where the services that ask feeds write what happens.</summary>
public interface ILogger
{
    void Log(LoggingLevel level, string message, object? context);
    LoggingLevel LoggingLevel { get; }
}
