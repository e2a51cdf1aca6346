using System.Text;

namespace ContentTool;

/// <summary>What a check finds in one source, kept like everything that is made: a line for each problem, with the line of the source before it.</summary>
static class Findings
{
    public static Product Of(Source source, IEnumerable<ContentException> problems) =>
        new(source.Path, Encoding.UTF8.GetBytes(string.Join('\n', problems.Select(p => $"{p.Line} {p.Problem}"))));

    public static ContentException[] Of(ContentFiles files, Importer[] checks) =>
        [.. from made in files.Make(checks, others: false) from found in made.Products() from problem in Read(made.File.File, found) select problem];

    static IEnumerable<ContentException> Read(string file, Product found) =>
        Encoding.UTF8.GetString(found.Bytes).Split('\n', StringSplitOptions.RemoveEmptyEntries)
        .Select(line => new ContentException(file, int.Parse(line[..line.IndexOf(' ')]), line[(line.IndexOf(' ') + 1)..]));
}
