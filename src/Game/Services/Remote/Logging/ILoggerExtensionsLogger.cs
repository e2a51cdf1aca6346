/*
 * Gives each level a short call of its own on top of ILogger.Log, and lets a logger be wrapped
 * with a tag. Tags nest from the outside in: AddTag("A").AddTag("B") writes "[A][B]message".
 */
namespace Wrenfield.RemoteServicesToolkit.Logging;

public static class ILoggerExtensionsLogger
{
    public static void LogCritical(this ILogger logger, string message, object? context = null) =>
        logger.Log(LoggingLevel.Critical, message, context);
    public static void LogError(this ILogger logger, string message, object? context = null) => logger.Log(LoggingLevel.Error, message, context);
    /// <summary>
    /// From here down no context can be given, so EngineLogger names no object for these levels.
    /// </summary>
    public static void LogWarning(this ILogger logger, string message) => logger.Log(LoggingLevel.Warning, message, null);
    public static void LogInfo(this ILogger logger, string message) => logger.Log(LoggingLevel.Info, message, null);
    public static void LogDebug(this ILogger logger, string message) => logger.Log(LoggingLevel.Debug, message, null);

    /// <summary>A silent logger stays as it is: no text is put together for it.</summary>
    public static ILogger AddTag(this ILogger logger, string tag) =>
        logger.LoggingLevel == LoggingLevel.None ? logger : new LoggerTagDecoratorLogger(logger, tag);
}
