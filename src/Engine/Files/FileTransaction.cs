using System.Text;

namespace Engine;

/// <summary>
/// Several files of a folder that change together or not at all. Their new versions are first written beside them; then a journal says that all
/// of these are whole. From there on the change is carried to its end: by the next run, if this one is killed meanwhile.
/// </summary>
sealed class FileTransaction(string folder)
{
    readonly string journal = Path.Combine(folder, "changes.journal");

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
        if (!File.Exists(journal))
        {
            return;
        }
        foreach (string[] change in Encoding.UTF8.GetString(AtomicFile.Read(journal)).Split('\n').Chunk(2))
        {
            string draft = Path.Combine(folder, change[0]), path = Path.Combine(folder, change[^1]);
            AtomicFile.Patiently(() =>
            {
                if (File.Exists(draft) && draft != path)
                {
                    File.Move(draft, path, overwrite: true);
                }
            });
        }
        File.Delete(journal);
    }

    /// <summary>The folder may have been moved when the change is carried on.</summary>
    string Inside(string path) => Path.GetRelativePath(folder, path);
}
