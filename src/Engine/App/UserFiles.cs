using System.Collections.Concurrent;

namespace Engine;

/// <summary>
/// The user's work on its way to the disk and back. A worker writes it, in the order in which it was given, so that saving costs no step
/// and nothing on disk names a file that is not there yet. What is read is what was written last, also while it is still being written.
/// A file that can't be read is set aside, and never overwritten.
/// </summary>
public sealed class UserFiles(string folder)
{
    /// <summary>What each file was last asked for. The next one on the same file waits for it.</summary>
    readonly Dictionary<string, Task> latest = [];
    readonly ConcurrentDictionary<string, bool> unreadable = [];
    Task written = Task.Run(() => AtomicFile.RemoveDrafts(folder));

    /// <summary>Encodes and writes on workers. Hand over what nobody changes any more.</summary>
    /// <param name="failed">Hears on a worker why there is no new file; otherwise the log does.</param>
    /// <returns>Whether the file stands. Never fails, so a save that nobody waits for is logged too.</returns>
    public Task<bool> Write(string path, Func<byte[]> encode, Action<Exception>? failed = null)
    {
        path = Path.GetFullPath(path);
        var writing = WriteAfter(Task.WhenAll(written, Latest(path)), path, Task.Run(encode), failed ?? (e => Log.Exception(e, $"UserFiles::Write - '{path}' could not be written")));
        latest[path] = written = writing;
        return writing;
    }

    /// <summary>Writes a file beside those that are there: when its name is taken it becomes "name (2)", "name (3)" and so on.</summary>
    /// <returns>Where it stands; null when it could not be written, and the log says why.</returns>
    public Task<string?> Add(string path, byte[] bytes)
    {
        var adding = written.ContinueWith(_ => AddNow(Path.GetFullPath(path), bytes), TaskScheduler.Default);
        written = adding;
        return adding;
    }

    /// <summary>Reads a file, or answers null when there is none or when it can't be read: it then stands aside under another name.</summary>
    public T? Read<T>(string path, Func<byte[], T> parse, Action<Exception>? failed = null) where T : class
    {
        path = Path.GetFullPath(path);
        Latest(path).Wait();
        return ReadNow(path, parse, failed);
    }

    /// <summary>The same on a worker, for what takes long to decode.</summary>
    public Task<T?> ReadLater<T>(string path, Func<byte[], T> parse, Action<Exception>? failed = null) where T : class
    {
        path = Path.GetFullPath(path);
        var reading = Latest(path).ContinueWith(_ => ReadNow(path, parse, failed), TaskScheduler.Default);
        latest[path] = reading.ContinueWith(static _ => { }, TaskScheduler.Default);      // does not hold on to what was read
        return reading;
    }

    /// <summary>Waits until everything stands on the disk.</summary>
    public void Finish() => written.Wait();

    Task Latest(string path) => latest.GetValueOrDefault(path, Task.CompletedTask);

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

    static string? AddNow(string path, byte[] bytes)
    {
        try
        {
            string free = path;
            for (int number = 2; Path.Exists(free); number++)
            {
                free = $"{Path.ChangeExtension(path, null)} ({number}){Path.GetExtension(path)}";
            }
            AtomicFile.Write(free, bytes, overwrite: false);
            return free;
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            Log.Exception(error, $"UserFiles::Add - '{path}' could not be written");
            return null;
        }
    }

    T? ReadNow<T>(string path, Func<byte[], T> parse, Action<Exception>? failed) where T : class
    {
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

    /// <returns>Whether the place is free to be written to.</returns>
    bool PutAside(string path)
    {
        if (unreadable.ContainsKey(path) && (!File.Exists(path) || AtomicFile.SetAside(path) != null))
        {
            unreadable.TryRemove(path, out _);
        }
        return !unreadable.ContainsKey(path);
    }
}
