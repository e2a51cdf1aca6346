/*
 * Follows a child from the tap on a theatre through the download screen into the world, or back
 * out of it, against a local host that can fail, stall or hold back bytes. The constructor points
 * GameLoader at the host and serves the savanna's bundle and the version list. A test first
 * changes host.Files as it needs, then starts the program through Tap or OpenPlayTab, and from
 * there watches the scenes, the sound, AssetManager and the requests in host.Asked.
 */
using Game.Tests.Playset;

namespace Game.Tests.Content;

/// <summary>A child taps a world that is not there yet.</summary>
public sealed class DownloadScreenTests : IDisposable
{
    const string World = "playset_kavuro.tpa";

    readonly FaultyHost host = new();

    public DownloadScreenTests()
    {
        // Has to be set before InitializeGameLoader runs, which each test does later, when it
        // starts its program.
        GameLoader.ContentHost = host.Address;
        foreach (string file in (string[])[World, Utility.AssetBundlesVersionFileName])
        {
            // Only these two files are served from the start; a test that needs another bundle
            // adds it to the host itself.
            host.Files[file] = new(File.ReadAllBytes(Path.Combine(AppContext.BaseDirectory, "AssetBundles", file)));
        }
    }

    public void Dispose()
    {
        // The address is static and would otherwise stay set for later tests. Each test's own
        // program is already disposed by then, through its using.
        GameLoader.ContentHost = null;
        host.Dispose();
    }

    [Fact]
    public void The_world_opens_behind_the_curtain_when_it_has_come()
    {
        using var app = Tap();
        app.Until(() => app.App.Scenes.Active.Name == Visit.Savanna);
        app.Until(() => Heard() == (AudioState.On, null));      // its music belongs to its places
        Assert.Null(app.App.Scenes.Find<AssetBundleDownloadScreen>());
    }

    [Theory]
    [InlineData("500 Oops")]
    [InlineData("200 OK")]          // but no pack
    public void When_it_does_not_come_a_message_can_be_closed_the_menu_is_as_before_and_the_next_tap_tries_again(string status)
    {
        // The good answer is put aside so that the same running program can be given it for the
        // second tap.
        var world = host.Files[World];
        // The same web page is sent under both statuses, so with "200 OK" only the content can
        // show that the download failed.
        host.Files[World] = new("<html>Please log in</html>"u8.ToArray(), status);
        using var app = Tap();
        app.Until(() => app.App.Scenes.Find<ErrorDialogView>() != null);
        app.Seconds(1);
        // The menu's music must be back while the message is still open, before Escape closes it.
        Assert.Equal((AudioState.On, UIController.MainMenuMusic), Heard());
        Assert.Null(app.App.Scenes.Find<AssetBundleDownloadScreen>());
        app.Press(Key.Escape);
        app.Seconds(1);
        Assert.Null(app.App.Scenes.Find<ErrorDialogView>());
        Assert.NotNull(app.App.Scenes.Find<PlayCanvas>());

        // Only the host's answer changes here. That the world now opens shows that the failed try
        // left nothing behind that blocks another.
        host.Files[World] = world;
        TapTheatre(app);
        app.Until(() => app.App.Scenes.Active.Name == Visit.Savanna);
    }

