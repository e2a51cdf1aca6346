namespace Wrenfield.Core;

/// <summary>Knows from the remote configuration which version the store should offer at least.</summary>
public sealed class AppStoreVersion : Singleton<AppStoreVersion>, IAppStoreVersionService
{
    const string _sKey_AppStoreVersionServiceEnabled = "Common.App.AppStoreVersion.Enabled";
    const string _sKey_AppStoreVersionMinVersion = "Common.App.AppStoreVersion.MinVersion";

    public bool IsEnabled { get; private set; }
    public string MinVersion { get; private set; } = "";

    /// <summary>To be called when the configuration has come, for example by its own event.</summary>
    public void OnRemoteConfigReady(IRemoteConfig remoteConfig)
    {
        IsEnabled = !remoteConfig.TryGetValue(_sKey_AppStoreVersionServiceEnabled, out bool enabled) || enabled;
        if (IsEnabled)
        {
            MinVersion = remoteConfig.TryGetValue(_sKey_AppStoreVersionMinVersion, out string? version)
                && version != null ? version : App.Product.Version;
        }
    }

    /// <summary>
    /// Always true: no store of this system says what it offers. A screen that wants to ask the family decides by <see cref="IsEnabled"/>.
    /// </summary>
    public bool NeedsUpdate()
    {
        Log.Detail("AppStoreVersionWrapper Info: Application Needs to update to Version : " + MinVersion);
        return true;
    }
}
