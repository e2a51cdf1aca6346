/*
 * Sends each message to the engine's log and, if a stream was opened, to a file too. The stream is
 * taken at construction and given back in Dispose, so whoever creates a logger with a file has to
 * dispose of it.
 */
namespace Wrenfield.LogUtilities;

/// <summary>The log of one service: each line begins with its name. It can write to a file as well, where the name is known.</summary>
public class EngineServiceLogger(string serviceName, IFileStreamService? fileStreamService = null, string? file = null) : ILogger, IDisposable
{
    readonly string logPrefix = $"[{serviceName}] ";
    readonly EngineLogger engineLogger = new();
    /// <summary>
    /// Stays null unless both a service and a file name were given and the stream was obtained.
    /// </summary>
    readonly SharedStream? stream = file != null && fileStreamService?.TryGetFileStream(file, out var opened) == true ? opened : null;
    SharedFileStreamLogger? fileStreamLogger;

    public virtual void Log(string message) => Log(LogType.Log, message);
    public virtual void LogWarning(string message) => Log(LogType.Warning, message);
    public virtual void LogError(string message) => Log(LogType.Error, message);

    public virtual void Dispose()
    {
        if (stream != null)
        {
            fileStreamService!.ReleaseFileStream(stream);
        }
        GC.SuppressFinalize(this);
    }

    public virtual void Log(LogType level, string message)
    {
        // Only the engine's log gets the prefix; the file receives the bare message.
        engineLogger.Log(level, FormatMessage(message));
        if (stream != null)
        {
            (fileStreamLogger ??= new SharedFileStreamLogger(stream, FrameCountProvider.Instance)).Log(level, message);
        }
    }

    internal string FormatMessage(string message) => logPrefix + message;
}
