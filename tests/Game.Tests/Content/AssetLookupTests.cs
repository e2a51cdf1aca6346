/*
 * Checks how bundles and their assets are found in the program's own folder when nothing can be
 * fetched. The constructor lays out a temporary folder with a good pack "fox", a broken "torn" and
 * a list that also names "owl", which has no file; "elk" is in neither. The app is started only
 * once these files exist, and is disposed before the folder is deleted.
 */
namespace Game.Tests.Content;

/// <summary>Bundles that lie beside the program, where no host is set.</summary>
public sealed class AssetLookupTests : IDisposable
{
    readonly string program = Directory.CreateTempSubdirectory("orvane-test-").FullName;
    readonly StoreApp app;

    public AssetLookupTests()
    {
        // Set before anything is written, as PathOf and the list's path are both built on
        // Utility.BuiltInFolder.
        Utility.BuiltInContentFolder = program;
        AssetPack.Write(PathOf("fox"), [("Fox/Home.xml", "<Wood />"u8.ToArray()), ("Fox/Tail.png", Dot())]);
        // A web page under a pack's name: the file exists, but it can't be read as a pack.
        File.WriteAllText(PathOf("torn"), "<html>Please log in");
        File.WriteAllBytes($"{Utility.BuiltInFolder}/{Utility.AssetBundlesVersionFileName}", StoreApp.ListOf(("fox", 1), ("torn", 1), ("owl", 1)));
        app = new StoreApp(null, program: program);
    }

    public void Dispose()
    {
        app.Dispose();
        Directory.Delete(program, recursive: true);
    }

    [Fact]
    public void A_bundle_beside_the_program_is_read_where_it_lies_and_one_that_is_missing_or_broken_stops_nothing()
    {
        // "torn" still counts as available because its file is there and nothing has read it yet.
        // The Read that follows gives null, and after it the state is NotDownloaded, so these
        // checks depend on their order. "Fox" also shows that the case of a name doesn't matter.
        Assert.Equal([true, true, false, false], new[] { "Fox", "torn", "owl", "elk" }.Select(app.Assets.IsAssetBundleAvailable));
        Assert.Equal(["<Wood />", null, null, null], new[] { "Fox", "torn", "owl", "elk" }.Select(app.Read));
        Assert.Equal(AssetBundleState.NotDownloaded, app.Store.GetAssetBundleState("torn"));        // so that the next tap fetches it
        Assert.Empty(app.Shown);
        // No folder for fetched bundles may appear, which shows that "fox" was not copied before
        // it was read.
        Assert.False(Directory.Exists(app.Fetched));
    }

    [Fact]
    public void Extensions_come_from_the_class_from_the_caller_or_from_the_path()
    {
        var assets = app.Assets;
        // Texture brings its own extension, so the path can do without one, and its case may
        // differ from the pack's.
        Assert.NotNull(assets.GetAsset<Texture>("fox", "FOX/tail", cacheRequired: false));
        // A byte array has no extension of its own: without a list from the caller the answer is
        // null and a complaint, and with one ".png" is found although ".jpg" comes first.
        Assert.Null(assets.GetAsset<byte[]>("fox", "fox/tail", cacheRequired: false));
        Assert.Contains(app.Test.Complaints, line => line == "No file extension found for type: Byte[]");
        Assert.NotNull(assets.GetAsset<byte[]>("fox", "fox/tail", cacheRequired: false, [".jpg", ".png"]));
        Assert.NotNull(assets.GetAssetWithExtension<Texture>("fox", "fox/tail.png", cacheRequired: false));

        // Success and failure add to the same list, and the answers may come in any order, so they
        // are sorted before they are compared.
        List<string?> answers = [];
        assets.GetAssetAsync<string>("fox", "fox/home", cacheRequired: false, answers.Add, answers.Add);
        assets.GetAssetAsync<string>("fox", "fox/den", cacheRequired: false, answers.Add, answers.Add);
        assets.GetAssetAsync<string>("elk", "elk/home", cacheRequired: false, answers.Add, answers.Add);
        app.Test.Until(() => answers.Count == 3);
        Assert.Equal(["<Wood />", "Bundle elk not found in AssetBundle Version Database", "Could not find asset [fox/den] in bundle [fox]"],
            answers.Order());
    }

    [Fact]
    public void A_cached_asset_is_found_by_its_path_alone_until_its_bundle_is_released()
    {
        var first = app.Assets.GetAsset<Texture>("fox", "Fox/Tail", cacheRequired: true)!;
        // The bundle "nobody" doesn't exist, so this answer can only come from the cache, whose
        // key is the path without regard to case.
        Assert.Same(first, app.Assets.GetAsset<Texture>("nobody", "fox/tail", cacheRequired: true));
        // Releasing the bundle also ends the textures that came from it; the next request has to
        // give a living one.
        app.Assets.ReleaseAssetBundle("fox");
        Assert.False(first.IsAlive);
        Assert.True(app.Assets.GetAsset<Texture>("fox", "fox/tail", cacheRequired: true)!.IsAlive);
        Assert.Contains("Object [fox/tail] already exists in the cache!", app.Test.Complaints);
    }

    [Fact]
    public void With_all_content_built_in_nothing_is_ever_fetched()
    {
        app.Assets.contentEmbedded = true;
        List<string> came = [];
        // The callback must have named both bundles by the time the call returns, as no step is
        // run in between, though "owl" has no file and "elk" isn't even listed.
        app.Assets.DownloadAssetBundlesAsync(["owl", "elk"], came.Add);
        Assert.Equal(["owl", "elk"], came);
        Assert.Equal((true, 1), (app.Assets.IsAssetBundleAvailable("elk"), app.Assets.GetDownloadProgress("elk")));
        // The picture isn't in any pack made here: with embedded content the lookup reaches the
        // program's own assets whatever bundle is named.
        Assert.NotNull(app.Assets.GetAsset<Texture>("elk", "Pictures/icon", cacheRequired: false));
    }

    static string PathOf(string bundle) => $"{Utility.BuiltInFolder}/{bundle}.{Utility.AssetBundleExtension}";

    static byte[] Dot() => new Texture(1, 1).EncodePng();
}
