using System.Collections.Concurrent;
using System.IO.Enumeration;
using System.Text;
using Engine;

namespace ContentTool;

/// <summary>Turns the content folder into packs: the built-in one and one for each folder below "bundles".</summary>
sealed class ContentBuild(string folder, string output, ResultCache cache)
{
    const string BuiltIn = "content.pack", Bundles = "bundles";
    readonly ConcurrentBag<Exception> errors = [];

    /// <returns>What is wrong with the content; nothing when the packs stand.</returns>
    public IReadOnlyCollection<Exception> Run()
    {
        string stampFile = Path.Combine(output, "stamp"), stamp = Stamp();
        if (File.Exists(stampFile) && File.Exists(Path.Combine(output, BuiltIn)) && File.ReadAllText(stampFile) == stamp)
        {
            return [];
        }
        var files = Directory.EnumerateFiles(folder, "*", SearchOption.AllDirectories)
            .Select(f => Path.GetRelativePath(folder, f).Replace('\\', '/')).Order(StringComparer.Ordinal).ToArray();
        foreach (var pack in files.GroupBy(f => f.StartsWith(Bundles + "/") ? f.Split('/')[1] : null))
        {
            string root = pack.Key == null ? "" : $"{Bundles}/{pack.Key}/";
            Write(pack.Key, root, [.. pack.Select(f => f[root.Length..])]);
        }
        if (errors.IsEmpty)
        {
            AtomicFile.Write(stampFile, stamp);
            cache.Tidy();
        }
        return errors;
    }

    void Write(string? bundle, string root, string[] paths)
    {
        var products = new Product[paths.Length][];
        Parallel.ForEach(Partitioner.Create(Enumerable.Range(0, paths.Length), EnumerablePartitionerOptions.NoBuffering), i =>      // some take long: one by one
        {
            try
            {
                products[i] = Make(bundle, root, paths, paths[i]);
            }
            catch (ContentException error)
            {
                errors.Add(new ContentException(root + error.File, error.Line, error.Problem));
            }
            catch (Exception error)
            {
                errors.Add(new ContentException(root + paths[i], null, error.ToString()));
            }
        });
        if (errors.IsEmpty)
        {
            string file = bundle == null ? BuiltIn : $"{Bundles}/{bundle}.pack";
            AssetPack.Write(Path.Combine(output, file), products.SelectMany(p => p).Select(p => (p.Path, p.Bytes)));
        }
    }

    Product[] Make(string? bundle, string root, string[] paths, string path)
    {
        byte[] bytes = File.ReadAllBytes(Path.Combine(folder, root + path));
        var derivation = Derivations.All.FirstOrDefault(d => FileSystemName.MatchesSimpleExpression(d.Sources, path));
        if (derivation == null)
        {
            return [new Product(path, bytes)];
        }
        var with = derivation.With(path).SelectMany(p => p.Contains('*') ? paths.Where(other => FileSystemName.MatchesSimpleExpression(p, other)) : [p])
            .Select(p => (Path: p, File: FileOf(root, p))).Where(w => File.Exists(w.File))
            .ToDictionary(w => w.Path, w => File.ReadAllBytes(w.File));
        return cache.Get(derivation, new Source(path, bundle, bytes, with));
    }

    /// <summary>A bundle may be made with what is built in.</summary>
    string FileOf(string root, string path) => Path.Combine(folder, File.Exists(Path.Combine(folder, root + path)) ? root + path : path);

    /// <summary>Changes with every file and with this tool.</summary>
    string Stamp()
    {
        var text = new StringBuilder(typeof(ContentBuild).Module.ModuleVersionId.ToString());
        foreach (var file in new DirectoryInfo(folder).EnumerateFiles("*", SearchOption.AllDirectories).OrderBy(f => f.FullName, StringComparer.Ordinal))
        {
            text.Append($"\n{file.FullName} {file.Length} {file.LastWriteTimeUtc.Ticks}");
        }
        return text.ToString();
    }
}
