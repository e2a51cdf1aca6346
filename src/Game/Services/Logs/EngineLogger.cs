/*
 * Passes messages on to the engine's log, with the level translated by EngineLogUtilities.
 */
namespace Wrenfield.LogUtilities;

/// <summary>Writes to the program's log.</summary>
public sealed class EngineLogger : ILogger
{
    public void Log(string message) => Log(LogType.Log, message);
    public void LogWarning(string message) => Log(LogType.Warning, message);
    public void LogError(string message) => Log(LogType.Error, message);
    /// <summary>
    /// The short methods end up here. Engine.Log is written out because Log alone would mean these
    /// methods.
    /// </summary>
    public void Log(LogType level, string message) => Engine.Log.Write(new LogLine(EngineLogUtilities.GetEngineLogType(level), message, null, null));
}
