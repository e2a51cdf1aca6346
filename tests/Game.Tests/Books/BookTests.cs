/*
 * Plays the sticker book from the castle through its rooms to the finished picture and the
 * gallery, and checks what is shown, saved and asked. OpenRoom brings a test into a room; Click,
 * Drag and At then work on objects by their names in screen pixels, and Placed, Panel and Room
 * tell what came of it. The app runs only when a test steps it, so the step counts decide what has
 * finished and what is still under way. A few tests use RoomPicture alone, with tasks they
 * complete themselves, to fix the order of saving.
 */
namespace Game.Tests.Books;

/// <summary>The real scene with the program's own content, worked with a finger or a mouse.</summary>
public sealed class BookTests() : ProgramTests(width: 1280, height: 720)
{
    /// <summary>
    /// Serves as the key of the book, of its saved pictures and data, and as the file name of its
    /// asset pack.
    /// </summary>
    const string Theme = "decorate_norrvik_castle";

    /// <summary>
    /// Looks only below the parent of stickers that have been put down. One that still hangs on a
    /// finger is below m_dragStickerTempParent and does not count.
    /// </summary>
    StickerItemDrag[] Placed => [.. Room.m_dragStickerCompletedParent.Object.GetAllBelow<StickerItemDrag>()];
    RoomPanelPresenter Room => App.Scenes.Find<RoomPanelPresenter>()!;
    /// <summary>
    /// Throws for an unknown name, so Assert.NotNull(this[...]) fails with that message. To check
    /// that something is absent, use FindObject, which returns null.
    /// </summary>
    SceneObject this[string name] => App.Scenes.FindAll<Component>().Select(c => c.Object).FirstOrDefault(o => o.Name == name)
        ?? throw new InvalidOperationException($"there is no '{name}'");
    /// <summary>
    /// Single throws while two panels exist side by side. During a change of panels, wait with
    /// test.Until and a list pattern instead.
    /// </summary>
    string Panel => App.Scenes.FindAll<PanelPresenter>().Single().Object.Name;

    [Fact]
    public void The_castle_answers_from_the_moment_in_which_it_stands()
    {
        WayToStickerBook.Queue(Theme);
        test.Open(SceneNames.StickerBook);
        test.Seconds(3);
        // Steps until Window moves by no more than .75 pixels in a step, so the click comes at the
        // first moment in which the castle stands.
        for (var before = Vector2.Zero; Vector2.Distance(before, At("Window")) > .75f;)
        {
            before = At("Window");
            test.Step();
        }
        Click(this["Window"]);
        Assert.NotNull(App.Scenes.Find<CloseupView>());
        test.Step(20);
        Assert.True(this["Play"].Transform.Scale.X > 1.05f);        // the way in beckons, though the hand has just moved
    }

    [Fact]
    public void A_card_that_a_child_drums_on_keeps_its_sticker_in_its_place()
    {
        OpenRoom();
        var sticker = this["teapot"].Get<ScrollStickerItemDrag>()!.m_image.Rect;
        var place = sticker.AnchoredPosition;
        // The clicks follow each other ten steps apart. If the card took its place anew in the
        // middle of its own movement, the error would add up from tap to tap.
        for (int i = 0; i < 4; i++)
        {
            Click(this["teapot"]);
            test.Step(5);
        }
        test.Seconds(1);
        Assert.InRange(Vector2.Distance(place, sticker.AnchoredPosition), 0, 1);
    }

    /// <summary>A slow disk may answer in the very step in which the scene comes, before any of it has begun.</summary>
    [Fact]
    public void Who_opens_the_book_while_something_is_being_saved_is_told_of_no_trouble()
    {
        WayToStickerBook.Queue(Theme);
        test.Open(SceneNames.StickerBook);
        Assert.True(test.Wait(WorkKeeper.Instance.SaveAll(leaves: false)));
    }

    [Theory]
    [InlineData(-1, 0, 1)]              // slowly out of the list
    [InlineData(-40, 0, 1)]
    [InlineData(-12, -4, 1)]            // aslant
    [InlineData(0, 12, 0)]              // along the list
    public void A_pull_across_the_list_takes_the_sticker_out(float x, float y, int placed)
    {
        OpenRoom();
        var from = At("teapot");
        var way = new Vector2(x, y);
        // Whatever the speed, the pull is about 600 pixels long: (-1, 0) takes 600 steps of one
        // pixel, (-40, 0) takes 15. For (-12, -4) the length is 12.65, which gives 47 steps.
        Drag(from, from + way * MathF.Round(600 / way.Length()), (int)MathF.Round(600 / way.Length()));
        Assert.Equal(placed, Placed.Length);
        // The pull does one thing or the other: the list may have scrolled only if no sticker came
        // out.
        Assert.Equal(placed == 0, Math.Abs(At("teapot").Y - from.Y) > 1);
    }

