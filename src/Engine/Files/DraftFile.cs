namespace Engine;

/// <summary>A file that is being written beside its place. It takes that place when it is whole, and goes if it never is.</summary>
public sealed class DraftFile : IDisposable
{
    /// <summary>Tells the drafts of this run from those of earlier ones.</summary>
    internal static readonly string Mark = $".{Environment.ProcessId}.";

    readonly string target;
    bool isKept;

    public DraftFile(string target)
    {
        this.target = target;
        Directory.CreateDirectory(System.IO.Path.GetDirectoryName(System.IO.Path.GetFullPath(target))!);
        Path = $"{target}{Mark}{Guid.NewGuid():N}.tmp";
        Stream = new FileStream(Path, FileMode.CreateNew, FileAccess.Write, FileShare.Read, 1 << 16);
    }

    /// <summary>Whether a draft of this file could bear that name.</summary>
    internal static bool IsOf(string path, string draft) => draft.Length > path.Length + ".tmp".Length
        && draft.StartsWith(path + ".") && draft.EndsWith(".tmp") && draft.IndexOfAny(['/', '\\'], path.Length) < 0;

    public string Path { get; }
    public FileStream Stream { get; }

    /// <summary>Another program that looks at the old file just now, as a virus scanner does, is given a moment.</summary>
    /// <param name="overwrite">Off, it throws when there is such a file.</param>
    public void Keep(bool overwrite = true)
    {
        Complete();
        AtomicFile.Patiently(() => File.Move(Path, target, overwrite));
        isKept = true;
    }

    /// <summary>Also while this program still reads the old file, and goes on with that. Windows doesn't replace an open file, but lets it be renamed.</summary>
    internal void KeepDespiteReaders()
    {
        try
        {
            Keep();
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException && File.Exists(target))
        {
            string old = Path + ".old.tmp";
            File.Move(target, old);
            try
            {
                Keep();
            }
            catch
            {
                File.Move(old, target);
                throw;
            }
            AtomicFile.TryDelete(old);
        }
    }

    /// <summary>All of it is on the disk now, but still beside its place. Others can open it from here on: some systems refuse that before.</summary>
    internal void Complete()
    {
        if (Stream.CanWrite)
        {
            Stream.Flush(flushToDisk: true);
            Stream.Dispose();
        }
    }

    /// <summary>Somebody else will put it in its place.</summary>
    internal void Leave() => isKept = true;

    public void Dispose()
    {
        if (!isKept)
        {
            try { Stream.Dispose(); }
            catch (IOException) { }         // what had no room isn't wanted any more
            AtomicFile.TryDelete(Path);
        }
    }
}