    [Fact]
    public void The_back_key_leads_out_at_any_time_to_the_theatre_that_was_tapped_and_the_download_goes_on()
    {
        // The host sends 1000 bytes and then stalls, so the download is still open when the child
        // leaves.
        host.Files[World] = host.Files[World] with { Sent = 1000, Stalls = true };
        using var app = Tap();
        // Both the request and the screen are awaited, so that Escape falls into a running
        // download and not before it.
        app.Until(() => host.Asked.Contains($"GET {World}") && app.App.Scenes.Find<AssetBundleDownloadScreen>() != null);
        var strip = app.App.Scenes.Find<PlayCanvas>()!._scrollRect;
        float place = strip.HorizontalPosition;
        app.Seconds(12);
        app.Press(Key.Escape);
        app.Until(() => app.App.Scenes.Find<AssetBundleDownloadScreen>() == null);
        // The strip was looked up before leaving, so this compares the position of the same
        // object: the menu must stay at the theatre that was tapped, and only then scroll by
        // itself again.
        Assert.Equal(place, strip.HorizontalPosition);
        app.Until(() => strip.IsAutoScrolling);
        app.Until(() => Heard().State == AudioState.On);
        // Escape closes the screen only; the bundle must still be active or pending in
        // AssetManager.
        Assert.True(AssetManager.Instance.IsAssetBundleDownloadActiveOrPending("playset_kavuro"));
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Who_waits_for_a_download_hears_that_it_failed_whoever_began_it_and_who_has_left_does_not(bool waits)
    {
        host.Files[World] = host.Files[World] with { Sent = 1000, Stalls = true };
        // The download is begun before the tap and with its own error popups off, so a message at
        // the end can only be owed to the screen that joined it.
        using var app = Tap(before: () => AssetManager.Instance.DownloadAssetBundleAsync("playset_kavuro", showPopupErrors: false));
        app.Until(() => host.Asked.Contains($"GET {World}") && app.App.Scenes.Find<AssetBundleDownloadScreen>() != null);
        app.Seconds(1);
        if (!waits)
        {
            app.Press(Key.Escape);
        }
        // The stalled download has to be given up by AssetManager itself; no test code ends it.
        app.Until(() => !AssetManager.Instance.IsAssetBundleDownloadActiveOrPending("playset_kavuro"));
        app.Seconds(1);
        // One assertion serves both rows: the message must be there for the child who waits and
        // missing for the one who pressed Escape.
        Assert.Equal(waits, app.App.Scenes.Find<ErrorDialogView>() != null);
    }

    [Fact]
    public void A_character_that_a_link_asks_for_is_fetched_first()
    {
        host.Files["dressup_zorbo.tpa"] = new([], Stalls: true);
        // Looks after .4 seconds instead of the usual two, as the download screen has to be up
        // almost as soon as the characters are.
        using var app = OpenPlayTab(request: "dressup_character_zorbo", seconds: .4);
        Assert.NotNull(app.App.Scenes.Find<DressUpCanvas>());
        Assert.NotNull(app.App.Scenes.Find<AssetBundleDownloadScreen>());       // before the child can tap another one
        // The HEAD request shows that the fetch has really begun; the stalled, empty answer keeps
        // it from finishing.
        app.Until(() => host.Asked.Contains("HEAD dressup_zorbo.tpa"));
    }

    [Fact]
    public void A_link_that_comes_while_a_world_is_fetched_leads_to_its_own_world()
    {
        const string wanted = "playset_carnival.tpa";
        // The savanna stalls after 1000 bytes, so reaching the carnival shows that the link
        // doesn't have to wait for it.
        host.Files[World] = host.Files[World] with { Sent = 1000, Stalls = true };
        host.Files[wanted] = new(File.ReadAllBytes(Path.Combine(AppContext.BaseDirectory, "AssetBundles", wanted)));
        using var app = Tap();
        app.Until(() => host.Asked.Contains($"GET {World}"));
        app.App.OpenLink("orvane://open?scope=content&content_id=play_carnival");
        app.Until(() => app.App.Scenes.Active.Name == "scn_cv_CarnivalPlayset");
        app.Seconds(1);
        Assert.Null(app.App.Scenes.Find<AssetBundleDownloadScreen>());
        // The link's bundle must be asked for exactly once, although another download was under
        // way when the link came.
        Assert.Single(host.Asked, $"GET {wanted}");
    }

    [Fact]
    public void A_world_that_has_come_while_a_link_already_closes_the_curtain_does_not_open()
    {
        var rest = new TaskCompletionSource();
        // All but the last 1000 bytes are sent at once; the rest waits for the task, so the test
        // decides when the world is complete.
        host.Files[World] = host.Files[World] with { Sent = host.Files[World].Body.Length - 1000, Rest = rest.Task };
        using var app = Tap();
        app.Until(() => AssetManager.Instance.GetDownloadProgress("playset_kavuro") > .98f);
        app.Seconds(1);
        app.App.OpenLink("orvane://open?scope=content&content_id=cat_brevind_forest");
        // The rest is released only once the menu is leaving for the link, which puts the world's
        // arrival into the time when the curtain closes.
        app.Until(() => GetService<UIManagerService>()!.IsLeaving);
        rest.SetResult();
        // Waits in real time without stepping the program, so the finished file is on disk before
        // the program gets another step in which to react to it.
        Assert.True(SpinWait.SpinUntil(() => File.Exists(Path.Combine(Utility.GetLocalFolderPathSaveAssetBundle, World)), TimeSpan.FromSeconds(20)));
        app.Until(() => app.App.Scenes.Find<AssetBundleDownloadScreen>() == null);
        app.Seconds(3);
        // The link's page must be showing, three seconds after the download screen has gone: the
        // savanna may not take over late.
        Assert.Equal("PageGrid", app.App.Scenes.Find<Orvane.Menus.HubScreen>()?.Object.Name);
    }

    [Fact]
    public void The_older_pages_fetch_a_whole_pack_once_the_child_has_stayed_with_it()
    {
        foreach (string file in Directory.EnumerateFiles(Path.Combine(AppContext.BaseDirectory, "AssetBundles"), "sticker_pack_*"))
        {
            // The whole set of sticker packs is served, as which one is missing is only found out
            // below.
            host.Files[Path.GetFileName(file)] = new(File.ReadAllBytes(file));
        }
        using var app = new TestApp(GameTypes.Register, null, TestApp.BuiltIn);
        GameLoader.InitializeGameLoader();
        app.Open("OlderHome");
        app.Step(3);
        app.App.Scenes.Find<MainMenuController>()!.OnColoringButton();
        app.Until(() => AssetManager.Instance.ConnectionState == ConnectionState.Ready);
        var menu = app.App.Scenes.Find<ColoringSelectMenuController>()!;
        // Takes the first pack with at least one page whose bundle isn't there; First throws if
        // there is none, so the test can't pass without a download.
        var missing = OrvaneDataService.Instance.GetAvailableFilters()
            .Select(pack => (Pack: pack, Pages: OrvaneDataService.Instance.GetStickerDataForFilter(pack)))
            .First(pack => pack.Pages.Exists(page => !StickerData.IsAssetBundleAvailable(page)));
        Assert.NotNull(menu.OnIPButtonWhatsNew(missing.Pack));
        // Called directly, in place of waiting for the menu to start the download.
        menu.OnDownloadStartPerIp();
        // The whole pack must come, not just the page that was found missing.
        app.Until(() => missing.Pages.TrueForAll(StickerData.IsAssetBundleAvailable));
        Assert.DoesNotContain(app.Complaints, complaint => complaint.Contains("AssetBundle"));
    }

    /// <summary>
    /// The music is the name of the current persistent source's object, or null when there is no
    /// such source, as in the savanna.
    /// </summary>
    static (AudioState State, string? Music) Heard() =>
        (AudioManagementService.Instance.CurrentAudioState, AudioManagementService.Instance.GetCurrentPersistentSource()?.Object.Name);

    /// <summary>The program with its play tab open and a finger on the savanna's theatre.</summary>
    static TestApp Tap(Action? before = null)
    {
        var app = OpenPlayTab();
        // Runs with the play tab already open but before the tap, so a test can have a download
        // under way when the theatre is touched.
        before?.Invoke();
        TapTheatre(app);
        return app;
    }

    static TestApp OpenPlayTab(string request = "", double seconds = 2)
    {
        var app = new TestApp(GameTypes.Register, null, TestApp.BuiltIn);
        app.App.Screen.Change(new(1280, 720), 1);
        GameLoader.InitializeGameLoader();
        // Messages are queued before the main menu opens, so that they are waiting when it starts:
        // first the tab to show, then the content asked for, if there is any.
        MessagingManager.Instance.QueueMessage(MenuStateBroadcast.channel,
            new MenuStateBroadcast { targetMenuState = UIMenuStates.MenuState.MainPlaysetSelectMenu });
        if (request != "")
        {
            MessagingManager.Instance.QueueMessage(ContentRequestBroadcast.channel, ContentRequestBroadcast.FromContentId(request, ContentRequestOrigin.Other));
        }
        app.Open(SceneNames.MainMenu);
        app.Seconds(seconds);
        return app;
    }

    /// <summary>
    /// Calls the button's handler without a pointer, so it works wherever the strip has scrolled
    /// to.
    /// </summary>
    static void TapTheatre(TestApp app) => app.App.Scenes.FindObject("Theatre_kavuro")!.Get<PlaysetButton>()!.OnTap();
}
