namespace Wrenfield.Caches;

/// <summary>The stores on which all caches stand.</summary>
public static class BaseCaches
{
    public static ICache<string, string, string> SettingsStore(string name) => new SettingsStoreCache(name);

    /// <summary>For texts that may be long: each change of a setting writes all settings anew.</summary>
    /// <param name="name">Of their folder. Earlier versions kept them in the settings, under the same name.</param>
    public static ICache<string, string, string> TextFiles(string name)
    {
        SettingsStore(name).Prune(0);
        return new TextFileCache(Path.Combine(App.Current.DataFolder, name));
    }

    /// <param name="keyToPath">A file's path in the folder; by default the key as text.</param>
    public static ICache<byte[], byte[], TKey> FileSystem<TKey>(string basePath, Func<TKey, string>? keyToPath = null) =>
        new FileSystemDataCache<TKey>(basePath, keyToPath);
}
