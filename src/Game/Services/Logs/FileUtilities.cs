/*
 * Copies a StringBuilder to a writer through a small buffer on the stack, and leaves flushing to
 * the caller.
 */
using System.Text;

namespace Wrenfield.FileUtilities;

public static class FileUtilities
{
    const int LongestPiece = 1024;

    /// <summary>Makes no garbage, however long the text is.</summary>
    public static void WriteToStreamNoAlloc(StreamWriter streamWriter, StringBuilder stringBuilder)
    {
        // The limit keeps the stack use small; 2500 characters go out as 1024, 1024 and 452. An
        // empty builder writes nothing.
        Span<char> piece = stackalloc char[Math.Min(stringBuilder.Length, LongestPiece)];
        for (int at = 0; at < stringBuilder.Length; at += LongestPiece)
        {
            int length = Math.Min(stringBuilder.Length - at, LongestPiece);
            stringBuilder.CopyTo(at, piece, length);
            streamWriter.Write(piece[..length]);
        }
    }
}
