/*
 * Checks the castle playset from a visitor's side: seasons and music, the rooms behind the doors,
 * the gate, the parade, the sizes of guests and the rides. Nearly all tests open a visit of their
 * own through Opened, act by taps, drags or directly seated stickers, let time pass in steps and
 * then look at the scene. What should outlast a visit is checked by entering the castle again in
 * the same test; objects must then be looked up anew, because those held from before belong to the
 * scene that was left. Pixels depend on the camera, so it is placed before they are computed.
 */
using Game.Tests.Playset;
using Orvane.Playset.Glimmerholt;
using Orvane.Playset.Glimmerholt.MusicRoom;

namespace Game.Tests.Playsets;

public sealed class GlimmerHoltTests
{
    /// <summary>
    /// Castle is a key of the playset catalogue, as Visit.To needs it; Guest is a sticker id for
    /// StickerFactory.
    /// </summary>
    const string Castle = "glimmer_holt.Pack1.Playsets.glimmer_holt", Guest = "princess_quellin.Pack1.quellin";

    static Visit Opened() => Visit.To(Castle);

    /// <summary>Whether the castle's own music is heard.</summary>
    static bool Sounds(Visit visit) => visit["Castle"].GetAll<AudioSource>().Any(song => song is { IsPlaying: true, Mute: false });

    /// <summary>
    /// The dates stand on both sides of each change. 19 October 2026 and 18 October 2028 are both
    /// day 292 of their year, so in a leap year fall begins a calendar day earlier. 31 December
    /// 2028 is day 366 and must still be winter.
    /// </summary>
    [Theory]
    [InlineData("2026-01-01", "Winter")]
    [InlineData("2026-02-13", "Winter")]
    [InlineData("2026-02-14", "Spring")]
    [InlineData("2026-10-18", "Spring")]
    [InlineData("2026-10-19", "Fall")]
    [InlineData("2026-12-12", "Fall")]
    [InlineData("2026-12-13", "Winter")]
    [InlineData("2028-10-18", "Fall")]
    [InlineData("2028-12-31", "Winter")]
    public void The_calendar_dresses_the_castle(string day, string season) =>
        Assert.Equal(season, SeasonController.SeasonOf(DateTime.Parse(day, System.Globalization.CultureInfo.InvariantCulture)));

    [Fact]
    public void The_console_changes_the_season_and_is_silent_when_the_castle_has_closed()
    {
        using var visit = Opened();
        var (sky, drift) = (visit["Castle/Land/Sky"].Get<Renderer>()!, visit["Castle/Land/Drift"].Get<Particles>()!);
        ConsoleView.ExecuteCommand("goFall", []);
        visit.Step(2);
        // Kept as values to compare with after the next command. Fall is set explicitly first, so
        // the test doesn't depend on the season in which the castle opened.
        var (autumn, leaves) = (sky.Materials[0], drift.Colors);
        ConsoleView.ExecuteCommand("goSpring", []);
        visit.Step(2);
        Assert.NotEqual(autumn, sky.Materials[0]);
        Assert.NotEqual(leaves, drift.Colors);
        // Exactly one hilltop may be left: a second one would mean that the former season's land
        // was not cleared away.
        Assert.Single(visit.App.Scenes.FindAll<Renderer>(), thing => thing.Object.FullPath.EndsWith("Hill/Top", StringComparison.Ordinal));
        Assert.Equal("spring", visit.App.Scenes.Find<MusicPerRegion>()!.baseLoop.Name);
        visit.App.Scenes.Load("ShowRoom");
        visit.Seconds(1);
        // The castle is gone by now, and the command must not reach for its destroyed objects. No
        // step follows, hence the look at Complaints.
        ConsoleView.ExecuteCommand("goWinter", []);
        Assert.Empty(visit.Complaints);
    }

