using System.Collections.Concurrent;

namespace Engine;

/// <summary>
/// The user's work on its way to the disk and back. A worker writes it, in the order in which it was given, so that saving costs no step
/// and nothing on disk names a file that is not there yet. What is read is what was written last, also while it is still being written.
/// A file that can't be read is set aside, and never overwritten.
/// </summary>
public sealed class UserFiles(string folder)
{
    readonly Dictionary<string, Task<bool>> writing = [];
    readonly ConcurrentDictionary<string, bool> unreadable = [];
    Task last = Task.Run(() => AtomicFile.RemoveDrafts(folder));

    /// <summary>Encodes and writes on workers. Hand over what nobody changes any more.</summary>
    /// <param name="failed">Hears on a worker why there is no new file; otherwise the log does.</param>
    /// <returns>Whether the file stands. Never fails, so a save that nobody waits for is logged too.</returns>
    public Task<bool> Write(string path, Func<byte[]> encode, Action<Exception>? failed = null)
    {
        var written = WriteAfter(last, path, Task.Run(encode), failed ?? (error => Log.Exception(error, $"UserFiles::Write - '{path}' could not be written")));
        last = written;
        return writing[path] = written;
    }

    /// <summary>Reads a file, or answers null when there is none or when it can't be read: it then stands aside under another name.</summary>
    public T? Read<T>(string path, Func<byte[], T> parse, Action<Exception>? failed = null) where T : class
    {
        if (writing.Remove(path, out var written))
        {
            written.Wait();
        }
        if (!File.Exists(path))
        {
            return null;
        }
        try
        {
            return parse(File.ReadAllBytes(path));
        }
        catch (Exception error)
        {
            (failed ?? (e => Log.Exception(e, $"UserFiles::Read - '{path}' can't be read")))(error);
            unreadable[path] = true;
            PutAside(path);
            return null;
        }
    }

    /// <summary>Waits until everything stands on the disk.</summary>
    public void Finish() => last.Wait();

    async Task<bool> WriteAfter(Task before, string path, Task<byte[]> encoded, Action<Exception> failed)
    {
        await before.ConfigureAwait(ConfigureAwaitOptions.SuppressThrowing | ConfigureAwaitOptions.ForceYielding);
        try
        {
            byte[] bytes = await encoded.ConfigureAwait(false);
            if (!PutAside(path))
            {
                throw new IOException("the file there can't be read, nor moved out of the way");
            }
            AtomicFile.Write(path, bytes);
            return true;
        }
        catch (Exception error)
        {
            failed(error);
            return false;
        }
    }

    bool PutAside(string path)
    {
        if (unreadable.ContainsKey(path) && (!File.Exists(path) || AtomicFile.SetAside(path) != null))
        {
            unreadable.TryRemove(path, out _);
        }
        return !unreadable.ContainsKey(path);
    }
}
