/*
 * Joins a cache of raw data with a cache of converted objects. A read tries the converted object
 * first, then converts the raw data and keeps the result. Writes take raw data only, and the next
 * read converts it.
 */
using System.Diagnostics.CodeAnalysis;

namespace Wrenfield.Caches;

/// <summary>Takes data and gives what is made of it. Data of which nothing can be made doesn't stay.</summary>
public sealed class CacheAdapter<TToo, TFrom, TKey>(ICache<TFrom, TFrom, TKey> dataCache,
    ICache<TToo, TToo, TKey> secondaryCache, Func<TFrom, TToo?> conversion) : ICache<TToo, TFrom, TKey>
    where TToo : class
{
    public bool TryGet(TKey key, [MaybeNullWhen(false)] out TToo data)
    {
        if (secondaryCache.TryGet(key, out data))
        {
            return true;
        }
        if (!dataCache.TryGet(key, out var raw))
        {
            return false;
        }
        data = conversion(raw);
        if (data == null)
        {
            dataCache.Remove(key);
            return false;
        }
        secondaryCache.Add(key, data);
        return true;
    }

    public void Add(TKey key, TFrom data)
    {
        // The object made of the old data must go, or TryGet would go on returning it and never
        // reach the new data.
        secondaryCache.Remove(key);
        dataCache.Add(key, data);
    }

    public void Remove(TKey key)
    {
        dataCache.Remove(key);
        secondaryCache.Remove(key);
    }

    public void Prune(int maximumNumberOfElements)
    {
        dataCache.Prune(maximumNumberOfElements);
        secondaryCache.Prune(maximumNumberOfElements);
    }
}
