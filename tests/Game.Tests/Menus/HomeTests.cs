/*
 * Drives the home scene with a large catalogue through taps and the back key, and checks which
 * screens, rows, pages and sounds result. Open queues the wished menu state as a message and then
 * opens the scene, which reads it while starting; without a state the intro appears. Tap scrolls
 * to each named object, taps it and waits, while ColourAndComeBack makes the round trip through
 * the colouring scene. Tests that change the catalogue, the screen or further messages do so
 * before Open.
 */
using System.Runtime.CompilerServices;
using static Orvane.UI.UIMenuStates;

namespace Game.Tests.Menus;

/// <summary>The real scene with all services and a large catalogue, worked with a finger.</summary>
public sealed class HomeTests() : ProgramTests(LargeCatalogue.Pack)
{
    const string Home = "SCN_MainMenu";

    static OrvaneDataService Data => OrvaneDataService.Instance;

    /// <summary>
    /// The last value names the panels that must stand at the end, in any order: "Intro
    /// UserDialogView" means a dialog over the intro. A "!" shortens the wait, so the next tap
    /// meets a screen that is still moving.
    /// </summary>
    [Theory]
    [InlineData(null, "", "Intro")]
    [InlineData(null, "back", "Intro UserDialogView")]
    [InlineData(null, "PlayButton back", "Intro")]
    [InlineData(null, "PlayButton! back PlayButton", "ColouringHome")]                    // back while the intro is still leaving
    [InlineData(null, "ColourLamp PlayTab back PlayButton", "ColouringHome")]
    [InlineData(null, "TheatreLamp", "Playsets")]
    [InlineData(MenuState.MainMenu, "PlayTab! ColouringTab", "Playsets")]                 // the tabs are still changing
    [InlineData(MenuState.MainMenu, "pack2 Back", "ColouringHome")]
    [InlineData(MenuState.MainMenu, "Franchises/Buttons/more ip19 back", "FranchiseGrid")]
    [InlineData(MenuState.MainMenu, "Packs/Buttons/more pack13 back back", "ColouringHome")]
    [InlineData(MenuState.MainMenu, "Banners", "PageGrid")]
    [InlineData(MenuState.MainPlaysetSelectMenu, "ColouringTab pack2 PlayTab back", "Intro")]
    [InlineData(MenuState.MainGalleryMenu, "back", "ColouringHome")]
    [InlineData(MenuState.FreeContentMenu, "", "FreeContent")]
    public void Taps_and_the_back_key_lead_to_one_screen(MenuState? start, string taps, string shown)
    {
        Open(start);
        Tap(taps);
        var panels = App.Scenes.FindAll<Component>().Where(c => c is HubScreen or IntroPlayCanvas or UserDialogView);
        // Both sides are sorted and compared whole, so a panel left over from an earlier screen
        // fails as well as a missing one.
        Assert.Equal(shown.Split(' ').Order(), panels.Select(panel => panel.Object.Name).Order());
        Assert.Empty(test.Complaints);
    }

    [Theory]
    [InlineData("", "intro_welcome")]
    [InlineData("PlayButton", "intro_lets_color")]
    [InlineData("TheatreLamp", "intro_lets_play")]
    [InlineData("PlayButton DressUpTab", "dressup_character_menu")]
    [InlineData("PlayButton PlayTab CoralundBook", "intro_lets_decorate")]
    public void A_voice_says_what_lies_behind_each_door(string taps, string line)
    {
        Open(null);
        Tap(taps);
        // Looks at the clip last given to the service's audio source, whether or not it is still
        // sounding.
        Assert.Equal(line, AudioManagementService.Instance.Object.Get<AudioSource>()!.Clip!.Name);
    }

    [Fact]
    public void The_intro_goes_piece_by_piece_and_stands_whole_when_the_child_comes_back()
    {
        Open(null);
        // Lets the entrance finish, so that the places noted next are those of the intro at rest.
        test.Seconds(1.5);
        Vector2[] Places() => [.. Find("Intro").Children.Select(App.Screen.PlaceOf)];
        var before = Places();
        // About 1.2 seconds after the tap, the .4 of the hurried tap and the .8 below, the pieces
        // must have left their places.
        Tap("PlayButton!");
        test.Seconds(.8);
        Assert.NotEqual(before, Places());
        test.Seconds(1);
        Tap("back");
        test.Seconds(1.5);
        // Compared exactly: each piece has to return to the very place it had, with no drift from
        // the interrupted movement.
        Assert.Equal(before, Places());
    }

