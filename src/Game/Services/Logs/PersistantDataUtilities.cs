/*
 * Holds the path of the data folder with a stream service for it, and moves files inside it.
 * InitializePersistentDataUtilities sets both and has to come first.
 */
namespace Wrenfield.LogUtilities;

/// <summary>Files in the program's own folder that several write to.</summary>
public static class PersistantDataUtilities
{
    /// <summary>
    /// While this is empty, Move takes relative paths from the working folder.
    /// </summary>
    public static string PersistentDataPath { get; private set; } = "";
    public static IFileStreamService? PersistentDataFileStreamService { get; private set; }

    public static void InitializePersistentDataUtilities(string persistentDataPath) =>
        (PersistentDataPath, PersistentDataFileStreamService) = (persistentDataPath, new FileStreamService(persistentDataPath));

    /// <summary>
    /// A missing source or a destination that may not be overwritten is only logged, and nothing
    /// moves. Failures of the move itself, such as a missing destination folder, are thrown.
    /// </summary>
    public static void Move(string source, string destination, bool overwrite)
    {
        string from = Path.Combine(PersistentDataPath, source), to = Path.Combine(PersistentDataPath, destination);
        if (!File.Exists(from))
        {
            Log.Warning($"Cannot move '{source}' to '{destination}, no file at source.");
        }
        else if (File.Exists(to) && !overwrite)
        {
            Log.Error($"Cannot move '{source}' to '{destination}', file already exists");
        }
        else
        {
            File.Move(from, to, overwrite);
        }
    }
}
