namespace Engine;

/// <summary>What can be saved of a damaged file.</summary>
public static class Salvage
{
    /// <summary>More than a child ever makes. A file that claims more would take all memory.</summary>
    const int MostEntries = 1000;

    /// <summary>The file that this thread reads has lost entries. <see cref="UserFiles"/> keeps a copy then, before it is written anew.</summary>
    [ThreadStatic]
    internal static bool HasLeftOut;

    /// <summary>Reads the entries of a file. One that makes no sense is left out, and costs only itself.</summary>
    /// <param name="read">null for what is no entry; whatever it throws means that the entry is damaged.</param>
    public static List<TEntry> ReadEach<TSource, TEntry>(this IEnumerable<TSource> sources, Func<TSource, TEntry?> read)
        where TEntry : class
    {
        var entries = new List<TEntry>();
        foreach (var source in sources)
        {
            if (entries.Count == MostEntries)
            {
                Log.Warning($"Salvage::ReadEach - there are more than {MostEntries} entries; the others are left out");
                HasLeftOut = true;
                break;
            }
            try
            {
                if (read(source) is { } entry)
                {
                    entries.Add(entry);
                }
            }
            catch (Exception error)
            {
                HasLeftOut = true;
                Log.Warning($"Salvage::ReadEach - left out '{source}': {error.Message}");
            }
        }
        return entries;
    }
}
