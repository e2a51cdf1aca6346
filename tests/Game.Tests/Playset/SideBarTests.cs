/*
 * Works the sticker bar in a full scene through simulated touches and checks the bar, the stickers
 * placed and the messages sent. Each test starts with Enter, which builds the app, opens the scene
 * and sets the field that the helpers read; the test's using statement disposes of that same app.
 * Tap and Drag are built on Hold, which works with touch 0 and leaves it down, so a second finger
 * has to be touch 1. Results are read after a wait in game time, because the bar slides in and out
 * over several steps.
 */
namespace Game.Tests.Playset;

/// <summary>The screen in the real savanna, worked with one finger.</summary>
public class SideBarTests
{
    const string Savanna = "scn_kvr_Kavuro", Zebra = "kelvaru.Pack1.zebra", ZebraCard = "Card_" + Zebra;

    TestApp test = null!;

    StickerSelectMenuController Bar => test.App.Scenes.Find<StickerSelectMenuController>()!;
    /// <summary>
    /// Single throws unless exactly one button is highlighted, so reading this also checks that two
    /// franchises are never chosen at once.
    /// </summary>
    string Chosen => test.App.Scenes.FindAll<IPButton>().Single(b => b.isHighlighted).IPFilterName;
    int Placed => test.App.Scenes.FindAll<StickerController>().Count;

    /// <summary>
    /// The limit lies between 80 and 81 pixels to the left: at 80 the card stays in the bar, at 81
    /// it becomes a sticker. In the last row 60 across is too little, and the 150 upwards scroll
    /// the list.
    /// </summary>
    [Theory]
    [InlineData(-80, 0, 0, false)]
    [InlineData(-81, 0, 1, false)]
    [InlineData(-60, 150, 0, true)]
    public void A_drag_far_enough_across_takes_the_sticker_out_and_any_other_scrolls(int x, int y, int placed, bool scrolls)
    {
        using var program = Enter();
        var from = Vector2.Round(PlaceOf(ZebraCard));
        Hold(from, from + new Vector2(x, y));
        test.Seconds(.3);
        // The bar has to be away exactly when a sticker came out, hence placed == 0. The list
        // starts at about 1, its top, so less than .99 means that it has scrolled.
        Assert.Equal((placed, placed == 0, scrolls), (Placed, Bar.panel.CoveredWidth > 0, Bar.stickerScrollRect.VerticalPosition < .99f));
    }

    [Fact]
    public void A_card_taken_with_thumb_and_finger_gives_one_sticker()
    {
        using var program = Enter();
        var thumb = PlaceOf(ZebraCard) - new Vector2(0, 20);
        test.App.Touches.Down(1, thumb);
        Hold(PlaceOf(ZebraCard), PlaceOf(ZebraCard) - new Vector2(200, 0));
        // Both touches go on moving in turn after the sticker is out, the thumb by 30 pixels in
        // all. A card that answered each finger by itself would give a second sticker here.
        for (int i = 1; i <= 10; i++)
        {
            test.App.Touches.Move(1, thumb - new Vector2(3 * i, 0));
            test.Step();
            test.App.Touches.Move(0, PlaceOf(ZebraCard) - new Vector2(200 + i, 0));
            test.Step();
        }
        Assert.Equal(1, Placed);
    }

    [Fact]
    public void The_bar_comes_back_after_a_drop_after_the_bin_after_a_lost_finger_and_when_the_playset_is_full()
    {
        using var program = Enter();
        Drag(PlaceOf(ZebraCard), new Vector2(500, 80));
        Assert.Equal((1, 400), (Placed, MathF.Round(Bar.panel.CoveredWidth)));

        // This ends over the bin, so the new sticker is gone and the count stays at 1.
        Drag(PlaceOf(ZebraCard), new Vector2(90, 60));
        Assert.Equal((1, 400, RecyclingController.BinState.InteractingFinished),
            (Placed, MathF.Round(Bar.panel.CoveredWidth), RecyclingController.CurrentBinState));

        // Here the touch is cancelled while it carries the sticker, and no Up follows. The sticker
        // still has to be set down, which makes two, and the bar has to return.
        Hold(PlaceOf(ZebraCard), new Vector2(300, 80));
        test.App.Touches.CancelAll();
        test.Seconds(1.5);
        Assert.Equal((2, 400), (Placed, MathF.Round(Bar.panel.CoveredWidth)));

        // Fills only the save: with 2 placed the loop adds 28 and stops at 30, while the scene
        // still shows 2. The next drag must therefore add nothing.
        for (int i = Placed; i < 30; i++)
        {
            PlaysetSaveManager.Instance.AddStickerToCurrent(Zebra, isProp: false);
        }
        Drag(PlaceOf(ZebraCard), new Vector2(500, 80));
        Assert.Equal((2, 400), (Placed, MathF.Round(Bar.panel.CoveredWidth)));

        // whoever is carried next hears what the bin is for
        var voice = AudioManagementService.Instance.Object.Get<AudioSource>()!;
        Assert.Equal("max_stickers", voice.Clip!.Name);
        RecyclingController.Tell(RecyclingController.BinState.Opening, held: true);
        Assert.Equal("new_tutorial_8", voice.Clip!.Name);
    }

