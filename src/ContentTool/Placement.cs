using System.Text.RegularExpressions;

namespace ContentTool;

/// <summary>
/// Which pack each file goes into: each world and each theme is a bundle of its own, and so are the pages that a world brings, by their franchise.
/// Whatever the program shows before a bundle is there stays built in.
/// </summary>
sealed partial class Placement
{
    const string PlaysetDrawings = ".PlaysetDrawings.";

    /// <summary>The folders in which each folder is a world or theme, with what its bundle's name begins with.</summary>
    static readonly Dictionary<string, string> wholes = new() { ["playsets"] = "playset_", ["dressup"] = "dressup_", ["stickerbook"] = "" };

    /// <summary>Folders of what code asks for by a whole path of old: an add-on room's own template, and all that saved files name.</summary>
    static readonly string[] longPaths = ["room/", "ip/"];

    static readonly string[] pageKinds = ["pages/", "stickers/", "props/"];

    /// <summary>Found by their plain names, wherever they lie.</summary>
    static readonly string[] plainKinds = ["scenes/", "voice/", "audio/", .. pageKinds];

    readonly HashSet<string> free = [], shownPictures = [];

    /// <param name="files">All authored files.</param>
    /// <param name="read">Reads one.</param>
    public Placement(IEnumerable<string> files, Func<string, string> read)
    {
        foreach (string file in files.Where(file => file.EndsWith(".xml") && Of(file).Bundle == null))
        {
            string text = read(file);
            shownPictures.UnionWith(Picture().Matches(text).Select(match => match.Value.ToLowerInvariant()));
            if (WholeOf(file) is var (bundle, _, below) && !below.Contains('/') && IsFreeText().IsMatch(text))
            {
                free.Add(bundle);
            }
        }
    }

    /// <summary>Comes with the program also where all others are fetched from a host.</summary>
    public bool IsFree(string bundle) => free.Contains(bundle);

    public AuthoredFile Place(string file)
    {
        var placed = Of(file);
        if (placed is { Bundle: { } bundle, Path: var path } && longPaths.Any(path.StartsWith) && path.Split('/', 3) is [_, var folder, var inside])
        {
            return placed with { Path = $"{(IsFree(bundle) ? "core" : "content/orvane")}/ips/{folder}/pack1/playsets/{folder}/{inside}" };
        }
        return placed.Bundle != null && shownPictures.Contains(Path.ChangeExtension(placed.Path, null).ToLowerInvariant())
            ? placed with { Bundle = null } : placed;
    }

    /// <summary>Where it would go if nobody named it.</summary>
    public static AuthoredFile Of(string file)
    {
        if (file.Split('/', 3) is ["bundles", var name, var inside])
        {
            return new AuthoredFile(file, inside, name);
        }
        if (WholeOf(file) is not var (bundle, folder, below))
        {
            return new AuthoredFile(file, file, null);
        }
        int kind = below.IndexOf('/') + 1;
        string path = kind == 0 ? $"data/{folder}/{below}" : plainKinds.Contains(below[..kind]) ? below : $"{below[..kind]}{folder}/{below[kind..]}";

        // the program knows the whole by its record, and opens scenes by their names; of a sticker book only the rooms have folders of their own
        bool isBuiltIn = kind == 0 || below.StartsWith("scenes/") || file.StartsWith("stickerbook/") && !below[kind..].Contains('/');
        int page = below.StartsWith("voice/") ? below.IndexOf(pageKinds[0]) : IsPage(below) ? 0 : -1;
        return new AuthoredFile(file, path, isBuiltIn ? null : page >= 0 ? BundleOfPage(IdOf(below[page..])) : bundle);
    }

    /// <summary>The bundle in which the program looks for a page that isn't built in.</summary>
    public static string BundleOfPage(string id) =>
        id.IndexOf(PlaysetDrawings) is > 0 and var end ? "playset_" + id[..end].Split('.')[^1] : "sticker_pack_" + id.Split('.')[0];

    /// <summary>Of a page come also its sticker and its thumbnails.</summary>
    public static bool IsPage(string path) => pageKinds.Any(path.StartsWith);

    /// <summary>"pages/A/B/C.svg" is "A.B.C".</summary>
    public static string IdOf(string path) => path[(path.IndexOf('/') + 1)..path.LastIndexOf('.')].Replace('/', '.');

    /// <summary>The bundle of the world or theme in whose folder a file lies, also if the file itself stays built in.</summary>
    public static string? BundleOfFolder(string file) => WholeOf(file)?.Bundle;

    static (string Bundle, string Folder, string Below)? WholeOf(string file) =>
        file.Split('/', 3) is [var kind, var name, var below] && wholes.TryGetValue(kind, out string? prefix) ? (prefix + name, name, below) : null;

    /// <summary>A text that is no proper XML is told of where it is read in earnest.</summary>
    [GeneratedRegex(@"^(?:\s|<!--.*?-->)*<\w+[^>]*\sisFree=""true""", RegexOptions.Singleline)]
    private static partial Regex IsFreeText();

    [GeneratedRegex(@"Pictures/[\w./-]+", RegexOptions.IgnoreCase)]
    private static partial Regex Picture();
}
