/*
 * Shares open files by counting their users. TryGetFileStream opens a file for the first caller
 * and adds one to the count for later ones; ReleaseFileStream takes one off and closes the file at
 * zero. Both dictionaries change together under one lock.
 */
namespace Wrenfield.FileUtilities;

/// <summary>Open files below a folder, each once however many write to it.</summary>
public sealed class FileStreamService(string rootDirectory) : IFileStreamService
{
    readonly Lock collectionLock = new();
    readonly Dictionary<string, SharedStream> activeFileStreams = [];
    readonly Dictionary<SharedStream, int> activeReferences = [];

    public bool TryGetFileStream(string path, out SharedStream sharedStream)
    {
        // The full path is the key, so "a/../log.txt" and "log.txt" share one stream.
        string fullPath = Path.GetFullPath(Path.Combine(rootDirectory, path));
        lock (collectionLock)
        {
            if (activeFileStreams.TryGetValue(fullPath, out sharedStream!))
            {
                activeReferences[sharedStream]++;
                return true;
            }
            Directory.CreateDirectory(Path.GetDirectoryName(fullPath)!);
            // Others may read the file meanwhile but not write to it. A failure here throws before
            // anything is registered; the method never returns false.
            sharedStream = new SharedStream(new FileStream(fullPath, FileMode.OpenOrCreate, FileAccess.ReadWrite, FileShare.Read));
            activeFileStreams[fullPath] = sharedStream;
            activeReferences[sharedStream] = 1;
            return true;
        }
    }

    public void ReleaseFileStream(SharedStream sharedStream)
    {
        lock (collectionLock)
        {
            // Two requests count 2: the first release leaves 1 and the file open, the second
            // reaches 0 and closes it. A stream that isn't registered throws a
            // KeyNotFoundException.
            if (--activeReferences[sharedStream] <= 0)
            {
                activeReferences.Remove(sharedStream);
                activeFileStreams.Remove(activeFileStreams.First(open => open.Value == sharedStream).Key);
                sharedStream.Dispose();
            }
        }
    }
}
