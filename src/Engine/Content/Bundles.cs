namespace Engine;

/// <summary>
/// The packs beside the built-in content. One is opened when something in it is first asked for, and closed when the scenes that used it
/// are gone; its assets live on for those who hold them. So who loads content never has to know in which pack it lies.
/// </summary>
public sealed class Bundles
{
    /// <summary>
    /// The built-in text that says what lies where: "NAME = FILE" for a bundle and its place beside the program, and below that, indented,
    /// the folders and files that only it has.
    /// </summary>
    public const string ListFile = "Data/Bundles";

    readonly Assets builtIn;
    readonly List<Bundle> open = [];
    readonly Dictionary<string, string> owners = new(StringComparer.OrdinalIgnoreCase), files = new(StringComparer.OrdinalIgnoreCase);
    bool isListRead;

    internal Bundles(Assets builtIn) => this.builtIn = builtIn;

    public IReadOnlyList<Bundle> Open => open;

    /// <summary>Finds the pack of a name, or answers null while it isn't on this machine. May throw when it can't be read.</summary>
    public Func<string, AssetPack?> Find { get; set; } = _ => null;

    /// <summary>Hears of a pack that is there but can't be read, so that it isn't offered again.</summary>
    public Action<string> Damaged { get; set; } = _ => { };

    /// <summary>Of all bundles that the build has made.</summary>
    public IReadOnlyCollection<string> Names
    {
        get
        {
            ReadList();
            return files.Keys;
        }
    }

    /// <summary>The file beside the program in which the build has put a bundle; null for one that came later.</summary>
    public string? FileOf(string name)
    {
        ReadList();
        return files.GetValueOrDefault(name);
    }

    /// <summary>For a worker to ask: is a pack the one of that name, and not another's? Of one that came later than this program nobody can say.</summary>
    public Predicate<AssetPack> TestFor(string name)
    {
        ReadList();
        return pack => !files.ContainsKey(name) || pack.Paths.Any(path =>
            string.Equals(NameOf(Path.ChangeExtension(path, null)), name, StringComparison.OrdinalIgnoreCase));
    }

    /// <returns>null when it isn't on this machine or can't be read.</returns>
    public Bundle? Load(string name)
    {
        if (Loaded(name) is { } known)
        {
            return known;
        }
        try
        {
            return Find(name) is { } pack ? Add(name, pack) : null;
        }
        catch (Exception error) when (error is IOException or InvalidDataException or UnauthorizedAccessException)
        {
            Log.Error($"Bundles::Load - '{name}' can't be opened: {error.Message}");
            Damaged(name);
            return null;
        }
    }

    /// <summary>One that is open already.</summary>
    public Bundle? Loaded(string name) => open.Find(bundle => string.Equals(bundle.Name, name, StringComparison.OrdinalIgnoreCase));

    /// <summary>A pack that somebody else has opened, a worker say.</summary>
    public Bundle Add(string name, AssetPack pack)
    {
        var bundle = new Bundle(name, pack, builtIn);
        open.Add(bundle);
        return bundle;
    }

    /// <summary>Closes it.</summary>
    /// <param name="withAssets">Takes away what came from it, also from those who still show it.</param>
    public void Unload(Bundle bundle, bool withAssets)
    {
        open.Remove(bundle);
        if (withAssets)
        {
            bundle.Destroy();
        }
    }

    /// <summary>The bundle to which a folder or file belongs, opened if it can be.</summary>
    public Bundle? OwnerOf(string path) => NameOf(path) is { } name ? Load(name) : null;

    /// <summary>As <see cref="OwnerOf"/>, whether it is on this machine or not.</summary>
    internal string? NameOf(string path)
    {
        ReadList();
        var names = owners.GetAlternateLookup<ReadOnlySpan<char>>();
        for (var part = path.AsSpan().TrimEnd('/'); !part.IsEmpty; part = part[..Math.Max(0, part.LastIndexOf('/'))])
        {
            if (names.TryGetValue(part, out string? name))
            {
                return name;
            }
        }
        return null;
    }

    /// <summary>The bundle that has such an asset. A newer one may hold more than the program knows of, so the open ones are asked too.</summary>
    internal Assets? Holder(Type type, string path)
    {
        if (OwnerOf(path)?.Assets is { } owner && owner.FileOf(type, path) != null)
        {
            return owner;
        }
        foreach (var bundle in open)
        {
            if (bundle.Assets.FileOf(type, path) != null)
            {
                return bundle.Assets;
            }
        }
        return null;
    }

    /// <summary>Something in a bundle is damaged. The rest of it stays open for as long as it is needed.</summary>
    internal void Report(Assets assets)
    {
        if (open.Find(bundle => bundle.Assets == assets) is { } bundle)
        {
            Damaged(bundle.Name);
        }
    }

    /// <summary>The files themselves are closed when nothing made of them is left.</summary>
    internal void CloseUnwanted() => open.RemoveAll(bundle => !bundle.Assets.IsWanted);

    void ReadList()
    {
        if (isListRead)
        {
            return;
        }
        isListRead = true;
        string bundle = "", text = builtIn.FileOf(typeof(string), ListFile) == null ? "" : builtIn.Load<string>(ListFile)!;
        foreach (string line in text.Split('\n', StringSplitOptions.RemoveEmptyEntries))
        {
            if (line.StartsWith(' '))
            {
                owners[line.Trim()] = bundle;
            }
            else if (line.Split('=', StringSplitOptions.TrimEntries) is [var name, var file])
            {
                files[bundle = name] = file;
            }
        }
    }
}
