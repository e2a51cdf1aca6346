using System.Collections.Concurrent;

namespace Engine;

/// <summary>
/// The user's work on its way to the disk and back. A worker writes it, in the order in which it was given, so that saving costs no step
/// and nothing on disk names a file that is not there yet. What is read is what was written last, also while it is still being written.
/// A file that makes no sense is set aside. One that can't be opened, since a backup holds it say, stays where it is. Neither is ever overwritten.
/// </summary>
public sealed class UserFiles
{
    readonly FileTransaction transaction;

    /// <summary>What each file was last asked for. The next one on the same file waits for it.</summary>
    readonly Dictionary<string, Task> latest = [];

    /// <summary>Why a file's contents have not been seen.</summary>
    readonly ConcurrentDictionary<string, Trouble> troubles = [];
    Task written;

    public UserFiles(string folder)
    {
        transaction = new FileTransaction(folder);
        try
        {
            transaction.Finish();
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            Log.Exception(e, "UserFiles - what the last run has begun can't be finished yet");
        }
        written = Task.Run(() => AtomicFile.RemoveDrafts(folder));
    }

    enum Trouble { Damaged, Locked }

    /// <summary>The last write that failed found no room on the disk. Otherwise it was not allowed to write there.</summary>
    public bool IsDiskFull { get; private set; }

    /// <summary>There is a file, but it could not be opened when it was last read. Until that succeeds nothing is written there.</summary>
    public bool IsLocked(string path) => troubles.TryGetValue(Path.GetFullPath(path), out var trouble) && trouble == Trouble.Locked;

    /// <summary>What a locked file holds has been found elsewhere: it may be written again.</summary>
    public void Unlock(string path) => troubles.TryRemove(new(Path.GetFullPath(path), Trouble.Locked));

    /// <summary>Encodes and writes on workers. Hand over what nobody changes any more.</summary>
    /// <param name="failed">Hears on a worker why there is no new file; otherwise the log does.</param>
    /// <returns>Whether the file stands. Never fails, so a save that nobody waits for is logged too.</returns>
    public Task<bool> Write(string path, Func<byte[]> encode, Action<Exception>? failed = null) => WriteTogether([(path, encode)], failed);

    /// <summary>
    /// The same for files that belong together, such as the images of one
    /// painting: all of them change or none, also when the program is killed.
    /// </summary>
    public Task<bool> WriteTogether(IEnumerable<(string Path, Func<byte[]> Encode)> files, Action<Exception>? failed = null)
    {
        (string Path, Task<byte[]> Bytes)[] encoded = [.. files.Select(file => (Path.GetFullPath(file.Path), Task.Run(file.Encode)))];
        failed ??= e => Log.Exception(e, $"UserFiles::Write - '{encoded[0].Path}' could not be written");
        var writing = WriteAfter(Task.WhenAll([written, .. encoded.Select(file => Latest(file.Path))]), encoded, failed);
        foreach (var (path, _) in encoded)
        {
            latest[path] = writing;
        }
        written = writing;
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

    /// <summary>Reads a file, or answers null when there is none, when it is damaged, and when it is locked.</summary>
    /// <param name="parse">Whatever it throws means that the file is damaged.</param>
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

    async Task<bool> WriteAfter(Task before, (string Path, Task<byte[]> Bytes)[] files, Action<Exception> failed)
    {
        await before.ConfigureAwait(ConfigureAwaitOptions.SuppressThrowing | ConfigureAwaitOptions.ForceYielding);
        try
        {
            await Task.WhenAll(files.Select(file => file.Bytes)).ConfigureAwait(false);
            Array.ForEach(files, file => MakeWay(file.Path));
            if (files is [var (path, bytes)])
            {
                transaction.Finish();
                AtomicFile.Write(path, bytes.Result);
            }
            else
            {
                transaction.Write([.. files.Select(file => (file.Path, file.Bytes.Result))]);
            }
            return true;
        }
        catch (Exception error)
        {
            IsDiskFull = LacksRoom(error);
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
        troubles.TryRemove(path, out _);
        if (!File.Exists(path))
        {
            return null;
        }
        try
        {
            return parse(ReadBytes(path));
        }
        catch (Exception error)
        {
            (failed ?? (e => Log.Exception(e, $"UserFiles::Read - '{path}' can't be read")))(error);
            if (!IsLocked(path))
            {
                troubles[path] = Trouble.Damaged;
                TrySetAside(path);
            }
            return null;
        }
    }

    byte[] ReadBytes(string path)
    {
        try
        {
            return AtomicFile.Read(path);
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            troubles[path] = Trouble.Locked;
            throw;
        }
    }

    /// <summary>Throws when something stands there that nobody has seen.</summary>
    void MakeWay(string path)
    {
        if (troubles.ContainsKey(path) && File.Exists(path) && (IsLocked(path) || !TrySetAside(path)))
        {
            throw new IOException($"'{path}' can't be read, nor moved out of the way");
        }
    }

    bool TrySetAside(string path) => AtomicFile.SetAside(path) != null && troubles.TryRemove(path, out _);

    static bool LacksRoom(Exception error)
    {
        const int windowsDiskFull = unchecked((int)0x80070070), windowsHandleDiskFull = unchecked((int)0x80070027), noSpace = 28, overQuota = 122;
        return error is IOException && error.HResult is windowsDiskFull or windowsHandleDiskFull or noSpace or overQuota;
    }
}
