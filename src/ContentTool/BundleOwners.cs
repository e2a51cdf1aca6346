using System.Text;

namespace ContentTool;

/// <summary>Says in as few lines as possible which folders and files only one bundle has, so that the program knows which one to open.</summary>
static class BundleOwners
{
    /// <param name="packs">The paths in each pack; the built-in one has no name.</param>
    /// <param name="fileOf">Where a bundle lies beside the program.</param>
    public static string Write(IEnumerable<(string? Bundle, IEnumerable<string> Paths)> packs, Func<string, string> fileOf)
    {
        var owners = new Dictionary<string, HashSet<string>>(StringComparer.OrdinalIgnoreCase);
        foreach (var (bundle, path) in packs.SelectMany(pack => pack.Paths.Select(path => (pack.Bundle ?? "", Path.ChangeExtension(path, null)))))
        {
            foreach (string part in PartsOf(path))
            {
                (owners.TryGetValue(part, out var known) ? known : owners[part] = []).Add(bundle);
            }
        }
        var lines = owners.Where(part => part.Value.Count == 1 && part.Value.Single() != ""
            && !PartsOf(part.Key).SkipLast(1).Any(above => owners[above].Count == 1))
            .GroupBy(part => part.Value.Single(), part => part.Key);
        var text = new StringBuilder();
        foreach (var bundle in lines.OrderBy(line => line.Key, StringComparer.Ordinal))
        {
            text.Append($"{bundle.Key} = {fileOf(bundle.Key)}\n").AppendJoin("", bundle.Order(StringComparer.Ordinal).Select(part => $"  {part}\n"));
        }
        return text.ToString();
    }

    /// <summary>"A/B/c" is in "A" and "A/B", and is itself.</summary>
    static IEnumerable<string> PartsOf(string path)
    {
        for (int cut = path.IndexOf('/'); cut > 0; cut = path.IndexOf('/', cut + 1))
        {
            yield return path[..cut];
        }
        yield return path;
    }
}