    [Fact]
    public void A_sticker_that_is_pulled_out_after_the_list_has_moved_hangs_on_the_finger_all_the_same()
    {
        OpenRoom();
        var from = At("teapot");
        App.Touches.Down(0, from);
        test.Step();
        for (int i = 1; i <= 60; i++)
        {
            // The first 20 steps scroll the list by 100 pixels; the other 40 lead from there to
            // the middle. The sticker must not keep the distance by which the list has moved.
            App.Touches.Move(0, i <= 20 ? from + new Vector2(0, 5 * i) : Vector2.Lerp(from + new Vector2(0, 100), Center, (i - 20) / 40f));
            test.Step();
        }
        App.Touches.Up(0, Center);
        test.Step(20);
        Assert.InRange(Vector2.Distance(Center, App.Screen.PlaceOf(Placed.Single().Object)), 0, 10);
    }

    [Fact]
    public void A_sticker_looks_where_it_is_swiftly_pulled_grows_under_the_wheel_and_leaves_through_the_bin()
    {
        OpenRoom();
        Drag(At("puffin"), Center, 20);
        var sticker = Placed.Single();
        // 30 pixels in one step are fast but too short to turn the sticker. The next drag covers
        // 200 pixels at about 13 a step and mirrors it, which shows as a negative scale; the way
        // back, under 2 pixels a step, leaves it mirrored.
        Drag(Center, Center + new Vector2(30, 0), 1);
        Assert.True(sticker.Transform.Scale.X > 0);                 // a small move is no swipe
        Drag(Center + new Vector2(30, 0), Center + new Vector2(230, 0), 15);
        Assert.True(sticker.Transform.Scale.X < 0);
        Drag(Center + new Vector2(230, 0), Center, 120);
        Assert.True(sticker.Transform.Scale.X < 0);                 // a slow one neither

        App.Mouse.Move(Center);
        float size = sticker.Size;
        App.Mouse.Wheel(3);
        test.Step(30);
        Assert.InRange(sticker.Size, size * 1.2f, 3);
        // Far more than is needed to reach the smallest size, which is .5.
        App.Mouse.Wheel(-30);
        test.Step(60);
        Assert.Equal(.5f, sticker.Size, .001f);

        Drag(Center, new Vector2(20, 20), 20);
        Assert.Empty(Placed);
        Assert.Empty(test.Complaints);
    }

    [Fact]
    public void A_second_finger_neither_moves_a_carried_sticker_nor_finishes_the_room_without_it()
    {
        OpenRoom();
        // Both fingers start on the same card, 10 pixels apart. Only finger 1 pulls the sticker
        // out, and the later move of finger 2 must not drag it to the side.
        var thumb = At("puffin") - new Vector2(0, 10);
        App.Touches.Down(1, At("puffin"));
        App.Touches.Down(2, thumb);
        test.Step();
        App.Touches.Move(1, Center);
        test.Step();
        App.Touches.Move(2, thumb - new Vector2(60, 0));
        test.Step();
        var sticker = Room.m_dragStickerTempParent.Object.GetBelow<StickerItemDrag>()!;
        Assert.InRange(Vector2.Distance(Center, App.Screen.PlaceOf(sticker.Object)), 0, 30);
        App.Touches.Up(2, thumb);
        // Done has no effect while a sticker is carried, since the picture would be taken without
        // it. After finger 1 lets go, the same click works.
        Click(this["Done"]);
        test.Seconds(1);
        Assert.Equal("Room", Panel);
        App.Touches.Up(1, Center);
        test.Step(3);
        Assert.Single(Placed);
        Click(this["Done"]);
        test.Until(() => App.Scenes.FindAll<PanelPresenter>() is [RoomCompletedPresenter]);
    }

