using System.Numerics;

namespace Engine;

/// <summary>
/// Content by path, without extension and without regard to case. What is loaded twice is the same object.
/// Looks into its own pack first, then into the one behind it: a bundle may use what is built in.
/// </summary>
public sealed class Assets
{
    readonly AssetPack? pack;
    readonly Assets? behind;
    readonly Dictionary<Type, AssetKind> kinds;
    readonly Dictionary<(Type, string), object> loaded = new(KeyComparer.Instance);
    readonly HashSet<(Type, string)> reading = new(KeyComparer.Instance);

    /// <summary>The built-in content.</summary>
    public Assets(AssetPack? pack, TypeRegistry types)
    {
        this.pack = pack;
        Types = types;
        kinds = [];
        Add(new AssetKind(typeof(SceneText), [".xml"], file => SceneText.Parse(file)));
        Add(new AssetKind(typeof(Template), [".xml"], file => Template.Parse(file)));
        Add(new AssetKind(typeof(Texture), [".png", ".jpg", ".jpeg", ".card"], ReadTexture));
        Add(new AssetKind(typeof(AudioClip), [".ogg"], file => new AudioClip(Path.GetFileNameWithoutExtension(file.Path), file.Bytes)));
        Add(new AssetKind(typeof(Shader), [".glsl"], file => new Shader(Path.GetFileNameWithoutExtension(file.Path), System.Text.Encoding.UTF8.GetString(file.Bytes))) { Keep = true });
        Add(new AssetKind(typeof(Material), [".xml"], file => Material.Parse(file)) { Keep = true });
        Add(new AssetKind(typeof(CardArt), [".card"], file => CardArt.Decode(file.Bytes)));
        Add(new AssetKind(typeof(Mesh), [".mesh", ".card"], file => CardOf(file)?.Mesh ?? Mesh.Decode(file.Bytes)));
        Add(new AssetKind(typeof(TermTable), [".txt"], file => TermTable.Parse(file.Path, System.Text.Encoding.UTF8.GetString(file.Bytes))) { Keep = true });
        Add(new AssetKind(typeof(byte[]), ["", ".bytes", ".xml", ".txt", ".json"], file => file.Bytes));
        Add(new AssetKind(typeof(string), ["", ".txt", ".xml", ".json"], file => System.Text.Encoding.UTF8.GetString(file.Bytes).TrimStart('\uFEFF')));
    }

    /// <summary>A bundle beside the built-in content.</summary>
    public Assets(AssetPack pack, Assets behind)
    {
        this.pack = pack;
        this.behind = behind;
        Types = behind.Types;
        kinds = behind.kinds;
    }

    public TypeRegistry Types { get; }
    public IReadOnlyCollection<string> Paths => pack?.Paths ?? [];

    public void Add(AssetKind kind) => kinds[kind.Type] = kind;

    public bool Exists<T>(string path) => Exists(typeof(T), path);

    public bool Exists(Type type, string path) => FileOf(type, path) != null || behind?.Exists(type, path) == true;

    /// <returns>null when there is none, or when it can't be read: then the log says why.</returns>
    public T? Load<T>(string path) where T : class => (T?)Load(typeof(T), path);

    /// <summary>Reads a file anew. Throws when something is wrong in it.</summary>
    internal object Read(Type type, string file) => KindOf(type)!.Read(new AssetFile(file, pack!.Read(file)!, this));

    public object? Load(Type type, string path)
    {
        if (Known(type, path) is { } asset)
        {
            return asset;
        }
        if (FileOf(type, path) is not { } file)
        {
            return behind?.Load(type, path);
        }
        if (!reading.Add((type, path)))
        {
            Log.Error($"Assets::Load - '{file}' contains itself");
            return null;
        }
        try
        {
            asset = Read(type, file);
            loaded[(type, path)] = KindOf(type)!.Keep ? asset : new WeakReference(asset);
            return asset;
        }
        catch (Exception error)
        {
            Log.Exception(error, $"Assets::Load - '{file}' can't be read as {type.Name}: {error.Message}");
            return null;
        }
        finally
        {
            reading.Remove((type, path));
        }
    }