    [Fact]
    public void Close_to_the_sleepers_a_lullaby_is_heard_and_the_season_again_from_afar()
    {
        using var visit = Opened();
        var camera = visit.App.Scenes.Find<CameraController>()!;
        var afar = camera.Transform.WorldPosition;
        string season = Song();
        var bed = visit["Castle/FirstFloor/Bedroom"].Transform.WorldPosition;
        // Near enough to the bedroom for the lullaby. The camera is set directly, and the 1.5
        // seconds give the change of songs time to finish.
        camera.Transform.WorldPosition = new Vector3(bed.X, bed.Y + 7.5f, -24);
        visit.Seconds(1.5);
        Assert.Equal("lullaby", Song());
        camera.Transform.WorldPosition = afar;
        visit.Seconds(1.5);
        Assert.Equal(season, Song());

        // Single also demands that nothing else on the castle is playing, so a song that has not
        // stopped after the change fails the test as well.
        string Song() => Assert.Single(visit["Castle"].GetAll<AudioSource>(), source => source.IsPlaying).Clip!.Name;
    }

    [Fact]
    public void The_castle_and_its_kitchen_are_never_seen_through_each_other()
    {
        using var visit = Opened();
        var sky = visit["Castle/Land/Sky"].Get<Renderer>()!;
        foreach (bool isInside in new[] { true, false })
        {
            // The same call leads in and out: the first pass enters the kitchen, the second leaves
            // it.
            visit.App.Scenes.Find<KitchenRoomAddonController>()!.OnChangeFocus();
            for (int step = 0; step < 90; step++)
            {
                visit.Step();
                bool isRoomSeen = visit.App.Scenes.FindObject("KitchenRoom")?.Get<Renderer>()!.IsSeen == true;
                // In each step exactly one of the two may be seen, unless the curtain is closed.
                // While the room does not exist yet, isRoomSeen is false and the sky has to be
                // visible.
                Assert.True(isRoomSeen != sky.IsSeen || visit.App.Scenes.Find<Orvane.UI.Curtain>() is { IsClosed: true }, $"step {step}");
            }
            Assert.Equal(isInside, !sky.IsSeen);
            visit.Seconds(1);
        }

        // nor when the curtain opens for a child who was colouring in there
        visit.App.Scenes.Find<KitchenRoomAddonController>()!.OnChangeFocus();
        visit.Seconds(2.5);
        // Stands in for the return from colouring: the message with the camera's place is queued
        // before the castle is loaded again, so that the new scene can find it.
        MessagingManager.Instance.QueueMessage(CameraPositionBroadcast.channel, new CameraPositionBroadcast { cameraPosition = Camera.Main!.Transform.Position });
        visit.App.Scenes.Load(WayToPlayset.Queue(OrvaneDataService.Instance.GetPlaysetData(Castle)!));
        // The sky of the old scene is still held in the variable, so a different renderer shows
        // that the new scene is there. The room is asked for first, as the indexer throws when a
        // path is missing.
        visit.Until(() => visit.App.Scenes.FindObject("KitchenRoom") is { IsAlive: true } && visit["Castle/Land/Sky"].Get<Renderer>() != sky);
        visit.Step(5);
        Assert.False(visit["Castle/Land/Sky"].Get<Renderer>()!.IsSeen);
    }

    [Fact]
    public void Whoever_comes_out_of_a_room_or_was_colouring_there_sees_the_castle_as_before()
    {
        using var visit = Opened();
        var camera = Camera.Main!.Transform;
        camera.Position = new Vector3(8, 3, -40);
        visit.Step();
        // Read after a step, so that anything the playset does to the camera's new place is
        // already part of the view to compare with.
        var view = camera.Position;
        foreach (string door in new[] { "KitchenDoor", "MusicRoomDoor" })
        {
            Go(door);
            Assert.NotEqual(view, camera.Position);
            Go(door);
            Assert.Equal(0, Vector3.Distance(view, camera.Position), .001f);
        }
        Go("KitchenDoor");
        GetService<PlaysetService>()!.OpenColouring(Guest, UIMenuStates.MenuState.PlaysetMenu);
        // The child is still in the kitchen here, yet the message has to carry the view from
        // before the door, not the camera's place in the room.
        var left = MessagingManagerHelper.TryGetMessageAndClear<CameraPositionBroadcast>(CameraPositionBroadcast.channel)!.cameraPosition;
        Assert.Equal(0, Vector3.Distance(view, left), .001f);

        void Go(string door)
        {
            visit.Tap(door + "/Way/Sign");
            visit.Seconds(2.5);
        }
    }

