using System.Text;

namespace Engine;

/// <summary>Files that are either the old or the new version, whatever happens while they are written.</summary>
public static class AtomicFile
{
    /// <summary>Writes beside the file and renames. Throws when the disk is full or the folder closed; the old file is then untouched.</summary>
    /// <param name="overwrite">Off, it throws when there is such a file.</param>
    public static void Write(string path, ReadOnlySpan<byte> bytes, bool overwrite = true)
    {
        using var draft = new DraftFile(path);
        draft.Stream.Write(bytes);
        draft.Keep(overwrite);
    }

    public static void Write(string path, string text, Encoding? encoding = null) => Write(path, (encoding ?? new UTF8Encoding(false)).GetBytes(text));

    /// <summary>Puts a file that can't be read beside its place, under a free name, so that nothing overwrites it.</summary>
    /// <returns>The new name, or null when the file could not be moved.</returns>
    public static string? SetAside(string path)
    {
        for (int i = 0; i < 1000; i++)
        {
            string aside = path + ".damaged" + (i == 0 ? "" : $".{i}");
            if (File.Exists(aside))
            {
                continue;
            }
            try
            {
                File.Move(path, aside);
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

    /// <summary>Removes what writes left behind that were cut off, by a power failure say. Another running program keeps its own.</summary>
    public static void RemoveDrafts(string folder)
    {
        if (!Directory.Exists(folder))
        {
            return;
        }
        foreach (string draft in Directory.EnumerateFiles(folder, "*.tmp", new EnumerationOptions { RecurseSubdirectories = true }))
        {
            if (DateTime.UtcNow - File.GetLastWriteTimeUtc(draft) > TimeSpan.FromDays(1))
            {
                TryDelete(draft);
            }
        }
    }

    internal static void TryDelete(string path)
    {
        try { File.Delete(path); }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException) { Log.Warning($"AtomicFile::TryDelete - draft '{path}' stays: {e.Message}"); }
    }
}
