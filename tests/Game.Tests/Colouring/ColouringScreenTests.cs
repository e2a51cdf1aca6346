/*
 * Runs the painting scene as a whole and checks the engine's state, the saved picture and the
 * records left in the message channels. Open queues the page and the scene to return to, loads the
 * painting scene and waits for its tools; Tap turns words into finger taps on page places or on
 * named scene objects; Leave taps a button and waits until the opener is active again. Open has to
 * come before Tap, because places on the page are found through the camera of the loaded scene.
 * Settings are read while the scene runs, so a test that wants the hint or the tutorial sets them
 * before Open.
 */
using static Orvane.UI.UIMenuStates;

namespace Game.Tests.Colouring;

/// <summary>The real scene with all services, worked with a finger.</summary>
public sealed class ColouringScreenTests : ProgramTests
{
    /// <summary>
    /// Red is what the brush holds before anything is tapped, and Blue is what Crayon4 gives.
    /// </summary>
    const string Page = "princess_quellin.Pack1.quellin", Red = "#E4453F", Blue = "#3D8FD6";

    /// <summary>Stands in for a playset: it reads no records, so they can be looked at.</summary>
    const string Opener = "ShowRoom";

    /// <summary>Places on the page: in the face, on the ground beside the figure, and off its edge.</summary>
    static readonly Vector2 Face = new(.5f, .55f), Ground = new(.1f, .8f), Table = new(-.08f, .5f);

    /// <summary>
    /// 2 is the step that is stored once the pinch hint has been answered. Without it the hint
    /// would cover the tools; the tests of the hint set the step back to 0.
    /// </summary>
    public ColouringScreenTests() => App.Settings.Set(SettingsStoreKeys.PaintingCurrentFTUEStep, 2);

    /// <summary>
    /// Whether this file exists is how the tests tell that the page was saved.
    /// </summary>
    static string UserColor => DataServiceExtensions.GetFullUserImagePath(Page, StickerImageType.UserColor);
    /// <summary>
    /// Looked up at each use, because a second Open builds the scene anew and a kept manager would
    /// belong to the closed one.
    /// </summary>
    PaintingManager Engine => App.Scenes.Find<PaintingManager>()!;
    static MessagingManager Messages => MessagingManager.Instance;

    /// <summary>
    /// The dropper gives back what lies on the page: in "Crayon4 Face Crayon0 Dropper Face" the
    /// face is painted blue, another crayon is taken, and the tap on the face brings Blue back. A
    /// second tap on the dropper puts it away and leaves the colour alone. A chosen pattern stays
    /// with its brush, so "PatternBrush waves PatternBrush" still has the waves.
    /// </summary>
    [Theory]
    [InlineData("", Red, null)]
    [InlineData("Crayon4 Shade0 Crayon4", Blue, null)]
    [InlineData("Crayon4 Skin Crayon0 Classic", Blue, null)]                 // each paint box keeps its own choice
    [InlineData("Magic", "#FFFFFF", "own")]
    [InlineData("Magic PatternBrush", "#FFFFFF", "patterns/hearts")]
    [InlineData("Magic PatternBrush Marker", "#FFFFFF", "own")]
    [InlineData("Magic Crayon4", Blue, null)]
    [InlineData("PatternBrush waves PatternBrush", "#FFFFFF", "patterns/waves")]
    [InlineData("Crayon4 GlitterBrush Chalk", Blue, null)]
    [InlineData("Crayon4 Face Crayon0 Dropper Face", Blue, null)]
    [InlineData("Crayon4 Dropper Dropper", Blue, null)]
    [InlineData("Crayon4 Face Dropper Face PatternBrush", "#FFFFFF", "patterns/hearts")]
    [InlineData("Magic Stamp", "#FFFFFF", null)]
    public void The_next_stroke_has_what_was_tapped(string taps, string color, string? pattern)
    {
        Open();
        Tap(taps);
        Assert.Equal(Color.Parse(color), Engine.LayerColor);
        Assert.Equal(ToolState.Paint, Engine.CurrentToolState);
        // Same compares references, so this relies on Load handing out the texture that the engine
        // already holds.
        Assert.Same(pattern switch
        {
            null => null,
            "own" => App.Scenes.Find<ColoringMenuController>()!.BaseArtTexture,
            _ => App.Assets.Load<Texture>("Content/Orvane/Textures/Painting/" + pattern),
        }, Engine.SelectedPatternTexture);
    }

