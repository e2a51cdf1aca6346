using System.Collections.Concurrent;

namespace Engine;

/// <summary>
/// The user's work on its way to the disk and back. A worker writes it, in the order in which it was given, so that saving costs no step
/// and nothing on disk names a file that is not there yet. What is read is what was written last, also while it is still being written.
/// A write for which the disk has no room is owed: reads answer with it, and it is tried again until it stands.
/// A file that makes no sense is set aside. One that can't be opened, since a backup holds it say, stays where it is. Neither is ever overwritten.
/// </summary>
public sealed class UserFiles
{
    readonly FileTransaction transaction;

    /// <summary>What each file was last asked for. The next one on the same file waits for it.</summary>
    readonly Dictionary<string, Task> latest = [];

    /// <summary>What could not be written, the oldest first. Files that belong together are owed together.</summary>
    readonly List<Dictionary<string, byte[]>> owed = [];

    /// <summary>Why a file's contents have not been seen.</summary>
    readonly ConcurrentDictionary<string, Trouble> troubles = [];
    Task written;

    public UserFiles(string folder)
    {
        transaction = new FileTransaction(folder);
        try
        {
            transaction.Finish();
            written = Task.Run(() => AtomicFile.RemoveDrafts(folder));
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            Log.Exception(e, "UserFiles - what the last run has begun can't be finished yet");
            written = Task.CompletedTask;       // the drafts are still needed
        }
    }

    enum Trouble { Damaged, Locked }

    /// <summary>The last write that failed found no room on the disk. Otherwise it was not allowed to write there.</summary>
    public bool IsDiskFull { get; private set; }

    /// <summary>Something of the user's is only in memory. The end of the program would take it along.</summary>
    public bool Owes
    {
        get
        {
            lock (owed)
            {
                return owed.Count > 0;
            }
        }
    }

    /// <summary>There is a file, but it could not be opened when it was last read. Until that succeeds nothing is written there.</summary>
    public bool IsLocked(string path) => troubles.TryGetValue(Path.GetFullPath(path), out var trouble) && trouble == Trouble.Locked;

    /// <summary>What a locked file holds has been found elsewhere: it may be written again.</summary>
    public void Unlock(string path) => troubles.TryRemove(new(Path.GetFullPath(path), Trouble.Locked));

    /// <summary>Encodes and writes on workers. Hand over what nobody changes any more.</summary>
    /// <param name="failed">Hears on a worker why there is no new file; otherwise the log does.</param>
    /// <returns>Whether the file stands; if not, it is owed. Never fails, so a save that nobody waits for is logged too.</returns>
    public Task<bool> Write(string path, Func<byte[]> encode, Action<Exception>? failed = null) => WriteTogether([(path, encode)], failed);

