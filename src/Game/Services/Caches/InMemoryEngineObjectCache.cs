/*
 * Holds objects by weak reference, so being cached doesn't keep them alive. A read misses once the
 * object is collected or, for engine objects, destroyed.
 */
using System.Diagnostics.CodeAnalysis;

namespace Wrenfield.Caches;

/// <summary>Pictures and the like that somebody else keeps. An entry goes with its object.</summary>
public sealed class InMemoryEngineObjectCache<T, TKey> : ICache<T, T, TKey> where T : class where TKey : notnull
{
    readonly OrderedDictionary<TKey, WeakReference<T>> cachedObjects = [];

    public bool TryGet(TKey key, [MaybeNullWhen(false)] out T data)
    {
        data = null;
        if (!cachedObjects.TryGetValue(key, out var reference) || !reference.TryGetTarget(out data))
        {
            return false;
        }
        // A destroyed engine object can still be referenced, so being reachable isn't enough for a
        // hit.
        if (data is Texture { IsAlive: false } or Mesh { IsAlive: false } or SceneObject { IsAlive: false })
        {
            cachedObjects.Remove(key);
            data = null;
        }
        return data != null;
    }

    /// <summary>
    /// A key that is already there keeps its place in the order.
    /// </summary>
    public void Add(TKey key, T data) => cachedObjects[key] = new WeakReference<T>(data);
    public void Remove(TKey key) => cachedObjects.Remove(key);

    public void Prune(int maximumNumberOfElements)
    {
        // With 5 entries and a maximum of 3, the two at the front go.
        while (cachedObjects.Count > Math.Max(0, maximumNumberOfElements))
        {
            cachedObjects.RemoveAt(0);
        }
    }
}
