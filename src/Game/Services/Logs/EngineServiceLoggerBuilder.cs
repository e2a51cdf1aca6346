/*
 * Builds service loggers and remembers their types, so that a second one for the same type is
 * refused.
 */
namespace Wrenfield.LogUtilities;

public sealed class EngineServiceLoggerBuilder(IFileStreamService persistentDataFileStreamService) : IEngineServiceLoggerBuilder
{
    readonly HashSet<Type> activeLoggers = [];

    /// <summary>
    /// Add returns false for a known type, and disposing of a logger doesn't free it. No file name
    /// is passed, so these loggers write to the engine's log alone.
    /// </summary>
    public EngineServiceLogger Build<T>() => activeLoggers.Add(typeof(T)) ? new EngineServiceLogger(typeof(T).Name, persistentDataFileStreamService)
        : throw new InvalidOperationException($"EngineServiceLogger already created for {typeof(T).Name}!");
}