    /// <summary>
    /// None of these taps paints, so the choice has to be kept even when no picture is saved. In
    /// the second case the dropper takes the white of an empty face, yet the next page begins with
    /// Blue.
    /// </summary>
    [Theory]
    [InlineData("Crayon4 Chalk Large", "Chalk", 130, Blue)]
    [InlineData("Crayon4 Dropper Face", "Marker", 54, Blue)]         // what the dropper holds is not kept
    [InlineData("Magic Pencil Small", "Pencil", 8, "#FFFFFF")]
    [InlineData("Crayon4 Stamp Marker Stamp", "Stamp", 235, "#FFFFFF")]
    public void The_next_page_begins_with_the_last_tool(string taps, string tool, float size, string color)
    {
        Open();
        Tap(taps);
        Leave("Back");
        Open();
        Assert.Equal((tool, size, Color.Parse(color)), (Engine.BrushName, Engine.SelectedLayerData.size, Engine.LayerColor));
    }

    /// <summary>
    /// The marker brings the colours back if it was the eraser that sent them away, even if the
    /// handle was used in between. If the child closed the bag by its grip first, it stays closed.
    /// </summary>
    [Theory]
    [InlineData("Eraser", false)]
    [InlineData("Eraser Marker", true)]
    [InlineData("Eraser ColourBag/Body/Handle Eraser Marker", true)]
    [InlineData("ColourBag/Body/Grip Eraser Marker", false)]
    public void The_eraser_sends_the_colours_away_for_as_long_as_it_is_used(string taps, bool shown)
    {
        Open();
        Tap(taps);
        Assert.Equal(shown, App.Scenes.FindObject("ColourBag/Body/Grip") != null);
        Assert.Equal(Engine.ColorInTheLines, App.Scenes.FindObject("InTheLines")!.Get<Toggle>()!.IsOn);
    }

    /// <summary>
    /// The button starts switched on, so one tap gives false. The third tap in a row brings up the
    /// explanation, whose two choices set the switch and which has to be gone at the end. After
    /// "OverTheLines" the switch is off, and three more taps make it true, false, true without a
    /// second explanation.
    /// </summary>
    [Theory]
    [InlineData("InTheLines", false)]
    [InlineData("InTheLines InTheLines InTheLines InsideTheLines LinesUnderstood", true)]
    [InlineData("InTheLines InTheLines InTheLines OverTheLines", false)]
    [InlineData("InTheLines InTheLines InTheLines OverTheLines InTheLines InTheLines InTheLines", true)]        // asked only once
    public void The_button_for_the_lines_does_what_it_shows_and_explains_itself_to_who_wonders(string taps, bool inTheLines)
    {
        Open();
        Tap(taps);
        Assert.Equal((inTheLines, null), (Engine.ColorInTheLines, App.Scenes.Find<InTheLinesExplanation>()));
    }

    [Fact]
    public void After_a_link_has_led_away_from_a_playsets_page_the_next_playset_opens_as_always()
    {
        // Opening a page from a playset leaves word that the child will come back to it. The link
        // leads to the hub instead, so that word is not picked up there. If it stayed, the next
        // playset would take it for its own and open as if a picture had just been coloured.
        test.Open("scn_kvr_Kavuro");
        test.Step(3);
        GetService<PlaysetService>()!.OpenColouring(Page, UIMenuStates.MenuState.PlaysetStickerSelectMenu);
        test.Until(() => App.Scenes.Find<PaintingManager>() != null);
        App.OpenLink("orvane://open?scope=content&content_id=cat_brevind_forest");
        test.Until(() => App.Scenes.Find<HubScreen>() != null);
        test.Open(WayToPlayset.Queue(OrvaneDataService.Instance.GetPlaysetData("princesses.Pack1.Playsets.sennets_castle")!));
        test.Step(3);
        Assert.False(App.Scenes.Find<PlaysetController>()!.returnedFromColoring);
    }

