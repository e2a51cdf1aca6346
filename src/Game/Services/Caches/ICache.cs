namespace Wrenfield.Caches;

/// <summary>A store by key. What is read may be of another kind than what is written.</summary>
public interface ICache<TReadType, TWriteType, TKey> : IReadCache<TReadType, TKey>, IWriteCache<TWriteType, TKey>;
