namespace Engine;

/// <summary>An open pack beside the built-in content.</summary>
public sealed class Bundle
{
    readonly AssetPack pack;

    internal Bundle(string name, AssetPack pack, Assets builtIn)
    {
        Name = name;
        this.pack = pack;
        Assets = new Assets(pack, builtIn);
    }

    public string Name { get; }

    /// <summary>Its content, and behind it all that is built in.</summary>
    public Assets Assets { get; }

    /// <summary>Its assets are gone, also for those who still hold them.</summary>
    public bool IsDestroyed { get; private set; }

    /// <param name="file">A path with its extension.</param>
    public bool Contains(string file) => pack.Contains(file);

    /// <param name="file">A path with its extension.</param>
    /// <returns>null when there is no such file, or when it isn't of this class.</returns>
    public T? Load<T>(string file) where T : class => (T?)Load(typeof(T), file);
    public object? Load(Type type, string file) => Assets.LoadFile(type, file);

    /// <summary>The same, but a worker reads the file.</summary>
    public Task<T?> LoadLater<T>(string file) where T : class => Assets.LoadFileLater<T>(file);

    internal void Destroy()
    {
        IsDestroyed = true;
        Assets.Destroy();
        pack.Dispose();
    }
}