    /// <summary>Half of the kitchen's table would lie under it.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Back_in_a_room_the_bar_stands_as_it_did_and_outside_it_is_open(bool open)
    {
        test.Open("kitchen");
        test.Seconds(3);
        // The state is set before the tap on the sticker, since this is what has to be found again
        // after the visit to the page.
        Bar().ManualStickerbookState(open);
        Bar().OnSceneStickerEditTap(Page);
        test.Until(() => App.Scenes.FindObject("Marker") != null);
        test.Seconds(.7);
        Tap("Back");
        test.Until(() => App.Scenes.Find<StickerUnlockedMenuController>() != null);
        // On the way back the unlocked sticker's menu lies over the room and has to be closed
        // before the bar can be judged. Leaving the room afterwards opens the bar, however it
        // stood inside.
        App.Scenes.Find<StickerUnlockedMenuController>()!.BackButton();
        test.Seconds(2);
        Assert.Equal((null, open), (App.Scenes.Find<StickerUnlockedMenuController>(), Bar().IsStickerbookOpen));
        App.Scenes.Find<PlaysetCanvasController>()!.OnBack();
        test.Seconds(2.5);
        Assert.True(Bar().IsStickerbookOpen);

        // Asked for anew each time, because the room that comes back after colouring has another
        // controller.
        StickerSelectMenuController Bar() => App.Scenes.Find<PlaysetCanvasController>()!.stickerSelectMenu;
    }

    [Fact]
    public void The_page_is_found_again_as_it_was_left()
    {
        Open();
        // The face is filled with blue, the ground with Crayon0, and Undo takes back the ground
        // alone. So after the second Open the face is blue and the ground white. The blue has been
        // through the saved picture, hence the small distance allowed; the white has to be exact.
        Tap("FillBucket Crayon4 Face Crayon0 Ground Undo");
        Leave("Back");
        Open();
        using var page = Engine.CanvasTexture.Read();
        Assert.InRange(Vector4.Distance(Color.Parse(Blue).Vector, At(Face).Vector), 0, .02f);
        Assert.Equal(Color.White, At(Ground));

        // Turns a place from 0 to 1 into a pixel. The place has to stay below 1, which would
        // already be one pixel past the edge.
        Color At(Vector2 place) => page.GetPixel((int)(place.X * page.Width), (int)(place.Y * page.Height));
    }

    [Fact]
    public void What_nobody_paints_over_is_as_crisp_after_many_visits()
    {
        App.Screen.Change(new(1920, 1080));         // the page has more pixels than its file
        // With this set, Clear acts at once and no popup takes the taps that follow.
        App.Settings.Set("ClearAllPopupDisplayed", 1);
        Open();
        Tap("FillBucket Crayon4 Face");
        Leave("Back");
        var before = Texture.Decode(File.ReadAllBytes(UserColor));
        for (int i = 0; i < 4; i++)
        {
            Open();
            // Each visit paints on the ground alone and writes the page twice, once while it stays
            // open and once on leaving. Clear and Undo in between also have to give back the
            // figure unharmed. Any loss from scaling the picture up and down would add up over the
            // four visits.
            Tap("Marker Ground");
            Assert.True(test.Wait(App.Scenes.Find<PaintingUIController>()!.SaveWork(leaves: false)));
            Tap("Clear Undo Ground");
            Leave("Back");
        }
        var after = Texture.Decode(File.ReadAllBytes(UserColor));
        // Takes the middle half of the width, where nobody paints: of 1024 columns those from 256
        // to 767, while the ground lies near column 102. The limit holds for the worst pixel and
        // not for an average, so a single blurred line is enough to fail.
        var figure = Enumerable.Range(0, before.Height).SelectMany(y => Enumerable.Range(before.Width / 4, before.Width / 2).Select(x => (x, y)));
        Assert.InRange(figure.Max(at => Vector4.Distance(before.GetPixel(at.x, at.y).Vector, after.GetPixel(at.x, at.y).Vector)), 0, .15f);
    }

    /// <summary>The other hand takes a crayon as the first one touches the page.</summary>
    [Theory]
    [InlineData(.03)]
    [InlineData(.3)]
    public void Two_hands_paint_and_choose_at_once(double seconds)
    {
        Open();
        Tap("FillBucket Face");
        // Two fingers on the page would zoom. Here the second one is on a crayon, so the size has
        // to be the same afterwards.
        float zoom = Engine.paintingCamera.Size;
        var (page, crayon) = (OnScreen(Ground), App.Screen.PlaceOf(App.Scenes.FindObject("Crayon4")!));
        App.Touches.Down(0, page);
        App.Touches.Down(1, crayon);
        // Both fingers rest for this time before the first one moves, once for about two frames
        // and once long enough to count as holding.
        test.Seconds(seconds);
        App.Touches.Move(0, page + new Vector2(0, 20));
        test.Step();
        App.Touches.Up(0, page + new Vector2(0, 20));
        App.Touches.Up(1, crayon);
        test.Seconds(.2);
        Assert.Equal((zoom, Color.Parse(Blue)), (Engine.paintingCamera.Size, Engine.LayerColor));
        using var colours = Engine.CanvasTexture.Read();
        // The ground must have been filled although the other hand was down. Its colour is left
        // open, since the crayon changes while the finger is on the page.
        Assert.All([Face, Ground], place => Assert.NotEqual(Color.White, colours.GetPixel((int)(place.X * colours.Width), (int)(place.Y * colours.Height))));
    }

