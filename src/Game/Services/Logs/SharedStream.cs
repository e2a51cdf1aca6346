/*
 * Lets several threads append to one stream. Write and WriteLine both go through Append, which
 * under a lock returns to the remembered place, writes, flushes and remembers the new end.
 */
using System.Text;

namespace Wrenfield.FileUtilities;

/// <summary>Keeps its own place for the next line: whoever reads meanwhile and moves the stream's place disturbs nobody.</summary>
public sealed class SharedStream : IDisposable
{
    readonly Lock streamLock = new();
    readonly Stream stream;
    readonly StreamWriter streamWriter;
    /// <summary>
    /// Starts where the stream stands when handed over, which need not be the end of its content.
    /// </summary>
    long writePosition;

    public SharedStream(Stream stream)
    {
        // A null stream fails this pattern too and gets the same exception.
        if (stream is not { CanRead: true, CanWrite: true, CanSeek: true })
        {
            throw new ArgumentException("Stream must support, reading writing and seeking.");
        }
        (this.stream, writePosition) = (stream, stream.Position);
        // No byte order mark is written, so the file begins with its first line.
        streamWriter = new StreamWriter(stream, new UTF8Encoding(encoderShouldEmitUTF8Identifier: false));
    }

    public void Write(StringBuilder stringBuilder) => Append(stringBuilder, FileUtilities.WriteToStreamNoAlloc);
    public void WriteLine(string line) => Append(line, static (writer, line) => writer.WriteLine(line));

    public void Dispose()
    {
        lock (streamLock)
        {
            // Closes the underlying stream as well.
            streamWriter.Dispose();
        }
    }

    void Append<T>(T text, Action<StreamWriter, T> write)
    {
        lock (streamLock)
        {
            stream.Seek(writePosition, SeekOrigin.Begin);
            write(streamWriter, text);
            // The writer holds text back until flushed; without this, Position would miss it and
            // the next line would go to the wrong place.
            streamWriter.Flush();
            writePosition = stream.Position;
        }
    }
}
