using System.Text;
using Engine;

namespace ContentTool;

/// <summary>Makes the packs: the built-in one and one for each bundle. When nothing has changed it only looks at the dates of the files.</summary>
sealed class ContentBuild(string folder, string output, ResultCache cache)
{
    const string BuiltIn = "content.pack";

    /// <param name="types">The classes that content may name; null leaves the texts unchecked.</param>
    /// <returns>What is wrong with the content; nothing when the packs stand.</returns>
    public IReadOnlyCollection<ContentException> Run(GameAssembly? types)
    {
        string stampFile = Path.Combine(output, "stamp"), stamp = StampOf(types);
        if (File.Exists(stampFile) && File.Exists(Path.Combine(output, BuiltIn)) && File.ReadAllText(stampFile) == stamp)
        {
            return [];
        }
        var files = new ContentFiles(folder, cache);
        var packs = files.Make(Importers.All, source => [new Product(source.Path, source.Bytes)])
            .GroupBy(p => p.Bundle == null ? BuiltIn : $"bundles/{p.Bundle}.tpa", p => (p.Product.Path, p.Product.Bytes)).ToArray();
        if (files.Errors.Count > 0)
        {
            return files.Errors;
        }
        foreach (var pack in packs)
        {
            AssetPack.Write(Path.Combine(output, pack.Key), pack);
        }
        if (types?.Check(Path.Combine(output, BuiltIn), [.. packs.Where(p => p.Key != BuiltIn).Select(p => Path.Combine(output, p.Key))]) is { Count: > 0 } errors)
        {
            return errors.ConvertAll(error => new ContentException(files.AuthoredAs(null, error.File), error.Line, error.Problem));
        }
        AtomicFile.Write(stampFile, stamp);
        cache.Tidy();
        return [];
    }

    /// <summary>Changes with every file, with this tool and with the classes.</summary>
    string StampOf(GameAssembly? types)
    {
        var text = new StringBuilder($"{typeof(ContentBuild).Module.ModuleVersionId} {types?.Version}");
        foreach (var file in new DirectoryInfo(folder).EnumerateFiles("*", SearchOption.AllDirectories).OrderBy(f => f.FullName, StringComparer.Ordinal))
        {
            text.Append($"\n{file.FullName} {file.Length} {file.LastWriteTimeUtc.Ticks}");
        }
        return text.ToString();
    }
}
