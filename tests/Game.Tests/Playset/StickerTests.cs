/*
 * Takes stickers and props through picking up, carrying, landing, seats, the bin, and saving and
 * loading. Nearly all tests build a Yard, a small world with ground, a wall, a bin and one main
 * finger. Put leaves a sticker standing, while PullOut leaves it in the finger's hold until
 * Release; Holding turns a place in the world into the pixel for the finger. Reopen returns the
 * stickers as they come back from the save, so variables from before it have to be set anew. Sizes
 * given to Box are full lengths around the centre.
 */
using System.Diagnostics;
using Xunit.Abstractions;
using static Game.Tests.Playset.Yard;
using static Orvane.Playset.LayerMaskIds;

namespace Game.Tests.Playset;

public sealed class StickerTests(ITestOutputHelper output)
{
    /// <summary>
    /// The same way is walked in big and in tiny steps, because the direction a sticker looks in
    /// must not depend on how far it moves in one step.
    /// </summary>
    [Theory]
    [InlineData(10)]
    [InlineData(300)]       // about a pixel a step, as a careful hand moves a mouse
    public void A_sticker_follows_the_finger_looks_the_way_it_goes_and_is_found_there_again(int steps)
    {
        using var yard = new Yard();
        var zebra = yard.Put(Zebra, new Vector3(2, 0, 1));
        yard.Press(zebra);
        yard.MoveTo(Holding(new Vector3(1, 0, 0)), 10);
        yard.MoveTo(Holding(new Vector3(-2, 0, -1)), steps);
        Assert.Equal(PlaysetInteraction.InteractionType.STICKER_ACTION, PlaysetInteraction.Type);
        yard.Release();
        Assert.Equal(PlaysetInteraction.InteractionType.NONE, PlaysetInteraction.Type);

        // Read from the reopened yard, so place and direction must both have been saved. It last
        // went from x = 1 to x = -2, to the left, and looking left is a scale of -1 in X.
        var back = yard.Reopen()[0]!;
        Near(new Vector3(-2, 0, -1), back.Transform.WorldPosition);
        Assert.Equal((StickerFacing.Left, -1), (back.FlipController.currentDirection, back.Transform.Scale.X));
    }

    [Fact]
    public void Let_go_in_the_air_it_falls_before_the_wall_and_two_taps_then_ask_for_colouring()
    {
        using var yard = new Yard();
        var zebra = yard.PullOut(Zebra, new Vector2(640, 450));
        yard.Step();
        // The finger points above the ground at the wall, so the sticker hangs just before the
        // wall instead of in it.
        Assert.InRange(zebra.Transform.WorldPosition.Z, 6.3f, 6.5f);
        yard.Release();
        var landed = zebra.Transform.WorldPosition;
        Assert.Equal(0, landed.Y, .01f);
        // Compared exactly: the save has to hold the place where it landed, not the one where it
        // was let go.
        Assert.Equal(landed, zebra.SaveData.position);
        Assert.Equal(RecyclingController.BinState.Closing, RecyclingController.CurrentBinState);

        string? asked = null;
        zebra.OnDoubleTap = id => asked = id;
        yard.Tap(zebra);
        // The first tap only shows the edit icon. The second asks for colouring, and neither may
        // shift the sticker.
        Assert.Equal((null, true), (asked, zebra.Object.Find("editIcon")!.IsActive));
        yard.Tap(zebra);
        Assert.Equal((Zebra, landed), (asked, zebra.Transform.WorldPosition));
    }

    /// <summary>A ray that meets the ground ends a hair's breadth in it, as often as not.</summary>
    [Fact]
    public void A_new_one_that_is_let_go_on_the_ground_under_a_low_floor_is_not_gone()
    {
        using var yard = new Yard();
        Box(LayerMaskID.PLACEMENT_MESH, new Vector3(0, .5f, 0), new Vector3(2, .05f, 2));
        var zebra = yard.PullOut(Zebra, new Vector2(640, 700));
        // Puts the foot a millionth below the ground by hand, so that the case arises in each run
        // and not only when rounding happens to bring it about.
        zebra.TransformController.SetPosition(new Vector3(0, -1e-6f, 0));
        zebra.TransformController.UpdateTransform();
        yard.Release();
        Assert.True(zebra.IsAlive);
    }