    [Fact]
    public void The_list_of_categories_has_the_rooms_the_child_knows_but_not_the_chosen_one()
    {
        OpenRoom();
        var model = App.Scenes.Find<StickerBookModel>()!;
        string room = model.GetSelectedRoomData()!.roomName;
        var bar = App.Assets.Load<Template>("Templates/StickerBook/CategoryBar")!.Instantiate(Room.Object).Get<CategoryBar>()!;
        List<string> chosen = [];
        bar.onCategoryButtonClick = chosen.Add;
        bar.SetData(model, new CategoryData("favourites", App.Assets.Load<Texture>("Pictures/Book/heart")));
        // Single below proves that the list offers just the one category that is not shown. Each
        // round clicks that one and then the current one: for the room this gives "favourites" and
        // room, for the favourites room and "favourites".
        foreach (string shown in new[] { room, "favourites" })
        {
            bar.Show(shown);
            test.Step(3);
            Click(bar.categoryScrollRect.Object.GetAllBelow<CategoryRecyclingItem>().Single().Object);
            Click(bar.Object.Find("Current")!);
        }
        Assert.Equal(["favourites", room, room, "favourites"], chosen);
    }

    [Fact]
    public void What_is_let_go_beside_the_room_goes_back_where_it_was()
    {
        OpenRoom();
        Drag(At("puffin"), Center, 20);
        // A sticker that had a place in the room returns to it, whereas the lamb, fresh from the
        // list, is not placed at all.
        Drag(Center, new Vector2(1200, 300), 20);
        Assert.InRange(Vector2.Distance(Center, App.Screen.PlaceOf(Placed.Single().Object)), 0, 60);
        Drag(At("lamb"), new Vector2(900, 60), 20);
        Assert.Single(Placed);
    }

    [Fact]
    public void The_room_makes_way_for_the_bar_whatever_the_window_becomes()
    {
        OpenRoom();
        foreach (var size in (Vector2[])[new(1024, 768), new(1280, 720)])
        {
            App.Screen.Change(size);
            test.Step(3);
            var bar = Room.m_stickerBar.Object.Rect.ScreenArea;
            // The picture has to use the space up to the bar without reaching under it: with the
            // bar at 1000 its right edge must lie between 900 and 1000.
            Assert.InRange(Room.m_captureRect.ScreenArea.Max.X, bar.X * .9f, bar.X);
        }
    }

    [Fact]
    public void A_room_is_full_with_thirty_stickers()
    {
        OpenRoom();
        for (int i = 0; i < 31; i++)
        {
            // Moves each drop 6 pixels on, from -90 to 90 around the middle. The drop with i = 30
            // is the 31st and brings the error dialog instead of a sticker.
            Drag(At("puffin"), Center + new Vector2(i * 6 - 90, 0), 4);
        }
        Assert.Equal(30, Placed.Length);
        Assert.NotNull(App.Scenes.Find<ErrorDialogView>());
    }

    [Theory]
    [InlineData("NegativeButton", 0)]
    [InlineData("PositiveButton", 1)]
    [InlineData("Camera", 1)]               // what the voice names
    public void A_changed_room_asks_before_it_closes(string answer, int kept)
    {
        const string yesterday = "image_1";
        // A draft left by an earlier visit. It belongs to the child's pictures and must survive
        // whatever is answered about the new one.
        Assert.True(test.Wait(StickerBookCommonFunc.Write(yesterday, new Texture(4, 3), Theme, draftOf: "window_room")));
        OpenRoom();
        // Nothing has been changed yet, so the room closes without a question.
        test.Press(Key.Escape);
        test.Step(25);
        Assert.Equal("Castle", Panel);
        OpenRoom(fromCastle: true);
        Drag(At("puffin"), Center, 20);
        // Stores a draft of the open room. Answering no has to remove it again, and answering yes
        // turns it into a kept picture, not a second one.
        Assert.True(test.Wait(Room.SaveWork(leaves: false)));
        test.Press(Key.Escape);
        test.Step(40);
        Click(App.Scenes.Find<UserDialogView>()!.Object.GetAllBelow<Button>().Single(b => b.Object.Name == answer).Object);
        Assert.False(AudioManagementService.Instance.IsVOPlaying);
        // Neither this tap nor the save after it may count as new work. Otherwise a draft would
        // return after a no, or a second picture would follow a yes.
        Click(Placed.Single().Object);              // a last tap, as the room goes
        _ = WorkKeeper.Instance.SaveAll(leaves: false);
        test.Until(() => App.Scenes.FindAll<PanelPresenter>() is [CastlePanelPresenter]);
        // The newest name comes first: after a yes the list is image_2, image_1.
        Assert.Equal([.. Enumerable.Repeat("image_2", kept), yesterday], StickerBookCommonFunc.GetTextureNamesFromUserDataText(Theme));
        OpenRoom(fromCastle: true);
        Assert.Empty(Placed);
        test.Press(Key.Escape);
        test.Until(() => App.Scenes.FindAll<PanelPresenter>() is [CastlePanelPresenter]);       // unasked
    }

