namespace Wrenfield.Core;

/// <summary>Hears from the remote configuration whether the maker has called this version back. The log says so; the child plays on.</summary>
public sealed class KillSwitch : Component
{
    const string EnabledKey = "Common.killswitch.Application.Enabled";
    const string MinKey = "Common.killswitch.Application.VersionUpdate.Min", MaxKey = "Common.killswitch.Application.VersionUpdate.Max";

    IRemoteConfig? remoteConfig;

    /// <summary>Does the version lie strictly between the two? A text that is no version lies nowhere.</summary>
    public static bool VersionChecker(string versionmin, string versionmax, string current)
    {
        if (Version.TryParse(versionmin, out var min) && Version.TryParse(versionmax, out var max) && Version.TryParse(current, out var version))
        {
            return version > min && version < max;
        }
        Log.Warning($"KillSwitch::VersionChecker - '{versionmin}', '{versionmax}' and '{current}' are not all versions");
        return false;
    }

    protected override void OnCreate()
    {
        remoteConfig = GetService<IRemoteConfig>();
        remoteConfig?.RemoteConfigUpdatedEvent += Check;
    }

    protected override void OnTeardown() => remoteConfig?.RemoteConfigUpdatedEvent -= Check;

    void Check(IRemoteConfig config)
    {
        if (config.TryGetValue(EnabledKey, out bool enabled) && enabled
            && config.TryGetValue(MinKey, out string? min) && config.TryGetValue(MaxKey, out string? max)
            && VersionChecker(min!, max!, App.Product.Version))
        {
            Log.Warning($"KillSwitch::Check - version {App.Product.Version} should be updated to {max}");
        }
    }
}
