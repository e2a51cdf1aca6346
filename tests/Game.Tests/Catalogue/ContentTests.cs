/*
 * Reads the records of the built-in catalogue through its own Assets and checks that the ids, keys
 * and paths in them resolve: stickers and pages, playsets, packs and franchises, and the names
 * listed in the last test. Load fetches a record, and AreThere looks up the paths that its entries
 * yield. xUnit builds the class anew for each test, so a test may change the lists it has loaded
 * without disturbing another. Stickers and playsets that aren't free are held only to their
 * preview pictures, since the rest of their assets lies in bundles.
 */
namespace Game.Tests.Catalogue;

/// <summary>Every record of the real content leads to something that is there.</summary>
public sealed class ContentTests : IDisposable
{
    readonly TestApp app = new();
    readonly Assets content = new(TestApp.BuiltIn, GameTypes.Register(new TypeRegistry()));

    public ContentTests() => TestApp.FindBundles(content);

    public void Dispose() => app.Dispose();

    /// <summary>
    /// A missing record stops the test here and names its path, instead of surfacing as a null
    /// reference further on.
    /// </summary>
    T Load<T>(string path) where T : class => content.Load<T>("Data/Catalogue/" + path) ?? throw new FileNotFoundException(path);

    /// <summary>
    /// Compares the missing paths with an empty list, so a failure shows which ones they are.
    /// </summary>
    void AreThere<T>(IEnumerable<string> paths) where T : class => Assert.Equal([], paths.Where(path => !content.Exists<T>(path)));

    [Fact]
    public void Stickers_and_pages_have_their_pictures()
    {
        var stickers = Load<StickerManifestSO>("Manifests/StickerManifestData").stickersSaveList;
        var pages = Load<ColoringPageSO>("ColoringPages/ColoringPages").ColoringPages;
        Assert.Equal(stickers.Count, stickers.DistinctBy(s => s.StickerID).Count());
        // Except leaves the page ids that no sticker has. This has to run before the removal
        // below, as a page may point to any type of sticker.
        Assert.Empty(pages.Select(p => p.PageXmlId).Except(stickers.Select(s => s.StickerID)));
        Assert.DoesNotContain(stickers, s => s.Ip == "");

        // Shortens the loaded list itself, so from here on no picture or mesh is asked of a
        // dress-up sticker.
        stickers.RemoveAll(s => s.StickerType == StickerType.DressUp);

        // what lies in a bundle is made by the same code, and the tool's own tests load it
        var builtIn = stickers.FindAll(s => s.IsFree);
        var toColour = builtIn.IntersectBy(pages.Select(p => p.PageXmlId), s => s.StickerID).ToList();
        // A thumbnail's path is the same whether or not the sticker is free, so these are checked
        // for the bundled ones too.
        AreThere<Texture>(stickers.SelectMany(s => new[] { s.EmbeddedThumbnailPath, s.EmbeddedThumbnailMaskPath }));
        AreThere<Texture>(builtIn.SelectMany(s => new[] { s.EmbeddedUIPath, s.EmbeddedUIMaskPath }));
        AreThere<Texture>(builtIn.Where(s => s.HasMirrorMask).SelectMany(s => new[] { s.EmbeddedMirrorMaskPath, s.EmbeddedMirrorThumbnailPath }));
        AreThere<Texture>(toColour.SelectMany(s => new[] { s.LineArtPath, s.UILinePath, s.EmbeddedFillMaskPath, s.EmbeddedColorPath }));
        AreThere<Mesh>(builtIn.Select(s => s.meshPath));
        AreThere<AudioClip>(toColour.Select(s => s.ColoringVOPath));
    }

    [Fact]
    public void Playsets_have_what_their_records_name()
    {
        var playsets = Load<PlaysetManifestSO>("Manifests/PlaysetManifestData").playsets;
        var builtIn = playsets.Where(p => p.isFree).ToList();
        AreThere<Texture>(playsets.Select(p => p.playsetUIImage));
        // A playset may leave either template empty; only a path that is given has to lead
        // somewhere.
        AreThere<Template>(builtIn.SelectMany(p => new[] { p.playsetTemplate, p.baseTemplate }.Where(path => path != "")));
        AreThere<byte[]>(builtIn.Select(p => p.interactableTemplates).Where(path => path != ""));
        var filters = Load<ColoringPageSO>("ColoringPages/ColoringPages").ColoringPages.Select(p => p.PlaysetCharacterFilter);
        Assert.Empty(playsets.Select(p => p.ipHighlightId).Where(key => key != "").Except(filters));
    }

    [Fact]
    public void Packs_and_franchises_have_pages_and_buttons()
    {
        var pages = Load<ColoringPageSO>("ColoringPages/ColoringPages");
        var packs = Load<ColoringPackSO>("ColoringPacks/ColoringPacks");
        var brands = Load<BrandDataSO>("BrandData/BrandData");
        // Assert.All passes on an empty list, so one key that must exist keeps the loop below from
        // passing on nothing.
        Assert.Contains("classic_halcyra", packs.GetPackKeys());
        Assert.All(packs.ColoringPacks, pack =>
        {
            Assert.NotEmpty(pages.GetColoringPagesFromCategory(pack.PackKey));
            // GetBrandType answers NONE for a key that it doesn't know, and case counts, so a
            // misspelt key fails here.
            Assert.All(pack.BrandKey, brand => Assert.NotEqual(BrandType.NONE, brands.GetBrandType(brand)));
            Assert.True(content.Exists<Texture>("Pictures/packs/" + pack.PackKey), pack.PackKey);
        });
        Assert.All(Load<IpDataSO>("IpData/IpData").IpData, franchise =>
        {
            Assert.NotEmpty(pages.GetColoringPagesFromIp(franchise.IpKey));
            Assert.Empty(franchise.PackFilters.Except(packs.GetPackKeys()));
            Assert.True(content.Exists<Texture>("Pictures/franchises/" + franchise.IpKey), franchise.IpKey);
        });
    }

    [Fact]
    public void What_code_asks_for_by_name_is_there()
    {
        string[] playsets =
        [
            "kelvaru.Pack1.Playsets.kavuro", "glimmer_holt.Pack1.Playsets.glimmer_holt", "hivern.Pack1.Playsets.mistwold",
            "cubbyhill.Pack1.Playsets.carnival", "princess_quellin.Pack1.Playsets.quellin_castle",
        ];
        Assert.Empty(playsets.Except(Load<PlaysetManifestSO>("Manifests/PlaysetManifestData").playsets.Select(p => p.playsetID)));
        // The playsets above only have to be among the records, but the themes must be exactly
        // these two in this order.
        Assert.Equal(["decorate_norrvik_castle", "decorate_coralund"],
            Load<StickerBook.StickerBookManifestSO>("Manifests/StickerBookManifestData").stickerbooks.Select(t => t.themeName));
        Assert.NotNull(content.Load<PurchasablesContentCount>("IAP/PurchasablesContentCount"));

        var stickers = Load<StickerManifestSO>("Manifests/StickerManifestData").stickersSaveList.Select(s => s.StickerID);
        // DefaultUnlocks lies outside the Catalogue folder, so it can't go through Load with its
        // fixed prefix.
        Assert.Empty(content.Load<ManualStickerUnlocker>("Data/DefaultUnlocks")!.textureDataList.Select(t => t.stickerID).Except(stickers));
    }
}
