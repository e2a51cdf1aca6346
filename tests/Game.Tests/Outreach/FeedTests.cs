/*
 * Serves feeds and pictures from a local FaultyHost and checks what the announcement, icon and
 * cross promotion services make of them. Each test puts its answer into host.Files under the name
 * that the service will ask for, then drives the returned request until it has a result or ends. A
 * separate test runs the store of seen Guids on a stream in memory. The address of the feeds is
 * static, so the constructor sets it and Dispose takes it back.
 */
using System.Text;
using Game.Tests.Content;

namespace Game.Tests.Outreach;

/// <summary>News and other programs from servers that answer as none should.</summary>
public sealed class FeedTests : IDisposable
{
    readonly TestApp test = new(GameTypes.Register, null, TestApp.BuiltIn);
    readonly FaultyHost host = new();

    public FeedTests()
    {
        // Set before the loader runs, so that whatever it starts already finds the host's address.
        Addresses.Feeds = host.Address;
        GameLoader.InitializeGameLoader();
    }

    /// <summary>
    /// The name under which the host must hold the news. It is derived with FeedAddress, as a name
    /// written out here would go stale when the scheme changes.
    /// </summary>
    static string NewsFile => Path.GetFileName(FeedAddress.Of("http://host", "announcements", "store_a", 2));

    public void Dispose()
    {
        // The address is static and would otherwise outlive this test and point the next one to a
        // host that is gone.
        Addresses.Feeds = null;
        host.Dispose();
        test.Dispose();
    }

    /// <summary>
    /// A count of null means that the feed can't be read and gives no collection at all; 0 means
    /// that it was read and holds nothing to show.
    /// </summary>
    [Theory]
    [InlineData("""{"announcements":[{"id":"{0}","priority":1},{"id":"{1}","priority":2}]}""", 2)]
    [InlineData("""{"announcements":[{"id":"{0}","version_filter":"0.1","version_op":3}]}""", 0)]
    [InlineData("{}", 0)]
    [InlineData("\uFEFF{\"announcements\":[{\"id\":\"{0}\"}]}", 1)]       // as some editors on Windows save it
    [InlineData("""{"announcements":[{"id":"no id"}]}""", null)]
    [InlineData("""{"announcements":[{"id":"{0}","headline":null,"side_image":null}],"headlines":null}""", 1)]
    [InlineData("""{"announcements":null}""", 0)]
    [InlineData("<html>Please log in</html>", null)]
    [InlineData("", null)]
    public void A_feed_gives_its_news_or_none_and_what_was_seen_is_old_from_then_on(string feed, int? count)
    {
        // Fresh ids for each case, since an id that was seen before would count as old in the
        // first run.
        feed = feed.Replace("{0}", Guid.NewGuid().ToString()).Replace("{1}", Guid.NewGuid().ToString());
        host.Files[NewsFile] = new(Encoding.UTF8.GetBytes(feed));
        var builder = new AnnouncementServiceBuilder { enableEtagCaching = false, reuseInstances = false };
        // The second run gets the same feed again: all that was new in the first must now be among
        // the old.
        for (int run = 0; run < 2; run++)
        {
            var news = Result(builder.GetService().GetAnnouncements());
            // Adding null to null gives null, so this line also covers the feeds that give no
            // collection.
            Assert.Equal(count, news?.NewAnnouncements.Count + news?.OldAnnouncements.Count);
            Assert.Equal(run == 0 ? count : news == null ? null : 0, news?.NewAnnouncements.Count);
            Assert.Equal(news?.NewAnnouncements.OrderByDescending(n => n.Priority), news?.NewAnnouncements);
        }
        // Only a feed that can't be read may leave a complaint; an empty one is no error.
        Assert.Equal(count == null, test.Complaints.Any());
    }

    [Fact]
    public void The_list_of_news_is_in_the_language_that_was_chosen_since()
    {
        host.Files[NewsFile] = new(Encoding.UTF8.GetBytes($$"""
            {"announcements":[{"id":"{{Guid.NewGuid()}}","headline":"h"}],
             "headlines":[{"id":"h","localized_texts":[{"language":"en","text":"New"},{"language":"fr","text":"Nouveau"}]}]}
            """));
        test.App.Screen.Change(new(1280, 720), 1);
        test.Open("SCN_MainMenu");
        test.Seconds(2);
        // The panel is not active yet, so the search has to include inactive objects.
        var list = test.App.Scenes.FindAll<AnnouncementsPanel>(inactive: true).Single();
        list.Show();
        test.Until(() => list.headline.Value == "New");
        // Hidden while the language changes, so that the text can only come right by showing the
        // list anew. The last assertion follows without a wait, so Show itself must set the
        // headline.
        list.Object.ActiveSelf = false;
        Localisation.Instance.SetLanguage(Localisation.Instance.Languages.Single(language => language.Code == "fr"));
        list.Show();
        Assert.Equal("Nouveau", list.headline.Value);
    }

