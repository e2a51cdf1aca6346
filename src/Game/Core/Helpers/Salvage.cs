namespace Orvane;

/// <summary>What can be saved of a damaged file.</summary>
public static class Salvage
{
    /// <summary>Reads the entries of a file. One that makes no sense is left out, and costs only itself.</summary>
    /// <param name="read">null for what is no entry; whatever it throws means that the entry is damaged.</param>
    public static List<TEntry> ReadEach<TSource, TEntry>(this IEnumerable<TSource> sources, Func<TSource, TEntry?> read) where TEntry : class
    {
        var entries = new List<TEntry>();
        foreach (var source in sources)
        {
            try
            {
                if (read(source) is { } entry)
                {
                    entries.Add(entry);
                }
            }
            catch (Exception error)
            {
                Log.Warning($"Salvage::ReadEach - left out '{source}': {error.Message}");
            }
        }
        return entries;
    }
}
