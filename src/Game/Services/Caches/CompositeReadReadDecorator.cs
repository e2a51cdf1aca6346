/*
 * Answers from the auxiliary cache if it can, else from the main one, whose hits it copies over; a
 * miss isn't remembered, so the next read asks both again.
 */
using System.Diagnostics.CodeAnalysis;

namespace Wrenfield.Caches;

/// <summary>A quick cache before a slow source.</summary>
public sealed class CompositeReadReadDecorator<T, TKey>(IReadCache<T, TKey> mainCache, ICache<T, T, TKey> auxiliaryCache) : IReadCache<T, TKey>
{
    public bool TryGet(TKey key, [MaybeNullWhen(false)] out T data)
    {
        if (auxiliaryCache.TryGet(key, out data))
        {
            return true;
        }
        if (!mainCache.TryGet(key, out data))
        {
            return false;
        }
        auxiliaryCache.Add(key, data);
        return true;
    }
}