    /// <summary>
    /// The buttons are listed in their order in the row, and "*" marks the highlighted one. "ip3
    /// pack3! pack0" keeps pack3 marked, because the second tap comes after .4 seconds and is
    /// ignored.
    /// </summary>
    [Theory]
    [InlineData("", "Franchises", "ip1 ip2 ip3 ip4 ip6 ip7 ip8 ip9 ip10 ip11 ip12 ip13 ip14 ip15 more")]        // ip0 has no place here, ip5 no picture
    [InlineData("", "Packs", "pack0 pack1 pack2 pack3 pack4 pack5 pack6 pack7 pack8 pack9 pack10 pack11 more halcyra torvex voltane brevind")]
    [InlineData("Packs/Buttons/more", "PackGrid", "pack0 pack2 pack3 pack4 pack5 pack6 pack7 pack8 pack9 pack10 pack11 pack12 pack13")]
    [InlineData("ip3", "Filters", "Franchise* pack0 pack3")]
    [InlineData("ip3 pack3", "Filters", "Franchise pack0 pack3*")]
    [InlineData("ip3 pack3! pack0", "Filters", "Franchise pack0 pack3*")]                                     // too soon after the first
    [InlineData("ip3 pack3 Franchise", "Filters", "Franchise* pack0 pack3")]
    [InlineData("ip3 back pack11", "Filters", "pack0 pack2 pack3 pack4 pack5 pack6 pack7 pack8 pack9 pack10 pack11* pack12 pack13")]
    public void A_row_offers_its_share_of_the_catalogue(string taps, string row, string buttons)
    {
        Open(MenuState.MainMenu);
        Tap(taps);
        var offered = Find(row).GetAllBelow<IPButton>().ToList();
        Assert.Equal(buttons, string.Join(' ', offered.Select(button => button.Object.Name + (button.isHighlighted ? "*" : ""))));
        // A highlighted button must also be scrolled into view, as pack11 is near the end of its
        // long row.
        Assert.All(offered.Where(button => button.isHighlighted), button => Assert.True(IsInView(button.Object)));
    }

    [Fact]
    public void A_row_with_pictures_of_its_own_has_the_packs_with_pages()
    {
        Open(MenuState.MainMenu);
        var packs = Find("ColouringHome").Add<IPFilterController>();
        packs._ipTemplate = App.Assets.Load<Template>("Templates/Home/PackButton")!;
        // With a limit of 2 the row gets two packs and a further button with an empty name. pack1
        // is passed over.
        Assert.Equal(["pack0", "pack2", ""], packs.InitializeFilter(new SceneObject("Row"), 2).Select(button => button.IPFilterName));
        // Without a limit there are 13 and no further button: pack0 and pack2 to pack13.
        Assert.Equal(13, packs.InitializeFilter(new SceneObject("All")).Count);
    }

    [Theory]
    [InlineData(MenuState.MainIpCategoriesMenu, "FranchiseGrid", "ip13")]
    [InlineData(MenuState.MainPackCategoriesMenu, "PackGrid", "pack13")]
    public void A_filter_opens_by_its_name_and_the_grid_comes_back_where_it_was_left(MenuState grid, string name, string filter)
    {
        Open(grid);
        var canvas = Find(name).Get<FilterGridCanvas>()!;
        // A name that no filter has must leave the grid open.
        canvas.OnIPButton("nobody");
        Assert.True(canvas.Object.IsActive);
        canvas.SetMenuPosition(filter, .5f);
        test.Seconds(1);
        // Both cases expect the pages of pack13, so the franchise ip13 has to lead to the same
        // pages as that pack.
        Assert.Equal(Data.GetStickerDataForFilter("pack13"), App.Scenes.FindAll<LoadOnDemandButton>().Select(page => page.stickerData));

        // The first return finds the .5 given to SetMenuPosition. The filter is then opened
        // through OnIPButton, and the second return finds the grid at 0.
        foreach (float position in (float[])[.5f, 0])
        {
            Tap("back");
            test.Seconds(1.5);
            Assert.Equal(position, canvas.ipButtonScrollRect.HorizontalPosition, .01f);
            canvas.OnIPButton(filter);
            test.Seconds(1);
        }
    }

