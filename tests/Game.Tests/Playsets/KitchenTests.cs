/*
 * Plays in the kitchen scene, and in the castle that holds it, through a Visit that taps, drags
 * and lets time pass, and checks what is left afterwards. The tests cover three things: what the
 * pot makes of its ingredients, the mop, and which stickers belong to the room and which to the
 * castle while the room opens or closes. Opening and closing are the same call, OnChangeFocus, or
 * a tap on the sign, so a test has to know which state the room is in. Each test makes a Visit of
 * its own and disposes it at the end. The waits matter: most checks are about what happens in the
 * middle of a movement or just after it.
 */
using Game.Tests.Playset;
using Orvane.Playset.Glimmerholt;

namespace Game.Tests.Playsets;

public sealed class KitchenTests
{
    const string Pot = "KitchenRoom/Hearth/Pot";

    [Fact]
    public void Each_pot_gives_its_dish_and_only_recipes_are_remembered()
    {
        using var visit = new Visit("kitchen");
        visit.Seconds(3);
        var kitchen = visit["KitchenRoom"].Get<KitchenController>()!;
        var discovered = new List<Dishes>();
        // The listener is added before the first pot, or the first cupcake, which is announced
        // once, would be missed.
        kitchen.FirstTimeCooked.AddListener(item => discovered.Add(item.Dish));
        // The first two rows are the same recipe in both orders. The last three give dishes that
        // must not be announced as discovered, as the check after the loop shows.
        foreach (var (pot, dish) in new (string, Dishes)[]
        {
            ("Flour Eggs", Dishes.Cupcake),
            ("Eggs Flour", Dishes.Cupcake),             // in any order
            ("Flour Eggs Potion", Dishes.Cake),
            ("Flour Eggs Garlic", Dishes.Burrito),
            ("Flour Stinky Cobwebs", Dishes.Spooky),    // a ghost is stronger than a smell
            ("Eggs OldBoot", Dishes.Stinky),
        })
        {
            Array.ForEach(pot.Split(' '), thing => visit.Tap("KitchenRoom/Larder/" + thing));
            // The second tap on the first ingredient must not count as one more: "Flour Eggs" taps
            // Flour, Eggs, Flour and still has to give the cupcake.
            visit.Tap("KitchenRoom/Larder/" + pot.Split(' ')[0]);       // it is in the air already
            visit.Seconds(.5);
            // The pot is tapped only half a second after the last ingredient, so that something
            // may still land while it is cooking. The scale above 1 shows that its movement goes
            // on all the same.
            visit.Tap(Pot);
            visit.Seconds(.7);
            Assert.True(visit[Pot].Transform.Scale.Y > 1, "what fell in late has stopped the pot");
            visit.Until(() => visit["KitchenRoom"].GetAllBelow<DishObject>().Any(d => d.edible));
            // GetBelow takes the first dish it finds. That is the new one, because the round
            // before ended with its dish gone.
            var made = visit["KitchenRoom"].GetBelow<DishObject>()!;
            // The pot's text stands on both sides so that a failure says which ingredients were in
            // it.
            Assert.Equal((pot, dish), (pot, made.dishType));
            // The dish is left alone for seven seconds before it is tapped, so it has to wait for
            // the child and still vanish within two seconds of the tap.
            visit.Seconds(7);
            made.OnTapped();
            visit.Seconds(2);
            Assert.False(made.IsAlive);
        }
        // Five different dishes were made, but two are announced, and the cupcake once although it
        // was cooked twice. The count of 2 in the next line shows that both orders are stored
        // under one key.
        Assert.Equal([Dishes.Cupcake, Dishes.Cake], discovered);
        Assert.Equal(2, visit.App.Settings.GetInt("Orvane.Playset.Glimmerholt.RecipeCooked.Eggs.Flour"));
        Assert.All(visit["KitchenRoom"].GetAllBelow<IngredientObject>(), thing => Assert.True(thing.canTap));
    }