    [Fact]
    public void Two_children_who_tap_two_doors_at_once_are_in_one_room()
    {
        using var visit = Opened();
        visit.Tap("KitchenDoor/Way/Sign");
        // Tap runs one step, so the second door is tapped while the way into the first room has
        // only just begun.
        visit.Tap("MusicRoomDoor/Way/Sign");
        visit.Seconds(2.5);
        Assert.Single(visit.App.Scenes.FindAll<IPlaysetAddonController>(), room => room.IsInFocus);
    }

    [Fact]
    public void The_key_opens_the_gate_once_and_for_ever()
    {
        using var visit = Opened();
        Assert.Contains("sparkle", Visit.Sounds(visit["Gate"]));
        visit.Tap("Gate/Door");
        visit.Tap("Gate/Key");
        // A second tap while the gate is already opening must not disturb it.
        visit.Tap("Gate/Key");
        Assert.DoesNotContain("sparkle", Visit.Sounds(visit["Gate"]));
        visit.Seconds(8.5);
        Assert.Null(visit.App.Scenes.FindObject("Gate"));
        // The gate object has gone, but the setting still reads 0, which is also the default for a
        // missing entry. The second that follows belongs to the test: only after it is the castle
        // entered again.
        Assert.Equal(0, visit.App.Settings.GetInt(SettingsStoreKeys.PlaysetGlimmerholtGatesOpened, 0));
        visit.Seconds(1);
        visit.Enter(Castle);
        Assert.Null(visit.App.Scenes.FindObject("Gate"));
    }