    [Fact]
    public void The_bar_stays_away_as_long_as_any_child_carries_a_sticker()
    {
        using var program = Enter();
        Drag(PlaceOf(ZebraCard), new Vector2(300, 80));
        // Looked up while there is only one sticker in the scene; after the next Hold, Find would
        // have two to choose from.
        var zebra = Yard.Pixel(test.App.Scenes.Find<StickerController>()!.Object.Get<Collider>()!.Bounds.Center);
        Hold(PlaceOf(ZebraCard), new Vector2(700, 80));
        // The second finger presses and lets go of the first zebra while touch 0 still carries the
        // other. That release alone must not bring the bar back.
        test.App.Touches.Down(1, zebra);
        test.Step(2);
        test.App.Touches.Up(1, zebra);
        test.Seconds(1.5);
        Assert.Equal(0, Bar.panel.CoveredWidth);
        test.App.Touches.Up(0, new Vector2(700, 80));
        test.Seconds(1.5);
        Assert.Equal(400, MathF.Round(Bar.panel.CoveredWidth));
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void The_bar_and_a_hat_that_was_pulled_off_are_back_when_another_child_bins_its_wearer(bool pullsItOff)
    {
        using var program = Enter();
        Drag(PlaceOf(ZebraCard), new Vector2(300, 80));
        var zebra = test.App.Scenes.Find<StickerController>()!;
        var hat = StickerFactory.CreateSticker(Yard.Hat)!;
        // This hat comes from the factory and not out of the bar, so the bar has to be told by
        // hand when its drag ends.
        hat.OnDragEnd = Bar.OnStickerDragEnd;
        hat.Transform.WorldPosition = zebra.Transform.WorldPosition + new Vector3(0, zebra.GetHeight(), -.02f);
        hat.TransformController.SetScaleCorrectParent(zebra.Object);
        var (touches, top) = (test.App.Touches, Yard.Pixel(hat.Object.Get<Collider>()!.Bounds.Center));
        touches.Down(1, top);
        test.Step(2);
        Assert.True(hat.TouchController.IsHeld);
        // Touch 1 holds the hat while touch 0 carries its wearer over the bin, where both are
        // hidden.
        Hold(Yard.Pixel(zebra.Object.Get<Collider>()!.Bounds.Center), new Vector2(60, 40));
        Assert.False(hat.MeshRenderer.Enabled);
        if (pullsItOff)
        {
            touches.Move(1, top + new Vector2(0, 60));
            test.Step(2);
        }
        touches.Up(0, new Vector2(60, 40));
        test.Step(2);
        touches.Up(1, top + new Vector2(0, 60));
        test.Seconds(1.5);
        Assert.Equal((false, pullsItOff, 400), (zebra.IsAlive, hat.IsAlive, MathF.Round(Bar.panel.CoveredWidth)));
        // Holds in both rows, also for the hat that went into the bin: hiding it over the bin has
        // to be undone either way.
        Assert.True(hat.MeshRenderer.Enabled);
    }

    [Theory]
    [InlineData(false, "Pile")]
    [InlineData(true, ZebraCard)]
    public void Left_alone_it_nudges_and_comes_to_rest_where_it_was(bool open, string moved)
    {
        using var program = Enter();
        // Closed first, so that the row with open = true really opens the bar just before the
        // wait.
        Bar.ManualStickerbookState(false);
        Bar.ManualStickerbookState(open);
        test.Seconds(8.4);
        // Taken after 8.4 seconds, just before the nudge. A third of a second later the object is
        // 20 to 40 pixels off, and a second after that it has to be back exactly, so that repeated
        // nudges can't add up to a drift.
        var rest = PlaceOf(moved);
        test.Seconds(.33);
        Assert.InRange(Vector2.Distance(rest, PlaceOf(moved)), 20, 40);
        test.Seconds(1);
        Assert.Equal(rest, PlaceOf(moved));
    }

    /// <summary>
    /// The bar isn't a fixed share of the width: 400 of 1280 is .3125, but 341 of 1024 is a third.
    /// The edge is tried 3 pixels to either side, in the first row at 877, which pans, and at 883,
    /// which doesn't.
    /// </summary>
    [Theory]
    [InlineData(1280, 720, 400)]
    [InlineData(2560, 1440, 800)]
    [InlineData(1024, 768, 341)]
    public void The_camera_takes_fingers_right_up_to_the_drawn_bar(int width, int height, int bar)
    {
        using var program = Enter();
        test.App.Screen.Change(new Vector2(width, height));
        test.Step(2);
        Assert.Equal((true, false), (Pans(width - bar - 3), Pans(width - bar + 3)));
        Tap("Handle");
        test.Seconds(.5);
        Assert.True(Pans(width - 3));

        bool Pans(int x)
        {
            var place = new Vector2(x, height * .97f);
            Hold(place, place);
            // Read while the finger is still down, since the type belongs to the touch in
            // progress; the lift afterwards lets the next call start afresh.
            bool pans = PlaysetInteraction.Type == PlaysetInteraction.InteractionType.PANNING;
            test.App.Touches.Up(0, place);
            test.Step(2);
            return pans;
        }
    }

    [Fact]
    public void A_franchise_stays_for_a_moment_before_another_can_be_chosen()
    {
        using var program = Enter();
        Assert.Equal("char_tavik", Chosen);
        Tap("char_princesses");
        // Comes too soon after the tap before it and has to be ignored. The missing zebra card
        // shows that the list, too, is still that of the other franchise.
        Tap("char_tavik");
        Assert.Equal("char_princesses", Chosen);
        Assert.Null(test.App.Scenes.FindObject(ZebraCard));
        test.Seconds(.75);
        Tap("char_tavik");
        Assert.NotNull(test.App.Scenes.FindObject(ZebraCard));
    }

    [Fact]
    public void A_scene_can_open_the_bar_at_a_sticker_and_put_it_away_as_it_is()
    {
        using var program = Enter();
        var bar = Bar;
        bar.ManualStickerbookState(false);
        bar.SetMenuPosition(OrvaneDataService.Instance.GetStickerDataForFilterForPlayset("char_zorbo")[0].StickerID);
        Assert.Equal((true, "char_zorbo"), (bar.IsStickerbookOpen, Chosen));

        bar.ShowMenu(0);
        test.Press(Key.Escape);
        test.Step(2);
        Assert.False(bar.IsActive);
        bar.ShowMenu(0);
        Assert.Equal((true, "char_zorbo"), (bar.IsActive, Chosen));
    }

    [Fact]
    public void Only_a_second_tap_on_the_same_sticker_leads_to_colouring()
    {
        using var program = Enter();
        Tap("Card_kelvaru.Pack1.turtle");
        Tap(ZebraCard);
        Bar.stickerScrollRect.positionIndex = 0;        // binds every card anew, as scrolling does
        Tap(ZebraCard);
        Tap(ZebraCard);                                 // both at once: the brush was not seen yet
        // Four taps have come by now, three of them on the zebra, and none may have asked for
        // colouring. Only the one after a further .3 seconds does.
        Assert.False(MessagingManager.Instance.HasQueueItems(ColoringNavigationBroadcast.channel));
        test.Seconds(.3);
        Tap(ZebraCard);
        Assert.Equal(Zebra, MessagingManagerHelper.DequeueMessage<ColoringNavigationBroadcast>(ColoringNavigationBroadcast.channel)!.stickerID);
    }

    [Fact]
    public void A_tap_on_a_sticker_whose_pack_was_damaged_fetches_it_before_the_next_one_chooses_it()
    {
        const string pack = "sticker_pack_zorbo", card = "Card_zorbo.Pack1.zorbo";
        using var program = Enter();
        Bar.SetMenuPosition("char_zorbo", 0, 0);
        test.Step(2);
        test.App.Assets.Bundles.Damaged(pack);
        Tap(card);
        // The first tap only starts the fetching. Until then lets the app run until the bundle is
        // there, and the same tap then chooses the card.
        Assert.False(test.App.Scenes.FindObject(card)!.Get<StickerSelectButton>()!.isInEditMode);
        test.Until(() => AssetManager.Instance.IsAssetBundleAvailable(pack));
        Tap(card);
        Assert.True(test.App.Scenes.FindObject(card)!.Get<StickerSelectButton>()!.isInEditMode);
    }

    [Fact]
    public void Back_from_colouring_the_reward_comes_first_and_then_the_bar_as_it_was()
    {
        // The messages are queued before the scene opens, so that it finds them when it starts.
        // One second instead of six catches the moment when the reward is up and the bar still
        // closed.
        using var program = Enter(() =>
        {
            MessagingManager.Instance.QueueMessage(MenuStateBroadcast.channel,
                new MenuStateBroadcast { targetMenuState = UIMenuStates.MenuState.PlaysetStickerSelectMenu });
            MessagingManager.Instance.QueueMessage(PlaysetStickerMenuBroadcast.channel,
                new PlaysetStickerMenuBroadcast { ipFilter = "char_zorbo", ipMenuPosition = .5f, stickerId = Zebra });
            MessagingManager.Instance.QueueMessage(CameraPositionBroadcast.channel, new CameraPositionBroadcast());
        }, seconds: 1);
        Assert.Equal((true, false), (test.App.Scenes.Find<StickerUnlockedMenuController>() != null, Bar.IsStickerbookOpen));

        // The picture is waited for in real time, at most 30 seconds, with the game stepped at
        // each look so that the dialog can close.
        SpinWait.SpinUntil(() =>
        {
            test.Step();
            return test.App.Scenes.Find<DialogView>() == null;      // the wait for the child's picture
        }, TimeSpan.FromSeconds(30));
        test.Press(Key.Escape);
        test.Seconds(1);
        Assert.Equal((false, true, "char_zorbo"), (test.App.Scenes.Find<StickerUnlockedMenuController>() != null, Bar.IsStickerbookOpen, Chosen));
        Assert.Equal(.5f, Bar.ipButtonScrollRect.HorizontalPosition, .01f);

        test.Press(Key.Escape);
        test.Step(2);
        Assert.Equal(UIMenuStates.MenuState.MainPlaysetSelectMenu,
            MessagingManagerHelper.DequeueMessage<MenuStateBroadcast>(MenuStateBroadcast.channel)!.targetMenuState);
    }

    /// <summary>Unless told otherwise, until the flight is over and the bar has come in.</summary>
    TestApp Enter(Action? before = null, double seconds = 6)
    {
        test = new TestApp(GameTypes.Register, null, TestApp.BuiltIn);
        GameLoader.InitializeGameLoader();
        // Runs when the game's services are up but the scene isn't open yet, the only moment at
        // which a test can leave something for the scene's start.
        before?.Invoke();
        test.Open(Savanna);
        test.Seconds(seconds);
        return test;
    }

    Vector2 PlaceOf(string name) => test.App.Scenes.FindObject(name)!.Rect.ScreenArea.Center;

    void Tap(string name) => Drag(PlaceOf(name), PlaceOf(name), rest: .05);

    /// <summary>
    /// Goes from one place to the other in ten equal moves with a step after each, and ends exactly
    /// at the goal with the finger still down. With equal ends it is a press at rest.
    /// </summary>
    void Hold(Vector2 from, Vector2 to)
    {
        test.App.Touches.Down(0, from);
        test.Step();
        for (int i = 1; i <= 10; i++)
        {
            test.App.Touches.Move(0, Vector2.Lerp(from, to, i / 10f));
            test.Step();
        }
    }

    void Drag(Vector2 from, Vector2 to, double rest = 1.5)
    {
        Hold(from, to);
        test.App.Touches.Up(0, to);
        test.Seconds(rest);
    }
}