    /// <summary>As <see cref="Load{T}"/>, but a worker unpacks the picture: for lists that must not stutter.</summary>
    public async Task<Texture?> LoadTextureLater(string path)
    {
        if (Known(typeof(Texture), path) is Texture known)
        {
            return known;
        }
        if (FileOf(typeof(Texture), path) is not { } file)
        {
            return behind == null ? null : await behind.LoadTextureLater(path);
        }
        try
        {
            var texture = WithBorder(Texture.Packed(pack!.Read(file)!), file);
            await texture.Unpack();
            if (Known(typeof(Texture), path) is Texture meanwhile)
            {
                return meanwhile;
            }
            loaded[(typeof(Texture), path)] = new WeakReference(texture);
            return texture;
        }
        catch (Exception error)
        {
            Log.Exception(error, $"Assets::LoadTextureLater - '{file}' can't be read: {error.Message}");
            return null;
        }
    }

    /// <summary>All of a class in a folder, ordered by path.</summary>
    public List<T> LoadAll<T>(string folder) where T : class => [.. PathsIn<T>(folder).Select(Load<T>).OfType<T>()];

    /// <summary>Paths without extension of all files of a class in a folder and below, in order.</summary>
    public IEnumerable<string> PathsIn<T>(string folder)
    {
        string prefix = folder.TrimEnd('/') + "/";
        string[] extensions = KindOf(typeof(T))?.Extensions ?? [];
        return Paths.Where(p => p.StartsWith(prefix, StringComparison.OrdinalIgnoreCase) && extensions.Contains(Path.GetExtension(p), StringComparer.OrdinalIgnoreCase))
            .Select(p => Path.ChangeExtension(p, null)).Order(StringComparer.OrdinalIgnoreCase).Concat(behind?.PathsIn<T>(folder) ?? []);
    }

    /// <summary>Frees what nobody uses any more. It takes a few frames' time: call it where nothing moves.</summary>
    public void ReleaseUnused()
    {
        PackUnwanted();
        Memory.Release();
        foreach (var key in loaded.Where(e => e.Value is WeakReference { IsAlive: false }).Select(e => e.Key).ToArray())
        {
            loaded.Remove(key);
        }
    }

    void PackUnwanted()
    {
        foreach (object? asset in loaded.Values.OfType<WeakReference>().Select(weak => weak.Target))
        {
            (asset as Texture ?? (asset as CardArt)?.Picture)?.PackIfUnwanted();
        }
    }

    object? Known(Type type, string path) => loaded.TryGetValue((type, path), out object? known) && known is WeakReference weak ? weak.Target : known;

    /// <summary>The picture and the shape of a card can be asked for by themselves.</summary>
    static CardArt? CardOf(AssetFile file) => file.Path.EndsWith(".card") ? file.Assets.Load<CardArt>(Path.ChangeExtension(file.Path, null)) : null;

    static Texture ReadTexture(AssetFile file) => CardOf(file)?.Picture ?? file.Assets.WithBorder(Texture.Packed(file.Bytes), file.Path);

    Texture WithBorder(Texture texture, string file)
    {
        if (Load<string>(Path.ChangeExtension(file, ".border")) is { } border && TypeRegistry.Numbers(border) is [var left, var bottom, var right, var top])
        {
            texture.Border = new Vector4(left, bottom, right, top);
        }
        return texture;
    }

    string? FileOf(Type type, string path)
    {
        if (pack == null || KindOf(type) is not { } kind)
        {
            return null;
        }
        foreach (string extension in kind.Extensions)
        {
            if (pack.Contains(path + extension))
            {
                return path + extension;
            }
        }
        return null;
    }

    /// <summary>Every registered record can be a file of its own.</summary>
    AssetKind? KindOf(Type type)
    {
        if (!kinds.TryGetValue(type, out var kind) && Types.IsRecord(type))
        {
            kinds[type] = kind = new AssetKind(type, [".xml"], file => DataText.Parse(file, type)) { Keep = true };
        }
        return kind;
    }

    sealed class KeyComparer : IEqualityComparer<(Type, string)>
    {
        public static readonly KeyComparer Instance = new();
        public bool Equals((Type, string) a, (Type, string) b) => a.Item1 == b.Item1 && string.Equals(a.Item2, b.Item2, StringComparison.OrdinalIgnoreCase);
        public int GetHashCode((Type, string) key) => HashCode.Combine(key.Item1, StringComparer.OrdinalIgnoreCase.GetHashCode(key.Item2));
    }
}