    [Fact]
    public void The_usual_keys_undo_and_redo()
    {
        Open();
        Tap("Face");
        // There is one stroke, so after each key exactly one of undo and redo is possible.
        // Control+Z takes it back, Control+Shift+Z brings it again, and after another Control+Z
        // the same is done by Control+Y.
        foreach (var (key, shift, canUndo) in new[] { (Key.Z, false, false), (Key.Z, true, true), (Key.Z, false, false), (Key.Y, false, true) })
        {
            App.Keys.Press(key, control: true, shift);
            test.Step(2);
            Assert.Equal((canUndo, !canUndo), (Engine.CanUndo, Engine.CanRedo));
        }
    }

    /// <summary>
    /// What counts is whether the page differs from an empty one. Taps beside the page paint
    /// nothing, the eraser finds nothing to take from a blank face, and "Face Undo" ends where it
    /// began; with Redo the paint is back and is saved.
    /// </summary>
    [Theory]
    [InlineData("", false)]
    [InlineData("FillBucket Table Stamp Table", false)]
    [InlineData("Table Eraser Table GlitterBrush Table", false)]
    [InlineData("Face Undo", false)]
    [InlineData("Eraser Face", false)]
    [InlineData("Face Undo Redo", true)]
    public void Back_saves_only_a_page_that_was_touched(string taps, bool saves)
    {
        Open();
        Tap(taps);
        Leave("Back");
        Assert.Equal(saves, File.Exists(UserColor));
    }

    /// <summary>The program saves by itself while the child paints.</summary>
    [Theory]
    [InlineData("Back", false)]
    [InlineData("Done", true)]
    public void What_is_undone_after_it_was_saved_is_gone_unless_the_child_says_done(string way, bool stays)
    {
        Open();
        // Saving has to follow the page in both directions: the file comes with "Face", is deleted
        // after "Undo", returns with "Redo" and goes again with the last "Undo". The tap on the
        // table adds no paint.
        foreach (var (taps, isThere) in new[] { ("Face", true), ("Undo", false), ("Redo", true), ("Undo Table", false) })
        {
            Tap(taps);
            Assert.True(test.Wait(App.Scenes.Find<PaintingUIController>()!.SaveWork(leaves: false)));
            Assert.Equal(isThere, File.Exists(UserColor));
        }
        // Done keeps even the empty page and marks it as coloured. OnBack is called again and
        // again while the curtain closes, and such a late Back must not turn Done into a leaving
        // without a picture.
        Leave(way, way == "Done" ? App.Scenes.Find<PaintingUIController>()!.OnBack : null);
        Assert.Equal((stays, stays), (File.Exists(UserColor), OrvaneDataService.Instance.GetStickerData(Page)!.WasColored));
    }

    /// <summary>
    /// Traces three ways on from a failed save. A second Back with nothing new leaves without a
    /// file. New paint followed by Back fails with a second message, and the page stays open. If
    /// the obstacle is gone, the second Back saves as usual.
    /// </summary>
    [Theory]
    [InlineData("Back", false)]
    [InlineData("Face Back", false)]        // nobody was told yet that this would be lost
    [InlineData("Back", true)]
    public void A_page_that_can_not_be_saved_stays_open_until_a_second_back_has_failed_too(string then, bool hasRoomAgain)
    {
        string blocked = UserColor.Replace("UserColor", "UserComposite");
        // A folder that bears the name of the composite picture makes writing that file fail. The
        // colour picture alone could be written, but it must not be left behind without the other.
        Directory.CreateDirectory(blocked);
        Open();
        Tap("Face Back");
        test.Until(() => test.Complaints.Contains("Could not save user image!"));
        test.Seconds(1);
        App.Scenes.Find<ModalView>()!.BackButton();
        test.Seconds(.5);
        Assert.False(File.Exists(UserColor));
        Assert.False(OrvaneDataService.Instance.GetStickerData(Page)!.WasColored);
        if (hasRoomAgain)
        {
            Directory.Delete(blocked);
        }
        if (then == "Back")
        {
            Leave(then);
        }
        else
        {
            Tap(then);
            test.Until(() => test.Complaints.Count(line => line == "Could not save user image!") == 2);
            // Gives a wrong leaving the time to happen before the active scene is looked at.
            test.Seconds(1);
            Assert.NotEqual(Opener, App.Scenes.Active.Name);
        }
        Assert.Equal(hasRoomAgain, File.Exists(UserColor));
    }

