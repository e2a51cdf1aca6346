/*
 * Runs an app against a web host that the test controls and checks what is fetched, kept, replaced
 * or refused. Each test gets its own host and temporary folder from the constructor, changes the
 * host's answers, and starts one app or several in a row over the same folder, so that what one
 * has left on the disk is what the next one finds. Start returns an app only after it has taken in
 * the host's list. Time is mostly moved by hand with Test.Seconds, while Test.Until waits for work
 * in the background, often by counting the questions in host.Asked.
 */
using System.Text;

namespace Game.Tests.Content;

/// <summary>Fetching bundles from a host, against all that can go wrong on the way.</summary>
public sealed class DownloadTests : IDisposable
{
    readonly FaultyHost host = new();
    readonly string folder = Directory.CreateTempSubdirectory("orvane-test-").FullName;

    public DownloadTests()
    {
        // The third name climbs out of the folder and must be dropped. Start waits for a count of
        // exactly 2, so the tests that begin with this list would hang there if it were let in.
        host.Files[Utility.AssetBundlesVersionFileName] = new(StoreApp.ListOf(("fox", 1), ("owl", 1), ("../../../escaped", 1)));
        host.Files["fox.tpa"] = new(StoreApp.PackOf("<Wood />"));
        host.Files["owl.tpa"] = new(StoreApp.PackOf("<Barn />"));
    }

    /// <summary>
    /// The tests dispose of their apps before this runs, so no app is still at work in the folder
    /// when it is deleted.
    /// </summary>
    public void Dispose()
    {
        host.Dispose();
        Directory.Delete(folder, recursive: true);
    }

    /// <summary>
    /// Four apps follow each other over one folder: one fetches fox, one has no host, one gets a
    /// new list but no packs, and one gets both. The fetched fox must stay readable until its
    /// successor has really arrived.
    /// </summary>
    [Fact]
    public void What_was_fetched_stays_without_the_host_and_a_newer_one_takes_its_place()
    {
        using (var first = Start())
        {
            Assert.Equal(2, first.Store.GetNumAssetBundles());          // the third would lie outside its folder
            Assert.False(first.Assets.IsAssetBundleAvailable("fox"));
            List<string> asked = [];
            AssetDownloadEvent listen = asked.Add;
            AssetBundleManager.AssetBundleDownloadEvent += listen;
            // Names are compared without regard to case, so the second fox is dropped, while the
            // unknown elk is announced all the same. The event is static and is raised within the
            // call, which is why the listener can be taken off right afterwards.
            first.Assets.DownloadAssetBundlesAsync(["Fox", "fox", "elk"]);
            AssetBundleManager.AssetBundleDownloadEvent -= listen;
            Assert.Equal(["Fox", "elk"], asked);
            Assert.True(first.Assets.IsAssetBundleDownloadActiveOrPending("FOX"));
            first.Test.Until(() => first.Assets.IsAssetBundleAvailable("fox"));
            Assert.Equal(("<Wood />", 1, 0), (first.Read("FOX"), first.Assets.GetDownloadProgress("fox"), first.Store.DownloadQueueSize));
        }
        // From here the host answers 404 to everything, its list included.
        host.Files.Clear();
        string program = Directory.CreateDirectory(Path.Combine(folder, "program", Utility.AssetBundlesOutputPath)).FullName;
        File.WriteAllBytes(Path.Combine(program, Utility.AssetBundlesVersionFileName), StoreApp.ListOf(("fox", 3)));       // it was updated, and has no packs beside it
        using (var alone = new StoreApp(host, folder))
        {
            Assert.Equal("<Wood />", alone.Read("fox"));
            Assert.Equal(AssetBundleState.NotDownloaded, alone.Store.GetAssetBundleState("owl"));
        }
        // The new list no longer names owl, which turns its state from NotDownloaded to Invalid.
        // Fox is now at version 2, but its pack is still missing on the host.
        host.Files[Utility.AssetBundlesVersionFileName] = new(StoreApp.ListOf(("fox", 2)));
        using (var cut = new StoreApp(host, folder))        // a list, and then no more
        {
            // The first HEAD came from the download at the top, so the second proves that the
            // update was tried. Only after it has failed does it mean something that the old fox
            // can still be read.
            cut.Test.Until(() => host.Asked.Count(question => question == "HEAD fox.tpa") == 2 && cut.Store.DownloadQueueSize == 0);
            Assert.Equal((AssetBundleState.Invalid, "<Wood />"), (cut.Store.GetAssetBundleState("owl"), cut.Read("fox")));
        }
        // This entry has an extension of its own, so the pack is asked for as fox.pack while the
        // bundle is still read as fox. The old fox.tpa has to go once the new file is in place.
        host.Files[Utility.AssetBundlesVersionFileName] = new(StoreApp.ListOf(("fox.pack", 2)));
        host.Files["fox.pack"] = new(StoreApp.PackOf("<Meadow />"));
        using var later = new StoreApp(host, folder);
        later.Test.Until(() => host.Asked.Contains("GET fox.pack") && later.Store.DownloadQueueSize == 0);     // by itself
        Assert.Equal("<Meadow />", later.Read("fox"));
        Assert.False(File.Exists(Path.Combine(later.Fetched, "fox.tpa")));
    }

