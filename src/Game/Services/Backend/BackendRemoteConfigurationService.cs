/*
 * Reads configuration values from the backend and picks the typed getter by a marker inside the
 * key. Construction subscribes, hands over the defaults and asks for a fetch, whose answer comes
 * in a later step and is only logged here. GetData asks the backend afresh each time, so it sees
 * new values without being told.
 */
namespace Wrenfield.Core;

public sealed class BackendRemoteConfigurationService : IRemoteConfigurationService
{
    /// <summary>What the program goes by until a value has come from outside.</summary>
    static readonly Dictionary<string, object> defaults = [];

    readonly BackendService service = BackendService.Instance!;

    public BackendRemoteConfigurationService()
    {
        service.OnRemoteConfigData += OnRemoteConfigData;
        // Both calls do nothing unless IsRemoteConfigEnabled was set on the service before.
        service.InitializeRemoteConfigDefaultWithValues(defaults);
        service.FetchRemoteData();
    }

    public object? GetData(string key)
    {
        // The markers are tested in this order: a key such as "a_int_string" is read as text.
        if (key.Contains("_string"))
        {
            return service.Backend.GetText(key);
        }
        if (key.Contains("_int"))
        {
            return service.Backend.GetInteger(key);
        }
        if (key.Contains("_float"))
        {
            return service.Backend.GetNumber(key);
        }
        if (key.Contains("_bool"))
        {
            return service.Backend.GetFlag(key);
        }
        Log.Warning("Remote Data Key using unrecognized format: " + key);
        return null;
    }

    void OnRemoteConfigData(bool success, string error)
    {
        if (!success)
        {
            Log.Error("BackendRemoteConfigurationService::Backend_OnRemoteConfigData::Error::" + error);
            return;
        }
        service.DisplayDefaultData();
        service.DisplayAllKeys();
    }
}