    /// <summary>
    /// A pack decides the list by itself: with pack3 and the brand torvex the row offers pack2 too,
    /// but only pages of pack3 are listed. A brand alone lists all its packs, and goes before the
    /// franchise.
    /// </summary>
    [Theory]
    [InlineData("pack4", "", "", "", "pack4")]
    [InlineData("", "ip3", "", "Franchise pack3", "pack3")]
    [InlineData("", "ip3", "torvex", "Brand pack2 pack3", "pack2 pack3")]
    [InlineData("pack3", "", "torvex", "Brand pack2 pack3", "pack3")]
    public void The_grid_lists_the_pages_of_its_filters(string pack, string franchise, string brand, string offered, string listed)
    {
        // Queued before the scene opens, because the page menu takes its filters from this message
        // when it starts.
        MessagingManager.Instance.QueueMessage(MainColoringPageMenuBroadcast.channel,
            new MainColoringPageMenuBroadcast { ipFilter = pack, characterFilter = franchise, brandFilter = brand });
        Open(MenuState.MainColoringPageSelectMenu);
        // Order counts: the pages of the first pack come first, then those of the next.
        Assert.Equal(listed.Split(' ').SelectMany(Data.GetStickerDataForFilter),
            App.Scenes.FindAll<LoadOnDemandButton>().Select(button => button.stickerData));
        Assert.All(offered.Split(' ', StringSplitOptions.RemoveEmptyEntries), name => Assert.True(IsInView(Find(name))));
    }

    [Fact]
    public void A_page_deep_in_a_list_is_in_view_again_after_colouring_and_no_longer_new()
    {
        var pages = Data.GetStickerDataForFilter("pack0");
        // Sets the mark on every page, so exactly two are new whatever the catalogue says: one at
        // the top and one deep in the list.
        foreach (var (i, page) in pages.Index())
        {
            page.IsColoringPageNewlyUnlocked = i is 0 or 37;
        }
        Open(MenuState.MainMenu);
        Tap("pack0");
        Assert.Equal(2, Find("pack0").GetBelow<StickerSelectIndicator>()!.Count);
        // Page 37 exists as an object only when the list is near it, so the list is moved before
        // its place is noted.
        App.Scenes.Find<PageList>()!.ScrollRect.positionIndex = 30;
        test.Step(2);
        var place = App.Screen.PlaceOf(Find(pages[37].StickerID));

        ColourAndComeBack(pages[37].StickerID);
        Assert.True(Find("pack0").Get<IPButton>()!.isHighlighted);
        // One unit of tolerance, since the list is laid out afresh after the return.
        Assert.Equal(0, Vector2.Distance(place, App.Screen.PlaceOf(Find(pages[37].StickerID))), tolerance: 1);
        // Opening page 37 took its mark away; page 0 keeps its own, so the count falls from 2 to
        // 1.
        Assert.Equal(1, Find("pack0").GetBelow<StickerSelectIndicator>()!.Count);
        var channels = MessagingManager.Instance.GetChannels();
        // A message left in a queue would be read by a later scene. The colour choice is the one
        // channel that may still hold something.
        Assert.DoesNotContain(channels.Values, c => c.HasQueuedItens && c != channels[ColroingColorSelectBroadcast.channel]);
    }

    [Fact]
    public void A_page_of_the_gallery_whose_picture_is_gone_is_shown_in_its_own_colours()
    {
        const string page = "kelvaru.Pack1.zebra";
        // Marks the page as coloured without saving a picture, so the popup has to do without one.
        Data.GetStickerData(page)!.WasColored = true;
        Open(MenuState.MainGalleryMenu);
        Tap(page);
        // The loading icon must go away even though there is no painting to load.
        test.Until(() => !App.Scenes.Find<GalleryStickerPopup>()!.loadingIcon.ActiveSelf);
    }

    [Fact]
    public void Nothing_stays_of_the_scenes_that_were_left()
    {
        Open(MenuState.MainMenu);
        Tap("pack2");
        var left = new List<WeakReference>();
        App.Scenes.ActiveSceneChanged += (_, _) => Remember();
        // The first home is noted by hand, because its change of scene came before the handler was
        // added. The trip adds two more: the colouring scene and the new home.
        Remember();
        ColourAndComeBack(Data.GetStickerDataForFilter("pack2")[0].StickerID);
        // Only the last home may still be alive. A scene without such a controller gives a
        // reference to null, which also reads as not alive.
        Assert.Equal([false, false, true], left.Select(scene => scene.IsAlive));

        // Kept out of line, so that no temporary in the calling method holds the controller and
        // keeps it alive.
        [MethodImpl(MethodImplOptions.NoInlining)]
        void Remember() => left.Add(new WeakReference(App.Scenes.Find<CanvasController>()));
    }

