using System.Text;

namespace Engine;

/// <summary>Files that are either the old or the new version, whatever happens while they are written.</summary>
public static class AtomicFile
{
    /// <summary>More than anything that a user makes here. What claims to be larger is damaged, and would take the memory of the machine.</summary>
    const int LargestFile = 8 << 20;

    /// <summary>Half a second.</summary>
    const int PatientTries = 10, MillisecondsBetweenTries = 50;

    /// <summary>Writes beside the file and renames. Throws when the disk is full or the folder closed; the old file is then untouched.</summary>
    /// <param name="overwrite">Off, it throws when there is such a file.</param>
    public static void Write(string path, ReadOnlySpan<byte> bytes, bool overwrite = true)
    {
        using var draft = new DraftFile(path);
        draft.Stream.Write(bytes);
        draft.Keep(overwrite);
    }

    public static void Write(string path, string text, Encoding? encoding = null) =>
        Write(path, (encoding ?? new UTF8Encoding(false)).GetBytes(text));

    /// <summary>Reads a file of the user. Another program that looks at it just now, as a backup does, is given a moment.</summary>
    /// <exception cref="InvalidDataException">It is far too large.</exception>
    public static byte[] Read(string path, bool patiently = true) => Read(path, patiently, file =>
    {
        if (file.Length > LargestFile)
        {
            throw new InvalidDataException($"'{path}' holds {file.Length >> 20} MB, and never should");
        }
        byte[] bytes = new byte[file.Length];
        file.ReadExactly(bytes);
        return bytes;
    });

    /// <summary>The same for who takes it piece by piece, however large it is.</summary>
    internal static T Read<T>(string path, bool patiently, Func<FileStream, T> take) => Patiently(() =>
    {
        using var file = new FileStream(path, FileMode.Open, FileAccess.Read, FileShare.ReadWrite | FileShare.Delete, 1);
        return take(file);
    }, patiently ? PatientTries : 1);

    /// <summary>Puts a file that can't be read beside its place, under a free name, so that nothing overwrites it.</summary>
    /// <returns>The new name, or null when the file could not be moved.</returns>
    public static string? SetAside(string path)
    {
        for (int i = 0; i < 1000; i++)
        {
            string aside = path + ".damaged" + (i == 0 ? "" : $".{i}");
            if (Path.Exists(aside))
            {
                continue;
            }
            try
            {
                Directory.Move(path, aside);        // moves files too
                Log.Warning($"AtomicFile::SetAside - '{path}' can't be read and was kept as '{aside}'");
                return aside;
            }
            catch (Exception e) when (e is IOException or UnauthorizedAccessException)
            {
                Log.Exception(e, $"AtomicFile::SetAside - '{path}' can't be read nor moved");
                return null;
            }
        }
        return null;
    }

    /// <summary>Keeps the contents of a file of which only a part could be read, unless that was done already.</summary>
    public static void KeepCopy(string path, byte[] file)
    {
        string copy = path + ".damaged";
        for (int i = 1; File.Exists(copy); i++)
        {
            if (new FileInfo(copy).Length == file.Length && File.ReadAllBytes(copy).AsSpan().SequenceEqual(file))
            {
                return;
            }
            copy = $"{path}.damaged.{i}";
        }
        Write(copy, file);
        Log.Warning($"AtomicFile::KeepCopy - '{path}' is damaged. What could be read of it goes on; all of it was kept as '{copy}'");
    }

    /// <summary>Removes what writes of earlier runs left behind that were cut off, by a power failure say.</summary>
    public static void RemoveDrafts(string folder)
    {
        if (!Directory.Exists(folder))
        {
            return;
        }
        foreach (string draft in Directory.EnumerateFiles(folder, "*.tmp", new EnumerationOptions { RecurseSubdirectories = true }))
        {
            if (!draft.Contains(DraftFile.Mark))
            {
                TryDelete(draft);
            }
        }
    }

    /// <summary>Tries again what another program may stand in the way of, or a moment without memory.</summary>
    internal static T Patiently<T>(Func<T> work, int tries = PatientTries)
    {
        for (; ; tries--)
        {
            try
            {
                return work();
            }
            catch (Exception e) when (tries > 1
                && e is IOException and not (FileNotFoundException or DirectoryNotFoundException) or UnauthorizedAccessException or OutOfMemoryException)
            {
                Thread.Sleep(MillisecondsBetweenTries);
            }
        }
    }

    internal static void Patiently(Action work) => Patiently(() =>
    {
        work();
        return true;
    });

    internal static void TryDelete(string path)
    {
        try { File.Delete(path); }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException) { Log.Warning($"AtomicFile::TryDelete - draft '{path}' stays: {e.Message}"); }
    }
}
