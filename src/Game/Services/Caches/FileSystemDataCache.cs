using System.Diagnostics.CodeAnalysis;
using System.Runtime.CompilerServices;

namespace Wrenfield.Caches;

/// <summary>A file for each key in one folder. Keys may come from outside: one that leads out of the folder is never read nor written.</summary>
public sealed class FileSystemDataCache<TKey>(string basePath, Func<TKey, string>? keyToPath = null) : ICache<byte[], byte[], TKey>
{
    readonly string root = Path.TrimEndingDirectorySeparator(Path.GetFullPath(basePath)) + Path.DirectorySeparatorChar;
    readonly Func<TKey, string> keyToPath = keyToPath ?? KeyTransformations.AsString;

    public bool TryGet(TKey key, [MaybeNullWhen(false)] out byte[] data)
    {
        data = null;
        if (PathOf(key) is not { } path || !File.Exists(path))
        {
            return false;
        }
        try
        {
            data = AtomicFile.Read(path);
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException or InvalidDataException)
        {
            Log.Warning($"FileSystemDataCache::TryGet - '{path}': {error.Message}");
            return false;
        }
        NoteUse(path);
        return true;
    }

    public void Add(TKey key, byte[] data)
    {
        if (PathOf(key) is { } path)
        {
            AtomicFile.Write(path, data);
            NoteUse(path);
        }
    }

    public void Remove(TKey key)
    {
        if (PathOf(key) is { } path && File.Exists(path))
        {
            File.Delete(path);
        }
    }

    /// <summary>
    /// Those go first that were not used for longest. A time to come is from before the clock was put back, and older than any.
    /// </summary>
    public void Prune(int maximumNumberOfElements)
    {
        if (!Directory.Exists(root))
        {
            return;
        }
        var files = new DirectoryInfo(root).GetFiles();
        var now = App.Current.Clock.UtcNow;
        foreach (var oldest in files.OrderBy(f => f.LastAccessTimeUtc > now ? default : f.LastAccessTimeUtc).Take(Math.Max(0, files.Length - maximumNumberOfElements)))
        {
            TryTo(oldest.Delete, oldest.FullName);
        }
    }

    /// <summary>Many systems don't do it themselves.</summary>
    static void NoteUse(string path) => TryTo(() => File.SetLastAccessTimeUtc(path, App.Current.Clock.UtcNow), path);

    /// <summary>For what nobody has to wait for: the cache is as good without it.</summary>
    static void TryTo(Action change, string path, [CallerMemberName] string operation = "")
    {
        try
        {
            change();
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            Log.Warning($"FileSystemDataCache::{operation} - '{path}': {error.Message}");
        }
    }

    /// <returns>null when the key leads out of the folder.</returns>
    internal string? PathOf(TKey key)
    {
        string relative = keyToPath(key), path = Path.GetFullPath(Path.Combine(root, relative));
        if (path.StartsWith(root, StringComparison.Ordinal) && path.Length > root.Length)
        {
            return path;
        }
        Log.Warning($"FileSystemDataCache::PathOf - '{relative}' lies outside '{basePath}' and is left alone");
        return null;
    }
}