    /// <summary>
    /// Version 2 is published while version 1 is halfway through. If the older pack were entered as
    /// version 2 when it is complete, the second GET at the end would never come.
    /// </summary>
    [Fact]
    public void What_is_published_while_the_older_one_still_comes_is_fetched_too()
    {
        using var app = Start();
        app.Test.Seconds(3590);         // the next look at the list is near
        var rest = new TaskCompletionSource();
        // Ten bytes come at once and the others when rest is set. The host looks up its answer
        // once per question, so replacing the entry below doesn't change the transfer that is
        // under way.
        host.Files["fox.tpa"] = host.Files["fox.tpa"] with { Sent = 10, Rest = rest.Task };
        app.Assets.DownloadAssetBundleAsync("fox");
        app.Test.Until(() => host.Asked.Contains("GET fox.tpa"));
        host.Files[Utility.AssetBundlesVersionFileName] = new(StoreApp.ListOf(("fox", 2), ("owl", 1)));
        host.Files["fox.tpa"] = new(StoreApp.PackOf("<Meadow />"));
        // 3590 and 10 seconds make 3600, when the list is asked for again. The first question for
        // a .dat came at the start, hence the count of 2.
        app.Test.Seconds(10);
        app.Test.Until(() => host.Asked.Count(question => question.EndsWith(".dat")) == 2);
        // The host notes a question before it answers, so the count alone doesn't show that the
        // new list has arrived. The older pack is held back a little longer for that.
        app.Test.Seconds(1);
        rest.SetResult();
        app.Test.Until(() => app.Assets.IsAssetBundleAvailable("fox"));
        app.Test.Seconds(3600);
        app.Test.Until(() => host.Asked.Count(question => question == "GET fox.tpa") == 2);
    }

    /// <summary>
    /// The saved list is read while the app still runs, so nothing that is written on disposal can
    /// make this pass.
    /// </summary>
    [Fact]
    public void What_has_come_is_there_also_after_the_program_was_killed()
    {
        using var app = Start();
        Assert.Equal("came", app.Download("fox"));
        app.Test.App.Files.Finish();
        var list = DatabaseFile.Decode(File.ReadAllBytes(Path.Combine(app.Fetched, Utility.AssetBundlesVersionFileName)));
        Assert.Equal(AssetBundleState.Available, AssetBundleInfoListHelper.GetAssetBundleInfo("fox", list.lstAssetBundleInfo)!.state);
    }

