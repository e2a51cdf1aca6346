/*
 * Keeps each text as a setting of its own, and beside them one more setting with the list of their
 * full keys, ordered by use. The list is read at construction; after that the copy in memory leads
 * and is written back after each change. Reads and writes both move a key to the end, so Prune
 * takes from the front.
 */
using System.Diagnostics.CodeAnalysis;
using System.Text.Json;
using System.Text.Json.Serialization;

namespace Wrenfield.Caches;

/// <summary>Texts in the settings, under keys that begin with the cache's name. It remembers which were used last.</summary>
public sealed partial class SettingsStoreCache : ICache<string, string, string>
{
    readonly string name, metaKey;
    readonly List<string> allKeys;

    public SettingsStoreCache(string name)
    {
        this.name = name is { Length: > 0 } ? name : throw new ArgumentException("SettingsStoreCache Name cannot be null or empty");
        // With the name "a_", the key "meta" would give "a__meta", which is where a cache named
        // "a" keeps its list.
        if (name.EndsWith('_'))
        {
            throw new ArgumentException("SettingsStoreCache Name cannot end with an underscore");
        }
        metaKey = name + "__meta";
        allKeys = ReadMeta();
    }

    static SettingsStore Settings => App.Current.Settings;

    public bool TryGet(string key, [MaybeNullWhen(false)] out string data)
    {
        string full = GetCacheKey(key);
        data = Settings.Has(full) ? Settings.GetText(full) : null;
        if (data != null)
        {
            // A hit also writes to the settings, because the order of use has changed.
            RefreshKey(full);
        }
        return data != null;
    }

    public void Add(string key, string data)
    {
        string full = GetCacheKey(key);
        Settings.Set(full, data);
        RefreshKey(full);
    }

    public void Remove(string key)
    {
        string full = GetCacheKey(key);
        Settings.Delete(full);
        allKeys.Remove(full);
        SaveMeta();
    }

    public void Prune(int maximumNumberOfElements)
    {
        // With 5 keys and a maximum of 3, excess is 2 and the first two in the list go.
        int excess = allKeys.Count - maximumNumberOfElements;
        if (excess <= 0)
        {
            return;
        }
        foreach (string oldest in allKeys[..excess])
        {
            Settings.Delete(oldest);
        }
        allKeys.RemoveRange(0, excess);
        SaveMeta();
    }

    /// <summary>
    /// The key "_meta" would otherwise give the full key of the list itself and overwrite it.
    /// </summary>
    string GetCacheKey(string key) =>
        !key.StartsWith('_') ? $"{name}_{key}" : throw new ArgumentException("SettingsStoreCache key cannot start with an underscore");

    /// <summary>The last in the list was used last.</summary>
    void RefreshKey(string full)
    {
        allKeys.Remove(full);
        allKeys.Add(full);
        SaveMeta();
    }

    void SaveMeta() => Settings.Set(metaKey, JsonSerializer.Serialize(allKeys, Json.Default.ListString));

    /// <summary>
    /// Missing, null or unreadable JSON gives an empty list. Texts stored before can still be read
    /// by key, and each joins the list again when it is used; until then Prune doesn't see it.
    /// </summary>
    List<string> ReadMeta()
    {
        try
        {
            return Settings.Has(metaKey) ? JsonSerializer.Deserialize(Settings.GetText(metaKey), Json.Default.ListString) ?? [] : [];
        }
        catch (JsonException error)
        {
            Log.Warning($"SettingsStoreCache::ReadMeta - the list of '{name}' can't be read and begins anew: {error.Message}");
            return [];
        }
    }

    [JsonSerializable(typeof(List<string>))]
    sealed partial class Json : JsonSerializerContext;
}