    [Fact]
    public void A_feed_that_is_too_long_costs_no_time_and_no_setting()
    {
        // Priorities run from 0 to 1999, in rising order. The service keeps 20 and puts the
        // highest first, so the first one found has 1999.
        string news = string.Join(',', Enumerable.Range(0, 2000).Select(i => $$"""{"id":"{{Guid.NewGuid()}}","headline":"h","priority":{{i}}}"""));
        string feed = $$"""{"announcements":[{{news}}],"headlines":[{"id":"h","localized_texts":[{"language":"en","text":"{{new string('<', 300_000)}}"}]}]}""";
        host.Files[NewsFile] = new(Encoding.UTF8.GetBytes(feed));
        var builder = new AnnouncementServiceBuilder { reuseInstances = false };
        var found = Result(builder.GetService().GetAnnouncements())!.NewAnnouncements;
        Assert.Equal((20, 1999), (found.Count, found[0].Priority));
        // Of the 300,000 characters 2000 are left, and each < has become the similar ‹.
        Assert.True(found[0].TryGetHeadline("en", out var headline) && headline.Text == new string('‹', 2000));

        // Valid JSON, but two bytes more than 1 MiB because of the line breaks. It is refused for
        // its length and not for its content.
        host.Files[NewsFile] = new(Encoding.UTF8.GetBytes("{}" + new string('\n', 1 << 20)));
        Assert.Null(Result(builder.GetService().GetAnnouncements()));
        test.App.Settings.Save();
        // Caching by etag is not switched off in this test, so this also shows that no long feed
        // has ended up in the settings.
        Assert.True(new FileInfo(Path.Combine(test.Folder, "settings.txt")).Length < 10_000);
    }

    [Theory]
    [InlineData("a1", "picture", true)]
    [InlineData("../../settings.txt", "picture", true)]
    [InlineData("a1", "login", false)]
    [InlineData("a1", "giant", false)]
    [InlineData(null, "picture", false)]
    public void Only_pictures_are_kept_and_only_in_their_folder(string? checksum, string kind, bool isShown)
    {
        // The giant is a real picture, but 5000 pixels wide, and is refused all the same.
        byte[] sent = kind == "login" ? "<html>Please log in</html>"u8.ToArray() : new Texture(kind == "giant" ? 5000 : 4, 4).EncodePng();
        host.Files["a.png"] = new(sent);
        var icons = new RemoteIconSet(new RemoteIcon("a.png", checksum));
        // Asked for twice, so that the second time shows whether the picture was kept.
        for (int time = 0; time < 2; time++)
        {
            var request = new AnnouncementServiceBuilder().IconDownloadService.GetIconTexture(icons, preferSmallerVersion: false);
            // MoveNext drives the request and is called only as long as there is no texture. The
            // wait ends with the texture or with the end of the request.
            test.Until(() => request.Texture != null || !request.MoveNext());
            Assert.Equal(isShown, request.Texture != null);
        }
        string work = Path.Combine(test.Folder, "Data");     // the child's, written by a worker meanwhile
        // Looks for the bytes that were sent in every file below the test's folder, whatever its
        // name, so a picture that was written to a wrong place is found too.
        string[] made = [.. Directory.GetFiles(test.Folder, "*", SearchOption.AllDirectories)
            .Where(file => !file.StartsWith(work) && File.ReadAllBytes(file).AsSpan().IndexOf(sent) >= 0)];
        Assert.Equal(isShown ? 1 : 0, made.Length);
        Assert.All(made, file => Assert.StartsWith(Path.Combine(test.Folder, "AnnouncementsImagesCacheRoot"), file));
        // A picture that was kept is fetched once and then read from the folder. A refused one is
        // fetched both times, and one without a checksum is never asked for.
        Assert.Equal(isShown ? 1 : checksum == null ? 0 : 2, host.Asked.Count(question => question == "GET a.png"));
    }

    [Fact]
    public void A_picture_that_cannot_be_kept_is_shown_all_the_same()
    {
        File.WriteAllText(Path.Combine(test.Folder, "AnnouncementsImagesCacheRoot"), "in the way of the folder");
        host.Files["a.png"] = new(new Texture(4, 4).EncodePng());
        var icons = new RemoteIconSet(new RemoteIcon("a.png", "a1"));
        var request = new AnnouncementServiceBuilder().IconDownloadService.GetIconTexture(icons, preferSmallerVersion: false);
        test.Until(() => request.Texture != null || !request.MoveNext());
        Assert.NotNull(request.Texture);
    }