    /// <summary>
    /// The second app begins the update of owl by itself and gets stuck after ten bytes. Fox must
    /// come through all the same, without waiting for that transfer to end.
    /// </summary>
    [Fact]
    public void What_a_child_waits_for_comes_before_newer_versions_of_what_is_here()
    {
        using (var first = Start())
        {
            Assert.Equal("came", first.Download("owl"));
        }
        host.Files[Utility.AssetBundlesVersionFileName] = new(StoreApp.ListOf(("fox", 1), ("owl", 2)));
        host.Files["owl.tpa"] = host.Files["owl.tpa"] with { Sent = 10, Stalls = true };
        using var app = new StoreApp(host, folder);
        app.Test.Until(() => host.Asked.Count(question => question == "GET owl.tpa") == 2);
        Assert.Equal("came", app.Download("fox"));
        // Both versions of owl have the same content here, so this shows that the old pack stays
        // readable while its update hangs, and not which version is read.
        Assert.Equal("<Barn />", app.Read("owl"));
    }

    /// <summary>
    /// Each row has the fault, the beginning of the error text, and the name of the DialogString
    /// that is shown. A new fault on the host's side also needs an arm in the switch of the test
    /// below, or it gets a whole pack.
    /// </summary>
    public static TheoryData<string, string, string> Faults => new()
    {
        { "missing", "The server answered 404 - HTTP/1.1 404 Not Found", "ErrorGenericDownload" },
        { "broken server", "The server answered 500 - HTTP/1.1 500 Oops", "ErrorGenericDownload" },
        { "no length", "Invalid Header Response", "ErrorGenericDownload" },
        { "cut", "The response ended prematurely", "ErrorGenericDownload" },
        { "damaged", "'Fox/Home.xml' is damaged", "ErrorGenericDownload" },
        { "login page", "this is no pack, or it is damaged", "ErrorGenericDownload" },
        { "endless", "the answer is too long", "ErrorGenericDownload" },
        { "huge", "Insufficient Space", "ErrorInsufficientDiskSpace_Download" },
        { "stalls", "Connection timed out", "ErrorConnectionTimeout" },
        { "no network", "No Wifi", "ErrorNoInternetConnection" },
        { "opted out", "No Wifi", "RequestUserDownloadPermission" },
    };

    /// <summary>
    /// Each fault must give its error and exactly one dialog, leave no trace of the bundle, and not
    /// stand in the way of a second attempt.
    /// </summary>
    [Theory]
    [MemberData(nameof(Faults))]
    public void A_download_that_fails_says_so_leaves_nothing_and_can_be_tried_again(string fault, string error, string dialog)
    {
        using var app = Start();
        byte[] pack = host.Files["fox.tpa"].Body;
        // The damaged pack has one byte set to zero and keeps its length, so only a look at the
        // content can find it. The huge one only claims its size in the header. The endless one
        // gives a length to HEAD, but none to GET. The last two rows of Faults fall to the
        // default, as their fault lies in the app and not on the host.
        host.Files["fox.tpa"] = fault switch
        {
            "missing" => new([], "404 Not Found"),
            "broken server" => new([], "500 Oops"),
            "no length" => new(pack, Length: ""),
            "cut" => new(pack, Sent: pack.Length / 2),
            "damaged" => new([.. pack.Select((value, place) => place == pack.AsSpan().IndexOf("Wood"u8) ? (byte)0 : value)]),
            "login page" => new("<html>Please log in</html>"u8.ToArray()),
            "endless" => new(pack, IsEndless: true),
            "huge" => new(pack, Length: "9000000000000000"),
            "stalls" => new(pack, Sent: pack.Length / 2, Stalls: true),
            _ => new(pack),
        };
        app.Reach = fault == "no network" ? Reachability.None : Reachability.LocalNetwork;
        app.Test.App.Settings.Set(SettingsStoreKeys.ArePellimorDownloadsOptedIn, fault == "opted out" ? 0 : 1);
        // Where the dialog is a question, as for a user who has opted out, No makes the download
        // fail.
        app.Answer = DialogResult.No;

        Assert.StartsWith(error, app.Download("fox"));
        Assert.Equal([Enum.Parse<DialogString>(dialog).GetLocalisedString()], app.Shown);
        Assert.Equal((AssetBundleState.NotDownloaded, 0), (app.Store.GetAssetBundleState("fox"), app.Assets.GetDownloadProgress("fox")));
        // Only the list may remain, so a half-written pack would be noticed. It is waited for, as
        // the file may go a little after the error is told.
        app.Test.Until(() => Directory.GetFiles(app.Fetched) is [var only] && only.EndsWith(".dat"));

        (app.Reach, app.Answer, host.Files["fox.tpa"]) = (Reachability.LocalNetwork, DialogResult.Yes, new(pack));
        // The setting is not put back for the row that opted out, so there it is the Yes to the
        // question that lets the download through.
        Assert.Equal("came", app.Download("fox"));
    }

