using System.Numerics;

namespace Engine;

/// <summary>
/// Content by path, without extension and without regard to case. What is loaded twice is the same object.
/// What isn't built in is looked for in the bundles; they in turn may use what is built in.
/// </summary>
public sealed class Assets
{
    readonly AssetPack? pack;
    readonly Assets? behind;
    readonly Dictionary<Type, AssetKind> kinds;
    readonly Dictionary<(Type, string), object> loaded = new(KeyComparer.Instance);
    readonly List<WeakReference<Texture>> ownPictures = [];
    readonly HashSet<(Type, string)> reading = new(KeyComparer.Instance);

    /// <summary>The number of the last scene that asked for something.</summary>
    int wantedIn;

    /// <summary>The built-in content.</summary>
    public Assets(AssetPack? pack, TypeRegistry types)
    {
        this.pack = pack;
        Bundles = new Bundles(this);
        Types = types;
        kinds = [];
        Add(new AssetKind(typeof(SceneText), [".xml"], file => SceneText.Parse(file)));
        Add(new AssetKind(typeof(Template), [".xml"], file => Template.Parse(file)));
        Add(new AssetKind(typeof(Texture), [".png", ".jpg", ".jpeg", ".card"], ReadTexture));
        Add(new AssetKind(typeof(AudioClip), [".ogg"], file => new AudioClip(Path.GetFileNameWithoutExtension(file.Path), file.Bytes)));
        Add(new AssetKind(typeof(Shader), [".glsl"], file => Shader.Parse(file)) { Keep = true });
        Add(new AssetKind(typeof(Material), [".xml"], file => Material.Parse(file)) { Keep = true });
        Add(new AssetKind(typeof(CardArt), [".card"], CardArt.Read));
        Add(new AssetKind(typeof(Mesh), [".mesh", ".card"], file => CardOf(file)?.Mesh ?? Mesh.Decode(file.Bytes)));
        Add(new AssetKind(typeof(TermTable), [".txt"], file => TermTable.Parse(file.Path, TextOf(file))) { Keep = true });
        Add(new AssetKind(typeof(byte[]), ["", ".bytes", ".xml", ".txt", ".json"], file => file.Bytes));
        Add(new AssetKind(typeof(string), ["", ".txt", ".xml", ".json"], file => TextOf(file).TrimStart('\uFEFF')));

        static string TextOf(AssetFile file) => System.Text.Encoding.UTF8.GetString(file.Bytes);
    }

    /// <summary>The content of a bundle.</summary>
    internal Assets(AssetPack pack, Assets behind)
    {
        this.pack = pack;
        this.behind = behind;
        Bundles = behind.Bundles;
        Types = behind.Types;
        kinds = behind.kinds;
        wantedIn = SceneNumber;
    }

    public TypeRegistry Types { get; }
    public Bundles Bundles { get; }

    /// <summary>Of all files, with their extensions; without those of the bundles.</summary>
    public IReadOnlyCollection<string> Paths => pack?.Paths ?? [];

    /// <summary>Has the scene that is shown asked for anything here?</summary>
    internal bool IsWanted => wantedIn == SceneNumber;
    static int SceneNumber => App.Current.Scenes.Replacements;

    /// <summary>Which extensions the files of a class have, in the order in which they are tried.</summary>
    public IReadOnlyList<string> ExtensionsOf(Type type) => KindOf(type)?.Extensions ?? [];

    public void Add(AssetKind kind) => kinds[kind.Type] = kind;

    public bool Exists<T>(string path) => Exists(typeof(T), path);

    public bool Exists(Type type, string path) => FileOf(type, path) != null || Elsewhere(type, path)?.Exists(type, path) == true;

    /// <returns>null when there is none, or when it can't be read: the log says so.</returns>
    public T? Load<T>(string path) where T : class => Find<T>(path) ?? Nothing<T>(path);

    /// <summary>As <see cref="Load{T}"/>, for what needn't be there.</summary>
    public T? Find<T>(string path) where T : class => (T?)Load(typeof(T), path);

    /// <returns>The words for it when there is no such file, else null. An empty path asks for nothing.</returns>
    public string? Missing<T>(string path) => path == "" || Exists<T>(path) ? null : $"there is no {typeof(T).Name} '{path}'";

    /// <summary>Where something was loaded from.</summary>
    internal string? PathOf(object asset) =>
        loaded.FirstOrDefault(known => (known.Value is WeakReference weak ? weak.Target : known.Value) == asset).Key.Item2 ?? behind?.PathOf(asset);

    /// <summary>Reads a file anew. Throws when something is wrong in it.</summary>
    internal object Read(Type type, string file) => KindOf(type)!.Read(new AssetFile(file, this));

