namespace Wrenfield.Caches;

/// <summary>The stores on which all caches stand.</summary>
public static class BaseCaches
{
    public static ICache<string, string, string> SettingsStore(string name) => new SettingsStoreCache(name);

    /// <param name="keyToPath">A file's path in the folder; by default the key as text.</param>
    public static ICache<byte[], byte[], TKey> FileSystem<TKey>(string basePath, Func<TKey, string>? keyToPath = null) =>
        new FileSystemDataCache<TKey>(basePath, keyToPath);
}
