namespace Engine;

/// <summary>
/// The texts of one language. Its file has headings, "[Messages]", and below them lines, "ms_yes = Yes": that term is "Messages/ms_yes".
/// Lines that begin with # are remarks.
/// </summary>
public sealed class TermTable
{
    readonly OrderedDictionary<string, string> texts = [];

    /// <summary>In the order of the file.</summary>
    public IReadOnlyDictionary<string, string> Texts => texts;

    public static TermTable Parse(string file, string text)
    {
        var table = new TermTable();
        string? category = null;
        foreach (var (index, line) in text.Split('\n', StringSplitOptions.TrimEntries).Index())
        {
            if (line is ['[', .. var heading, ']'])
            {
                category = heading;
            }
            else if (line is not ("" or ['#', ..]))
            {
                if (category == null || line.Split('=', 2, StringSplitOptions.TrimEntries) is not [{ Length: > 0 } name, var translation])
                {
                    throw new ContentException(file, index + 1, "a term is written 'name = text', below a [Category]");
                }
                if (!table.texts.TryAdd($"{category}/{name}", translation))
                {
                    throw new ContentException(file, index + 1, $"'{name}' is there twice");
                }
            }
        }
        return table;
    }
}