    [Fact]
    public void A_playset_gets_its_records_back_once_and_in_their_order()
    {
        MenuStateBroadcast own = new() { targetMenuState = MenuState.PlaysetStickerSelectMenu };
        PlaysetStickerMenuBroadcast bar = new() { stickerId = Page };
        // The records are queued before the page opens, as a playset would do. OnBack is repeated
        // during the leaving, so a screen that gave them back at each call would show them twice
        // here.
        Messages.QueueMessage(MenuStateBroadcast.channel, own);
        Messages.QueueMessage(PlaysetStickerMenuBroadcast.channel, bar);
        Open();
        var screen = App.Scenes.Find<PaintingUIController>()!;
        Leave("Done", screen.OnBack);
        Assert.Equal([own], Queued(MenuStateBroadcast.channel));
        Assert.Equal([bar], Queued(PlaysetStickerMenuBroadcast.channel));
        Assert.Single(Queued(ColroingColorSelectBroadcast.channel));
    }

    [Fact]
    public void The_grid_of_pages_gets_its_records_back_when_the_celebration_is_over()
    {
        MainColoringPageMenuBroadcast grid = new();
        Messages.QueueMessage(MainColoringPageMenuBroadcast.channel, grid);
        // Coming from the main menu, Done leads through the celebration and not straight back.
        // Leave can't be used, as it waits for the other opener.
        Open("SCN_MainMenu");
        Tap("Face Done");
        test.Until(() => App.Scenes.FindObject("Celebration") != null);
        // The record may come back only with the end of the celebration: 2.7 seconds after it
        // appears the channel is still empty, and at 3.1 seconds the record is there.
        test.Seconds(2.7);
        Assert.Empty(Queued(MainColoringPageMenuBroadcast.channel));
        test.Seconds(.4);
        Assert.Equal([grid], Queued(MainColoringPageMenuBroadcast.channel));
        Assert.True(OrvaneDataService.Instance.GetStickerData(Page) is { WasColored: true, WasRecentlyColored: true, IsStickerLocked: false });
    }

    [Fact]
    public void The_reward_can_lead_to_the_playsets_instead_of_back()
    {
        // Both records would lead back to the grid of pages. The way to the playsets has to clear
        // them, together with the scene to return to, or a later menu would read them and open in
        // the wrong place.
        Messages.QueueMessage(MenuStateBroadcast.channel, new MenuStateBroadcast { targetMenuState = MenuState.MainColoringPageSelectMenu });
        Messages.QueueMessage(MainColoringPageMenuBroadcast.channel, new MainColoringPageMenuBroadcast());
        Open("SCN_MainMenu");
        App.Scenes.Find<PaintingUIController>()!.stickerUnlockedOverlay.OnPlaysetMenu();
        test.Until(() => App.Scenes.Find<UIController>() is { CurrentState: MenuState.MainPlaysetSelectMenu });
        Assert.All([SceneNavigationBroadcast.channel, MenuStateBroadcast.channel, MainColoringPageMenuBroadcast.channel], channel => Assert.Empty(Queued(channel)));
    }

    [Fact]
    public void A_quick_child_is_praised_by_one_voice()
    {
        // Queued by hand and not through Ask, because the path of the page's spoken text has to be
        // in the record.
        Messages.QueueMessage(ColoringNavigationBroadcast.channel, new ColoringNavigationBroadcast
        {
            stickerID = Page,
            stickerColoringVO = OrvaneDataService.Instance.GetStickerData(Page)!.ColoringVOPath,
        });
        Messages.QueueMessage(SceneNavigationBroadcast.channel, new SceneNavigationBroadcast { fromScene = "SCN_MainMenu" });
        test.Open("SCN_Painting");
        var page = App.Scenes.Find<PaintingUIController>()!.Object.Get<AudioSource>()!;
        // Goes on as soon as the button is there, without the further wait in Open, so that the
        // page is still speaking when Done is tapped.
        test.Until(() => App.Scenes.FindObject("Done") != null);
        Assert.True(page.IsPlaying);
        Tap("Done");
        test.Until(() => AudioManagementService.Instance.IsVOPlaying);
        Assert.False(page.IsPlaying);
    }