    /// <summary>
    /// With a count of 2 there are three transfers, the first and two more, but only one HEAD,
    /// since the repetition begins after it.
    /// </summary>
    [Fact]
    public void A_transfer_that_breaks_off_is_begun_anew_as_often_as_was_set()
    {
        using var app = Start();
        byte[] pack = host.Files["fox.tpa"].Body;
        host.Files["fox.tpa"] = new(pack, Sent: pack.Length / 2);
        AssetBundleDownloadOperation.RETRY_DONWLOAD_COUNT = 2;
        try
        {
            Assert.StartsWith("The response ended prematurely", app.Download("fox"));
            Assert.Equal((1, 3), (host.Asked.Count(question => question == "HEAD fox.tpa"), host.Asked.Count(question => question == "GET fox.tpa")));
        }
        finally
        {
            // The count is static and would otherwise carry over to other tests, which expect a
            // failure at the first break.
            AssetBundleDownloadOperation.RETRY_DONWLOAD_COUNT = 0;
        }
    }

    /// <summary>
    /// The handler asks for owl again while ClearAllDownloads is still telling who was cancelled.
    /// If the queue were emptied after the handlers had run, the new request would be lost and the
    /// third entry would never come.
    /// </summary>
    [Fact]
    public void Whoever_hears_that_a_waiting_download_was_cancelled_may_ask_anew_at_once()
    {
        using var app = Start();
        List<string> heard = [];
        app.Assets.DownloadAssetBundlesAsync(["fox", "owl"], name => heard.Add("came " + name), (name, error) =>
        {
            heard.Add($"{error} {name}");
            if (name == "owl")
            {
                app.Assets.DownloadAssetBundleAsync(name, again => heard.Add("came " + again));
            }
        });
        app.Test.Step();
        app.Assets.ClearAllDownloads();
        app.Test.Until(() => heard.Count == 3);
        Assert.Equal(["Cancelled fox", "Cancelled owl", "came owl"], heard);
    }

    /// <summary>
    /// There are two dialogs for two downloads: the consent to fox doesn't count for owl, and the
    /// refusal of owl ends it without a further dialog.
    /// </summary>
    [Fact]
    public void A_large_download_over_the_mobile_network_is_asked_about_once_for_all_who_wait()
    {
        using var app = Start();
        app.Reach = Reachability.MobileNetwork;
        Assert.Equal("came", app.Download("fox"));
        app.Answer = DialogResult.No;
        Assert.Equal("No Wifi", app.Download("owl"));
        Assert.Equal([DialogString.WifiWarning.GetLocalisedString(), DialogString.WifiWarning.GetLocalisedString()], app.Shown);
    }

