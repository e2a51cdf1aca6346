using System.Diagnostics.CodeAnalysis;

namespace Wrenfield.Core;

/// <summary>Switches that the maker can turn without a new version.</summary>
public interface IRemoteConfig
{
    /// <summary>Only when the value is of exactly this type: text, bool, int, float or DateTime.</summary>
    bool TryGetValue<T>(string key, [MaybeNullWhen(false)] out T value);

    /// <summary>Who joins after the values have come is called at once.</summary>
    event Action<IRemoteConfig> RemoteConfigUpdatedEvent;
    string Environment { get; set; }
}