    [Theory]
    [InlineData("Done")]
    [InlineData("Back")]
    public void A_busy_machine_says_that_it_has_heard(string way)
    {
        Open();
        Tap("Face");
        using var disk = new ManualResetEventSlim();
        // This write holds up the ones behind it, so the saving of the page can't finish and the
        // dialog has to show at once. The limit of five seconds lets the disk go on even if an
        // assertion fails before Set.
        App.Files.Write(Path.Combine(test.Folder, "other"), () =>
        {
            disk.Wait(TimeSpan.FromSeconds(5));
            return [];
        });
        Tap(way);
        Assert.NotNull(App.Scenes.Find<DialogView>());
        disk.Set();
        test.Until(() => App.Scenes.Active.Name == Opener);
        Assert.Null(App.Scenes.Find<DialogView>());
    }

    /// <summary>Opened from a world a page is cut out, and lies on the mat.</summary>
    [Theory]
    [InlineData("Marker")]
    [InlineData("FillBucket")]
    [InlineData("GlitterBrush")]
    [InlineData("Marker InTheLines")]
    public void A_tap_on_the_mat_leaves_the_sticker_as_it_is_and_a_stroke_from_there_colours_it(string taps)
    {
        // Opened from a playset, the page is cut out, so the ground belongs to the mat. A tap
        // there must leave nothing to save, with a fill and with the lines switched off too.
        Open(SceneNames.Playset);
        Tap(taps + " Ground");
        Assert.True(test.Wait(App.Scenes.Find<PaintingUIController>()!.SaveWork(leaves: false)));
        Assert.False(File.Exists(UserColor));
        App.Touches.Down(0, OnScreen(Ground));
        // Goes from the mat into the face in 20 small moves; the tenth is at (.3, .675). The
        // stroke begins where nothing can be painted and still has to colour the sticker once it
        // gets there.
        for (int i = 1; i <= 20; i++)
        {
            test.Step();
            App.Touches.Move(0, OnScreen(Vector2.Lerp(Ground, Face, i / 20f)));
        }
        App.Touches.Up(0, OnScreen(Face));
        test.Seconds(.2);
        Assert.True(test.Wait(App.Scenes.Find<PaintingUIController>()!.SaveWork(leaves: false)));
        Assert.True(File.Exists(UserColor));
    }

    [Fact]
    public void A_page_for_which_nobody_has_written_a_text_opens_in_silence()
    {
        Messages.QueueMessage(ColoringNavigationBroadcast.channel, new ColoringNavigationBroadcast { stickerID = Page, stickerColoringVO = "IPs/fox/Vo/vo_fox" });
        test.Open("SCN_Painting");
        test.Until(() => App.Scenes.FindObject("Done") != null);
        Assert.Empty(test.Complaints);
    }

    [Fact]
    public void A_page_that_nobody_knows_leads_back_with_an_error()
    {
        // Ask is used without Open, which would wait for tools that do not appear. The key looks
        // like a path and has to end in a complaint and the way back.
        Ask("../../settings");
        test.Until(() => App.Scenes.Active.Name == Opener);
        Assert.Contains(test.Complaints, line => line.Contains("'../../settings' can't be opened"));
    }

    /// <summary>
    /// The wheel, the hint's own button and a tap on a tool end the hint and store step 2; a tap on
    /// the page does not. "Chalk" ends it without being taken, so the brush is still the marker,
    /// and the sound of a button belongs to "Yes" alone.
    /// </summary>
    [Theory]
    [InlineData("wheel", true)]
    [InlineData("Yes", true)]
    [InlineData("Chalk", true)]
    [InlineData("Ground", false)]
    public void The_hint_covers_the_tools_until_a_mouse_has_answered_it(string command, bool ends)
    {
        App.Settings.Set(SettingsStoreKeys.PaintingCurrentFTUEStep, 0);
        Open();
        test.Until(() => App.Scenes.FindObject("PinchHint") != null);
        test.Seconds(.4);
        if (command == "wheel")
        {
            App.Mouse.Move(App.Screen.Size / 2);
            App.Mouse.Wheel(1);
            test.Seconds(.4);
        }
        else
        {
            Tap(command);
        }
        Assert.Equal(command == "Yes", AudioManagementService.Instance.Object.GetAllBelow<AudioSource>()
            .Any(voice => voice.IsPlaying && voice.Clip!.Name.StartsWith("UI_Button_Press")));
        Assert.Equal(ends, App.Scenes.FindObject("PinchHint") == null);
        Assert.Equal(ends ? 2 : 0, App.Settings.GetInt(SettingsStoreKeys.PaintingCurrentFTUEStep));
        Assert.Equal("Marker", Engine.BrushName);
    }

