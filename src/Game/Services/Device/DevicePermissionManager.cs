namespace Wrenfield.PermissionManager;

/// <summary>
/// Some systems ask the family before a program may use something. This one doesn't ask: what isn't granted from the start can't be had.
/// </summary>
public static class DevicePermissionManager
{
    public static bool IsPermissionGranted(string permission) => false;

    /// <summary>Neither answer ever comes.</summary>
    public static void RequestPermission(string permission, Action? onGranted, Action? onDenied) { }
}
