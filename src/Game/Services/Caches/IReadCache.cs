/*
 * The reading half of a cache, where false means no data.
 */
using System.Diagnostics.CodeAnalysis;

namespace Wrenfield.Caches;

public interface IReadCache<T, TKey>
{
    bool TryGet(TKey key, [MaybeNullWhen(false)] out T data);
}