    [Fact]
    public void Who_leaves_the_page_hears_no_more_of_the_hint()
    {
        App.Settings.Set(SettingsStoreKeys.PaintingCurrentFTUEStep, 0);
        Open();
        // Waits until the hint is speaking, since otherwise there would be nothing to fall silent.
        test.Until(() => AudioManagementService.Instance.IsVOPlaying);
        test.Press(Key.Escape);
        test.Until(() => App.Scenes.Active.Name == Opener);
        Assert.False(AudioManagementService.Instance.IsVOPlaying);
    }

    [Fact]
    public void The_hint_waits_for_the_end_of_a_stroke()
    {
        App.Settings.Set(SettingsStoreKeys.PaintingCurrentFTUEStep, 0);
        Open();
        App.Touches.Down(0, OnScreen(Face));
        // The hint would have come by now, but a finger is down. Once that is lifted, three steps
        // are enough.
        test.Seconds(2);
        Assert.Null(App.Scenes.FindObject("PinchHint"));
        App.Touches.Up(0, OnScreen(Face));
        test.Step(3);
        Assert.NotNull(App.Scenes.FindObject("PinchHint"));
    }

    [Fact]
    public void Scribbling_redraws_only_the_stroke_without_garbage_and_rest_draws_nothing()
    {
        Open();
        var watcher = new Watcher();
        App.Screen.Add(watcher);
        var start = OnScreen(Ground);
        App.Touches.Down(0, start);
        // The first 60 steps let buffers grow and code be compiled, so that the next 60 can be
        // held to no allocation at all. The counter is that of this thread, on which the steps and
        // the drawing run.
        Scribble(0, 60);
        long before = GC.GetAllocatedBytesForCurrentThread();
        float widest = Scribble(60, 120);
        Assert.Equal(0, GC.GetAllocatedBytesForCurrentThread() - before);
        // At least 1 shows that something was drawn. At most 40 keeps the redrawn area near the
        // circle of radius 12 and far from the whole page.
        Assert.InRange(widest, 1, 40);

        App.Touches.Up(0, start);
        test.Seconds(.5);
        // Draws what the end of the stroke has left over, so that the next call has to answer that
        // there is nothing to do.
        window.Display.Draw();
        test.Seconds(2);
        Assert.False(window.Display.Draw());

        float Scribble(int from, int to)
        {
            float most = 0;
            for (int step = from; step < to; step++)
            {
                App.Touches.Move(0, start + 12 * new Vector2(MathF.Sin(step * .3f), MathF.Cos(step * .3f)));
                test.Step();
                window.Display.Draw();
                most = MathF.Max(most, MathF.Max(watcher.Drawn.Width, watcher.Drawn.Height));
            }
            return most;
        }
    }

    [Fact]
    public void A_leaning_grid_stays_inside_its_rectangle()
    {
        var holder = new SceneObject("Grid", new SceneObject("Sheet", rect: true).Add<Canvas>().Object, rect: true);
        holder.Rect.SizeDelta = new Vector2(400, 300);
        var cells = Enumerable.Range(0, 9).Select(_ => new SceneObject("Cell", holder, rect: true)).ToList();
        var grid = holder.Add<PaintingCustomGridLayoutGroup>();
        (grid.Constraint, grid.ConstraintCount, grid.maxSkewDistance) = (GridConstraint.FixedColumns, 3, new Vector2(80, 0));
        grid.Rebuild();
        // Three columns 100 apart take 300 of the 400. The 100 left over are shared by the two
        // steps between three rows, so each row moves by 50 and not by the permitted 80. The last
        // cell has its middle at 350 and ends at 400.
        Assert.Equal([50, 150, 250, 100, 200, 300, 150, 250, 350], cells.Select(cell => cell.Rect.AnchoredPosition.X));
    }

    void Ask(string page, string opener = Opener)
    {
        // Both records have to be queued before the scene opens, which reads from them what to
        // show and where to lead back.
        Messages.QueueMessage(ColoringNavigationBroadcast.channel, new ColoringNavigationBroadcast { stickerID = page });
        Messages.QueueMessage(SceneNavigationBroadcast.channel, new SceneNavigationBroadcast { fromScene = opener });
        test.Open("SCN_Painting");
    }

