using System.Security.Cryptography;
using System.Text;
using AssetBundles;

namespace ContentTool;

/// <summary>
/// Makes the packs: the built-in one, and one for each bundle. Only those are written in which something has changed; when nothing has, it only
/// looks at the dates of the files.
/// </summary>
sealed class ContentBuild(string folder, string output, ResultCache cache)
{
    const string BuiltIn = "content", Checked = "checked";

    /// <summary>What each pack was made of, and what was checked last.</summary>
    readonly Dictionary<string, string> known = [];

    /// <summary>What should be mended some day; known once the packs have been made anew.</summary>
    public IReadOnlyCollection<ContentException> Warnings { get; private set; } = [];

    string StampFile => Path.Combine(output, "stamp");

    /// <param name="types">The classes that content may name; null leaves the texts unchecked.</param>
    /// <returns>What is wrong with the content; nothing when the packs stand.</returns>
    public IReadOnlyCollection<ContentException> Run(GameAssembly? types)
    {
        string stamp = StampOf(types);
        ReadStamps();
        if (known.GetValueOrDefault("") == stamp)
        {
            return [];
        }
        var files = new ContentFiles(folder, cache);
        var made = files.Make(Importers.All, others: true);
        if (files.Errors.Count > 0)
        {
            return files.Errors;
        }
        Warnings = Findings.Of(files, Importers.Warnings);
        string[] bundles = [.. made.Select(m => m.File.Bundle).OfType<string>().Distinct().Order(StringComparer.Ordinal)];
        string[] changed = [.. bundles.AsParallel().AsOrdered().Where(bundle => Write(bundle, made, PathOf(bundle, files), ""))];
        bool isBuiltInNew = WriteBuiltIn(made, bundles, files);
        new BundleRecords(Path.Combine(output, Utility.AssetBundlesOutputPath))
            .Update(bundles.Where(bundle => !files.Placement.IsFree(bundle)), known);
        RemoveOthers(bundles, files);

        string version = $"{types?.Version}";
        bool allAnew = isBuiltInNew || known.GetValueOrDefault(Checked) != version;
        known.Remove(Checked);
        WriteStamps();
        if (types?.Check(PathOf(BuiltIn, files), [.. bundles.Select(bundle => PathOf(bundle, files))],
            path => HomeOf(path, files), allAnew ? null : changed) is { Count: > 0 } errors)
        {
            return errors.ConvertAll(error => files.AsAuthored(error, made));
        }
        (known[Checked], known[""]) = (version, stamp);
        WriteStamps();
        cache.Tidy();
        return [];
    }

    string PathOf(string pack, ContentFiles files) => Path.Combine(output, pack == BuiltIn || files.Placement.IsFree(pack)
        ? pack + ".pack" : $"{Utility.AssetBundlesOutputPath}/{pack}.{Utility.AssetBundleExtension}");

    /// <summary>The bundle whose content a built-in text may use: that of the world to which it belongs.</summary>
    static string? HomeOf(string path, ContentFiles files) => Placement.BundleOfFolder(files.AuthoredAs(path));

    /// <returns>Whether it had to be written.</returns>
    bool Write(string pack, Made[] made, string file, string more, params (string, byte[])[] also)
    {
        string? bundle = pack == BuiltIn ? null : pack;
        var parts = made.Where(m => m.MayBeIn(bundle)).ToArray();
        string key = Convert.ToHexString(SHA256.HashData(Encoding.UTF8.GetBytes(string.Join('\n', parts.Select(m => m.Key)) + more)));
        if (File.Exists(file) && known.GetValueOrDefault(pack) == key)
        {
            return false;
        }
        AssetPack.Write(file, parts.SelectMany(m => m.ProductsIn(bundle)).Select(p => (p.Path, p.Bytes)).Concat(also));
        lock (known)
        {
            known[pack] = key;
        }
        return true;
    }

    /// <summary>It also has the list that says what lies in which bundle.</summary>
    bool WriteBuiltIn(Made[] made, string[] bundles, ContentFiles files)
    {
        string owners = BundleOwners.Write(bundles.Prepend(null).Select(bundle => (bundle, made.SelectMany(m => m.PathsIn(bundle)))),
            bundle => Path.GetRelativePath(output, PathOf(bundle, files)).Replace('\\', '/'));
        return Write(BuiltIn, made, PathOf(BuiltIn, files), owners, (Bundles.ListFile + ".txt", Encoding.UTF8.GetBytes(owners)));
    }

    /// <summary>Bundles that are gone, or go elsewhere now.</summary>
    void RemoveOthers(string[] bundles, ContentFiles files)
    {
        var wanted = bundles.Append(BuiltIn).Select(pack => Path.GetFullPath(PathOf(pack, files))).ToHashSet();
        foreach (string file in Directory.EnumerateFiles(output, "*", SearchOption.AllDirectories)
            .Where(file => Path.GetExtension(file) is ".pack" or "." + Utility.AssetBundleExtension
                && !wanted.Contains(Path.GetFullPath(file))).ToArray())
        {
            File.Delete(file);
        }
    }

    void ReadStamps()
    {
        foreach (string line in File.Exists(StampFile) ? File.ReadAllLines(StampFile) : [])
        {
            if (line.Split('\t') is [var name, var stamp])
            {
                known[name] = stamp;
            }
        }
    }

    void WriteStamps() => AtomicFile.Write(StampFile, string.Join('\n', known.Select(entry => $"{entry.Key}\t{entry.Value}")));

    /// <summary>Changes with every file, with this tool and with the classes.</summary>
    string StampOf(GameAssembly? types)
    {
        var text = new StringBuilder($"{typeof(ContentBuild).Module.ModuleVersionId} {types?.Version}");
        foreach (var file in new DirectoryInfo(folder).EnumerateFiles("*", SearchOption.AllDirectories)
            .OrderBy(f => f.FullName, StringComparer.Ordinal))
        {
            text.Append($"\n{file.FullName} {file.Length} {file.LastWriteTimeUtc.Ticks}");
        }
        return Convert.ToHexString(SHA256.HashData(Encoding.UTF8.GetBytes(text.ToString())));
    }
}
