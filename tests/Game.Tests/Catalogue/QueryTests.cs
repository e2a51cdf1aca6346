/*
 * Asks the sticker queries of app.Data which pages they return and in what order. A test starts a
 * CatalogueApp, either with its default catalogue or with files that Pages builds from id, pack
 * and franchise, and compares the short ids that Ids joins into one string, so order counts as
 * much as content. Some tests save a picture, set flags or restart in between and expect the
 * answers to follow.
 */
namespace Game.Tests.Catalogue;

public class QueryTests
{
    /// <summary>
    /// Keeps what follows the last dot: fox.Pack1.red becomes red, and an id without dots stays
    /// whole.
    /// </summary>
    static string Ids(IEnumerable<IRuntimeStickerData> stickers) => string.Join(' ', stickers.Select(s => s.StickerID.Split('.')[^1]));

    [Fact]
    public void Pages_are_found_by_pack_franchise_brand_and_playset_filter()
    {
        using var app = new CatalogueApp();
        Assert.Equal("red hat", Ids(app.Data.GetStickerDataForFilter("wood")));
        // The scan has no picture yet. The playset filter lists it all the same, while the ordered
        // list below leaves it out.
        Assert.Equal("snow scan", Ids(app.Data.GetStickerDataForFilterForPlayset("owl")));
        Assert.Equal("red hat", Ids(app.Data.GetStickerDataForBrandFilters("", "halcyra")));
        Assert.Equal(["wood", "scans"], app.Data.GetAvailableFilters());
        Assert.Equal("red hat snow nut", Ids(app.Data.GetOrderedStickerData(StickerDataOrder.StickerFirst)));
    }

    [Fact]
    public void A_scan_is_listed_once_the_child_has_made_its_picture()
    {
        using var app = new CatalogueApp();
        Assert.Empty(app.Data.GetStickerDataForFilter("scans"));
        Assert.Equal("snow", Ids(app.Data.GetStickerDataForIpFilters("recently_used", "owl")));
        Assert.Equal("snow scan", Ids(app.Data.GetStickerDataForIpFilters("", "owl")));

        // The save has to end before the query, since the pack lists the scan only once its
        // picture exists.
        app.Wait(app.Data.SaveLocally(CatalogueApp.Picture(1), "owl.Pack1.scan", StickerImageType.UserColor));
        Assert.Equal("scan", Ids(app.Data.GetStickerDataForFilter("scans")));
    }

    [Fact]
    public void A_franchise_shows_its_own_pages_before_the_others_of_their_packs()
    {
        using var app = new CatalogueApp(Pages(("a", "A", "fox"), ("b", "A", "owl"), ("c", "B", "owl"), ("d", "C", "fox"), ("e", "B", "cat"), ("f", "C", "cat")));
        // The owl pages b and c come first. Their packs A and B then add a and e, and pack C has
        // no owl page, so d and f stay out.
        Assert.Equal("b c a e", Ids(app.Data.GetStickerDataForIpFilters("", "owl")));
    }

    [Fact]
    public void Free_pages_to_begin_with_come_from_all_packs()
    {
        using var app = new CatalogueApp(Pages(("a", "A", ""), ("b", "A", ""), ("c", "A", ""), ("d", "A", ""), ("e", "A", ""), ("f", "B", "")));
        // The packs take turns: a from A, f from B, then b from A again.
        Assert.Equal("a f b", Ids(app.Data.GetStickerDataForUncoloredFreePages(3)));
        Assert.Empty(app.Data.GetStickerDataForUncoloredFreePages(-1));

        app.Data.GetStickerData("a")!.WasColored = true;
        app.Data.GetStickerData("c")!.IsColoringPageNewlyUnlocked = true;
        // a is coloured, so pack A now begins with b. The list below keeps a, coloured or not, and
        // puts the newly unlocked c first.
        Assert.Equal("b f", Ids(app.Data.GetStickerDataForUncoloredFreePages(2)));
        Assert.Equal("c a b d e f", Ids(app.Wait(app.Data.GetStickerDataForFreePages())));
    }

    [Fact]
    public void The_gallery_and_the_stickers_behind_the_clock_keep_their_order_after_a_restart()
    {
        using var app = new CatalogueApp();
        foreach (string id in new[] { "owl.Pack1.snow", "fox.Pack1.red", "fox.Pack1.hat" })
        {
            app.Wait(app.Data.SaveLocally(CatalogueApp.Picture(1), id, StickerImageType.UserColor));
            // The day is the length of the id: 14 for snow, 13 for both fox pages. The restarted
            // program goes by these file times, so snow is newest and the tie between red and hat
            // falls back on catalogue order. The real times of saving would give hat red snow.
            File.SetLastWriteTimeUtc(DataServiceExtensions.GetFullUserImagePath(id, StickerImageType.UserColor), new DateTime(2024, 1, id.Length));
        }
        app.Restart();
        Assert.Equal("snow red hat", Ids(app.Data.GetRecentColorStickerData()));
        Assert.Equal("red hat", Ids(SideBarLists.StickersOf(SideBarLists.RecentStickerItems)));
        app.Data.GetStickerData("fox.Pack1.hat")!.LastUsedDate = DateTime.UtcNow;
        Assert.Equal("hat snow red", Ids(app.Data.GetRecentColorStickerData()));
        Assert.Equal("", app.Data.GetLastColouredPageID());
    }

    [Fact]
    public void Packs_and_franchises_keep_catalogue_order_among_equals()
    {
        using var app = new CatalogueApp();
        var packs = app.App.Assets.Load<ColoringPackSO>("Data/Catalogue/ColoringPacks/ColoringPacks")!;
        Assert.Equal(["wood", "scans"], packs.GetOrderedColoringPacksByPriority().Select(p => p.PackKey));
        // This pack can be found by its key and is still missing from the ordered list above, as
        // it shows no content.
        Assert.False(packs.GetColoringPackFromKey("snow")!.ShowContent);
        Assert.Equal((BrandType.VOLTANE, BrandType.NONE), (new BrandDataSO().GetBrandType("voltane"), new BrandDataSO().GetBrandType("Voltane")));
    }

    /// <summary>
    /// Writes the same ids in the same order into the sticker and the page records, so both agree
    /// on catalogue order. The franchise goes in twice, as Ip and as CharacterFilter.
    /// </summary>
    static (string, string)[] Pages(params (string Id, string Pack, string Ip)[] pages) =>
    [
        ("Data/Catalogue/Manifests/StickerManifestData.xml", $"<StickerManifestSO><stickersSaveList>{string.Concat(pages.Select(p =>
            $"<S StickerID='{p.Id}' IsFree='true' Ip='{p.Ip}' />"))}</stickersSaveList></StickerManifestSO>"),
        ("Data/Catalogue/ColoringPages/ColoringPages.xml", $"<ColoringPageSO><ColoringPages>{string.Concat(pages.Select(p =>
            $"<P PageXmlId='{p.Id}' PackKey='{p.Pack}' CharacterFilter='{p.Ip}' />"))}</ColoringPages></ColoringPageSO>"),
    ];
}
