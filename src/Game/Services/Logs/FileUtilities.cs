using System.Text;

namespace Wrenfield.FileUtilities;

public static class FileUtilities
{
    const int LongestPiece = 1024;

    /// <summary>Makes no garbage, however long the text is.</summary>
    public static void WriteToStreamNoAlloc(StreamWriter streamWriter, StringBuilder text)
    {
        Span<char> piece = stackalloc char[Math.Min(text.Length, LongestPiece)];
        for (int at = 0; at < text.Length; at += LongestPiece)
        {
            int length = Math.Min(text.Length - at, LongestPiece);
            text.CopyTo(at, piece, length);
            streamWriter.Write(piece[..length]);
        }
    }
}
