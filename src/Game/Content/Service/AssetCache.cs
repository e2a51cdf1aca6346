namespace Orvane;

/// <summary>Assets that are found again without their bundle, by path. Those of a released bundle are gone.</summary>
sealed class AssetCache : IEnumerable<KeyValuePair<string, object>>
{
    readonly Dictionary<string, (object Asset, Bundle? Bundle)> cache = [];

    /// <returns>null when there is none, or none any more.</returns>
    public object? GetObjectFromCache(string key) =>
        cache.TryGetValue(key, out var kept) && kept.Bundle is not { IsDestroyed: true } ? kept.Asset : null;

    /// <param name="bundle">Where it came from.</param>
    public void SaveAssetToCache(string key, object asset, Bundle? bundle = null)
    {
        if (!cache.TryAdd(key, (asset, bundle)))
        {
            Log.Error($"Object [{key}] already exists in the cache!");
        }
    }

    public void RemoveObjectFromCache(string key) => cache.Remove(key);
    public void Clear() => cache.Clear();

    public IEnumerator<KeyValuePair<string, object>> GetEnumerator() =>
        cache.Select(entry => KeyValuePair.Create(entry.Key, entry.Value.Asset)).GetEnumerator();
    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();
}
