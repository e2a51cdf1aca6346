namespace Wrenfield.RemoteServicesToolkit.Logging;

/// <summary>From the most severe on. A logger writes what is at least as severe as its own level.</summary>
public enum LoggingLevel
{
    Critical,
    Error,
    Warning,
    Info,
    Debug,
    None,
}