    [Theory]
    [InlineData("Back", "Castle")]
    [InlineData("Next", "Room")]
    public void Whoever_has_said_yes_is_not_asked_again_while_the_picture_is_on_its_way(string way, string shown)
    {
        OpenRoom();
        Drag(At("puffin"), Center, 20);
        // Next is on the panel of the finished room, Back is used here in the room itself. The
        // panel awaited therefore always differs from the one in which the button is pressed.
        if (way == "Next")
        {
            FinishRoom();
        }
        Click(this[way]);
        test.Step(40);
        Click(App.Scenes.Find<UserDialogView>()!.Object.GetAllBelow<Button>().Single(b => b.Object.Name == "PositiveButton").Object);
        // The second press comes while the picture is still being written. It must neither open
        // another dialog nor disturb the way out.
        Click(this[way]);
        test.Until(() => App.Scenes.FindAll<PanelPresenter>() is [var panel] && panel.Object.Name == shown);
        Assert.Null(App.Scenes.Find<UserDialogView>());
    }

    [Fact]
    public void While_the_disk_is_busy_nothing_is_put_into_a_room_that_closes_and_no_press_goes_astray()
    {
        OpenRoom();
        Drag(At("puffin"), Center, 20);
        FinishRoom();
        using var disk = new ManualResetEventSlim();
        // Wait holds up the file work until the event is set, so the picture kept next stays
        // unwritten for as long as the test wants.
        App.Files.Write(Path.Combine(test.Folder, "other"), Wait);
        Click(this["Keep"]);
        Click(this["Back"]);
        test.Seconds(1);
        Assert.Equal("Completed", Panel);           // the room would not hear its buttons yet
        Assert.NotNull(App.Scenes.Find<DialogView>());
        disk.Set();
        test.Until(() => App.Scenes.FindAll<PanelPresenter>() is [RoomPanelPresenter]);

        Drag(At("puffin"), Center + new Vector2(100, 0), 20);
        Click(this["Back"]);
        test.Step(40);
        // The event stays set once it has been set. Without the reset before the new write, Wait
        // would return at once and the disk would not be busy.
        disk.Reset();
        App.Files.Write(Path.Combine(test.Folder, "other"), Wait);
        Click(App.Scenes.Find<UserDialogView>()!.Object.GetAllBelow<Button>().Single(b => b.Object.Name == "PositiveButton").Object);
        // The room is already closing, so the teapot is refused: the two placed stickers are the
        // puffins.
        Drag(At("teapot"), Center, 20);
        Assert.Equal(2, Placed.Length);
        disk.Set();
        test.Until(() => App.Scenes.FindAll<PanelPresenter>() is [CastlePanelPresenter]);

        byte[] Wait()
        {
            // The limit lets the file work go on even if a check fails before the event is set.
            disk.Wait(TimeSpan.FromSeconds(5));
            return [];
        }
    }

    [Fact]
    public void A_picture_that_can_not_be_kept_leaves_the_room_as_it_was()
    {
        // A folder that bears the picture's name makes writing the file fail.
        Directory.CreateDirectory(Path.Combine(test.Folder, "StickerBook/image_1.png"));        // as good as a full disk
        OpenRoom();
        Drag(At("puffin"), Center, 20);
        test.Press(Key.Escape);
        test.Step(40);
        Click(App.Scenes.Find<UserDialogView>()!.Object.GetAllBelow<Button>().Single(b => b.Object.Name == "PositiveButton").Object);
        test.Until(() => App.Scenes.Find<ErrorDialogView>() != null);
        Assert.Equal("Room", Panel);
        Assert.Single(Placed);
    }

