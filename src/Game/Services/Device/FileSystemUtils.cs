namespace Wrenfield.Utils;

public static class FileSystemUtils
{
    /// <summary>Whether the system has a page of settings for this program. Desktops have none.</summary>
    public static bool CanOpenSettings() => false;

    public static void OpenSettings() { }

    /// <summary>Free bytes where the child's work is kept. Unlimited when the system won't say: a save then tries, and tells if it fails.</summary>
    /// <param name="folder">Asks about this one instead.</param>
    public static ulong GetFreeDiskSpaceBytes(string? folder = null)
    {
        folder ??= App.Current.DataFolder;
        try
        {
            Directory.CreateDirectory(folder);
            return (ulong)new DriveInfo(folder).AvailableFreeSpace;
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException or ArgumentException)
        {
            Log.Error($"GetFreeDiskSpaceBytes - Failed to init FileSystemStats: {error.Message}");
            return ulong.MaxValue;
        }
    }
}
