namespace ContentTool;

/// <summary>What an importer made of an authored file, or the file itself.</summary>
/// <param name="Key">Changes whenever the products do.</param>
/// <param name="Paths">Of the products, without reading them.</param>
/// <param name="Products">Read only when they are asked for.</param>
sealed record Made(AuthoredFile File, string Key, Func<IEnumerable<string>> Paths, Func<IReadOnlyList<Product>> Products)
{
    /// <summary>Small pictures that the program shows also when the bundle is not there.</summary>
    const string AlwaysThere = "Thumbnails/";

    /// <summary>Those that go into a bundle, or into the built-in pack for null.</summary>
    public IEnumerable<Product> ProductsIn(string? bundle) => MayBeIn(bundle) ? Products().Where(product => BundleOf(product.Path) == bundle) : [];
    public IEnumerable<string> PathsIn(string? bundle) => MayBeIn(bundle) ? Paths().Where(path => BundleOf(path) == bundle) : [];

    public bool MayBeIn(string? bundle) => File.Bundle == bundle || bundle == null && Placement.IsPage(File.Path);

    string? BundleOf(string product) => product.StartsWith(AlwaysThere) ? null : File.Bundle;
}
