/*
 * Translates between the engine's log levels and those of the log files, and chooses the file
 * writer.
 */
namespace Wrenfield.LogUtilities;

public static class EngineLogUtilities
{
    /// <summary>This version writes no log files of its own accord. <see cref="EngineLogFileWriter"/> would.</summary>
    public static IEngineLogFileWriter InitEngineLogFileWriter(IFileStreamService fileStreamService) => new NullFileLogger();

    /// <summary>
    /// A level without a case of its own counts as an error.
    /// </summary>
    public static LogType GetWrenfieldLogType(LogLevel level) => level switch
    {
        LogLevel.Info => LogType.Log,
        LogLevel.Warning => LogType.Warning,
        LogLevel.Exception => LogType.Exception,
        _ => LogType.Error,
    };

    /// <summary>
    /// Assert has no counterpart and becomes Error, so it doesn't survive the way there and back.
    /// </summary>
    public static LogLevel GetEngineLogType(LogType level) => level switch
    {
        LogType.Log => LogLevel.Info,
        LogType.Warning => LogLevel.Warning,
        LogType.Exception => LogLevel.Exception,
        _ => LogLevel.Error,
    };
}