    [Fact]
    public void Nobody_vanishes_into_the_armchair_behind_the_shut_gate()
    {
        using var visit = Opened();
        var chair = visit["Hall/Armchair/Seat/Slot"].Get<Collider>()!.Bounds;
        Camera.Main!.Transform.Position = new Vector3(0, 2, -24);
        visit.Step(3);
        // The gate has not been touched in this visit, so it is shut. The guest is let go over the
        // chair's collider and must not be given its slot. If it had vanished, Drop would return
        // null and the next line would throw.
        var guest = visit.Drop(Guest, Yard.Pixel(chair.Center + new Vector3(.45f, -.2f, 0)))!;
        Assert.Null(guest.InteractableController.Slot);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Who_has_walked_down_the_carpet_stands_on_a_cheer_spot_that_is_still_free_and_does_so_after_a_restart(bool isHeldThere)
    {
        using var visit = Opened();
        var carpet = visit["Parade"].Get<RedCarpet>()!;
        var guest = visit.Seat("Parade/Start/Slot");
        Assert.Equal(RedCarpet.ParadeState.ON, carpet.State);
        visit.Seconds(3);
        // Both cases take the first cheer spot while the guest is still walking. With true, the
        // other sticker is only snapped to the slot and comes to rest after the parade, like one
        // still in a hand; with false it has been seated properly.
        var other = isHeldThere ? StickerFactory.CreateSticker(Guest)! : visit.Seat("Parade/Cheer1/Slot");
        other.InteractableController.SnapToInteractable(visit["Parade/Cheer1/Slot"], playSound: false);
        visit.Until(() => carpet.State == RedCarpet.ParadeState.OFF);
        other.InteractableController.RestOnInteractable();
        visit.Step();
        Assert.True(carpet.CheerSpots[1].Slot.IsOccupied);
        // The saved slot has to be the one the guest stands on, since the next visit is built from
        // the save.
        Assert.Equal(carpet.CheerSpots[1].Slot.GetSlotID(), guest.SaveData.slotID);
        visit.Enter(Castle);
        carpet = visit["Parade"].Get<RedCarpet>()!;
        // Both stay on their cheer spots after the return, and the start of the carpet is free, so
        // the guest was not put back to where it set out.
        Assert.Equal((true, true, false),
            (carpet.CheerSpots[0].Slot.IsOccupied, carpet.CheerSpots[1].Slot.IsOccupied, carpet.CarpetSpots[0].Slot.IsOccupied));
    }

    [Fact]
    public void Who_is_taken_off_the_carpet_ends_the_parade()
    {
        using var visit = Opened();
        var carpet = visit["Parade"].Get<RedCarpet>()!;
        var guest = visit.Seat("Parade/Start/Slot");
        visit.Seconds(1);
        Assert.False(Sounds(visit));
        guest.InteractableController.RemoveFromInteractable();
        visit.Step();
        // Taken one step after the removal. If the parade still moved the guest, it would have
        // left this place a second later.
        var place = guest.Transform.WorldPosition;
        visit.Seconds(1);
        Assert.Equal(RedCarpet.ParadeState.OFF, carpet.State);
        Assert.Equal(place, guest.Transform.WorldPosition);
        Assert.True(Sounds(visit));
    }

    [Fact]
    public void A_parade_is_not_heard_in_the_music_room_and_its_end_does_not_bring_the_music_of_the_castle_there()
    {
        using var visit = Opened();
        var guest = visit.Seat("Parade/Start/Slot");
        visit.Seconds(.5);
        // Fetched while the parade is running, so this source is the march. The reference is kept
        // to follow its mute through the rooms.
        var march = AudioManagementService.Instance.GetCurrentPersistentSource()!;
        visit.App.Scenes.Find<MusicRoomAddonController>()!.OnChangeFocus();
        visit.Seconds(3);
        Assert.True(march is { IsPlaying: true, Mute: true });
        // The parade ends while the child is in the music room. The castle's music may return only
        // when the room is left, and the march must lose its mute then too, although it is over.
        guest.InteractableController.RemoveFromInteractable();
        visit.Step();
        Assert.False(Sounds(visit));
        visit.App.Scenes.Find<MusicRoomAddonController>()!.OnChangeFocus();
        visit.Seconds(3);
        Assert.True(Sounds(visit));
        Assert.False(march.Mute);
    }

    [Fact]
    public void A_guest_is_small_among_the_smallest_also_at_the_next_visit_and_large_again_outside()
    {
        using var visit = Opened();
        var nook = visit["Nooks/LeftBookwormFloor"].Transform.WorldPosition;
        var guest = visit.Drop(Guest, Yard.Pixel(new Vector3(2.4f, 0, -8.6f)))!;
        // The finger takes the guest .6 above its foot and lets go just above the nook's floor.
        // The scale must then be a third of .85, about .283.
        visit.Drag(Yard.Pixel(guest.Transform.WorldPosition + new Vector3(0, .6f, 0)), Yard.Pixel(nook + new Vector3(0, .3f, 0)));
        Assert.Equal((nook.Y, .85f / 3), (guest.Transform.WorldPosition.Y, guest.Transform.Scale.Y),
            (a, b) => MathF.Abs(a.Item1 - b.Item1) < .1f && MathF.Abs(a.Item2 - b.Item2) < .001f);
        visit.Enter(Castle);
        guest = visit.App.Scenes.Find<StickerController>()!;
        Assert.Equal(.85f / 3, guest.Transform.Scale.Y, .001f);
        // The guest is only a third as tall now, so the finger takes it at .25 instead of .6,
        // which would miss it.
        visit.Drag(Yard.Pixel(guest.Transform.WorldPosition + new Vector3(0, .25f, 0)), Yard.Pixel(new Vector3(2.4f, .5f, -8.6f)));
        Assert.Equal(.85f, guest.Transform.Scale.Y, .001f);
    }

    /// <summary>In the hand it hangs above the small place, as large as ever.</summary>
    [Fact]
    public void A_hat_is_as_small_as_its_wearer()
    {
        using var visit = Opened();
        var nook = visit["Nooks/LeftBookwormFloor"].Transform.WorldPosition;
        var guest = StickerFactory.CreateSticker(Guest)!;
        guest.TransformController.StandAt(nook + new Vector3(0, .05f, 0));
        // The guest was put in the nook without a finger, so the regions are set up again to take
        // it in.
        visit.App.Scenes.Find<StickerSizeManager>()!.InitializeRegions();
        var hat = visit.Drop(Yard.Hat, Yard.Pixel(new Vector3(2.4f, 0, -8.6f)))!;
        visit.Drag(Yard.Pixel(hat.Transform.WorldPosition + new Vector3(0, .3f, 0)), Yard.Pixel(guest.Transform.WorldPosition + new Vector3(0, .4f, 0)));
        Assert.Equal(guest, hat.Carrier);
        // This is the local scale: 1 means that the hat adds nothing of its own to the scale it
        // gets from its wearer.
        Assert.Equal(1, hat.Transform.Scale.Y, .001f);
    }

    [Fact]
    public void Who_is_thrown_out_of_a_small_place_onto_a_chair_sits_there_in_full_size()
    {
        using var visit = Opened();
        var nook = visit["Nooks/LeftBookwormFloor"].Transform.WorldPosition;
        var guest = StickerFactory.CreateSticker(Guest)!;
        guest.TransformController.SetPosition(nook + new Vector3(0, .05f, 0));
        guest.TransformController.UpdateTransform();
        visit.App.Scenes.Find<StickerSizeManager>()!.InitializeRegions();
        visit.Step(2);
        // Makes sure that the guest starts out small; otherwise full size on the chair would prove
        // nothing.
        Assert.True(guest.Transform.Scale.Y < .3f);

        var chair = visit["BreakfastRoom/Chair/Seat/Slot"];
        var (from, to) = (Yard.Pixel(guest.Transform.WorldPosition + new Vector3(0, .25f, 0)), Yard.Pixel(chair.Get<Collider>()!.Bounds.Center) - new Vector2(0, 40));
        visit.App.Touches.Down(0, from);
        visit.Step();
        // The finger is seen only halfway and is then lifted at the target, so the guest is let go
        // in mid-swing and has to land from there.
        visit.App.Touches.Move(0, Vector2.Lerp(from, to, .5f));
        visit.Step(2);
        visit.App.Touches.Up(0, to);
        visit.Seconds(.5);
        Assert.Equal(chair, guest.InteractableController.Slot);
        // World scale, because a seated guest may hang below other objects whose scale would hide
        // in the local value.
        Assert.Equal(.85f, guest.Transform.WorldScale.Y, .001f);
    }

    [Fact]
    public void Who_is_caught_in_the_air_is_small_in_a_small_place_too()
    {
        using var visit = Opened();
        var (guest, touches) = (visit.Drop(Guest, Yard.Pixel(new Vector3(2.4f, 0, -8.6f)))!, visit.App.Touches);
        // Take runs before Up, being its argument: the guest is pressed and pulled 300 pixels,
        // then let go where the finger ended.
        touches.Up(0, Take(new Vector2(0, 300)));
        visit.Step(2);
        // Caught again two steps later, before it has landed. This time the finger stays down, and
        // the guest is carried on from there.
        Take(new Vector2(40, 0));
        Assert.True(guest.TransformController.Lerping);
        visit.Until(() => !guest.TransformController.Lerping);

        var nook = Yard.Pixel(visit["Nooks/LeftBookwormFloor"].Transform.WorldPosition + new Vector3(0, .3f, 0));
        touches.Move(0, nook);
        visit.Step(2);
        touches.Up(0, nook);
        visit.Seconds(1);
        Assert.Equal(.85f / 3, guest.Transform.Scale.Y, .001f);

        Vector2 Take(Vector2 way)
        {
            var from = Yard.Pixel(guest.Transform.WorldPosition + new Vector3(0, .6f, 0));
            touches.Down(0, from);
            visit.Step();
            touches.Move(0, from + way);
            visit.Step(2);
            return from + way;
        }
    }

    [Fact]
    public void A_hat_that_falls_onto_the_meadow_lies_before_the_fence()
    {
        using var visit = Opened();
        var hat = visit.Drop(Yard.Hat, Yard.Pixel(new Vector3(14, 6, 0)))!;
        // Smaller z is nearer to the camera, which looks from negative z.
        Assert.True(hat.Transform.WorldPosition.Z < visit["GardenYard/Fence"].Transform.WorldPosition.Z);
    }

    [Fact]
    public void Fenn_hides_everywhere_once_before_he_has_lost()
    {
        using var visit = Opened();
        var (fenn, places) = (visit["HideAndSeek/Fenn"], visit["HideAndSeek/Fenn"].Get<HideAndSeek>()!.places);
        var seen = new HashSet<Vector3>();
        foreach (var _ in places)
        {
            // Noted before the tap that sends him on. The count matches only if no place came up
            // twice: with four places, four taps must have found four different positions.
            seen.Add(fenn.Transform.Position);
            visit.Tap("HideAndSeek/Fenn");
            visit.Seconds(3);
        }
        Assert.Equal(places.Length, seen.Count);
        Assert.Equal(Vector3.One, visit["HideAndSeek/Fenn/Head"].Transform.Scale);
    }

    [Fact]
    public void A_guest_rides_down_the_slide_and_is_at_its_top_again()
    {
        using var visit = Opened();
        var top = visit["Pond/Ring"].Transform.WorldPosition;
        var guest = visit.Seat("Pond/Ring/Seat/Slot");
        // After two seconds the guest is down near the ground. Five more bring the ring back to
        // its start, and it is the ring that is measured then, not the guest.
        visit.Seconds(2);
        Assert.InRange(guest.Transform.WorldPosition.Y, -.5f, 1);
        Assert.False(visit["Pond/Ring"].Find("Rider")!.ActiveSelf);
        visit.Seconds(5);
        Assert.Equal(top, visit["Pond/Ring"].Transform.WorldPosition, (a, b) => Vector3.Distance(a, b) < .01f);
    }

    [Fact]
    public void Who_takes_the_place_of_another_while_the_ring_is_on_its_way_rides_next()
    {
        using var visit = Opened();
        var first = visit.Seat("Pond/Ring/Seat/Slot");
        visit.Seconds(1);
        first.InteractableController.RemoveFromInteractable();
        visit.Seconds(4);
        // About five seconds after the first guest sat down, when the ring has not yet finished
        // its round. The new guest must not be left behind: 2.5 seconds later it has to be down as
        // well.
        var guest = visit.Seat("Pond/Ring/Seat/Slot");
        visit.Seconds(2.5);
        Assert.InRange(guest.Transform.WorldPosition.Y, -.5f, 1);
    }

    /// <summary>Seats stand inside the unseen wall of their room, which would take the hat first.</summary>
    [Theory]
    [InlineData("Hall/Armchair/Seat/Slot")]
    [InlineData("Bedroom/Bed/Seat/Slot")]
    public void Whoever_sits_in_a_room_can_be_given_a_hat(string seat)
    {
        using var visit = Opened();
        var guest = visit.Seat(seat);
        // A carried sticker hangs above the finger, so the aim is a unit lower than the head: for
        // a guest 2 high, 2 * .6 - 1 = .2 above its position.
        var hat = visit.Drop(Yard.Hat, Yard.Pixel(guest.Transform.WorldPosition + new Vector3(0, guest.GetHeight() * .6f - 1, 0)))!;
        Assert.Same(guest, hat.Carrier);
    }
}