    [Fact]
    public void The_finished_room_hangs_in_the_gallery_until_its_bin_is_held()
    {
        OpenRoom();
        Drag(At("puffin"), Center, 20);
        FinishRoom();
        Click(this["Keep"]);
        // The write runs beside the steps, so its name in the list is awaited before the file is
        // read.
        test.Until(() => StickerBookCommonFunc.GetTextureNamesFromUserDataText(Theme).Count == 1);
        test.Step(5);
        var shown = App.Scenes.Find<RoomCompletedPresenter>()!.m_roomImage.Texture!;
        var kept = Texture.Decode(File.ReadAllBytes(Path.Combine(test.Folder, "StickerBook/image_1.png")), premultiplied: false);
        Assert.Equal(shown.Pixels, kept.Pixels);

        test.Press(Key.Escape);
        test.Step(25);
        Assert.Single(Placed);                      // the room is still furnished
        // The picture has been kept, so leaving the room asks nothing this time.
        test.Press(Key.Escape);
        test.Step(90);
        Click(this["GalleryButton"]);
        test.Step(30);
        Click(this["Bin"]);
        Assert.NotNull(this["image_1"]);            // a tap is not enough
        // A click lasts two steps and deletes nothing. Here the button is held for 1.5 seconds and
        // goes up over Back, so the hold itself has to delete the picture, not a click on the bin.
        App.Mouse.Down(Mouse.Button.Left, At("Bin"));
        test.Seconds(1.5);
        App.Mouse.Up(Mouse.Button.Left, At("Back"));
        test.Step(3);
        Assert.Empty(App.Scenes.FindAll<GalleryRecyclingItem>());
        test.Until(() => !File.Exists(Path.Combine(test.Folder, "StickerBook/image_1.png")));
    }

    [Fact]
    public void Whoever_keeps_the_picture_and_goes_on_at_once_is_not_asked_for_it_again()
    {
        OpenRoom();
        Drag(At("puffin"), Center, 20);
        FinishRoom();
        Click(this["Keep"]);
        Click(this["Next"]);
        test.Until(() => App.Scenes.FindAll<PanelPresenter>() is [RoomPanelPresenter]);
        Assert.Null(App.Scenes.Find<UserDialogView>());
        Assert.Single(StickerBookCommonFunc.GetTextureNamesFromUserDataText(Theme));
        Assert.Empty(Placed);
    }

    [Fact]
    public void Hearts_bring_stickers_of_all_opened_rooms_together()
    {
        OpenRoom();
        Click(this["lamb"].Find("Heart")!);
        Click(this["favourites"]);
        test.Step(3);
        Assert.Equal(["lamb"], App.Scenes.FindAll<ScrollStickerItemDrag>().Select(card => card.Object.Name));
        // The lamb is the second sticker of the first room. The heart has to reach the saved data
        // as well as the list on the screen.
        Assert.True(OrvaneDataService.Instance.GetStickerBookData(Theme)!.stickerRoomRawDatas[0].stickerPairList[1].isFavourite);
    }

    [Fact]
    public void What_a_newer_pack_has_no_more_is_left_out_and_keeps_its_heart()
    {
        string newer = Path.Combine(test.Folder, "newer.tpa");
        using (var pack = AssetPack.Open(Path.Combine(AppContext.BaseDirectory, "AssetBundles", Theme + ".tpa")))
        {
            // The paths are filtered lazily and read while the new pack is written, so the old
            // pack must stay open until Write returns.
            AssetPack.Write(newer, pack.Paths.Where(path => !path.Contains("teapot") && !path.Contains("sauna")).Select(path => (path, pack.Read(path)!)));
        }
        // The smaller pack has to be in place before the book opens and reads from it.
        App.Assets.Bundles.Add(Theme, AssetPack.Open(newer));
        var stickers = OrvaneDataService.Instance.GetStickerBookData(Theme)!.stickerRoomRawDatas[0].stickerPairList;
        int teapot = stickers.FindIndex(sticker => sticker.name == "teapot");
        // Marks a sticker that the new pack lacks. Its heart can be seen nowhere, but must still
        // be there after the next save.
        stickers[teapot].isFavourite = true;
        OpenRoom();
        Assert.Null(App.Scenes.FindObject("teapot"));
        string next = stickers[teapot + 1].name;
        Click(this[next].Find("Heart")!);
        Click(this["favourites"]);
        test.Step(3);
        Assert.Equal([next], App.Scenes.FindAll<ScrollStickerItemDrag>().Select(card => card.Object.Name));
        // Hearts are saved by the position in the full list. Were missing stickers skipped in
        // counting, the heart would move to a neighbour.
        Assert.Equal([teapot, teapot + 1], FavoritesRawSaveJson.Load(Theme).roomItems.Select(item => item.index));
        test.Press(Key.Escape);
        test.Seconds(1);
        Assert.Equal(2, App.Scenes.FindAll<RoomButton>().Count);
        Assert.Empty(test.Complaints);
    }

