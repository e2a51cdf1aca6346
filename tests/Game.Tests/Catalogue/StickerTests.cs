/*
 * Checks what a sticker derives from its own fields and how stickers from different tables become
 * one catalogue. The three theories build StickerAssetData by hand, without a running program, and
 * compare asset paths, bundle names and sort orders. The last two tests start a CatalogueApp, one
 * with a user table saved before a restart and one with an id listed twice, and look at what
 * app.Data then holds.
 */
namespace Game.Tests.Catalogue;

public class StickerTests
{
    /// <summary>
    /// The parts before the last dot become folders, and the last part names the file. A free
    /// sticker's path lies under Core/IPs; otherwise it is in lower case under ips, while the
    /// thumbnail's path stays the same. An id without a dot gets neither the Textures or Models
    /// folder nor the tex_ or mdl_ prefix.
    /// </summary>
    [Theory]
    [InlineData("A.B.C", true, "Core/IPs/A/B/Textures/tex_C_color", "Core/IPs/A/B/Models/mdl_C", "Thumbnails/A/B/Textures/tex_C_ui_512")]
    [InlineData("A.B.C", false, "ips/a/b/textures/tex_c_color", "ips/a/b/models/mdl_c", "Thumbnails/A/B/Textures/tex_C_ui_512")]
    [InlineData("Alone", true, "Core/IPs/Alone_color", "Core/IPs/Alone", "Thumbnails/Alone_ui_512")]
    [InlineData("A.", true, "Core/IPs/A/Textures/tex__color", "Core/IPs/A/Models/mdl_", "Thumbnails/A/Textures/tex__ui_512")]
    public void An_id_leads_to_its_assets(string id, bool free, string color, string mesh, string thumbnail)
    {
        var sticker = new StickerAssetData { StickerID = id, IsFree = free };
        Assert.Equal([color, mesh, thumbnail], [sticker.EmbeddedColorPath, sticker.meshPath, sticker.EmbeddedThumbnailPath]);
    }

    /// <summary>
    /// A playset drawing uses only the last part of its Ip, so fox.Pack1.Playsets.den gives
    /// playset_den. A prop has no bundle, nor has a sticker without an Ip.
    /// </summary>
    [Theory]
    [InlineData(StickerType.Sticker, "fox", "sticker_pack_fox")]
    [InlineData(StickerType.PlaysetDrawing, "fox.Pack1.Playsets.den", "playset_den")]
    [InlineData(StickerType.DressUp, "fox", "dressup_fox")]
    [InlineData(StickerType.Prop, "fox", "")]
    [InlineData(StickerType.Sticker, "", "")]
    public void The_kind_says_which_pack_brings_a_sticker(StickerType type, string ip, string bundle) =>
        Assert.Equal(bundle, new StickerAssetData { StickerType = type, Ip = ip }.AssetBundleName);

    /// <summary>
    /// Equal stickers keep their order in the array, also in reverse: PropFirst gives b a c and its
    /// reverse a c b, not c a b, because only the comparison is turned round and not the finished
    /// list.
    /// </summary>
    [Theory]
    [InlineData(StickerDataOrder.StickerFirst, false, "a c b")]
    [InlineData(StickerDataOrder.PropFirst, false, "b a c")]
    [InlineData(StickerDataOrder.PropFirst, true, "a c b")]
    [InlineData(StickerDataOrder.MostRecentlyUsed, false, "c b a")]
    [InlineData(StickerDataOrder.ColoringPageUnlockDate, false, "b c a")]
    [InlineData(StickerDataOrder.ColoringPageNewlyUnlockedFirst, false, "c a b")]
    [InlineData(StickerDataOrder.StickerUnlockedFirst, false, "a b c")]
    [InlineData(StickerDataOrder.ValidFirst, true, "a b c")]
    public void Orders(StickerDataOrder order, bool reverse, string expected)
    {
        // Each sticker stands out in one way: a is locked, b is a prop and c is newly unlocked.
        // The two dates rank them differently, so a mix-up of the dates would show.
        StickerAssetData[] stickers =
        [
            new() { StickerID = "a", LastUsedDate = new DateTime(2024, 1, 1), PageUnlockDate = new DateTime(2024, 3, 1), IsStickerLocked = true },
            new() { StickerID = "b", LastUsedDate = new DateTime(2024, 1, 2), PageUnlockDate = new DateTime(2024, 1, 1), StickerType = StickerType.Prop },
            new() { StickerID = "c", LastUsedDate = new DateTime(2024, 1, 3), PageUnlockDate = new DateTime(2024, 2, 1), IsColoringPageNewlyUnlocked = true },
        ];
        Assert.Equal(expected, string.Join(' ', stickers.SortStickerData(order, reverse).Select(s => s.StickerID)));
    }

    [Fact]
    public void The_table_of_an_earlier_version_is_merged_once()
    {
        using var app = new CatalogueApp();
        var old = new StickerManifest();
        old.AddStickerData(new StickerData { StickerID = "fox.Pack1.red", Ip = "wolf", Facing = StickerFacing.Right, IsScan = true, WasColored = true, LastUsedDate = new DateTime(2020, 1, 1) });
        old.AddStickerData(new StickerData { StickerID = "gone.Pack1.one", Ip = "gone", StickerType = StickerType.DressUp, PageUnlockDate = new DateTime(2021, 2, 3, 4, 5, 6, DateTimeKind.Utc) });
        // Written while the first run is still up; the restart below is what reads it.
        old.Save(OrvaneDataService.UserStickerManifestPath);

        app.Restart();
        var known = app.Data.GetStickerData("fox.Pack1.red")!;
        // The old table overrides Ip, Facing and IsScan, while IsFree stays as the catalogue has
        // it. WasColored and LastUsedDate are not taken over, and no picture of this sticker has
        // been saved.
        Assert.Equal(("wolf", StickerFacing.Right, true, true, false), (known.Ip, known.Facing, known.IsScan, known.IsFree, known.WasColored));
        Assert.Equal(DateTime.MinValue, known.LastUsedDate);

        // An id that the catalogue doesn't have joins as the plain StickerData of the old table,
        // with its type and date kept.
        var joined = Assert.IsType<StickerData>(app.Data.GetStickerData("gone.Pack1.one"));
        Assert.Equal((StickerType.DressUp, new DateTime(2021, 2, 3, 4, 5, 6, DateTimeKind.Utc)), (joined.StickerType, joined.PageUnlockDate));
        // Five from the catalogue and the one that joined; fox.Pack1.red is merged into its entry
        // and not counted again.
        Assert.Equal(6, app.Data.StickersCount);
    }

    [Fact]
    public void A_sticker_that_is_listed_twice_stops_nothing()
    {
        using var app = new CatalogueApp(("Data/Catalogue/Manifests/StickerManifestData.xml", """
            <StickerManifestSO><stickersSaveList><S StickerID="a" Ip="first" /><S StickerID="a" Ip="second" /><S StickerID="b" /></stickersSaveList></StickerManifestSO>
            """));
        // The first entry wins. The second is reported and skipped, and b after it is still read,
        // which makes two.
        Assert.Equal("first", app.Data.GetStickerData("a")!.Ip);
        Assert.Equal(2, app.Data.StickersCount);
        Assert.Contains(app.Complaints, c => c.Contains("'a' stands in the catalogue twice"));
    }
}
