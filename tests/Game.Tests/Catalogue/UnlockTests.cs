/*
 * Tests how finished pages open further pages and playsets, on a CatalogueApp whose two XML files
 * are replaced by small tables. Lock adds the stickers a to d to the loaded manifest and closes
 * pages and stickers by letter, so a test calls it before it asks the data service anything. The
 * tests then let the service unlock or save something and compare what has opened, the stored
 * counters and the complaints.
 */
namespace Game.Tests.Catalogue;

/// <summary>Nothing in the catalogue is locked, so these tests bring records that are.</summary>
public sealed class UnlockTests : IDisposable
{
    /// <summary>
    /// The pages stand in the order 3, -1, 0, 2, 1, so a right result shows that UnlockOrder
    /// decides and not the place in the file. The page "hidden" would come before b, but
    /// ShowContent keeps it out of the line. The playset "never" names no price and stays locked to
    /// the end.
    /// </summary>
    readonly CatalogueApp app = new(
        ("Data/Catalogue/ColoringPages/ColoringPages.xml", """
            <ColoringPageSO><ColoringPages>
              <Page PageKey="d" PackKey="cat" UnlockOrder="3" />
              <Page PageKey="a" PackKey="cat" UnlockOrder="-1" />
              <Page PageKey="hidden" PackKey="cat" UnlockOrder="0" ShowContent="false" />
              <Page PageKey="c" PackKey="cat" UnlockOrder="2" />
              <Page PageKey="b" PackKey="cat" UnlockOrder="1" />
            </ColoringPages></ColoringPageSO>
            """),
        ("Data/Catalogue/Manifests/PlaysetManifestData.xml", """
            <PlaysetManifestSO><playsets>
              <Playset playsetID="never" isLocked="true" />
              <Playset playsetID="dear" isLocked="true" coloringPagesForUnlock="2" />
              <Playset playsetID="cheap" isLocked="true" coloringPagesForUnlock="1" />
            </playsets></PlaysetManifestSO>
            """));

    public void Dispose() => app.Dispose();

    [Fact]
    public void Pages_open_one_by_one_and_pay_for_the_next_playset_in_line()
    {
        Lock(pages: "bcd", stickers: "abcd");
        // Opening b brings the counter to 1, too little for "dear", which costs 2. Opening c makes
        // it 2, so "dear" opens and the counter falls to 0. Opening d pays the 1 for "cheap".
        // After that no page is left, and the call gives null and counts nothing.
        foreach (var (page, playsets, counter) in new (string?, string,
            int)[] { ("b", "", 1), ("c", "dear", 0), ("d", "dear cheap", 0), (null, "dear cheap", 0) })
        {
            Assert.Equal(page, app.Data.UnlockNextColoringPageForSticker("a")?.StickerID);
            Assert.Equal(playsets, string.Join(' ', app.Data.GetAllPlaysetData().Where(p => !p.isLocked).Select(p => p.playsetID)));
            Assert.Equal(counter, app.App.Settings.GetInt(SettingsStoreKeys.ColoringPagesSinceUnlockKey));
            Assert.Equal(playsets == "" ? 0 : 1, app.App.Settings.GetInt(SettingsStoreKeys.NewPlaysetUnlocked));
        }
        Assert.Empty(app.Complaints);
    }

    [Theory]
    [InlineData("cd", "bcd", false)]
    [InlineData("bcd", "bcd", true)]
    [InlineData("", "", false)]
    public void A_page_opens_only_when_every_open_one_has_earned_its_sticker(string closedPages, string lockedStickers, bool opens)
    {
        // With "cd" closed, a and b are open, but b's sticker is still locked, so the answer is
        // no. With "bcd" closed, a is the one open page and has its sticker, so the next may open.
        Lock(closedPages, lockedStickers);
        Assert.Equal(opens, app.Data.ShouldUnlockColoringPageForSticker("a"));
    }

    [Fact]
    public void Ready_pictures_go_to_locked_stickers_only_and_an_unknown_one_stops_nothing()
    {
        Lock(pages: "bcd", stickers: "bcd");
        var picture = CatalogueApp.Picture(90);
        var gifts = new ManualStickerUnlocker
        {
            textureDataList = [.. new[] { "nobody", "a", "b" }.Select(id => new ManualStickerUnlocker.StickerTextureData
            {
                stickerID = id, uiTexture = picture, colorTexture = picture, compositeImage = picture, shouldUnlockNextColoringPage = true,
            })],
        };
        app.Wait(gifts.SaveToUserData().ContinueWith(done => done.IsCompletedSuccessfully, TaskScheduler.Default));
        // The sticker a is already unlocked and "nobody" is not in the table, so files appear for
        // b alone. The names are sorted because GetFiles promises no order.
        Assert.Equal(["b_UserColor.jpg", "b_UserComposite.jpg", "b_UserUI_512.jpg"],
            Directory.GetFiles(app.PathOf("Data/UserStickers")).Select(Path.GetFileName).Order());
        Assert.Equal(["c"], app.Data.GetStickerDataForUncoloredPages().Select(page => page.StickerID));
        Assert.Contains("nobody", Assert.Single(app.Complaints));
    }

    void Lock(string pages, string stickers)
    {
        // The records go into the very table that the data service reads, so they count from the
        // next call on.
        var table = app.App.Assets.Load<StickerManifestSO>("Data/Catalogue/Manifests/StickerManifestData")!;
        foreach (char id in "abcd")
        {
            table.AddStickerData(new Lockable { StickerID = $"{id}", Ip = "cat", IsColoringLocked = pages.Contains(id), IsStickerLocked = stickers.Contains(id) });
        }
    }

    /// <summary>
    /// Stores both flags, so that Lock can set them and an unlocking can change them.
    /// </summary>
    sealed class Lockable : StickerRecord
    {
        public override bool IsStickerLocked { get; set; }
        public override bool IsColoringLocked { get; set; }
    }
}