    /// <summary>A saved list that can't be read is as good as none, and a host's changes nothing.</summary>
    [Theory]
    [InlineData("login page")]
    [InlineData("empty")]
    [InlineData("endless")]
    public void A_list_that_is_none_stops_nothing_and_deletes_nothing(string kind)
    {
        using (var first = Start())
        {
            Assert.Equal("came", first.Download("fox"));
        }
        // The empty list and the one with 2000 entries are well formed, yet they must be refused
        // with the same complaint as the page that is no list at all.
        byte[] wrong = kind switch
        {
            "empty" => StoreApp.ListOf(),
            "endless" => StoreApp.ListOf([.. Enumerable.Range(0, 2000).Select(i => ($"{i}", 1))]),
            _ => "<html>"u8.ToArray(),
        };
        var list = host.Files[Utility.AssetBundlesVersionFileName];
        host.Files[Utility.AssetBundlesVersionFileName] = new(wrong);
        using (var app = new StoreApp(host, folder))
        {
            Refuses(app);
            Assert.Equal("<Wood />", app.Read("fox"));
        }
        // Now the saved list is as useless as the host's, and the app must still start, complain,
        // and take the good list at its next look an hour later.
        File.WriteAllBytes(Path.Combine(folder, Utility.AssetBundleLocalDownloadCache, Utility.AssetBundlesVersionFileName), wrong);
        using var later = new StoreApp(host, folder);
        Refuses(later);
        host.Files[Utility.AssetBundlesVersionFileName] = list;
        later.Test.Seconds(3601);
        later.Test.Until(() => later.Store.GetNumAssetBundles() == 2);

        static void Refuses(StoreApp app) =>
            app.Test.Until(() => app.Test.Complaints.Any(line => line.Contains("The host's asset bundle version DB can't be read")));
    }

    /// <summary>
    /// With the saved list gone and the host silent, the app has to judge the packs by their
    /// content: fox is sound and stays, the damaged owl and the pack under a wrong name are
    /// deleted.
    /// </summary>
    [Fact]
    public void What_lies_there_counts_and_not_what_the_list_says()
    {
        string program = Directory.CreateDirectory(Path.Combine(folder, "program", Utility.AssetBundlesOutputPath)).FullName;
        // The program's own list still names all three once the host is silent, so the two that
        // are lost count as NotDownloaded and not as Invalid.
        File.WriteAllBytes(Path.Combine(program, Utility.AssetBundlesVersionFileName), StoreApp.ListOf(("fox", 1), ("owl", 1), ("playset_kavuro", 1)));
        string fetched;
        using (var app = Start())
        {
            Assert.Equal(("came", "came"), (app.Download("fox"), app.Download("owl")));
            fetched = app.Fetched;
        }
        host.Files.Clear();
        File.Delete(Path.Combine(fetched, Utility.AssetBundlesVersionFileName));
        byte[] owl = File.ReadAllBytes(Path.Combine(fetched, "owl.tpa"));
        File.WriteAllBytes(Path.Combine(fetched, "playset_kavuro.tpa"), owl);       // sound, but another's
        // The copy under the other name was written before this step, so it is whole and can only
        // be refused for what it contains. Here B becomes C and the length stays the same.
        owl[owl.AsSpan().IndexOf("Barn"u8)]++;
        File.WriteAllBytes(Path.Combine(fetched, "owl.tpa"), owl);
        using var alone = new StoreApp(host, folder);
        alone.Test.Until(() => Directory.GetFiles(fetched, "*.tpa").Length == 1);
        Assert.Equal("<Wood />", alone.Read("fox"));
        Assert.Equal((AssetBundleState.NotDownloaded, AssetBundleState.NotDownloaded),
            (alone.Store.GetAssetBundleState("owl"), alone.Store.GetAssetBundleState("playset_kavuro")));
    }