    public object? Load(Type type, string path)
    {
        wantedIn = SceneNumber;
        return Known(type, path) ?? (FileOf(type, path) is { } file ? Make(type, path, file, null) : Elsewhere(type, path)?.Load(type, path));
    }

    /// <summary>As <see cref="Load{T}"/>, but a worker reads the file, and unpacks it if it is a picture: for what must not stutter.</summary>
    public async Task<T?> LoadLater<T>(string path) where T : class
    {
        wantedIn = SceneNumber;
        return Known(typeof(T), path) is T known ? known
            : FileOf(typeof(T), path) is { } file ? await MakeLater<T>(path, file)
            : Elsewhere(typeof(T), path) is { } other ? await other.LoadLater<T>(path) : Nothing<T>(path);
    }

    /// <summary>By its path with the extension. Only here, not in what lies behind or beside.</summary>
    internal object? LoadFile(Type type, string file)
    {
        wantedIn = SceneNumber;
        return Find(type, file) is var (key, found) ? Known(type, key) ?? Make(type, key, found, null) : null;
    }

    internal async Task<T?> LoadFileLater<T>(string file) where T : class
    {
        wantedIn = SceneNumber;
        return Find(typeof(T), file) is not var (key, found) ? null : Known(typeof(T), key) is T known ? known : await MakeLater<T>(key, found);
    }

    /// <summary>All of a class in a folder, ordered by path.</summary>
    public List<T> LoadAll<T>(string folder) where T : class => [.. PathsIn<T>(folder).Select(Load<T>).OfType<T>()];

    /// <summary>Paths without extension of all files of a class in a folder and below, in order.</summary>
    public IEnumerable<string> PathsIn<T>(string folder) =>
        behind?.PathsIn<T>(folder) ?? OwnPathsIn<T>(folder).Concat(Bundles.OwnerOf(folder)?.Assets.OwnPathsIn<T>(folder) ?? []);

    IEnumerable<string> OwnPathsIn<T>(string folder)
    {
        string prefix = folder.TrimEnd('/') + "/";
        string[] extensions = KindOf(typeof(T))?.Extensions ?? [];
        return Paths.Where(p => p.StartsWith(prefix, StringComparison.OrdinalIgnoreCase)
            && extensions.Contains(Path.GetExtension(p), StringComparer.OrdinalIgnoreCase))
            .Select(p => Path.ChangeExtension(p, null)).Order(StringComparer.OrdinalIgnoreCase);
    }

    /// <summary>What nobody uses any more is freed when things have settled.</summary>
    public void ReleaseSoon() => App.Current.Display?.Gpu.ReleaseSoon();

    /// <summary>Frees what nobody uses any more, and moves together what is left. It takes a few frames' time: call it where nothing moves.</summary>
    public void ReleaseUnused()
    {
        Bundles.CloseUnwanted();
        Assets[] all = [this, .. Bundles.Open.Select(bundle => bundle.Assets)];
        foreach (object asset in all.SelectMany(assets => assets.Alive))
        {
            PictureOf(asset)?.PackIfUnwanted();
            (asset as Shader)?.ForgetIfUnused();
        }
        Memory.Release(Memory.Moment.BehindCurtain);
        foreach (var assets in all)
        {
            foreach (var key in assets.loaded.Where(e => e.Value is WeakReference { IsAlive: false }).Select(e => e.Key).ToArray())
            {
                assets.loaded.Remove(key);
            }
        }
    }

    /// <summary>Pictures that are seen from further away than before are held as small as they are seen.</summary>
    internal void DropUnseenMipmaps()
    {
        const int many = 1 << 20;
        int dropped = 0;
        foreach (var picture in Bundles.Open.Select(bundle => bundle.Assets).Prepend(this).SelectMany(assets => assets.Alive).Select(PictureOf)
            .Concat(ownPictures.Select(static picture => picture.TryGetTarget(out var alive) ? alive : null)))
        {
            dropped += picture?.OnGpu.DropUnseenMipmaps() ?? 0;
        }
        if (dropped > many)
        {
            ReleaseSoon();
        }
    }

    /// <summary>The same for one of the user's own, which is no asset.</summary>
    internal void KeepSmall(Texture picture)
    {
        ownPictures.RemoveAll(static other => !other.TryGetTarget(out _));
        ownPictures.Add(new WeakReference<Texture>(picture));
    }

    /// <summary>Whoever still shows something of these shows nothing from now on.</summary>
    internal void Destroy()
    {
        foreach (object asset in Alive)
        {
            PictureOf(asset)?.Dispose();
            (asset as Mesh ?? (asset as CardArt)?.Mesh)?.Dispose();
        }
        loaded.Clear();
    }

    IEnumerable<object> Alive => loaded.Values.Select(asset => asset is WeakReference weak ? weak.Target : asset).OfType<object>().ToArray();

    static Texture? PictureOf(object asset) => asset as Texture ?? (asset as CardArt)?.Picture;

