/*
 * Passes calls on to the wrapped cache and cuts it to a fixed limit at construction and after each
 * Add. Which entries go is up to the wrapped cache.
 */
using System.Diagnostics.CodeAnalysis;

namespace Wrenfield.Caches;

/// <summary>Keeps a store small: after each write the oldest go.</summary>
public sealed class PruneOnWriteDecorator<TReadType, TWriteType, TKey> : ICache<TReadType, TWriteType, TKey>
{
    readonly ICache<TReadType, TWriteType, TKey> decoratee;
    readonly int maximumNumberOfElements;

    public PruneOnWriteDecorator(ICache<TReadType, TWriteType, TKey> decoratee, int maximumNumberOfElements)
    {
        (this.decoratee, this.maximumNumberOfElements) = (decoratee, maximumNumberOfElements);
        // A lasting store may already hold more than the limit.
        Prune();
    }

    public bool TryGet(TKey key, [MaybeNullWhen(false)] out TReadType data) => decoratee.TryGet(key, out data);

    public void Add(TKey key, TWriteType data)
    {
        decoratee.Add(key, data);
        Prune();
    }

    public void Remove(TKey key) => decoratee.Remove(key);
    public void Prune(int maximumNumberOfElements) => decoratee.Prune(maximumNumberOfElements);

    void Prune()
    {
        // 0 or less means no limit here, whereas the public Prune passes 0 on as it is.
        if (maximumNumberOfElements > 0)
        {
            decoratee.Prune(maximumNumberOfElements);
        }
    }
}