    /// <summary>The family's next edition has its worlds beside it.</summary>
    [Fact]
    public void What_an_older_program_has_fetched_does_not_hide_what_comes_with_a_newer_one()
    {
        using (var older = Start())
        {
            Assert.Equal("came", older.Download("fox"));
            // It is set last, so that the next app finds the version of an older program in the
            // settings and not its own.
            older.Test.App.Settings.Set("wrenfield.app.asset_bundle_manager.version", "0.9");
        }
        host.Files.Clear();
        string program = Directory.CreateDirectory(Path.Combine(folder, "program", Utility.AssetBundlesOutputPath)).FullName;
        File.WriteAllBytes(Path.Combine(program, Utility.AssetBundlesVersionFileName), StoreApp.ListOf(("fox", 2)));
        File.WriteAllBytes(Path.Combine(program, "fox.tpa"), StoreApp.PackOf("<Meadow />"));
        using var newer = new StoreApp(null, folder);
        newer.Test.Seconds(1);
        Assert.Equal("<Meadow />", newer.Read("fox"));
    }

    /// <summary>
    /// The pack arrives whole and has the right length, so only comparing it with the name that was
    /// asked for can turn it away. The list has two entries because Start waits for two.
    /// </summary>
    [Fact]
    public void Another_bundle_than_the_one_that_was_asked_for_is_refused()
    {
        host.Files[Utility.AssetBundlesVersionFileName] = new(StoreApp.ListOf(("fox", 1), ("playset_kavuro", 1)));
        host.Files["playset_kavuro.tpa"] = host.Files["fox.tpa"];
        using var app = Start();
        Assert.StartsWith("this is another bundle", app.Download("playset_kavuro"));
    }

    /// <summary>
    /// A silent download gives way as soon as another is asked for. One that shows its errors keeps
    /// its place until PutFirst names the other.
    /// </summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void What_a_child_waits_for_comes_before_what_trickles(bool isSilent)
    {
        using var app = Start();
        var fox = host.Files["fox.tpa"];
        host.Files["fox.tpa"] = fox with { Sent = 10, Stalls = true };
        string outcome = "";
        app.Assets.DownloadAssetBundleAsync("fox", name => outcome = name, showPopupErrors: !isSilent);
        app.Test.Until(() => host.Asked.Contains("GET fox.tpa"));
        app.Assets.DownloadAssetBundleAsync("owl");
        if (!isSilent)
        {
            app.Store.PutFirst(["Owl"]);
        }
        app.Test.Until(() => app.Assets.IsAssetBundleAvailable("owl"));
        // Fox was interrupted and not cancelled: once the host answers properly, it is fetched
        // again and the callback from the first request is still called.
        host.Files["fox.tpa"] = fox;
        app.Store.PutFirst(["fox"]);
        app.Test.Until(() => outcome == "fox");
    }

    /// <summary>
    /// The file is changed under the running app. Reading it gives null and sets the bundle back to
    /// NotDownloaded, so that a new request really fetches it instead of finding it there.
    /// </summary>
    [Fact]
    public void A_bundle_that_was_damaged_on_the_disk_is_fetched_anew_by_the_next_tap()
    {
        using var app = Start();
        Assert.Equal("came", app.Download("fox"));
        string file = Path.Combine(app.Fetched, "fox.tpa");
        byte[] bytes = File.ReadAllBytes(file);
        bytes[bytes.AsSpan().IndexOf("Wood"u8)]++;
        File.WriteAllBytes(file, bytes);
        Assert.Null(app.Read("fox"));
        Assert.Equal(AssetBundleState.NotDownloaded, app.Store.GetAssetBundleState("fox"));
        app.Assets.ReleaseAssetBundle("fox");
        Assert.Equal("came", app.Download("fox"));
        Assert.Equal("<Wood />", app.Read("fox"));
    }

