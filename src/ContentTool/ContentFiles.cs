using System.Collections.Concurrent;
using System.Diagnostics;
using System.IO.Enumeration;
using System.Security.Cryptography;
using System.Text.RegularExpressions;
using System.Xml;

namespace ContentTool;

/// <summary>All authored files, and what importers make of them.</summary>
sealed class ContentFiles
{
    readonly string folder;
    readonly ResultCache cache;
    readonly AuthoredFile[] files;
    readonly ILookup<string, AuthoredFile> byPath;
    readonly ConcurrentBag<ContentException> errors = [];

    public ContentFiles(string folder, ResultCache cache)
    {
        (this.folder, this.cache) = (folder, cache);
        string[] found = [.. Directory.EnumerateFiles(folder, "*", SearchOption.AllDirectories)
            .Select(f => Path.GetRelativePath(folder, f).Replace('\\', '/')).Order(StringComparer.Ordinal)];
        Placement = new Placement(found, file => File.ReadAllText(Path.Combine(folder, file)));
        files = Array.ConvertAll(found, Placement.Place);
        byPath = files.ToLookup(file => file.Path);
    }

    public Placement Placement { get; }

    /// <summary>What went wrong so far.</summary>
    public IReadOnlyCollection<ContentException> Errors => errors;

    /// <summary>Runs on all cores.</summary>
    /// <param name="others">Whether files that no importer takes are content themselves.</param>
    /// <returns>All that was made, in the order of the sources.</returns>
    public Made[] Make(Importer[] importers, bool others)
    {
        var made = new Made?[files.Length];
        var oneByOne = Partitioner.Create(Enumerable.Range(0, files.Length), EnumerablePartitionerOptions.NoBuffering);     // some take long
        var asManyAsCores = new ParallelOptions { MaxDegreeOfParallelism = Environment.ProcessorCount };        // else ever more at once, and gigabytes
        Parallel.ForEach(oneByOne, asManyAsCores, i =>
        {
            var file = files[i];
            try
            {
                if (importers.FirstOrDefault(d => FileSystemName.MatchesSimpleExpression(d.Sources, file.Path)) is { } importer)
                {
                    string key = cache.Prepare(importer, Source(file, importer));
                    made[i] = new Made(file, key, () => cache.PathsOf(key), () => cache.Get(importer, Source(file, importer)));
                }
                else if (others)
                {
                    made[i] = new Made(file, $"{file.Path} {Convert.ToHexString(SHA256.HashData(Read(file)))}",
                        () => [file.Path], () => [new Product(file.Path, Read(file))]);
                }
            }
            catch (ContentException error)
            {
                errors.Add(new ContentException(error.File == file.Path ? file.File : error.File, error.Line, error.Problem));
            }
            catch (XmlException error)
            {
                errors.Add(new ContentException(file.File, error.LineNumber, error.Message));
            }
            catch (Exception error)
            {
                // for whoever works on the tool, one place is enough
                var place = new StackTrace(error, fNeedFileInfo: true).GetFrames().FirstOrDefault(f => f.GetFileName() != null);
                errors.Add(new ContentException(file.File, null,
                    $"{error.Message} ({error.GetType().Name} in {Path.GetFileName(place?.GetFileName())}:{place?.GetFileLineNumber()})"));
            }
        });
        Made[] all = [.. made.OfType<Made>()];
        if (others)
        {
            FindDoubles(all);
        }
        return all;
    }

    /// <summary>Of two files of one name the program would see only one.</summary>
    void FindDoubles(Made[] all)
    {
        var first = new Dictionary<string, string>(StringComparer.OrdinalIgnoreCase);
        foreach (var made in all)
        {
            if (made.Paths().FirstOrDefault(path => !first.TryAdd(path, made.File.File)) is { } path)
            {
                string name = Path.GetFileNameWithoutExtension(path);
                errors.Add(new ContentException(made.File.File, LineOf(made.File, name),
                    $"'{name}' is in {first[path]} already: both would be '{path}'"));
            }
        }
    }

    /// <summary>Where a text names something.</summary>
    int? LineOf(AuthoredFile file, string name)
    {
        string[] lines = Path.GetExtension(file.File) is ".txt" or ".xml" && name != "" ? File.ReadAllLines(Path.Combine(folder, file.File)) : [];
        return Array.FindIndex(lines, text => Regex.IsMatch(text, $@"\b{Regex.Escape(name)}\b")) is >= 0 and var line ? line + 1 : null;
    }

    /// <summary>Where the text was written that the pack has under this path.</summary>
    public string AuthoredAs(string path) => byPath[path].FirstOrDefault()?.File ?? path;

    /// <summary>
    /// A problem of a built text, told where it was written. One that the tool has made goes back to the file that it was made from.
    /// </summary>
    public ContentException AsAuthored(ContentException problem, Made[] all) =>
        byPath[problem.File].Any()
        || all.FirstOrDefault(made => made.Paths().Contains(problem.File, StringComparer.OrdinalIgnoreCase)) is not { File: var maker }
            ? new ContentException(AuthoredAs(problem.File), problem.Line, problem.Problem)
            : new ContentException(maker.File, LineOf(maker, problem.Problem.Split('\'').ElementAtOrDefault(1) ?? ""), problem.Problem);

    Source Source(AuthoredFile file, Importer importer) => new(file.Path, file.Bundle, Read(file), With(file, importer.With(file.Path)));

    /// <summary>A plain path is that of one file, wherever it lies; a pattern goes through the folders.</summary>
    Dictionary<string, byte[]> With(AuthoredFile source, IEnumerable<string> patterns)
    {
        var with = new Dictionary<string, byte[]>();
        foreach (string pattern in patterns)
        {
            if (!pattern.Contains('*'))
            {
                if (byPath[pattern].OrderByDescending(file => file.Bundle == source.Bundle).FirstOrDefault() is { } one)
                {
                    with[pattern] = Read(one);
                }
                continue;
            }
            foreach (var file in files.Where(file => FileSystemName.MatchesSimpleExpression(pattern, file.File)))
            {
                with[file.File] = Read(file);
            }
        }
        return with;
    }

    byte[] Read(AuthoredFile file) => File.ReadAllBytes(Path.Combine(folder, file.File));
}
