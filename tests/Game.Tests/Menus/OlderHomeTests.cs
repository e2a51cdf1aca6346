/*
 * Drives the older home screen and a small slide show scene through simulated time and input, then
 * reads the state of the controllers. What a scene should find when it opens, such as queued
 * messages, settings and the tutorial switch, is set before test.Open. The tests then let steps or
 * seconds pass, because menus, banners and fades move on only with the program's time.
 */
namespace Game.Tests.Menus;

/// <summary>The older home with the real content.</summary>
public sealed class OlderHomeTests() : ProgramTests(TestApp.BuiltInWith(("scenes/Slides.xml", Slides)))
{
    /// <summary>
    /// The smallest scene a Slideshow can run in: one image for the current picture, one for the
    /// picture that fades away, and three sprites to go round.
    /// </summary>
    const string Slides = """
        <Scene>
          <Rect><Canvas />
            <Rect Name="Show"><Slideshow imageComponent="Now" fadeDownImageComponent="Last" sprites="Pictures/Banners/reef; Pictures/Banners/moon; Pictures/Banners/road" /><Rect Name="Now"><Image /></Rect><Rect Name="Last"><Image /></Rect></Rect>
          </Rect>
        </Scene>
        """;

    T Find<T>() where T : class => test.App.Scenes.Find<T>()!;

    [Fact]
    public void Banners_go_on_by_themselves_follow_a_swipe_once_and_begin_anew_behind_the_copy_of_the_first()
    {
        test.Open("OlderHome");
        var carousel = Find<CarouselController>();
        // The row is moved by a negative left padding of 1024 for each banner, so -2048 gives 2.
        // The cast comes before the division, which therefore drops any remainder.
        int Shown() => (int)carousel.horizontalLayoutGroup.Padding.Left / -1024;
        var seen = new List<int>();
        for (int slide = 0; slide < 6; slide++)
        {
            // The drag to the right comes while banner 2 is shown. The next reading is 1 instead
            // of 3, and after it the banners count up again: 2, 3, 4.
            if (slide == 2)
            {
                carousel.OnDrag(new PointerEvent { Delta = new(30, 0) });
            }
            test.Seconds(9.1);
            seen.Add(Shown());
        }
        // Four banners and the copy of the first, which stands at index 4. From there the row
        // starts again at 0 and moves to 1, which is what the last assertion sees.
        Assert.Equal(5, carousel.horizontalLayoutGroup.Object.Children.Count);
        Assert.Equal([1, 2, 1, 2, 3, 4], seen);
        test.Seconds(9.1);
        Assert.Equal(1, Shown());
    }

    [Fact]
    public void A_new_playset_stands_at_the_start_of_the_row()
    {
        test.Open("OlderHome");
        var playsets = test.App.Scenes.FindObject("OlderHome/Playsets") ?? throw new InvalidOperationException();
        test.Step(3);
        Find<MainMenuController>().OnPlaysetsButton();
        playsets.Get<PlaysetSelectMenuController>()!.SetNewPlaysetAlign("hivern.Pack1.Playsets.mistwold");
        test.Step(3);
        // The row has been moved left by three places of 520 each, which is -1560.
        Assert.Equal(-3 * 520, playsets.Get<PlaysetSelectMenuController>()!.PlaysetRootController.Rect.AnchoredPosition.X);
    }

