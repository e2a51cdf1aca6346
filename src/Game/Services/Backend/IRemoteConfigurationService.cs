namespace Wrenfield.Core;

/// <summary>Values of the backend.</summary>
public interface IRemoteConfigurationService
{
    /// <summary>The key says of which type the value is: it contains "_string", "_int", "_float" or "_bool". Else there is none.</summary>
    object? GetData(string key);
}