    [Fact]
    public void Enciphered_bundles_open_with_the_password_of_the_settings()
    {
        // The list is enciphered as well as the packs, so without the right password Start would
        // already wait in vain. The settings must be written before it, and the flag is static and
        // has to be put back.
        foreach (var (name, answer) in host.Files.ToArray())
        {
            host.Files[name] = new(CryptoUtility.EncryptBytesToBytes(answer.Body, "open sesame"));
        }
        File.WriteAllText(Path.Combine(folder, "settings.txt"), $"{Utility.passwordKey}\ttext\topen sesame\n");
        Utility.AssetBundlesIsEncrypt = true;
        try
        {
            using var app = Start();
            Assert.Equal("came", app.Download("fox"));
            Assert.Equal("<Wood />", app.Read("fox"));
        }
        finally
        {
            Utility.AssetBundlesIsEncrypt = false;
        }
    }

    /// <summary>
    /// Loading a scene from a bundle that isn't there fetches it first. The callback is called
    /// once, with the scene's name taken from its path in the pack, so Scenes/Clearing.xml gives
    /// Clearing.
    /// </summary>
    [Fact]
    public void The_scene_of_a_missing_bundle_comes_when_it_was_fetched()
    {
        using var app = Start();
        string file = Path.Combine(folder, "scene");
        AssetPack.Write(file, [("Scenes/Clearing.xml", "<Scene><Object Name=\"Moss\" /></Scene>"u8.ToArray())]);
        host.Files["owl.tpa"] = new(File.ReadAllBytes(file));
        List<(bool, string)> heard = [];
        app.Store.LoadSceneAsync("owl", SceneLoadMode.Additive, (success, message) => heard.Add((success, message)));
        app.Test.Until(() => heard.Count > 0);
        Assert.Equal([(true, "Clearing")], heard);
        Assert.NotNull(app.Test.App.Scenes.FindObject("Moss"));
    }

    [Fact]
    public void Videos_are_fetched_by_title_and_an_old_one_goes_when_there_is_a_newer()
    {
        using var app = Start();
        SetVersion(1);
        host.Files["Wood.mp4"] = new("film"u8.ToArray());
        app.Assets.SupportRawVideoFiles = true;
        app.Test.App.SetPaused(true);
        // Coming back from a pause makes the app read the manifest at once. Later the test lets an
        // hour pass instead.
        app.Test.App.SetPaused(false);      // it looks for new ones
        app.Test.Until(() => app.Assets.GetVideoState("wood") == VideoDownloadState.NotDownloaded);
        string outcome = "";
        // Success and failure both end the wait, so an error shows up as text in the comparison
        // below.
        app.Assets.DownloadVideoAsync("wood", title => outcome = title, (_, error) => outcome = error);
        app.Test.Until(() => outcome != "");
        Assert.Equal(("Wood", "film"), (outcome, File.ReadAllText(app.Assets.GetVideoPath("wood"))));
        SetVersion(2);
        app.Test.Seconds(3601);
        app.Test.Until(() => app.Assets.GetVideoState("wood") == VideoDownloadState.NotDownloaded);
        Assert.Equal(VideoDownloadState.Invalid, app.Assets.GetVideoState("outside"));

        // The file is called after its key and extension, here Wood.mp4. The second key leads out
        // of the folder and must stay Invalid. A new version is noticed only when the app next
        // reads the manifest.
        void SetVersion(int version) => host.Files["VideoManifest.xml"] = new(Encoding.UTF8.GetBytes($"""
            <VideoManifest><Videos><Video Key="Wood" Type="" Extension="mp4" Version="{version}" /><Video Key="../outside" Extension="mp4" /></Videos></VideoManifest>
            """));
    }

    /// <summary>A program that has heard from its host what there is.</summary>
    StoreApp Start()
    {
        var app = new StoreApp(host, folder);
        // The count must be exactly 2, so a test that changes the list before this call has to
        // leave two valid entries. The saved file shows that the list has also reached the disk,
        // where later apps look for it.
        app.Test.Until(() => app.Store.GetNumAssetBundles() == 2 && File.Exists(Path.Combine(app.Fetched, Utility.AssetBundlesVersionFileName)));
        return app;
    }
}
