/*
 * Holds one log line as a value that can't be changed; its text puts the level first and the trace
 * after an empty line.
 */
namespace Wrenfield.DebugWindow;

public enum MessageLevel { Error, Assert, Warning, Log, Exception }

public readonly record struct LogMessage(string Message, string Trace, MessageLevel Level)
{
    public bool IsErrorType => Level is MessageLevel.Error or MessageLevel.Assert or MessageLevel.Exception;
    public override string ToString() => $"{Level}: {Message}\n\n{Trace}";
}