    [Fact]
    public void Guests_are_in_their_places_when_the_room_opens_again_also_after_a_restart()
    {
        using var visit = new Visit("kitchen");
        visit.Seconds(3);
        var diner = visit.Seat("KitchenRoom/Table/Seat2/Slot");
        var cook = visit.Drop(Yard.Zebra, new Vector2(420, 160))!;
        var hat = StickerFactory.CreateSticker(Yard.Hat)!;
        hat.TransformController.SetScaleCorrectParent(diner.Object);
        // The hat was hung on the diner by code and not dropped there, so its place is saved by
        // hand before the room closes.
        hat.SavePlace();
        string seat = diner.SaveData.slotID!;
        var place = cook.Transform.WorldPosition;
        int objects = 0;
        for (int opening = 0; opening < 4; opening++)
        {
            Toggle();
            Assert.Empty(visit.App.Scenes.FindAll<StickerController>());
            Assert.Null(visit.App.Scenes.FindObject("KitchenRoom"));
            Toggle();
            AssertGuests();
            int now = visit.App.Scenes.FindAll<Transform>().Count;
            // The first two openings may still add objects. From the third on the count has to
            // equal the one before: opening 2 is compared with opening 1, and 3 with 2. A room
            // that left something behind would grow here.
            Assert.True(opening < 2 || now == objects, $"{now} objects after {objects}");
            objects = now;
        }
        // The loop ends with the room open, so this closes it. The guests must then come back from
        // the stored save and not from the scene, and Files.Finish comes before the load so that
        // no file work is pending when the scene starts.
        Toggle();
        _ = PlaysetSaveManager.Instance.SaveCurrentPlayset();
        visit.App.Files.Finish();
        visit.App.Scenes.Load("kitchen");
        visit.Seconds(4);
        AssertGuests();

        void Toggle()
        {
            visit["KitchenDoor"].Get<KitchenRoomAddonController>()!.OnChangeFocus();
            visit.Seconds(2.5);
        }

        // The three are the diner, his hat and the cook. The hat leads to the diner through its
        // carrier, and the cook is the one without a parent. Single throws if there is none or
        // more than one, so a doubled guest fails too.
        void AssertGuests()
        {
            var stickers = visit.App.Scenes.FindAll<StickerController>();
            Assert.Equal(3, stickers.Count);
            var wearer = stickers.Single(s => s.StickerData.StickerID == Yard.Hat).Carrier!;
            Assert.Equal(seat, ISlotInteractable.IdOf(wearer.Object.Parent!));
            Assert.True(Vector3.Distance(place, stickers.Single(s => s.Object.Parent == null).Transform.WorldPosition) < .05f);
        }
    }

