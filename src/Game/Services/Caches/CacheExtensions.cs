namespace Wrenfield.Caches;

/// <summary>Lays caches over each other.</summary>
public static class CacheExtensions
{
    /// <summary>Keeps what was read once, for as long as somebody uses it.</summary>
    public static IReadCache<T, TKey> AddInMemoryEngineLayer<T, TKey>(this IReadCache<T, TKey> me) where T : class where TKey : notnull =>
        new CompositeReadReadDecorator<T, TKey>(me, new InMemoryEngineObjectCache<T, TKey>());

    /// <summary>Keeps what was made of the data once, for as long as somebody uses it.</summary>
    public static ICache<TTo, TFrom, TKey> AddInMemoryEngineLayer<TTo, TFrom, TKey>(this ICache<TFrom, TFrom, TKey> me,
        Func<TFrom, TTo?> conversion) where TTo : class where TKey : notnull =>
        me.Convert(new InMemoryEngineObjectCache<TTo, TKey>(), conversion);

    public static ICache<TTo, TFrom, TKey> Convert<TTo, TFrom, TKey>(this ICache<TFrom, TFrom, TKey> me,
        ICache<TTo, TTo, TKey> convertedCache, Func<TFrom, TTo?> conversion) where TTo : class =>
        new CacheAdapter<TTo, TFrom, TKey>(me, convertedCache, conversion);

    /// <param name="maximumNumberOfElements">0 for no limit.</param>
    public static ICache<TReadType, TWriteType, TKey> AddPruneOnWriteLayer<TReadType, TWriteType, TKey>(
        this ICache<TReadType, TWriteType, TKey> me, int maximumNumberOfElements) =>
        new PruneOnWriteDecorator<TReadType, TWriteType, TKey>(me, maximumNumberOfElements);
}
