namespace Wrenfield.FileUtilities;

/// <summary>Lets several writers, also on several threads, add to the same file.</summary>
public interface IFileStreamService
{
    /// <summary>Each stream that was asked for has to be released again.</summary>
    bool TryGetFileStream(string path, out SharedStream sharedStream);
    void ReleaseFileStream(SharedStream sharedStream);
}