    /// <summary>
    /// The child turns away from the mop in two ways: by a finger that goes down elsewhere and
    /// stays there, or by a press on the eggs. Either way the mop must be back at the place noted
    /// before the bucket was tapped, and colouring must be possible again.
    /// </summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void The_mop_takes_no_child_away_that_has_turned_to_something_else(bool holds)
    {
        using var visit = new Visit("kitchen");
        visit.Seconds(3);
        var mop = visit["KitchenRoom/Corner/Bucket"].Get<MagicMopController>()!.mopObj.Transform;
        var place = mop.WorldPosition;
        visit.Tap("KitchenRoom/Corner/Bucket");
        visit.Seconds(1);
        if (holds)
        {
            visit.App.Touches.Down(0, new Vector2(640, 400));
        }
        else
        {
            visit.Press(visit.App.Screen.PlaceOf(visit["KitchenRoom/Larder/Eggs"]));
        }
        visit.Seconds(3);
        Assert.True(GetService<PlaysetService>()!.CanOpenColoring);
        Assert.Equal(0, Vector3.Distance(place, mop.WorldPosition), tolerance: .001);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Whoever_is_in_the_childs_hand_when_the_room_closes_stays_in_it(bool fromSlot)
    {
        using var visit = new Visit("kitchen");
        visit.Seconds(3);
        var touches = visit.App.Touches;
        // The finger goes down in the corner and then moves into the room, as if pulling a sticker
        // out. The sticker is created with the same pointer id and position, which ties it to this
        // finger.
        touches.Down(0, new Vector2(1270, 710));
        visit.Step();
        touches.Move(0, new Vector2(420, 300));
        visit.Step();
        var held = StickerFactory.CreateSticker(Yard.Zebra, new PointerEvent { Id = 0, Position = new Vector2(420, 300) })!;
        // Going into the slot and out again gives the sticker a past in the room, which must not
        // change what becomes of it while it is held.
        if (fromSlot)
        {
            held.InteractableController.SnapToInteractable(visit["KitchenRoom/Table/Seat2/Slot"], playSound: false);
            held.InteractableController.RestOnInteractable();
            held.InteractableController.RemoveFromInteractable();
        }
        var door = visit["KitchenDoor"].Get<KitchenRoomAddonController>()!;
        door.OnChangeFocus();
        visit.Seconds(2.5);
        Assert.Empty(visit.App.Scenes.FindAll<StickerController>());
        // The finger is lifted while the room is closed and the sticker is away with it. It must
        // be there exactly once when the room opens again.
        touches.Up(0, new Vector2(420, 300));
        door.OnChangeFocus();
        visit.Seconds(2.5);
        Assert.Single(visit.App.Scenes.FindAll<StickerController>());
    }

    /// <summary>
    /// The two cases differ in order: the sign is tapped just before the sticker is touched, or
    /// just after it is held. In both, the later drag to (400, 250) must not move it, so its
    /// position is compared exactly.
    /// </summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Whoever_one_child_takes_while_another_opens_the_room_stays_in_the_castle(bool isOpening)
    {
        using var visit = Visit.To("glimmer_holt.Pack1.Playsets.glimmer_holt");
        var touches = visit.App.Touches;
        var held = visit.Drop(Yard.Zebra, new Vector2(800, 150))!;
        var place = held.Transform.WorldPosition;
        if (isOpening)
        {
            visit.Tap("KitchenDoor/Way/Sign");
        }
        // The position is at the sticker's foot, so half its height is added to touch it in the
        // middle.
        touches.Down(0, Yard.Pixel(place + new Vector3(0, held.TransformController.halfHeight, 0)));
        visit.Step();
        if (!isOpening)
        {
            Assert.True(held.TouchController.IsHeld);
            visit.Tap("KitchenDoor/Way/Sign");
        }
        visit.Seconds(3);
        touches.Move(0, new Vector2(400, 250));
        visit.Step();
        touches.Up(0, new Vector2(400, 250));
        visit.Seconds(1);
        Assert.Equal(place, held.Transform.WorldPosition);
    }

    [Fact]
    public void Whoever_comes_out_of_the_side_bar_while_the_room_is_closing_does_not_go_with_it()
    {
        using var visit = new Visit("kitchen");
        visit.Seconds(3);
        // The pixel is worked out while the room is still open, since the closing starts in the
        // next line.
        var seat = Yard.Pixel(visit["KitchenRoom/Table/Seat2/Slot"].Transform.WorldPosition + new Vector3(0, .7f, 0));
        visit["KitchenDoor"].Get<KitchenRoomAddonController>()!.OnChangeFocus();
        visit.App.Touches.Down(0, new Vector2(1270, 710));
        visit.Step();
        visit.App.Touches.Move(0, seat);
        visit.Step();
        var held = StickerFactory.CreateSticker(Yard.Zebra, new PointerEvent { Id = 0, Position = seat })!;
        visit.Seconds(1);
        Assert.True(held.IsAlive);
    }

    [Fact]
    public void Whoever_is_pulled_out_and_let_go_while_the_room_is_closing_stands_in_the_castle()
    {
        using var visit = Visit.To("glimmer_holt.Pack1.Playsets.glimmer_holt");
        visit.Tap("KitchenDoor/Way/Sign");
        visit.Seconds(3);
        // The first tap opened the room and this one closes it. The guest is dropped at once,
        // while the room is still there to be hit, and must end up with ground of the castle under
        // him.
        visit.Tap("KitchenDoor/Way/Sign");
        var guest = visit.Drop(Yard.Zebra, new Vector2(420, 200))!;
        visit.Seconds(2);
        Assert.NotNull(PlacementSearch.GroundAt(guest.Transform.WorldPosition, guest.TransformController.halfHeight));
    }

    /// <summary>
    /// The castle stands behind the room, with a place for somebody right behind the mop, and heads for hats. Who went there would be gone from both.
    /// </summary>
    [Fact]
    public void Whoever_is_set_down_in_the_kitchen_stays_in_it()
    {
        using var visit = Visit.To("glimmer_holt.Pack1.Playsets.glimmer_holt");
        // This guest sits in the castle behind the kitchen and offers a head for the hat. Both
        // stickers let go below must belong to KitchenRoom instead.
        visit.Seat("BreakfastRoom/Chair/Seat/Slot");
        visit.Tap("KitchenDoor/Way/Sign");
        visit.Seconds(3);
        foreach (var (id, place) in new[] { (Yard.Zebra, new Vector2(664, 250)), (Yard.Hat, new Vector2(590, 370)) })
        {
            Assert.Equal("KitchenRoom", visit.Drop(id, place)!.SaveData.slotID);
        }
    }
}