    /// <summary>
    /// B comes before A because products are sorted by rising priority and B has none. C is left
    /// out as inactive, and so is the product that carries the program's own bundle id. Version 1.7
    /// is accepted and 2.0 is not; the version with eleven digits is too large for an int and must
    /// not throw.
    /// </summary>
    [Theory]
    [InlineData("""{"version":"1.7","products":[{"name":"A","store_a_bundle_id":"a","priority":2},{"name":"B","custom_url":"https://b.example"},{"name":"C","is_active":false}]}""", "BA")]
    [InlineData("""{"version":"1","products":[{"name":"A","store_a_bundle_id":null,"icon":null,"custom_url":null},{"name":null}],"cta_campaign":null}""", "A")]
    [InlineData("""{"version":"1","products":[{"name":"self","store_a_bundle_id":"com.wrenfield.orvane"}]}""", "")]
    [InlineData("""{"version":"2.0","products":[{"name":"A"}]}""", "")]
    [InlineData("""{"version":"99999999999.0","products":[{"name":"A"}]}""", "")]
    [InlineData("no json", "")]
    public void What_cannot_be_read_is_replaced_by_the_campaign_that_is_built_in(string feed, string names)
    {
        host.Files[Path.GetFileName(FeedAddress.Of("http://host", "campaigns", "store_a", 5))] = new(Encoding.UTF8.GetBytes(feed));
        var builder = new CrossPromoBuilder { defaultStoreCampaignJson = "Data/Outreach/Campaign", enableEtagCaching = false };
        builder.Init();
        var request = builder.BuildCrossPromoService().GetCampaign();
        test.Until(() => !request.MoveNext());
        Assert.Equal(names, string.Concat(request.Campaign!.Products.Select(product => product.Name)));
    }

    [Fact]
    public void The_last_200_news_are_remembered_also_after_a_write_that_was_cut_off()
    {
        var file = new MemoryStream();
        // The collection gets a new wrapper each time it opens its file, while the bytes stay in
        // the one MemoryStream.
        var memory = new StreamGuidCollection(() => new Unclosed(file), 200);
        Guid[] all = [.. Enumerable.Range(0, 250).Select(_ => Guid.NewGuid())];
        // Gives two saves, one of two Guids and one of a single Guid, so that adding to an
        // existing file is covered as well.
        foreach (var some in all[..3].Chunk(2))
        {
            memory.GetNewGuidsSet(some).Save();
        }
        // Five bytes are less than the 16 of a Guid, so the last entry is left incomplete, as
        // after a write that broke off.
        file.SetLength(file.Length - 5);
        memory.GetNewGuidsSet(all[2..]).Save();
        // 200 Guids of 16 bytes take 3200 bytes, and two more belong to the file. The 248 given
        // here are thus cut to the last 200, and the broken entry has not shifted them.
        Assert.Equal(3202, file.Length);
        Assert.All(all[^200..], guid => Assert.True(memory.Contains(guid)));
        // The all-zero Guid must count as an entry like the others. The length stays the same, so
        // an older one has made room for it.
        memory.GetNewGuidsSet([Guid.Empty]).Save();
        Assert.True(memory.Contains(Guid.Empty));
        Assert.Equal(3202, file.Length);
    }

    /// <summary>
    /// Steps the request until it yields a collection or ends. Null means that it ended without
    /// one.
    /// </summary>
    IAnnouncementCollection? Result(IEnumerator<IAnnouncementCollection?> request)
    {
        test.Until(() => request.Current != null || !request.MoveNext());
        return request.Current;
    }

    /// <summary>The collection closes its file after each use.</summary>
    sealed class Unclosed(MemoryStream file) : Stream
    {
        /// <summary>
        /// All members pass on to the shared MemoryStream, its position included, but Dispose is
        /// not overridden. Closing the wrapper therefore leaves the stream open for the next use
        /// and for the test's own look at its length.
        /// </summary>
        public override bool CanRead => true;
        public override bool CanSeek => true;
        public override bool CanWrite => true;
        public override long Length => file.Length;
        public override long Position { get => file.Position; set => file.Position = value; }
        public override void Flush() { }
        public override int Read(byte[] buffer, int offset, int count) => file.Read(buffer, offset, count);
        public override long Seek(long offset, SeekOrigin origin) => file.Seek(offset, origin);
        public override void SetLength(long value) => file.SetLength(value);
        public override void Write(byte[] buffer, int offset, int count) => file.Write(buffer, offset, count);
    }
}
