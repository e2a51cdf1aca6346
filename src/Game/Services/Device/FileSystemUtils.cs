namespace Wrenfield.Utils;

public static class FileSystemUtils
{
    /// <summary>Free bytes where the child's work is kept. Unlimited when the system won't say: a save then tries, and tells if it fails.</summary>
    public static ulong GetFreeDiskSpaceBytes()
    {
        try
        {
            Directory.CreateDirectory(App.Current.DataFolder);
            return (ulong)new DriveInfo(App.Current.DataFolder).AvailableFreeSpace;
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException or ArgumentException)
        {
            Log.Error($"GetFreeDiskSpaceBytes - Failed to init FileSystemStats: {error.Message}");
            return ulong.MaxValue;
        }
    }
}
