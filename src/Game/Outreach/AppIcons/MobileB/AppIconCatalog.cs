namespace Wrenfield.AppIcons.MobileB;

/// <summary>Some systems let a program change its own icon. This one doesn't.</summary>
public static class AppIconCatalog
{
    public static bool SupportsAlternateIcons
    {
        get
        {
            Log.Info("SupportsAlternateIcons is not supported on this device.");
            return false;
        }
    }

    public static string AlternateIconName
    {
        get
        {
            Log.Info("AlternateIconName is not supported on this device.");
            return "";
        }
    }

    /// <param name="name">null for the usual one.</param>
    public static void SetAlternateIconName(string? name) => Log.Info("SetAlternateIconName is not supported on this device.");
}