    /// <summary>
    /// The same for files that belong together, such as the images of one
    /// painting: all of them change or none, also when the program is killed.
    /// </summary>
    public Task<bool> WriteTogether(IEnumerable<(string Path, Func<byte[]> Encode)> files, Action<Exception>? failed = null)
    {
        (string Path, Task<byte[]> Bytes)[] encoded = [.. files.Select(file => (Path.GetFullPath(file.Path), Task.Run(() => AtomicFile.Patiently(file.Encode))))];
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

    /// <summary>Whether there is such a file, or one is owed.</summary>
    public bool Exists(string path) => Owed(path = Path.GetFullPath(path)) != null || File.Exists(path);

    /// <summary>Whether what was last written there has reached the disk.</summary>
    public async Task<bool> Stands(string path)
    {
        await Latest(path = Path.GetFullPath(path));
        return Owed(path) == null;
    }

    /// <summary>Deletes a file, after all that was written before.</summary>
    /// <returns>Whether it is gone.</returns>
    public Task<bool> Delete(string path) => Remove(Path.GetFullPath(path), File.Delete, File.Exists);

    /// <summary>Deletes a folder with all that lies in it.</summary>
    /// <returns>Whether it is gone.</returns>
    public Task<bool> DeleteFolder(string path) => Remove(Path.GetFullPath(path), folder => Directory.Delete(folder, recursive: true), Directory.Exists);

    /// <summary>Tries once more to write what is owed.</summary>
    /// <returns>Whether nothing is owed any more.</returns>
    public Task<bool> Pay()
    {
        var paying = written.ContinueWith(_ => PayNow(), TaskScheduler.Default);
        written = paying;
        return paying;
    }

    /// <summary>Waits until everything stands on the disk that has room there.</summary>
    public void Finish() => written.Wait();

    Task Latest(string path) => latest.GetValueOrDefault(path, Task.CompletedTask);

    async Task<bool> WriteAfter(Task before, (string Path, Task<byte[]> Bytes)[] files, Action<Exception> failed)
    {
        await before.ConfigureAwait(ConfigureAwaitOptions.SuppressThrowing | ConfigureAwaitOptions.ForceYielding);
        Dictionary<string, byte[]> change;
        try
        {
            await Task.WhenAll(files.Select(file => file.Bytes)).ConfigureAwait(false);
            Array.ForEach(files, file => MakeWay(file.Path));
            change = files.ToDictionary(file => file.Path, file => file.Bytes.Result);
        }
        catch (Exception error)
        {
            failed(error);
            return false;
        }
        lock (owed)
        {
            // an owed list of pictures and a newer one that names them all have to come together
            foreach (var older in owed.Where(older => older.Keys.Any(change.ContainsKey)).ToArray())
            {
                owed.Remove(older);
                older.Where(file => !change.ContainsKey(file.Key)).ToList().ForEach(file => change.Add(file.Key, file.Value));
            }
            owed.Add(change);
        }
        bool stands = TryWrite(change, failed);
        if (stands)
        {
            PayNow();       // there seems to be room again
        }
        return stands;
    }

    /// <summary>Writes what is owed.</summary>
    bool TryWrite(Dictionary<string, byte[]> change, Action<Exception> failed)
    {
        try
        {
            if (change.Count == 1)
            {
                transaction.Finish();
                var (path, bytes) = change.Single();
                AtomicFile.Write(path, bytes);
            }
            else
            {
                transaction.Write([.. change.Select(file => (file.Key, file.Value))]);
            }
        }
        catch (Exception error) when (!change.All(file => IsThere(file.Key, file.Value)))
        {
            IsDiskFull = LacksRoom(error);
            failed(error);
            return false;
        }
        catch
        {
            // what has not changed needs no room
        }
        lock (owed)
        {
            owed.Remove(change);
        }
        return true;
    }

    static bool IsThere(string path, byte[] bytes)
    {
        try
        {
            return File.Exists(path) && AtomicFile.Read(path, patiently: false).AsSpan().SequenceEqual(bytes);
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException or InvalidDataException or OutOfMemoryException)
        {
            return false;
        }
    }

    bool PayNow()
    {
        Dictionary<string, byte[]>[] changes;
        lock (owed)
        {
            changes = [.. owed];
        }
        foreach (var change in changes)
        {
            TryWrite(change, error => Log.Warning($"UserFiles::Pay - '{change.Keys.First()}' still can't be written: {error.Message}"));
        }
        return !Owes;
    }

    /// <summary>Null when nothing is owed under this name.</summary>
    byte[]? Owed(string path)
    {
        lock (owed)
        {
            return owed.Find(change => change.ContainsKey(path))?[path];
        }
    }

    Task<bool> Remove(string path, Action<string> delete, Func<string, bool> isThere)
    {
        var removing = written.ContinueWith(_ =>
        {
            lock (owed)
            {
                owed.ForEach(change => change.Keys.Where(file => file == path || file.StartsWith(path + Path.DirectorySeparatorChar)).ToList()
                    .ForEach(file => change.Remove(file)));
                owed.RemoveAll(change => change.Count == 0);
            }
            try
            {
                if (isThere(path))
                {
                    delete(path);
                }
                return true;
            }
            catch (Exception error) when (error is IOException or UnauthorizedAccessException)
            {
                Log.Exception(error, $"UserFiles::Remove - '{path}' could not be deleted");
                return false;
            }
        }, TaskScheduler.Default);
        latest[path] = written = removing;
        return removing;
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
        bool wasLocked = IsLocked(path);
        troubles.TryRemove(path, out _);
        byte[]? unwritten = Owed(path);
        if (unwritten == null && !File.Exists(path))
        {
            return null;
        }
        try
        {
            Salvage.HasLeftOut = false;
            byte[] file = unwritten ?? ReadBytes(path, patiently: !wasLocked);
            var read = parse(file);
            if (Salvage.HasLeftOut && unwritten == null)
            {
                AtomicFile.KeepCopy(path, file);
            }
            return read;
        }
        catch (Exception error)
        {
            if (!(wasLocked && IsLocked(path)))     // once is enough for the log
            {
                (failed ?? (e => Log.Exception(e, $"UserFiles::Read - '{path}' can't be read")))(error);
            }
            if (unwritten == null && !IsLocked(path))
            {
                troubles[path] = Trouble.Damaged;
                if (error is not OutOfMemoryException)      // then it may be whole, and only makes way for what is written next
                {
                    TrySetAside(path);
                }
            }
            return null;
        }
    }

    byte[] ReadBytes(string path, bool patiently)
    {
        try
        {
            return AtomicFile.Read(path, patiently);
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
