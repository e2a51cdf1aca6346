/*
 * Composes one line at a time in a reused builder and writes it to a stream that others may share.
 */
using System.Text;

namespace Wrenfield.LogUtilities;

/// <summary>Lines with level, time and frame, from any thread.</summary>
public sealed class SharedFileStreamLogger(SharedStream stream, IFrameCountProvider? frameCountProvider)
{
    readonly StringBuilder outputBuilder = new();
    /// <summary>
    /// Guards the builder; the stream has a lock of its own, for writers that don't come through
    /// here.
    /// </summary>
    readonly Lock outputLock = new();

    public void Log(LogType level, string message)
    {
        lock (outputLock)
        {
            // A finished line looks like "Warning   [09:05:03:007 Frame:12] text"; without a
            // provider the frame part is left out.
            outputBuilder.Clear().Append(LogUtilities.GetLogTypeWithTrailingWhitespace(level)).Append('[');
            LogUtilities.AppendDateTimeNow(outputBuilder);
            if (frameCountProvider != null)
            {
                outputBuilder.Append(" Frame:").Append(frameCountProvider.GetFrameCount());
            }
            stream.Write(outputBuilder.Append("] ").AppendLine(message));
        }
    }
}