    [Fact]
    public void A_mouse_alone_finishes_the_first_lesson()
    {
        OpenRoom(firstTime: true);
        test.Seconds(1.5);
        Assert.NotNull(this["DragHint"]);
        Assert.False(Room.m_comfirmButton.Interactable);
        // The first step of the lesson is done only when a sticker stays in the room, so the hint
        // has to remain after this drop.
        Drag(At("puffin"), new Vector2(1200, 60), 20);              // back into the bar
        Assert.NotNull(this["DragHint"]);
        Drag(At("puffin"), Center, 20);
        test.Step(3);
        Assert.NotNull(this["PinchHint"]);
        App.Mouse.Move(Center);
        // One notch of the wheel counts as the pinch that a mouse can't make.
        App.Mouse.Wheel(1);
        test.Step(30);
        Assert.True(Room.m_comfirmButton.Interactable);
        // 3 is the stored step of a finished lesson, the same value that OpenRoom sets for a child
        // who knows it all.
        Assert.Equal(3, App.Settings.GetInt(SettingsStoreKeys.StickerBookCurrentFTUEStep));
        Assert.Null(App.Scenes.FindObject("PinchHint"));
    }

    [Fact]
    public void Who_leaves_the_room_hears_no_more_of_the_first_lesson()
    {
        OpenRoom(firstTime: true);
        // Waits for the voice to speak, as silence after leaving would otherwise prove nothing.
        test.Until(() => AudioManagementService.Instance.IsVOPlaying);
        test.Press(Key.Escape);
        test.Step(45);
        Assert.False(AudioManagementService.Instance.IsVOPlaying);
    }

    [Fact]
    public void Whoever_pulls_a_sticker_out_before_the_first_hint_is_shown_the_second_one()
    {
        OpenRoom(firstTime: true);
        // Starts at once, without the 1.5 seconds that other tests wait for the first hint.
        Drag(At("puffin"), Center, 60);
        test.Seconds(1);
        Assert.NotNull(this["PinchHint"]);
        Assert.Null(App.Scenes.Find<DragHint>());
    }

    [Fact]
    public void Whoever_has_learned_it_all_before_the_first_hint_sees_none()
    {
        OpenRoom(firstTime: true);
        App.Touches.Down(9, Center with { Y = 700 });       // the other hand rests on the picture
        Drag(At("puffin"), Center, 60);
        // Finger 8 on the sticker joins finger 9, and the two count as a pinch without moving. The
        // lesson is then complete before its second hint has come.
        App.Touches.Down(8, Center);
        test.Step(3);
        Assert.True(Room.m_comfirmButton.Interactable);
        App.Touches.Up(8, Center);
        App.Touches.Up(9, Center with { Y = 700 });
        test.Seconds(1);
        Assert.Null(App.Scenes.FindObject("PinchHint"));
    }

    [Fact]
    public void Whoever_throws_the_only_sticker_away_is_shown_how_to_pull_out_another()
    {
        OpenRoom(firstTime: true);
        Drag(At("puffin"), Center, 60);
        test.Seconds(1);
        // With the room empty again there is nothing to pinch, so the lesson goes back to its
        // first hint.
        Drag(Center, At("Bin"), 20);
        test.Seconds(1);
        Assert.NotNull(this["DragHint"]);
        Assert.Null(App.Scenes.FindObject("PinchHint"));
    }

    [Fact]
    public void What_changes_in_a_room_while_its_picture_is_kept_is_not_lost()
    {
        var picture = new RoomPicture(Theme);
        picture.OnRoomChanged();
        var keeping = picture.Keep(Task.FromResult(new Texture(4, 4)));
        // This change comes after the picture for Keep was handed over. Keep may therefore not
        // mark the room as saved, and the draft becomes a picture of its own: image_1 is the kept
        // one, image_2 the draft.
        picture.OnRoomChanged();
        var draft = picture.KeepForNow("sauna", () => Task.FromResult(new Texture(4, 4)));
        Assert.True(test.Wait(keeping) && test.Wait(draft));
        Assert.False(picture.IsSaved);
        Assert.Equal(["image_2", "image_1"], StickerBookCommonFunc.GetTextureNamesFromUserDataText(Theme));
    }