    [Theory]
    [InlineData(UIMenuStates.MenuState.MainColoringPageSelectMenu, "Pages")]
    [InlineData(UIMenuStates.MenuState.PlaysetStickerSelectMenu, "Menu")]      // isn't a place of this home
    public void It_opens_where_the_last_scene_wants(UIMenuStates.MenuState wanted, string panel)
    {
        // Queued before the scene opens, so that the home finds it waiting when it starts.
        MessagingManager.Instance.QueueMessage(MenuStateBroadcast.channel, new MenuStateBroadcast { targetMenuState = wanted });
        test.Open("OlderHome");
        test.Step(3);
        Assert.Equal([panel], ((string[])["Menu", "Pages", "Playsets", "Chooser"])
            .Where(name => test.App.Scenes.FindObject($"OlderHome/{name}") is { IsActive: true }));
        // A wish that this home can't fulfil stays in the queue; one that it has followed is gone.
        Assert.Equal(wanted == UIMenuStates.MenuState.PlaysetStickerSelectMenu, MessagingManager.Instance.HasQueueItems(MenuStateBroadcast.channel));
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void The_guided_first_visit_leaves_only_the_way_to_the_pages(bool isGuided)
    {
        Tutorial.Instance.isEnabled = isGuided;
        test.App.Settings.Set(SettingsStoreKeys.TutotialState, (int)Tutorial.TutorialState.Step_1);
        test.Open("OlderHome");
        test.Step(3);
        var menu = Find<MainMenuController>();
        Assert.Equal(isGuided, menu.TutorialHandIndicator!.ActiveSelf);
        string[] activities = ["ColouringButton", "DressUpButton", "PlaysetsButton", "StickerBookButton"];
        // A button counts as reachable if it is the first thing hit at its own place. When the
        // visit is guided, something else is hit first at all but the first of the four.
        Assert.Equal(isGuided ? activities[..1] : activities, activities.Where(name =>
        {
            var hits = new List<Graphic>();
            test.App.Ui.HitsAt(test.App.Screen.PlaceOf(test.App.Scenes.FindObject(name)!), hits);
            return hits[0].Object.Name == name;
        }));
    }

    [Fact]
    public void A_page_that_colouring_has_opened_is_shown_for_four_seconds_and_then_stands_at_the_top()
    {
        const string page = "glimmer_holt.Pack1.snow_bear";
        test.App.Settings.Set(SettingsStoreKeys.NewColouringUnlocked, 1);
        MessagingManager.Instance.QueueMessage(MenuStateBroadcast.channel,
            new MenuStateBroadcast { targetMenuState = UIMenuStates.MenuState.MainColoringPageSelectMenu });
        MessagingManager.Instance.QueueMessage(MainColoringPageMenuBroadcast.channel,
            new MainColoringPageMenuBroadcast { ipFilter = "classic_halcyra", unlockedColoringPageId = page });
        test.Open("OlderHome");
        // At 3.5 seconds the new page is still shown; one second later, at 4.5, its menu must be
        // gone and the setting back at 0.
        test.Seconds(3.5);
        Assert.Equal("NewPage", Find<StickerUnlockedMenuController>().Object.Name);
        test.Seconds(1);
        Assert.Null(test.App.Scenes.Find<StickerUnlockedMenuController>());
        Assert.Equal(0, test.App.Settings.GetInt(SettingsStoreKeys.NewColouringUnlocked));
        var pages = Find<PageList>();
        var sheet = pages.ScrollRect.Content!.Object.Children.First(sheet => sheet.Name == page).Get<LoadOnDemandButton>()!;
        // The sheet must lie in the first two rows from the scroll position on. With 4 columns and
        // a position of 8, that is index 8 to 15.
        Assert.InRange(sheet.index, pages.ScrollRect.positionIndex, pages.ScrollRect.positionIndex + 2 * pages.Grid.ConstraintCount - 1);       // a strip of the row before shows too
    }

    [Fact]
    public void The_table_that_came_with_the_program_knows_every_sticker_and_which_pages_are_new()
    {
        var table = StickerManifest.LoadEmbedded();
        Assert.All(OrvaneDataService.Instance.GetStickerDataForFilter("classic_halcyra"),
            page => Assert.Equal(page.Ip, table.GetStickerData(page.StickerID)?.Ip));
        Assert.Contains(table.GetEnumerable(), sticker => sticker.IsColoringPageNewlyUnlocked);
    }

    [Fact]
    public void Pictures_stay_seven_seconds_and_fade_for_one()
    {
        test.Open("Slides");
        var show = Find<Slideshow>();
        int Shown() => show.sprites.IndexOf(show.imageComponent.Texture!);
        var seen = new List<int>();
        // The waits add up to 6.9, 7.1, 14.9, 15.1, 22.9 and 23.1 seconds, so there is one reading
        // just before and one just after each switch. A round takes 8 seconds, as the fade is
        // added to the seven.
        foreach (double wait in (double[])[6.9, .2, 7.8, .2, 7.8, .2])        // switches at 7, 15 and 23 seconds
        {
            test.Seconds(wait);
            seen.Add(Shown());
        }
        Assert.Equal([0, 1, 1, 2, 2, 0], seen);
        // This tap comes at 23.1 seconds, within the fade that began at 23, and is ignored. The
        // one after the wait counts and leads from 0 to 1; had both counted, the end would be 2.
        show.OnTap();           // too early: it still fades
        test.Seconds(1.2);
        show.OnTap();
        test.Step(2);
        Assert.Equal(1, Shown());
    }
}