    [Fact]
    public void A_link_that_takes_the_child_elsewhere_takes_no_paint_along()
    {
        // A link passes by both Back and Done, and the paint still has to reach the file before
        // the scene changes.
        Open();
        Tap("FillBucket Crayon4 Face");
        App.OpenLink("orvane://open?scope=content&content_id=cat_brevind_forest");
        test.Until(() => App.Scenes.Active.Name == "SCN_MainMenu");
        Assert.True(File.Exists(UserColor));
    }

    /// <summary>Nothing switches it on, but what it would need is there.</summary>
    [Fact]
    public void The_guided_first_visit_lets_the_child_paint_only_where_it_points_and_goes_on_by_itself()
    {
        // The tutorial is switched on and its state stored before Open, so that the scene starts
        // out guided.
        Tutorial.Instance.isEnabled = true;
        App.Settings.Set(SettingsStoreKeys.TutotialState, 2);
        Open();
        var screen = App.Scenes.Find<PaintingUIController>()!;
        // Taps on tools beside the spot pointed at have no effect: the marker stays, and the first
        // tap on the face still paints in Red. One stroke leads to the mask of step 3, two more to
        // that of step 10.
        Tap("Chalk Crayon4");
        Assert.Equal(("Marker", false), (Engine.BrushName, Engine.CanUndo));

        Tap("Face");
        test.Seconds(.5);
        Assert.True(Engine.CanUndo);
        Assert.Equal((false, true, Color.Parse(Red)), (screen.tutorialMaskStep2!.ActiveSelf, screen.tutorialMaskStep3!.ActiveSelf, Engine.LayerColor));
        Tap("Face Face");
        test.Seconds(.5);
        Assert.Equal((false, true), (screen.tutorialMaskStep3.ActiveSelf, screen.tutorialMaskStep10!.ActiveSelf));
        Assert.True(Tutorial.Instance.IsCurrentState(Tutorial.TutorialState.Step_4));
    }

    /// <summary>
    /// Waits for the tools and then .7 seconds longer, so that taps don't fall into the opening of
    /// the scene.
    /// </summary>
    void Open(string opener = Opener)
    {
        Ask(Page, opener);
        test.Until(() => App.Scenes.FindObject("Marker") != null);
        test.Seconds(.7);
    }

    /// <param name="meanwhile">Happens in every step while the curtain closes.</param>
    void Leave(string button, System.Action? meanwhile = null)
    {
        Tap(button);
        // Ends when the usual opener is active, so it suits pages opened without another one. The
        // action runs while the curtain is there and the old scene is still active, which is the
        // time when a late tap could do harm.
        test.Until(() =>
        {
            if (App.Scenes.Active.Name != Opener && App.Scenes.FindObject("TransitionPanel") != null)
            {
                meanwhile?.Invoke();
            }
            return App.Scenes.Active.Name == Opener;
        });
        test.Step(2);
    }

    /// <summary>
    /// Takes names parted by spaces, in order. Each is looked up just before its tap, so a name may
    /// stand for a button that an earlier tap has brought up.
    /// </summary>
    void Tap(string names)
    {
        foreach (string name in names.Split(' ', StringSplitOptions.RemoveEmptyEntries))
        {
            var place = name == "Face" ? OnScreen(Face) : name == "Ground" ? OnScreen(Ground)
                : name == "Table" ? OnScreen(Table) : App.Screen.PlaceOf(App.Scenes.FindObject(name)!);
            test.Tap(place);
            test.Seconds(.2);
        }
    }

    /// <summary>
    /// The page is one unit wide in the world with its middle at the origin, so (.5, .5) becomes
    /// (0, 0) and the table, at -.08, lies at -.58, beyond the edge.
    /// </summary>
    Vector2 OnScreen(Vector2 onPage) => Engine.paintingCamera.WorldToScreen(new Vector3(onPage - new Vector2(.5f), 1)).AsVector2();

    /// <summary>
    /// Empties the channel while it reads, so a second look at the same channel finds nothing.
    /// </summary>
    static List<SimpleBroadcast> Queued(string channel)
    {
        var records = new List<SimpleBroadcast>();
        while (Messages.HasQueueItems(channel))
        {
            records.Add(Messages.DequeueMessage(channel));
        }
        return records;
    }

    /// <summary>
    /// Adds nothing to the picture; it notes the clip of the latest drawing, which is the area
    /// being redrawn.
    /// </summary>
    sealed class Watcher : IScreenLayer
    {
        public Area Drawn { get; private set; }

        public void Draw(QuadBatch quads) => Drawn = quads.Clip;
    }
}
