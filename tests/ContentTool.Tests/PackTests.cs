/*
 * Builds authored folders into packs and publishes them to a web tree, all below the folder of one
 * TestApp: "content" holds what is authored, "built" the packs, "cache" the results kept between
 * builds and "www" the published files. xUnit makes a new instance for each test, so the
 * constructor authors the same small content anew every time. A test then calls Build, which
 * demands a build without problems, and Publish, which returns the names of the bundles it wrote.
 * What a later call knows of an earlier one it learns from these folders, as the builder and
 * publisher are created afresh.
 */
namespace ContentTool.Tests;

/// <summary>From authored folders to packs, and on to a web server.</summary>
public sealed class PackTests : IDisposable
{
    readonly TestApp app = new();

    public PackTests()
    {
        // Hill isn't marked free and so becomes a bundle below AssetBundles, while dell with
        // isFree="true" becomes a pack beside content.pack.
        Author("playsets/hill/playset.xml", """<PlaysetAssetData playsetUIImage="Pictures/hill/theatre" />""");
        Author("playsets/hill/notes/tree.txt", "green");
        Author("playsets/dell/playset.xml", """<PlaysetAssetData isFree="true" />""");
        Author("playsets/dell/notes/brook.txt", "blue");
        Author("stickerbook/barn/notes/gate.txt", "red");
        Author("stickerbook/barn/notes/loft/hay.txt", "yellow");
        // These three values name the folder of the published files:
        // www/org.hills.production/1.2.3.
        Author("data/config/AppConfig.xml", """
            <Configuration><Meta Key="App.BundleId" Value="org.hills" /><Meta Key="App.Version" Value="1.2.3" /><Meta Key="App.Deployment" Value="production" /></Configuration>
            """);
    }

    public void Dispose() => app.Dispose();

    [Fact]
    public void Each_world_is_a_pack_and_what_the_menus_show_stays_built_in()
    {
        Build();
        Assert.Equal(["AssetBundles/barn.tpa", "AssetBundles/playset_hill.tpa", "content.pack", "playset_dell.pack"], Packs().Keys);
        using var builtIn = AssetPack.Open(PathOf("built/content.pack"));
        Assert.Equal(["data/config/AppConfig.xml", "data/dell/playset.xml", "data/hill/playset.xml", "notes/barn/gate.txt", "Data/Bundles.txt"], builtIn.Paths);
        // The list in the built-in pack tells which bundle holds a folder, so a bundle can be
        // found before it is opened.
        Assert.Contains("playset_hill = AssetBundles/playset_hill.tpa\n  notes/hill\n",
            System.Text.Encoding.UTF8.GetString(builtIn.Read("Data/Bundles.txt")!));
    }

    [Theory]
    [InlineData("hill", "AssetBundles/playset_hill.tpa", "content/orvane/ips/hill/pack1/playsets/hill/notes/moss.txt")]
    [InlineData("dell", "playset_dell.pack", "core/ips/dell/pack1/playsets/dell/notes/moss.txt")]
    public void What_saved_files_name_lies_under_its_whole_path(string world, string pack, string path)
    {
        Author($"playsets/{world}/ip/notes/moss.txt", "green");
        Build();
        using var built = AssetPack.Open(PathOf("built/" + pack));
        Assert.Contains(path, built.Paths);
    }

    [Fact]
    public void Only_what_has_changed_is_written_and_published_anew()
    {
        Build();
        var before = Packs();
        Assert.Equal(["barn", "playset_hill"], Publish());
        Assert.Empty(Publish());

        Author("playsets/hill/notes/tree.txt", "brown");
        Build();
        // A pair is name and write time, so a pack that was written again differs from its earlier
        // self even under the same name.
        Assert.Equal(["AssetBundles/playset_hill.tpa"], Packs().Except(before).Select(pack => pack.Key));
        Assert.Equal(["playset_hill"], Publish());

        Directory.Delete(PathOf("content/stickerbook"), recursive: true);
        Build();
        // Nothing new is written for a world that has gone, yet its published bundle must
        // disappear.
        Assert.Empty(Publish());
        Assert.Equal(["AssetBundles/assetBundleVersion.dat", "AssetBundles/playset_hill.tpa"], FilesBelow("www/org.hills.production/1.2.3"));
    }

    void Author(string path, string text) => AtomicFile.Write(PathOf("content/" + path), text);

    void Build() => Assert.Empty(new ContentBuild(PathOf("content"), PathOf("built"), new ResultCache(PathOf("cache"))).Run(null));

    List<string> Publish() => new HostTree(PathOf("built"), PathOf("www")).Write();

    /// <summary>All packs, with the time at which each was written.</summary>
    Dictionary<string, DateTime> Packs() => FilesBelow("built").Where(file => file.EndsWith(".pack") || file.EndsWith(".tpa"))
        .ToDictionary(file => file, file => File.GetLastWriteTimeUtc(PathOf("built/" + file)));

    /// <summary>
    /// Slashes and ordinal order make the lists the same on every system; capitals come first, so
    /// AssetBundles precedes content.pack.
    /// </summary>
    IEnumerable<string> FilesBelow(string folder) => Directory.EnumerateFiles(PathOf(folder), "*", SearchOption.AllDirectories)
        .Select(file => Path.GetRelativePath(PathOf(folder), file).Replace('\\', '/')).Order(StringComparer.Ordinal);

    string PathOf(string file) => Path.Combine(app.Folder, file);
}
