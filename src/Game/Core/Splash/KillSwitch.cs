namespace Wrenfield.Core;

/// <summary>Hears from the remote configuration whether the maker has called this version back. The log says so; the child plays on.</summary>
public sealed class KillSwitch : Component
{
    const string KILL_SWITCH_ENABLED_SKEY = "Common.killswitch.Application.Enabled";
    const string KILL_SWITCH_VERSION_UPDATE_MIN_SKEY = "Common.killswitch.Application.VersionUpdate.Min";
    const string KILL_SWITCH_VERSION_UPDATE_MAX_SKEY = "Common.killswitch.Application.VersionUpdate.Max";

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
        if (config.TryGetValue(KILL_SWITCH_ENABLED_SKEY, out bool enabled) && enabled
            && config.TryGetValue(KILL_SWITCH_VERSION_UPDATE_MIN_SKEY, out string? min)
            && config.TryGetValue(KILL_SWITCH_VERSION_UPDATE_MAX_SKEY, out string? max)
            && VersionChecker(min!, max!, App.Product.Version))
        {
            Log.Warning($"KillSwitch::Check - version {App.Product.Version} should be updated to {max}");
        }
    }
}
