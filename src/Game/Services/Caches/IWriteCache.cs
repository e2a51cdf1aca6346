namespace Wrenfield.Caches;

public interface IWriteCache<T, TKey>
{
    /// <summary>Keeps the data, in place of what the key had.</summary>
    void Add(TKey key, T data);
    void Remove(TKey key);

    /// <summary>Lets entries go until no more than this are left.</summary>
    void Prune(int maximumNumberOfElements);
}