    /// <summary>
    /// The wide screen has room for one row of theatres, the 4:3 screen for two.
    /// </summary>
    [Theory]
    [InlineData(640, 360, 1)]
    [InlineData(512, 384, 2)]
    public void All_theatres_can_be_reached_and_the_strip_shows_by_itself_that_there_are_more(int width, int height, int rows)
    {
        App.Screen.Change(new Vector2(width, height));
        var playsets = Data.GetAllPlaysetData();
        // Four real playsets stay and are filled up to 14, so the count does not depend on the
        // catalogue. The list is changed in place before the screen builds its buttons from it.
        playsets.RemoveRange(4, playsets.Count - 4);
        for (int i = playsets.Count; i < 14; i++)
        {
            playsets.Add(new PlaysetAssetData { playsetID = $"a.b.c.{i}", playsetTemplate = "any" });
        }
        Open(MenuState.MainPlaysetSelectMenu);
        var strip = App.Scenes.Find<PlayCanvas>()!._scrollRect;
        var theatres = App.Scenes.FindAll<PlaysetButton>();
        // Rows are counted by the distinct heights of the buttons, rounded so that tiny
        // differences do not make two rows of one.
        Assert.Equal((14, rows), (theatres.Count, theatres.Select(button => MathF.Round(App.Screen.PlaceOf(button.Object).Y)).Distinct().Count()));

        // Nobody touches the strip here: it must run to its far end, where the last theatre is in
        // view, and back to the start.
        test.Until(() => strip.HorizontalPosition == 1);
        Assert.True(IsInView(Find("Theatre_13")));
        test.Until(() => strip.HorizontalPosition == 0);

        // When a last playset is stored, the strip has to open with that theatre in view.
        App.Settings.Set(SettingsStoreKeys.LastPlayset, "a.b.c.12");
        Open(MenuState.MainPlaysetSelectMenu);
        Assert.True(IsInView(Find("Theatre_12")));
    }

    [Fact]
    public void A_free_page_further_down_is_in_view_again_too()
    {
        Open(MenuState.FreeContentMenu);
        var pages = Find("FreeContent").GetBelow<PageList>()!;
        pages.ScrollRect.positionIndex = 10;
        test.Step(2);
        // Takes the last page in view, the one nearest the edge, so that a small error in the
        // restored position would push it out.
        string last = pages.ScrollRect.Content!.Object.Children.Last(IsInView).Name;
        ColourAndComeBack(last);
        Assert.True(IsInView(Find(last)));
    }

    [Fact]
    public void A_way_back_that_fails_leaves_the_hub_in_reach()
    {
        Open(MenuState.MainMenu);
        var home = App.Scenes.Find<UIController>()!;
        // Without the intro the way back throws halfway; the group must still take taps
        // afterwards.
        home._introPlayCanvas = null!;
        home.OnBack();
        test.Seconds(1);
        Assert.True(home.Object.Get<CanvasGroup>()!.Interactable);
    }

    /// <summary>
    /// The message must be queued before the scene opens, since the scene looks for it as it
    /// starts. The two seconds let the entrance finish.
    /// </summary>
    void Open(MenuState? state)
    {
        if (state != null)
        {
            MessagingManager.Instance.QueueMessage(MenuStateBroadcast.channel, new MenuStateBroadcast { targetMenuState = state.Value });
        }
        test.Open(Home);
        test.Seconds(2);
    }

    void ColourAndComeBack(string page)
    {
        Tap(page);
        test.Until(() => App.Scenes.Find<PaintingManager>() != null);
        Tap("back");
        // The scene is already active while the curtain is still closed, so both are awaited and
        // the places are noted as soon as the stage can be seen.
        test.Until(() => App.Scenes.Active.Name == Home && !UIManagerService.Instance.IsCurtainClosed);
        var places = Places();
        test.Seconds(2);
        Assert.Equal(places, Places());     // the curtain opened on a stage that stood

        Vector2[] Places() => [.. App.Scenes.FindAll<HubScreen>().SelectMany(screen => screen.Object.Children).Select(App.Screen.PlaceOf)];
    }

    /// <summary>Scrolls to each thing as a child would have to. After a name with "!" the next tap follows in a hurry.</summary>
    void Tap(string names)
    {
        foreach (string name in names.Split(' ', StringSplitOptions.RemoveEmptyEntries))
        {
            if (name == "back")
            {
                test.Press(Key.Escape);
            }
            else
            {
                var target = Find(name.TrimEnd('!'));
                // Tries eleven positions from 0 to 1 in tenths and stops once the target is in
                // view. A target in view from the start is not scrolled, so the position a test
                // has set stays as it is.
                for (int tenths = 0; tenths <= 10 && !IsInView(target); tenths++)
                {
                    target.GetAbove<ScrollView>()!.HorizontalPosition = tenths / 10f;
                }
                Assert.True(IsInView(target), $"{name} is out of reach");
                test.Tap(target);
            }
            // The usual two seconds outlast the change of screen; .4 seconds does not.
            test.Seconds(name.EndsWith('!') ? .4 : 2);
        }
    }

    /// <summary>
    /// Throws with the path in the message, so a misspelt name is not mistaken for a failure of the
    /// screen.
    /// </summary>
    SceneObject Find(string path) => App.Scenes.FindObject(path) ?? throw new InvalidOperationException($"there is no '{path}'");
}