    [Fact]
    public void Whoever_closes_the_window_while_a_draft_is_being_taken_finds_it_the_next_day()
    {
        var picture = new RoomPicture(Theme);
        picture.OnRoomChanged();
        var taken = new TaskCompletionSource<Texture>();
        picture.KeepForNow("sauna", () => taken.Task);
        // Asks again while the first draft still waits for its picture. The second task has to
        // wait as well, or the program could close too early, and together they may write only one
        // picture.
        var closing = picture.KeepForNow("sauna", () => taken.Task);
        test.Step(3);
        Assert.False(closing.IsCompleted);
        taken.SetResult(new Texture(4, 4));
        Assert.True(test.Wait(closing));
        Assert.Single(StickerBookCommonFunc.GetTextureNamesFromUserDataText(Theme));
    }

    [Fact]
    public void A_room_of_which_no_picture_could_be_taken_is_kept_the_next_time()
    {
        var picture = new RoomPicture(Theme);
        picture.OnRoomChanged();
        // The failure reaches the caller and leaves nothing behind: the next attempt still sees
        // unsaved work and gets the first name, image_1.
        Assert.Throws<OutOfMemoryException>(() => test.Wait(picture.KeepForNow("sauna", () => throw new OutOfMemoryException())));
        Assert.True(test.Wait(picture.KeepForNow("sauna", () => Task.FromResult(new Texture(4, 4)))));
        Assert.Equal(["image_1"], StickerBookCommonFunc.GetTextureNamesFromUserDataText(Theme));
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_draft_that_is_slower_than_the_childs_answer_changes_nothing(bool isWanted)
    {
        var picture = new RoomPicture(Theme);
        picture.OnRoomChanged();
        var taken = new TaskCompletionSource<Texture>();
        var draft = picture.KeepForNow("sauna", () => taken.Task);
        if (isWanted)
        {
            Assert.True(test.Wait(picture.Keep(Task.FromResult(new Texture(4, 4)))));
        }
        else
        {
            picture.Forget();
        }
        // Only now does the draft get its picture, after the child's answer has been dealt with.
        // If the picture was wanted, the list exists without a draft in it; if not, the file was
        // never created.
        taken.SetResult(new Texture(4, 4));
        Assert.True(test.Wait(draft));
        string list = Path.Combine(test.Folder, "StickerBook/UserData.txt");
        // The second File.Exists keeps ReadAllText from throwing where no list was written.
        Assert.Equal((isWanted, false), (File.Exists(list), File.Exists(list) && File.ReadAllText(list).Contains("draftOf")));
    }

    [Fact]
    public void The_hints_lead_to_the_stickers_also_while_the_bar_is_closed_and_hide_nothing_of_the_room()
    {
        OpenRoom(firstTime: true);
        test.Seconds(1.5);
        Vector2 Hand() => App.Screen.PlaceOf(App.Scenes.Find<DragHint>()!.start.Object);
        Assert.Contains(App.Scenes.FindAll<ScrollStickerItemDrag>(), card => Vector2.Distance(App.Screen.PlaceOf(card.Object), Hand()) < 1);
        // Closes the bar. With its cards out of sight, the hand has to point at Pile, which opens
        // the bar again.
        Click(this["Handle"]);
        test.Seconds(1);
        Assert.InRange(Vector2.Distance(At("Pile"), Hand()), 0, 1);
        Click(this["Pile"]);
        test.Seconds(1);
        Drag(At("puffin"), Center, 20);
        test.Seconds(1);
        // The first round checks the hint beside the open bar and then closes it, the second
        // checks it with the bar closed and opens it again. Screen y points up, so the card lies
        // below the picture if its top is no higher than the picture's lower edge.
        foreach (string change in new[] { "Handle", "Pile" })
        {
            Assert.True(this["Card"].Rect.ScreenArea.Max.Y <= Room.m_captureRect.ScreenArea.Y);
            Click(this[change]);
            test.Seconds(1);
        }
        // A tap on the hint's card also ends the lesson, without any pinch.
        Click(this["Card"]);
        Assert.True(Room.m_comfirmButton.Interactable);
        Assert.Empty(test.Complaints);
    }

    [Fact]
    public void The_very_first_tap_on_the_wall_is_heard()
    {
        OpenRoom();
        // The button is not released: the sound has to come with the press.
        App.Mouse.Down(Mouse.Button.Left, Center);
        test.Step(2);
        Assert.Contains(App.Scenes.Find<StickerbookEffectPoolObject>()!.Object.GetAllBelow<AudioSource>(), voice => voice.IsPlaying);
    }

    /// <summary>What stays would sound again, all at once, when the child comes back to the picture.</summary>
    [Fact]
    public void What_springs_up_at_a_tap_goes_again_however_often_the_child_taps()
    {
        OpenRoom();
        // Taps about a third of a second apart, so that new effects start while earlier ones may
        // still be running.
        for (int i = 0; i < 12; i++)
        {
            App.Mouse.Down(Mouse.Button.Left, Center);
            test.Step(2);
            App.Mouse.Up(Mouse.Button.Left, Center);
            test.Seconds(.3);
        }
        test.Seconds(1);
        Assert.Empty(App.Scenes.FindAll<StickerbookEffectPoolObject>());
    }

    [Fact]
    public void Many_quick_backs_never_leave_an_empty_screen()
    {
        OpenRoom();
        for (int i = 0; i < 4; i++)
        {
            // One step is too short for a change of panels, so the later presses fall into a
            // change that is under way. They must not lead on past the castle; only the single
            // press after the pause leaves the book.
            test.Press(Key.Escape);
            test.Step();
            Assert.NotEmpty(App.Scenes.FindAll<PanelPresenter>());
        }
        test.Seconds(1);
        Assert.Equal("Castle", Panel);
        test.Press(Key.Escape);
        test.Seconds(2);
        Assert.NotNull(App.Scenes.Find<PlayCanvas>());
    }

    [Fact]
    public void A_panel_that_fails_to_open_locks_nobody_in()
    {
        OpenRoom();
        // The gallery loses its scroll rect, so opening it fails halfway. The room must stay open
        // and still answer Escape.
        var book = App.Scenes.Find<Orvane.UI.StickerBook.StickerBookCanvasController>()!;
        ((GalleryPanelPresenter)book.galleryPanel).m_recyclingItemScrollRect = null!;
        book.ShowGallery();
        test.Seconds(1);
        Assert.Equal("Room", Panel);
        test.Press(Key.Escape);
        test.Seconds(1);
        Assert.Equal("Castle", Panel);
    }

    /// <summary>
    /// Read anew at each use, so it follows a change of the window. It needs the room's panel in
    /// the scene.
    /// </summary>
    Vector2 Center => Room.m_captureRect.ToScreen(Vector2.Zero);
    Vector2 At(string name) => App.Screen.PlaceOf(this[name]);

    void FinishRoom()
    {
        Click(this["Done"]);
        // The picture of the room is made while the panel opens, so its texture is awaited, and
        // then some steps more for the panel to settle.
        test.Until(() => App.Scenes.Find<RoomCompletedPresenter>() is { m_roomImage.Texture: not null });
        test.Step(25);
    }

    void OpenRoom(bool fromCastle = false, bool firstTime = false)
    {
        if (!fromCastle)
        {
            // Has to be set before the scene opens, because it decides whether the lesson runs: 0
            // starts it, 3 skips it.
            App.Settings.Set(SettingsStoreKeys.StickerBookCurrentFTUEStep, firstTime ? 0 : 3);
            WayToStickerBook.Queue(Theme);
            test.Open(SceneNames.StickerBook);
            // Long enough for the castle to arrive and come to rest before Window is clicked.
            // Those who come from the castle skip this, as the scene is open already.
            test.Seconds(8);
        }
        Click(this["Window"]);
        test.Step(30);
        Click(this["Play"]);
        test.Step(50);
    }

    void Click(SceneObject target)
    {
        // Found once, so that press and release hit the same point even if the target moves under
        // the press.
        var place = App.Screen.PlaceOf(target);
        App.Mouse.Down(Mouse.Button.Left, place);
        test.Step(2);
        App.Mouse.Up(Mouse.Button.Left, place);
        test.Step(3);
    }

    /// <summary>
    /// The number of steps sets the speed, which decides between swipe and slow move: 200 pixels in
    /// 15 steps are 13 a step. The last move lands exactly on the end, and the 20 steps after the
    /// release let the sticker settle.
    /// </summary>
    void Drag(Vector2 from, Vector2 to, int steps)
    {
        App.Mouse.Down(Mouse.Button.Left, from);
        test.Step();
        for (int i = 1; i <= steps; i++)
        {
            App.Mouse.Move(Vector2.Lerp(from, to, (float)i / steps));
            test.Step();
        }
        App.Mouse.Up(Mouse.Button.Left, to);
        test.Step(20);
    }
}