    [Fact]
    public void Let_go_under_a_low_floor_it_falls_to_the_ground_instead_of_hanging_there()
    {
        using var yard = new Yard();
        // The slab reaches from z = 5.8 to 6.6 at a height of 1.2, and the sticker is held beneath
        // it at .8. It has to fall from there and not be held by the floor above it.
        Box(LayerMaskID.PLACEMENT_MESH, new Vector3(0, 1.2f, 6.2f), new Vector3(3, .04f, .8f));
        var zebra = yard.PullOut(Zebra, Holding(new Vector3(0, .8f, 6.5f)));
        yard.Release();
        Assert.Equal(0, zebra.Transform.WorldPosition.Y, .01f);
    }

    /// <summary>A chair has its seat before it.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_prop_that_was_held_before_a_card_does_not_land_out_of_sight_behind_it(bool isChair)
    {
        using var yard = new Yard();
        // An upright rectangle in the plane z = 0, 4 wide and 3 high, whose normals point to -Z,
        // the side from which it is seen.
        Vertex[] corners = [.. new Vector3[] { new(-2, 0, 0), new(-2, 3, 0), new(2, 3, 0), new(2, 0, 0) }.Select(p => new Vertex(p, -Vector3.UnitZ, default))];
        new SceneObject("Card") { Layer = (int)LayerMaskID.INTERACTABLE }.Add(new MeshCollider { Mesh = new Mesh(corners, [0, 1, 2, 0, 2, 3]) });
        if (isChair)
        {
            // The seat lies at z = -.1, a little before the card, so the prop meets two surfaces
            // close behind each other.
            Box(LayerMaskID.INTERACTABLE, new Vector3(0, 1.5f, -.1f), new Vector3(4, 3, .05f));
        }
        var hat = yard.Put(Hat, new Vector3(0, 0, 1));
        // The hat was aimed at z = 1, behind the card, and has to end on the near side, at z = 0
        // or less, and on the ground.
        Assert.InRange(hat.Transform.WorldPosition.Z, -2, 0);
        Assert.Equal(0, hat.Transform.WorldPosition.Y, .01f);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Over_no_ground_it_goes_back_to_where_it_stood_and_a_new_one_is_gone(bool hasStood)
    {
        using var yard = new Yard();
        // With the wall moved back, the pixel used below meets neither wall nor ground, so there
        // is nowhere to land.
        yard.Wall.Transform.Position += new Vector3(0, 0, 10);
        var sky = new Vector2(640, 500);
        var zebra = hasStood ? yard.Put(Zebra, new Vector3(1, 0, 1)) : yard.PullOut(Zebra, sky);
        if (hasStood)
        {
            yard.Press(zebra);
            yard.MoveTo(sky, steps: 1);
        }
        // A longer wait than usual, so that the way back to the old place is over before it is
        // checked.
        yard.Release(wait: 150);
        Assert.Equal((hasStood, hasStood ? 1 : 0), (zebra.IsAlive, Save.stickers.Count));
        if (hasStood)
        {
            Near(new Vector3(1, 0, 1), zebra.Transform.WorldPosition);
        }
    }

    /// <summary>
    /// A finger at rest over the bin for 25 steps can still drop the sticker in; after 26 the bin
    /// has closed. In the last row the window loses its focus, which ends the hold without a drop,
    /// so the sticker stays although the bin is open.
    /// </summary>
    [Theory]
    [InlineData(25, false, true)]
    [InlineData(26, false, false)]
    [InlineData(0, true, false)]
    public void The_bin_takes_a_sticker_unless_it_has_closed_or_the_finger_was_taken_away(int rest, bool losesFocus, bool gone)
    {
        using var yard = new Yard();
        var zebra = yard.Put(Zebra, Vector3.Zero);
        yard.Press(zebra);
        yard.MoveTo(Bin);
        Assert.False(zebra.MeshRenderer.Enabled);
        yard.Step(rest);
        yard.App.SetFocus(!losesFocus);
        yard.Release();
        Assert.Equal((!gone, gone ? 0 : 1), (zebra.IsAlive, Save.stickers.Count));
        if (!gone)
        {
            // A survivor was hidden over the bin and has to be seen again. The tap then shows that
            // it can still be touched and that no hold was left behind.
            Assert.True(zebra.MeshRenderer.Enabled);
            yard.Tap(zebra);
            Assert.True(zebra.IsAlive && !zebra.TouchController.IsHeld);
        }
    }

    /// <summary>By the place of its foot: above the head, and below the chin, with a seat seen past the neck.</summary>
    [Theory]
    [InlineData(-.35f, 2.1f, 1.6f)]
    [InlineData(-.5f, .9f, .9f)]
    public void A_hat_that_is_let_go_over_somebody_stays_on_them(float x, float y, float height)
    {
        using var yard = new Yard();
        // A seat behind the zebra, from x = -1.1 to .3 and up to .6, which the hat could wrongly
        // choose instead of the wearer.
        Box(LayerMaskID.INTERACTABLE, new Vector3(-.4f, .3f, 1), new Vector3(1.4f, .6f, .1f)).Add(new SlotInteractable());
        var zebra = yard.Put(Zebra, Vector3.Zero);
        var hat = yard.Put(Hat, new Vector3(x, y, 0));
        Assert.Equal(zebra, hat.Carrier);
        Assert.Equal(height, hat.Transform.WorldPosition.Y, .1f);
    }

    [Fact]
    public void A_press_beside_the_wearer_leaves_the_hat_on()
    {
        using var yard = new Yard();
        yard.Put(Zebra, Vector3.Zero);
        var hat = yard.Put(Hat, new Vector3(-.35f, 2.1f, 0));
        // This point is 1.25 to the left of the hat's foot and 1.5 below it. It lies near both
        // cards but must not count as touching the hat.
        yard.App.Touches.Down(0, Yard.Pixel(hat.Transform.WorldPosition + new Vector3(-1.25f, -1.5f, 0)));
        yard.Step();
        Assert.False(hat.TouchController.IsHeld);
    }

    [Fact]
    public void Whoever_one_child_holds_over_the_bin_is_not_gone_when_another_taps_above_it()
    {
        using var yard = new Yard();
        var zebra = yard.Put(Zebra, Vector3.Zero);
        yard.Press(zebra);
        yard.MoveTo(Bin);
        // Halfway up the place where the zebra still is, though it isn't drawn over the bin. A
        // second finger there must neither take it over from the first nor end the hold when it
        // lifts.
        var unseen = Pixel(zebra.Transform.WorldPosition + new Vector3(0, zebra.TransformController.halfHeight, 0));
        yard.App.Touches.Down(1, unseen);
        yard.Step();
        Assert.True(zebra.TouchController.IsOverBin);
        yard.App.Touches.Up(1, unseen);
        yard.Step(2);
        Assert.True(zebra.IsAlive);
    }

    [Fact]
    public void The_bin_waits_for_one_child_while_another_holds_still_and_lets_go()
    {
        using var yard = new Yard();
        var (zebra, turtle) = (yard.Put(Zebra, Vector3.Zero), yard.Put(Turtle, new Vector3(3, 0, 0)));
        var other = Pixel(turtle.Transform.WorldPosition + new Vector3(0, turtle.TransformController.halfHeight, 0));
        yard.App.Touches.Down(1, other);
        yard.Step();
        yard.App.Touches.Move(1, other + new Vector2(40, 0));
        yard.Press(zebra);
        // Takes 60 steps, more than the 25 the bin is known to stay open for a finger at rest. The
        // turtle's finger rests all that time, so its stillness must not close the bin for the
        // zebra.
        yard.MoveTo(Bin, steps: 60);
        yard.App.Touches.Up(1, other + new Vector2(40, 0));
        yard.Step();
        yard.Release();
        Assert.Equal((false, true), (zebra.IsAlive, turtle.IsAlive));
    }

    [Fact]
    public void Props_ride_on_each_other_whatever_their_order_and_go_into_the_bin_with_their_carrier()
    {
        using var yard = new Yard();
        // The bow is saved before the hat that will carry it, so loading has to cope with a rider
        // that comes before its carrier.
        var bow = yard.Put(Bow, new Vector3(3, 0, 0));
        var zebra = yard.Put(Zebra, new Vector3(-1, 0, 0));
        var hat = yard.Put(Hat, new Vector3(-1, 1, 0));
        yard.Press(bow);
        yard.MoveTo(Holding(hat.Transform.WorldPosition + new Vector3(0, .1f, 0)));
        yard.Release();
        Assert.Equal((zebra, hat), (hat.Carrier, bow.Carrier));
        var place = bow.Transform.WorldPosition;

        var back = yard.Reopen();
        (zebra, bow, hat) = (back[0]!, back[1]!, back[2]!);
        // A tap picks the bow up and sets it down again for a moment; it must neither lose its
        // carrier nor move.
        yard.Tap(bow);
        yard.Step(60);
        Assert.Equal((zebra, hat), (hat.Carrier, bow.Carrier));
        Near(place, bow.Transform.WorldPosition);

        yard.Press(zebra);
        // The last move ends 300 pixels beside the bin and only the lift is over it, so the bin
        // has to look at where the finger lifts. All three must leave both the scene and the save.
        yard.MoveTo(Bin + new Vector2(300, 0));
        yard.App.Touches.Up(0, Bin);        // thrown
        yard.Step();
        Assert.Equal(0, PlaysetSaveManager.Instance.GetSavedCount());
        Assert.Empty(yard.App.Scenes.FindAll<StickerController>());
    }

    /// <summary>The hat looks either way, and its wearer turns round with it.</summary>
    [Theory]
    [InlineData(false, false)]
    [InlineData(true, false)]
    [InlineData(true, true)]
    public void What_rides_on_a_hat_is_in_its_place_again_whichever_way_the_hat_looks(bool isTurned, bool wearerTurns)
    {
        using var yard = new Yard();
        var zebra = yard.Put(Zebra, new Vector3(-1, 0, 0));
        // Coming from x = -2 the hat moves right to the zebra at -1, and from x = 1 it moves left,
        // which decides the way it looks.
        var hat = yard.PullOut(Hat, Holding(new Vector3(isTurned ? -2 : 1, 1, 0)));
        yard.MoveTo(Holding(new Vector3(-1, 1, 0)));
        yard.Release();
        // Put .12 to one side on purpose: if loading mirrored it, it would be .24 off, far more
        // than Near allows.
        var bow = yard.PullOut(Bow, Holding(hat.Transform.WorldPosition + new Vector3(.12f, .1f, 0)));
        yard.Release();
        Assert.Equal((zebra, hat), (hat.Carrier, bow.Carrier));
        if (wearerTurns)
        {
            yard.Press(zebra);
            // First right and then left, so the wearer turns with everything it carries before the
            // save is read.
            yard.MoveTo(Holding(new Vector3(1, 0, 0)));
            yard.MoveTo(Holding(new Vector3(0, 0, 0)));
            yard.Release();
        }
        var (place, side) = (bow.Transform.WorldPosition, hat.Transform.WorldScale.X);

        var back = yard.Reopen();
        Near(place, back.Single(s => s!.StickerData.StickerID == Bow)!.Transform.WorldPosition);
        Assert.Equal(side, back.Single(s => s!.StickerData.StickerID == Hat)!.Transform.WorldScale.X, .01f);
    }

    /// <summary>A seat draws its guest at half the size. What is put on there grows with it when it gets up.</summary>
    [Fact]
    public void Hats_stay_where_they_are_on_who_sits_down_and_gets_up_again()
    {
        using var yard = new Yard();
        var seat = Box(LayerMaskID.INTERACTABLE, new Vector3(2, .5f, 0), new Vector3(.5f));
        seat.Add(new SlotInteractable { Scale = new Vector3(.5f) });
        var zebra = yard.Put(Zebra, new Vector3(-1, 0, 0));
        var hat = yard.Put(Hat, new Vector3(-1, 1.4f, 0));
        var onHead = OnCard(hat);
        yard.Press(zebra);
        yard.MoveTo(Holding(seat.Transform.Position));
        yard.Release();
        Assert.Equal(seat, zebra.InteractableController.Slot);
        // The seat halves the zebra, and the hat must keep both its place on the card and its size
        // in proportion to it.
        Near(onHead, OnCard(hat));

        var bow = yard.Put(Bow, seat.Transform.Position + new Vector3(.3f, 1.3f, 0));       // it comes down onto the head from there
        Assert.Equal(zebra, bow.Carrier);
        var onBrow = OnCard(bow);
        Assert.InRange(onBrow.Y, 1, 1.8f);
        var back = yard.Reopen(seat);
        (zebra, hat, bow) = (back[0]!, back[1]!, back[2]!);
        Near(onHead, OnCard(hat));
        Near(onBrow, OnCard(bow));

        // Getting up gives the zebra its full size again; the 12 steps let it finish growing
        // before the riders are measured.
        zebra.InteractableController.RemoveFromInteractable();
        yard.Step(12);
        Near(onHead, OnCard(hat));
        Near(onBrow, OnCard(bow));

        // where it is on the drawn card, and as z how large against it
        static Vector3 OnCard(StickerController rider)
        {
            var (card, own) = (rider.Carrier!.MeshRenderer.Transform, rider.MeshRenderer.Transform);
            // The distance in depth is replaced by the ratio of the heights, so that a single call
            // of Near compares place and size together.
            return card.ToLocal(own.WorldPosition) with { Z = own.WorldScale.Y / card.WorldScale.Y };
        }
    }

    [Fact]
    public void A_hat_on_the_hat_of_a_guest_whom_a_seat_draws_smaller_is_smaller_too()
    {
        using var yard = new Yard();
        var seat = Box(LayerMaskID.INTERACTABLE, new Vector3(2, .5f, 0), new Vector3(.5f));
        seat.Add(new SlotInteractable { Scale = new Vector3(.5f) });
        var (zebra, hat, other) = (StickerFactory.CreateSticker(Zebra)!, StickerFactory.CreateSticker(Hat)!, StickerFactory.CreateSticker(Hat)!);
        zebra.InteractableController.SnapToInteractable(seat, playSound: false);
        yard.Step();
        hat.TransformController.SetScaleCorrectParent(zebra.Object);
        other.TransformController.SetScaleCorrectParent(hat.Object);
        // Each hat has half its own size, once. Were the seat's scale applied anew at each level,
        // the upper hat would be .25.
        Assert.Equal((.5f, .5f), (hat.Transform.WorldScale.Y, other.Transform.WorldScale.Y));
    }

    [Fact]
    public void A_save_with_holes_opens_with_all_that_can_be_shown()
    {
        using var yard = new Yard();
        Add(Hat, 0, carrier: new(Zebra, 7));                    // its carrier isn't in the save
        Add(Hat, 1, carrier: new(Hat, 2));                      // a circle
        Add(Hat, 2, carrier: new(Hat, 1));
        Add("not.known.here", 0);
        Add(Hat, 3, carrier: new("not.known.here", 0));         // waits for its carrier
        Add(Bow, 0, carrier: new(Hat, 3));
        // The turtle has neither a place nor, after the next line, a slot that exists. It is still
        // the only one here that can be shown, so a place on the ground has to be found for it.
        Add(Turtle, 0).position = null;
        Save.props[^1].slotID = "gone";

        var shown = Assert.Single(yard.Reopen().OfType<StickerController>());
        Assert.Single(yard.App.Scenes.FindAll<StickerController>());
        Assert.True(shown.TransformController.CurrentGroundPositionIsValid && shown.Transform.Position != Vector3.Zero);
        // The hat without a carrier and the two in a circle are dropped from the save. The unknown
        // one stays, as do the hat and the bow that hang on it, though none of these three is
        // shown.
        Assert.Equal(["not.known.here", Hat, Bow, Turtle], Save.props.Select(unit => unit.instanceID.stickerID));

        static PlaysetSaveUnit Add(string id, int number, StickerInstanceID? carrier = null)
        {
            Save.props.Add(new PlaysetSaveUnit { instanceID = new(id, number), parentInstanceID = carrier, position = Vector3.UnitY });
            return Save.props[^1];
        }
    }

    /// <summary>
    /// The first two can't be used as heights at all; -500 is an ordinary number, but far below the
    /// ground.
    /// </summary>
    [Theory]
    [InlineData(float.NaN)]
    [InlineData(1e30f)]
    [InlineData(-500)]
    public void What_a_damaged_save_puts_out_of_reach_comes_back_into_view(float far)
    {
        using var yard = new Yard();
        yard.Put(Zebra, Vector3.Zero);
        yard.Put(Hat, Vector3.UnitY);
        // Wearer and hat get the same bad place, so the hat has to find its carrier by the saved
        // link and not by where it is.
        Save.stickers[0].position = Save.props[0].position = new Vector3(0, far, 0);

        var back = yard.Reopen();
        Assert.Equal(back[0], back[1]!.Carrier);
        Assert.All(back, sticker => Assert.True(yard.App.Screen.SafeArea.Contains(Pixel(sticker!.Transform.WorldPosition))));
        if (far == -500)
        {
            Assert.Equal(far, Save.stickers[0].position!.Value.y);      // the ground may only be missing today
        }
    }

    /// <summary>
    /// The first goal lies far to the right of the window and the second below it. The sticker has
    /// to stop at the edge instead of following the mouse out.
    /// </summary>
    [Theory]
    [InlineData(2500, 100)]
    [InlineData(640, -300)]
    public void A_mouse_that_leaves_the_window_leaves_the_sticker_in_view(int x, int y)
    {
        using var yard = new Yard();
        var bow = yard.PullOut(Bow, new Vector2(640, 100));
        yard.MoveTo(new Vector2(x, y));
        yard.Release();
        var foot = Pixel(bow.Transform.WorldPosition);
        Assert.True(foot is { X: < 1285, Y: > 0 }, $"it stands at {foot}");
    }

    [Fact]
    public void A_saved_sticker_stands_where_it_was_left_also_against_scenery()
    {
        using var yard = new Yard();
        var place = yard.Put(Zebra, Vector3.Zero).Transform.WorldPosition;
        // Added after the sticker was saved, from x = .5 to 1.5 right beside it. Loading must not
        // push the sticker away from scenery as a drag might.
        Box(LayerMaskID.COLLIDES_WITH_STICKER, new Vector3(1, 1, -1), new Vector3(1, 2, 2));
        Near(place, yard.Reopen()[0]!.Transform.WorldPosition);
    }

    [Fact]
    public void One_that_is_still_falling_when_the_child_leaves_is_saved_where_it_will_land()
    {
        using var yard = new Yard();
        var zebra = yard.PullOut(Zebra, new Vector2(640, 450));
        // Two steps are too few for the fall, as the check of Lerping confirms, yet the save must
        // already hold the height of the ground.
        yard.Release(wait: 2);
        Assert.True(zebra.TransformController.Lerping);
        Assert.Equal(0, Assert.Single(Save.stickers).position?.y ?? float.NaN, .01f);
    }

    [Fact]
    public void A_slot_holds_a_sticker_at_its_own_size_and_a_thing_to_tap_holds_none()
    {
        using var yard = new Yard();
        Box(LayerMaskID.INTERACTABLE, new Vector3(-2, 1, 0), Vector3.One).Add<TappableInteractable>();
        var seat = Box(LayerMaskID.INTERACTABLE, new Vector3(2, 1, 0), new Vector3(.5f));
        // Mirrored and doubled, to show that none of the slot's own scale reaches the guest.
        seat.Transform.Scale = new Vector3(-2, 2, 2);
        var slot = seat.Add<SlotInteractable>();

        var zebra = yard.PullOut(Zebra, Holding(new Vector3(-2, 1, 0)));
        Assert.False(zebra.InteractableController.IsInInteractable);
        yard.MoveTo(Holding(new Vector3(2.3f, 1, 0)));
        // Goes left over the seat, so the guest looks left: the -1 expected in X below comes from
        // this move and not from the mirrored seat.
        yard.MoveTo(Holding(new Vector3(1.8f, 1, 0)), steps: 8);
        yard.Release();
        Assert.True(slot.IsOccupied);

        zebra = yard.Reopen(seat)[0]!;
        Near(new Vector3(2, 1, 0), zebra.Transform.WorldPosition);
        Near(new Vector3(-1, 1, 1), zebra.MeshRenderer.Transform.WorldScale);

        yard.Press(zebra);
        yard.MoveTo(Holding(Vector3.Zero));
        yard.Release();
        // Leaving has to free the slot and clear it in the save too, or the sticker would sit
        // there again after loading.
        Assert.Equal((false, null), (slot.IsOccupied, zebra.SaveData.slotID));
        Near(new Vector3(-1, 1, 1), zebra.Transform.Scale);
    }

    /// <summary>By the height at which its feet are carried over two seats that touch; behind them is a floor, and after that a wall.</summary>
    [Theory]
    [InlineData(.5f, 4, "left right")]
    [InlineData(.5f, 60, "left right")]
    [InlineData(1.1f, 60, "")]              // right behind the seats, with the finger still on them
    public void It_changes_from_seat_to_seat_and_can_stand_right_behind_them(float height, int steps, string seats)
    {
        using var yard = new Yard();
        foreach (var (name, x) in ((string, float)[])[("left", -.6f), ("right", .6f)])
        {
            // Each seat is 1.2 wide around -.6 or .6, so they meet at x = 0 and their tops are at
            // height 1. Feet at .5 go over the seats; at 1.1 they pass above them.
            var seat = Box(LayerMaskID.INTERACTABLE, new Vector3(x, .5f, 0), new Vector3(1.2f, 1, .05f));
            seat.Name = name;
            seat.Add<SlotInteractable>();
        }
        var zebra = yard.PullOut(Zebra, Holding(new Vector3(-.6f, height, 0)));
        Assert.Equal(seats, Visited(yard, zebra, Holding(new Vector3(.6f, height, 0)), steps));
    }

    [Theory]
    [InlineData(30)]
    [InlineData(200)]
    public void It_snaps_once_into_a_seat_at_a_wall_though_feet_and_finger_reach_it_one_after_the_other(int steps)
    {
        using var yard = new Yard();
        var seat = Box(LayerMaskID.INTERACTABLE, new Vector3(0, .4f, 6.4f), new Vector3(1, .8f, .05f));
        seat.Name = "seat";
        seat.Add<SlotInteractable>();
        var middle = Pixel(seat.Transform.Position);
        var zebra = yard.PullOut(Zebra, middle - new Vector2(0, 200));
        // Starting 200 pixels below the middle, it may snap in just once. Leaving and coming back
        // would be listed as a second visit and fail the comparison.
        Assert.Equal("seat", Visited(yard, zebra, middle, steps));
    }

    [Theory]
    [InlineData(0, true)]           // the finger rests, and trembles as fingers do
    [InlineData(1, true)]           // it goes along
    [InlineData(-1, false)]
    public void Who_sits_in_a_boat_that_goes_on_is_only_taken_out_by_a_finger_that_pulls(float pull, bool stays)
    {
        using var yard = new Yard();
        var boat = Box(LayerMaskID.INTERACTABLE, new Vector3(0, 1, 0), new Vector3(.5f));
        boat.Add<SlotInteractable>();
        var zebra = yard.PullOut(Zebra, Holding(new Vector3(0, 1, 0)));
        yard.Release();
        Assert.Equal(boat, zebra.InteractableController.Slot);

        yard.Press(zebra);
        var finger = yard.App.Touches.Current[0].Position;
        // How many pixels one unit along X takes up on the screen, so that the finger can keep
        // pace with the boat.
        float unit = Pixel(Vector3.UnitX).X - Pixel(Vector3.Zero).X;
        for (int i = 1; i <= 60; i++)
        {
            boat.Transform.Position += new Vector3(.03f, 0, 0);
            // The boat goes .03 a step, 1.8 in all. The finger goes pull times as far and is 5
            // pixels further right at each odd step; with pull = -1 the two end 3.6 units apart.
            yard.MoveTo(finger + new Vector2(.03f * i * unit * pull + i % 2 * 5, 0), steps: 1);
        }
        Assert.Equal(stays, zebra.InteractableController.Slot == boat);
    }

    /// <summary>
    /// Lists the seats a held sticker has been in on its way to the goal, looking after each step
    /// and noting only changes. Empty places before the first seat are left out, but one between
    /// two seats stays as an empty name: left, none, right gives two spaces and so differs from
    /// "left right".
    /// </summary>
    static string Visited(Yard yard, StickerController sticker, Vector2 goal, int steps)
    {
        var seats = new List<SceneObject?> { sticker.InteractableController.Slot };
        var start = yard.App.Touches.Current[0].Position;
        for (int i = 1; i <= steps; i++)
        {
            yard.MoveTo(Vector2.Lerp(start, goal, i / (float)steps), steps: 1);
            if (sticker.InteractableController.Slot != seats[^1])
            {
                seats.Add(sticker.InteractableController.Slot);
            }
        }
        return string.Join(" ", seats.Select(seat => seat?.Name ?? "").SkipWhile(name => name == ""));
    }

    [Fact]
    public void A_scale_given_to_a_sticker_is_seen_and_stays_while_that_of_its_slot_is_not()
    {
        using var yard = new Yard();
        var zebra = yard.Put(Zebra, Vector3.Zero);
        var slot = new SceneObject("Slot");
        slot.Transform.Scale = new Vector3(2, 2, 1);
        slot.Add(new DefaultSlotInteractable());
        zebra.Transform.Scale = new Vector3(.5f, .5f, 1);
        Drawn(.5f);
        zebra.InteractableController.SnapToInteractable(slot, playSound: false);
        Drawn(.5f);
        // Changed while the sticker sits there, and unevenly, so the slot's scale has to be kept
        // out all the time and not only at the moment of snapping.
        slot.Transform.Scale = new Vector3(1, 3, 1);
        Drawn(.5f);
        zebra.InteractableController.RemoveFromInteractable();
        Drawn(.5f);

        void Drawn(float size)
        {
            yard.Step(12);
            var scale = zebra.MeshRenderer.Transform.WorldScale;
            // X is taken without its sign, because looking left makes it negative. The two errors
            // together may come to .03.
            Assert.Equal((size, size), (MathF.Abs(scale.X), scale.Y), (a, b) => MathF.Abs(a.Item1 - b.Item1) + MathF.Abs(a.Item2 - b.Item2) < .03f);
        }
    }

    /// <summary>
    /// The smaller sticker gets the larger share, .14 against .0775, so that its wobble can still
    /// be seen. The fixed seed makes each run the same.
    /// </summary>
    [Theory]
    [InlineData(1, .0775f)]
    [InlineData(.5f, .14f)]
    public void A_wobble_suits_the_size_and_ends_where_it_began(float size, float magnitude)
    {
        var wobble = new StickerWobble(new Vector2(size), new Random(1));
        Near(new Vector3(magnitude, -magnitude, 0), new Vector3(wobble.bigWobbleMagnitude, 0), 1e-5f);
        wobble.StartBig();
        int steps = 0;
        for (; wobble.wobbling; steps++)
        {
            wobble.Wobble(Clock.StepSeconds);
        }
        Assert.InRange(steps, 72, 73);
        // Exactly one, not nearly: a remainder would stay on the sticker after each wobble.
        Assert.Equal(Vector2.One, wobble.Scale);
    }

    [Fact]
    public void A_prop_finds_its_place_among_200_colliders_in_under_2_ms()
    {
        using var yard = new Yard();
        var random = new Random(1);
        for (int i = 0; i < 200; i++)
        {
            var place = new Vector3(random.NextSingle() * 16 - 8, 0, random.NextSingle() * 8 - 2);
            // 29 stickers and 171 boxes make up the 200, spread over x from -8 to 8 and z from -2
            // to 6. The fixed seed gives each run the same scene.
            if (i < 29)
            {
                StickerFactory.CreateSticker(Zebra)!.TransformController.SetPosition(place);
            }
            else
            {
                Box(LayerMaskID.COLLIDES_WITH_STICKER, place + new Vector3(0, random.NextSingle() * 3, 0), new Vector3(.6f, .6f, .2f));
            }
        }
        yard.PullOut(Hat, new Vector2(300, 100));

        // each step counts with its best of some rounds, so that other work on the machine doesn't
        double[] steps = [.. Enumerable.Repeat(double.MaxValue, 200)];
        for (int i = 0; i < 5 * steps.Length; i++)
        {
            // Five rounds over the same 200 places: place 0 is timed at i = 0, 200, 400, 600 and
            // 800, and the shortest of these counts.
            int at = i % steps.Length;
            long start = Stopwatch.GetTimestamp();
            yard.MoveTo(new Vector2(300 + 4 * at, 250 + 200 * MathF.Sin(at / 9f)), steps: 1);
            steps[at] = Math.Min(steps[at], Stopwatch.GetElapsedTime(start).TotalMilliseconds);
        }
        output.WriteLine($"a step takes {steps.Average():F2} ms, the worst {steps.Max():F2} ms");
        // The limit is for the average over the 200 places; the worst one is only written out.
        Assert.InRange(steps.Average(), 0, 2);
    }

    /// <summary>
    /// A place with NaN in it fails as well, since a comparison with NaN is false.
    /// </summary>
    static void Near(Vector3 expected, Vector3 actual, float within = .04f) =>
        Assert.True(Vector3.Distance(expected, actual) < within, $"{actual} is not at {expected}");
}