    /// <summary>Where else to look for it: behind a bundle lies what is built in, beside that the bundles.</summary>
    Assets? Elsewhere(Type type, string path) => behind ?? Bundles.Holder(type, path);

    /// <summary>
    /// A file by its whole path, and what it is remembered by: the path without its extension, unless another file comes first there.
    /// </summary>
    (string Key, string File)? Find(Type type, string path)
    {
        string key = Path.ChangeExtension(path, null);
        return KindOf(type) == null || pack!.Find(path) is not { } file ? null : (FileOf(type, key) == file ? key : file, file);
    }

    /// <summary>Somebody asks in vain, unless it lies in a bundle that isn't on this machine.</summary>
    T? Nothing<T>(string path) where T : class
    {
        if (Missing<T>(path) is { } problem && (Bundles.NameOf(path) is not { } bundle || Bundles.Loaded(bundle) != null))
        {
            Log.ErrorOnce(problem);
        }
        return null;
    }

    async Task<T?> MakeLater<T>(string path, string file) where T : class
    {
        try
        {
            byte[]? bytes = await Task.Run(() => TryRead(file));
            var asset = (T?)(Known(typeof(T), path) ?? Make(typeof(T), path, file, bytes));
            if (asset is Texture picture)
            {
                await picture.Unpack();
            }
            return asset;
        }
        catch (Exception error)
        {
            Log.Exception(error, $"Assets::LoadLater - '{file}' can't be read: {error.Message}");
            return null;
        }
    }

    /// <summary>On a worker. What is damaged is read once more where it is reported.</summary>
    byte[]? TryRead(string file)
    {
        try { return pack!.Read(file); }
        catch (InvalidDataException) { return null; }
    }

    /// <param name="bytes">Of the file, if they are there already.</param>
    object? Make(Type type, string path, string file, byte[]? bytes)
    {
        if (!reading.Add((type, path)))
        {
            Log.Error($"Assets::Load - '{file}' contains itself");
            return null;
        }
        try
        {
            var kind = KindOf(type)!;
            object asset = kind.Read(new AssetFile(file, this, bytes));
            loaded[(type, path)] = kind.Keep ? asset : new WeakReference(asset);
            return asset;
        }
        catch (ContentException error)
        {
            Log.Error(error.Message);
            return null;
        }
        catch (Exception error)
        {
            Log.Exception(error, $"Assets::Load - '{file}' can't be read as {type.Name}: {error.Message}");
            if (error is InvalidDataException)
            {
                Bundles.Report(this);
            }
            return null;
        }
        finally
        {
            reading.Remove((type, path));
        }
    }

    object? Known(Type type, string path) => loaded.TryGetValue((type, path), out object? known) && known is WeakReference weak ? weak.Target : known;

    /// <summary>The picture and the shape of a card can be asked for by themselves.</summary>
    static CardArt? CardOf(AssetFile file) => file.Path.EndsWith(".card") ? file.Assets.Load<CardArt>(Path.ChangeExtension(file.Path, null)) : null;

    static Texture ReadTexture(AssetFile file) => CardOf(file)?.Picture ?? file.Assets.WithBorder(Texture.Packed(file), file.Path);

    internal byte[] ReadFile(string file) => pack!.Read(file)!;
    internal byte[] ReadPart(string file, int from, int length) => pack!.ReadPart(file, from, length);

    /// <summary>As <see cref="ReadFile"/>, but a worker does it, long after the asset was made.</summary>
    internal byte[] ReadLater(string file, SynchronizationContext? mainThread)
    {
        try
        {
            return ReadFile(file);
        }
        catch (InvalidDataException)
        {
            mainThread?.Post(_ => Bundles.Report(this), null);
            throw;
        }
    }

    Texture WithBorder(Texture texture, string file)
    {
        string borderFile = Path.ChangeExtension(file, ".border");
        if (FileOf(typeof(string), borderFile) != null && Load<string>(borderFile) is { } border
            && TypeRegistry.Numbers(border) is [var left, var bottom, var right, var top])
        {
            texture.Border = new Vector4(left, bottom, right, top);
        }
        return texture;
    }

    internal string? FileOf(Type type, string path)
    {
        if (pack == null || KindOf(type) is not { } kind)
        {
            return null;
        }
        foreach (string extension in kind.Extensions)
        {
            if (pack.Find(path + extension) is { } file)
            {
                return file;        // instances bear its name, however somebody has spelt it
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
        public bool Equals((Type, string) a, (Type, string) b) =>
            a.Item1 == b.Item1 && string.Equals(a.Item2, b.Item2, StringComparison.OrdinalIgnoreCase);
        public int GetHashCode((Type, string) key) => HashCode.Combine(key.Item1, StringComparer.OrdinalIgnoreCase.GetHashCode(key.Item2));
    }
}
