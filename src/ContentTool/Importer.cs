namespace ContentTool;

/// <summary>One way in which authored files become content. All of them stand in <see cref="Importers"/>.</summary>
/// <param name="Sources">Which files: a path with "*" for any text, folders included.</param>
/// <param name="Make">Makes the content files of one source. Runs on any thread; it sees nothing but its source: results are kept.</param>
sealed record Importer(string Sources, Func<Source, IEnumerable<Product>> Make)
{
    readonly Lazy<string> code = new(() => ImporterCode.HashOf(Make));

    /// <summary>Changes whenever <see cref="Make"/> may make something else from the same source.</summary>
    public string Code => code.Value;

    /// <summary>Other files that a source is made with, "*" standing for any text. When one of them changes, the source is made anew.</summary>
    public Func<string, IEnumerable<string>> With { get; init; } = _ => [];
}

/// <summary>A file of the built content.</summary>
sealed record Product(string Path, byte[] Bytes);
