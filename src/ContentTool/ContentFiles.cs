using System.Collections.Concurrent;
using System.IO.Enumeration;
using Engine;

namespace ContentTool;

/// <summary>
/// All authored files, and what importers make of them. Each folder below "bundles" is a pack of its own. One below "playsets", "dressup" or
/// "stickerbook" holds all of one world or theme: its "KIND/FILE" stands in the pack as "KIND/NAME/FILE".
/// </summary>
sealed class ContentFiles(string folder, ResultCache cache)
{
    public const string Bundles = "bundles/";

    static readonly string[] wholes = ["playsets/", "dressup/", "stickerbook/"];

    /// <summary>Found by their plain names, wherever they lie.</summary>
    static readonly string[] plainKinds = ["scenes/", "voice/", "audio/", "pages/", "stickers/", "props/"];

    /// <summary>Small pictures that the program shows also when the bundle is not there.</summary>
    const string AlwaysThere = "Thumbnails/";

    readonly string[] files = [.. Directory.EnumerateFiles(folder, "*", SearchOption.AllDirectories)
        .Select(f => Path.GetRelativePath(folder, f).Replace('\\', '/')).Order(StringComparer.Ordinal)];
    readonly ConcurrentBag<ContentException> errors = [];

    /// <summary>What went wrong so far.</summary>
    public IReadOnlyCollection<ContentException> Errors => errors;

    /// <summary>Runs on all cores.</summary>
    /// <param name="other">What becomes of files that no importer takes.</param>
    /// <returns>All that was made, with its bundle; in the order of the sources.</returns>
    public (string? Bundle, Product Product)[] Make(Importer[] importers, Func<Source, IEnumerable<Product>> other)
    {
        var made = new (string?, Product)[files.Length][];
        var oneByOne = Partitioner.Create(Enumerable.Range(0, files.Length), EnumerablePartitionerOptions.NoBuffering);     // some take long
        Parallel.ForEach(oneByOne, i =>
        {
            string root = RootOf(files[i]);
            var source = Read(root, files[i][root.Length..]);
            try
            {
                var importer = importers.FirstOrDefault(d => FileSystemName.MatchesSimpleExpression(d.Sources, source.Path));
                var products = importer == null ? other(source) : cache.Get(importer, source with { With = Others(root, importer.With(source.Path)) });
                made[i] = [.. products.Select(p => (p.Path.StartsWith(AlwaysThere) ? null : source.Bundle, p))];
            }
            catch (ContentException error)
            {
                errors.Add(new ContentException(error.File == source.Path ? files[i] : root + error.File, error.Line, error.Problem));
            }
            catch (Exception error)
            {
                errors.Add(new ContentException(files[i], null, error.ToString()));
            }
        });
        return [.. made.Where(m => m != null).SelectMany(m => m)];
    }

    /// <summary>Where the text was written that the pack has under this path.</summary>
    public string AuthoredAs(string? bundle, string path)
    {
        string root = bundle == null ? "" : $"{Bundles}{bundle}/";
        return files.FirstOrDefault(file => RootOf(file) == root && PathOf(file[root.Length..]) == path) ?? path;
    }

    Source Read(string root, string path) =>
        new(PathOf(path), root == "" ? null : root[Bundles.Length..^1], File.ReadAllBytes(Path.Combine(folder, root + path)), new Dictionary<string, byte[]>());

    /// <summary>A bundle may be made with what is built in.</summary>
    Dictionary<string, byte[]> Others(string root, IEnumerable<string> patterns)
    {
        string[] roots = root == "" ? [""] : ["", root];
        var others = new Dictionary<string, byte[]>();
        foreach (string from in roots)
        {
            foreach (string file in files.Where(f => patterns.Any(p => FileSystemName.MatchesSimpleExpression(from + p, f))))
            {
                others[file[from.Length..]] = File.ReadAllBytes(Path.Combine(folder, file));
            }
        }
        return others;
    }

    /// <summary>The path in the pack of a file that lies in a world's own folder.</summary>
    public static string PathOf(string file)
    {
        if (!wholes.Any(file.StartsWith) || file.Split('/', 3) is not [_, var name, var below])
        {
            return file;
        }
        int kind = below.IndexOf('/') + 1;
        return kind == 0 ? $"data/{name}/{below}" : plainKinds.Contains(below[..kind]) ? below : $"{below[..kind]}{name}/{below[kind..]}";
    }

    static string RootOf(string file) => file.StartsWith(Bundles) ? file[..(file.IndexOf('/', Bundles.Length) + 1)] : "";
}
