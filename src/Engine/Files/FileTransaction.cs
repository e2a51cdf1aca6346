using System.Text;

namespace Engine;

/// <summary>
/// Several files of a folder that change together or not at all. Their new versions are first written beside them; then a journal says that all
/// of these are whole. From there on the change is carried to its end: by the next run, if this one is killed meanwhile.
/// </summary>
sealed class FileTransaction(string userFolder)
{
    readonly string folder = Path.GetFullPath(userFolder), journal = Path.GetFullPath(Path.Combine(userFolder, "changes.journal"));

    /// <summary>Throws when nothing has changed.</summary>
    public void Write(IReadOnlyList<(string Path, byte[] Bytes)> files)
    {
        Finish();
        var drafts = new List<DraftFile>();
        try
        {
            foreach (var (path, bytes) in files)
            {
                drafts.Add(new DraftFile(path));
                drafts[^1].Stream.Write(bytes);
                drafts[^1].Complete();
                if (Directory.Exists(path))
                {
                    throw new IOException($"'{path}' is a folder");
                }
            }
            AtomicFile.Write(journal, string.Join('\n', drafts.Zip(files, (draft, file) => $"{Inside(draft.Path)}\n{Inside(file.Path)}")));
            drafts.ForEach(draft => draft.Leave());
        }
        finally
        {
            drafts.ForEach(draft => draft.Dispose());
        }
        try
        {
            Finish();
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            Log.Exception(e, "FileTransaction::Write - the new files are safe, but not all in their places yet");
        }
    }

    /// <summary>Brings to its end what was begun. Throws when another program holds one of the files.</summary>
    public void Finish()
    {
        if (!Path.Exists(journal))
        {
            return;
        }
        if (ReadChanges() is not { } changes)
        {
            AtomicFile.SetAside(journal);
            return;
        }
        foreach (var (draft, path) in changes)
        {
            AtomicFile.Patiently(() =>
            {
                if (File.Exists(draft))
                {
                    File.Move(draft, path, overwrite: true);
                }
            });
        }
        File.Delete(journal);
    }

    /// <summary>Whatever stands in the journal, it only brings drafts of this folder to their places.</summary>
    /// <returns>null when it is damaged.</returns>
    List<(string Draft, string Path)>? ReadChanges()
    {
        try
        {
            string[][] lines = [.. Encoding.UTF8.GetString(AtomicFile.Read(journal)).Split('\n').Chunk(2)];
            return lines.All(change => change is [var draft, var path] && DraftFile.IsOf(path, draft) && IsInside(path))
                ? [.. lines.Select(change => (Path.Combine(folder, change[0]), Path.Combine(folder, change[1])))] : null;
        }
        catch (Exception e) when (e is InvalidDataException || Directory.Exists(journal))
        {
            return null;
        }
    }

    bool IsInside(string path) => !path.Contains('\0') && !Path.IsPathRooted(path) && !Inside(Path.GetFullPath(path, folder)).StartsWith("..");

    /// <summary>The folder may have been moved when the change is carried on.</summary>
    string Inside(string path) => Path.GetRelativePath(folder, path);
}
