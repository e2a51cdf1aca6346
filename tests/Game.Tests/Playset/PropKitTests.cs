/*
 * Taps the props of the show room and checks what can be seen or heard of them afterwards. Each
 * test opens a room of its own, finds a prop by its name or path, lets time pass and reads its
 * transforms, materials, sounds or states. Some call OnTapped directly instead of tapping through
 * the room, which lets them look at the result before another step runs. The names, clips, angles
 * and colours expected here have to match the content of that scene.
 */
namespace Game.Tests.Playset;

/// <summary>The behaviours of the kit, as they stand in the show room.</summary>
public sealed class PropKitTests
{
    /// <summary>Late enough for the first tap to be beyond any cooldown.</summary>
    static Visit Opened()
    {
        var room = new Visit(Visit.ShowRoom);
        room.Seconds(2);
        return room;
    }

    /// <summary>The last digit of the clip that each of some quick taps plays, or a dash.</summary>
    [Theory]
    [InlineData("PlaySoundOnTapInteractable", "11")]
    [InlineData("CycleSoundOnTapInteractable", "2312")]
    [InlineData("TriggerableAudioSourceAssetSequence", "1351")]
    [InlineData("CycleAudioOnTap", "123451234512323")]
    [InlineData("TriggerableAudioSourceAsset", "1---1")]
    public void Sounds_come_in_their_order_and_not_within_a_cooldown(string prop, string expected)
    {
        using var room = Opened();
        // The expected text also sets the number of taps, one for each character. With 1---1 the
        // fourth tap after the first, about 1.2 seconds later, is the first to sound again.
        Assert.Equal(expected, string.Concat(expected.Select(_ =>
        {
            // Silences what the previous tap started, so that the clip found below belongs to this
            // one. None, or more than one, gives a dash.
            room[prop].Get<AudioSourceAsset>()!.StopAllInstances();
            room.Seconds(.3);
            room.Tap(prop);
            return Visit.Sounds(room[prop]) is [var clip] ? clip[^1] : '-';
        })));
    }

    /// <summary>
    /// The second tap arrives while the first wobble is running, so a prop that took its size of
    /// that moment as its rest would not return to one. For the constant wobble a tap switches it
    /// on or off, and after three it is still going.
    /// </summary>
    [Theory]
    [InlineData("WobbleOnTapInteractable", 2, true)]
    [InlineData("ScaleWobble", 2, true)]
    [InlineData("TriggerableSquash", 2, true)]
    [InlineData("ConstantWobbleOnTapInteractable", 2, true)]
    [InlineData("ConstantWobbleOnTapInteractable", 3, false)]
    public void A_wobble_comes_to_rest_at_the_size_it_had(string prop, int taps, bool ends)
    {
        using var room = Opened();
        var body = room[$"{prop}/Body"].Transform;
        for (int i = 0; i < taps; i++)
        {
            room.Tap(prop);
            room.Step(3);
        }
        Assert.NotEqual(Vector3.One, body.Scale);
        room.Seconds(1.9);
        Assert.Equal(ends, Vector3.Distance(Vector3.One, body.Scale) < 1e-5f);
    }

    [Theory]
    [InlineData("PoseCycleInteractable")]
    [InlineData("SwapObject")]
    public void One_pose_is_seen_at_a_time(string prop)
    {
        using var room = Opened();
        // The pose is checked before the tap, so the fourth round shows that the third tap led
        // back to the first pose.
        foreach (string pose in (string[])["Body", "Fig", "Berry", "Body"])
        {
            Assert.Equal([pose], room[prop].Children.Where(c => c is { IsActive: true, Name: "Body" or "Fig" or "Berry" }).Select(c => c.Name));
            room.Tap(prop);
        }
    }

    [Fact]
    public void Chance_gives_each_member_its_turn_before_any_has_a_second()
    {
        using var room = Opened();
        var fired = new List<int>();
        room["RandomTriggerableObject"].Get<RandomTriggerableObject>()!.triggerables =
            [.. Enumerable.Range(0, 3).Select(i => new Noting(() => fired.Add(i)))];
        for (int i = 0; i < 12; i++)
        {
            room.Tap("RandomTriggerableObject");
        }
        // Twelve taps give four rounds of three. Sorting each round leaves the order within it
        // free, but demands 0, 1 and 2 once each.
        Assert.Equal(Enumerable.Repeat("012", 4), fired.Chunk(3).Select(round => string.Concat(round.Order())));
    }

    [Fact]
    public void A_slot_is_closed_while_it_is_taken_and_open_again_when_its_sticker_is_deleted()
    {
        using var room = Opened();
        var slot = room["SlotInteractable/Seat/Slot"].Get<SlotInteractable>()!;
        var cue = room["SlotInteractable/Cue"];
        // The id is built from the slot's own name up through its parents, so renaming or moving
        // any of these objects changes it.
        Assert.Equal("Slot>Seat>SlotInteractable>Slots", slot.GetSlotID());
        var sticker = room.Seat("SlotInteractable/Seat/Slot");
        Assert.Equal((true, false, false), (slot.IsOccupied, slot.CollisionMesh!.Enabled, cue.IsActive));
        sticker.onRemoved!("", sticker.Object);
        // Reporting the removal opens the slot and its mesh again, but the cue stays hidden.
        Assert.Equal((false, true, false), (slot.IsOccupied, slot.CollisionMesh.Enabled, cue.IsActive));
    }

    [Fact]
    public void A_sticker_bounces_on_the_bed_until_it_is_taken_off()
    {
        using var room = Opened();
        var sticker = room.Seat("BedBounceInteractable/Seat/Slot");
        // The height at the moment of seating serves as the resting height. Half a second later
        // the sticker is expected about .8 above it, and after its removal it has to come back
        // down.
        float bed = sticker.Transform.WorldPosition.Y;
        room.Seconds(.5);
        Assert.Equal(bed + .8f, sticker.Transform.WorldPosition.Y, .08f);
        sticker.InteractableController.RemoveFromInteractable();
        room.Seconds(1.2);
        Assert.Equal(bed, sticker.Transform.WorldPosition.Y, .08f);
    }

    [Fact]
    public void Box_and_volume_notice_a_sticker()
    {
        using var room = Opened();
        var heard = new List<string>();
        var volume = room["TriggerableInteractable/Volume"].Get<TriggerableInteractable>()!;
        volume.onStickerTriggerBegin.AddListener(() => heard.Add("in"));
        volume.onStickerTriggerEnd.AddListener(() => heard.Add("out"));
        var glints = room["StickerDetectionBox/Effect"].Get<Particles>()!;
        var sticker = StickerFactory.CreateSticker("kelvaru.Pack1.zebra")!;
        // Going on to the second place takes the sticker out of the volume, which is what brings
        // the "out". The glints must be absent at the first place and present at the second.
        foreach (var (place, inBox) in (ReadOnlySpan<(string, bool)>)[("TriggerableInteractable", false), ("StickerDetectionBox", true)])
        {
            sticker.TransformController.SetPosition(room[place].Transform.WorldPosition);
            // Gives both detectors a few steps to notice the new position.
            room.Step(12);
            Assert.Equal(inBox, glints.HasParticles);
        }
        Assert.Equal(["in", "out"], heard);
    }

    [Fact]
    public void A_door_that_is_tapped_in_mid_swing_goes_back_from_where_it_is()
    {
        using var room = Opened();
        var door = room["DoorContainer"].Get<DoorContainer>()!;
        door.openDoorAnimations.Clear();
        var hinge = room["DoorContainer/Hinge"].Transform;
        room.Tap("DoorContainer");
        room.Until(() => door.AnimationT > .39f);
        // Records how far the door is open in mid swing. Closing has to start from this value, or
        // the hinge would jump.
        float open = door.CalculateDoorT();
        // Called directly, so that no time passes between the tap and the comparison below.
        room["DoorContainer"].Get<TappableInteractable>()!.OnTapped();
        Assert.Equal((DoorContainer.State.Closing, open, "close"), (door.CurrentState, door.AnimationT, Visit.Sounds(room["DoorContainer"])[^1]));
        room.Until(() => door.CurrentState == DoorContainer.State.Closed);
        Assert.Equal(0, hinge.Rotation.Z, .01f);
        room.Tap("DoorContainer");
        room.Until(() => door.CurrentState == DoorContainer.State.Open);
        Assert.Equal(75, hinge.Rotation.Z, .01f);
    }

    [Fact]
    public void A_prop_with_states_takes_no_tap_while_it_turns()
    {
        using var room = Opened();
        var pillar = room["RotationStatesComponent/Body/Card"].Transform;
        // Two quick taps may advance only one state. If the second counted, the first round would
        // end at 335 instead of 25.
        foreach (int angle in (int[])[25, 335, 0])
        {
            room.Tap("RotationStatesComponent");
            room.Tap("RotationStatesComponent");
            room.Seconds(.5);
            Assert.Equal(angle, pillar.Rotation.Z, .01f);
        }
    }

    [Fact]
    public void Materials_go_round_and_come_home()
    {
        using var room = Opened();
        var eggs = ((string[])["A", "B", "C"]).Select(name => room["SwapMaterials/" + name].Get<Renderer>()!).ToArray();
        Material[] own = Shown();
        for (int i = 1; i <= 3; i++)
        {
            room.Tap("SwapMaterials");
            // After one tap A, B, C show B, C, A, and after three they are back at their own. The
            // shared materials are compared, so copies of them would not pass.
            Assert.Equal([.. own[(i % 3)..], .. own[..(i % 3)]], Shown());
        }

        Material[] Shown() => Array.ConvertAll(eggs, egg => egg.Shared!);
    }

    /// <summary>
    /// The two advances add up to 2.2, which is .2 beyond the bound of 2. Loop goes on from 0 to
    /// .2, PingPong turns back to 1.8, and ReverseLoop, running downwards, also arrives at 1.8.
    /// </summary>
    [Theory]
    [InlineData(ShaderTimer.AnimationType.Loop, .2f)]
    [InlineData(ShaderTimer.AnimationType.ReverseLoop, 1.8f)]
    [InlineData(ShaderTimer.AnimationType.PingPong, 1.8f)]
    public void A_phase_that_runs_out_comes_in_again(ShaderTimer.AnimationType type, float expected)
    {
        var timer = new ShaderTimer { animationType = type, loopUpperBound = 2 };
        timer.Advance(.7f);
        timer.Advance(1.5f);
        Assert.Equal(expected, timer.Phase, 1e-4f);
    }

    [Fact]
    public void A_room_is_lit_by_the_share_of_its_lamps_that_are_on()
    {
        using var room = Opened();
        var wall = room["ColorLightIncrementalTransition/Wall"].Get<Renderer>()!;
        // Each tap switches one of the two lamps, so the lit share goes 1/2, 2/2, 1/2, 0.
        foreach (var (lamp, level) in (ReadOnlySpan<(string, float)>)[("Lamp1", .5f), ("Lamp2", 1), ("Lamp1", .5f), ("Lamp2", 0)])
        {
            room.Tap("ColorLightIncrementalTransition/" + lamp);
            // The comparison below is exact, so the transition has to be over by then.
            room.Seconds(1);
            Assert.Equal(Color.Lerp(Color.White, new Color(0xF9 / 255f, 0xCF / 255f, 0x6E / 255f), level).Vector, wall.Overrides.GetVector("_Color"));
        }
    }

    [Fact]
    public void Lamps_of_several_colours_mix()
    {
        using var room = Opened();
        var wall = room["ColorMultipleLightIncrementalTransition/Wall"].Get<Renderer>()!;
        room.Tap("ColorMultipleLightIncrementalTransition/Lamp2");
        room.Seconds(1.6);
        // The first three components are the mean of two colours: red is (238 + 249) / 510, about
        // .955. The fourth is 765 / 510 = 1.5. Comparing three decimals as text leaves room for
        // rounding.
        Assert.Equal((new Vector4(0xEE + 0xF9, 0x74 + 0xCF, 0x59 + 0x6E, 3 * 255) / 510).ToString("F3"),
            wall.Overrides.GetVector("_Color").ToString("F3"));
    }

    [Fact]
    public void A_switch_that_belongs_to_two_lamps_switches_both_once()
    {
        using var room = Opened();
        room.Expected = ["has no m"];       // the lamps have no tag, so they look for paint on every object
        var shared = room["ColorMultipleLightIncrementalTransition/Lamp2"].Get<TappableInteractable>()!;
        ColorMultipleLightIncrementalTransition.LightData[] lamps = [new() { trigger = shared }, new() { trigger = shared }];
        new SceneObject("Lamps").Add(new ColorMultipleLightIncrementalTransition { lights = lamps });
        // Lets the new component start before the tap it has to hear.
        room.Seconds(.1);
        // Both lamps begin switched off. If this one tap were handled twice, they would be off
        // again.
        shared.OnTapped();
        Assert.All(lamps, lamp => Assert.True(lamp.enabled));
    }

    [Fact]
    public void Each_egg_sounds_a_step_higher_and_the_last_one_turns_golden()
    {
        using var room = Opened();
        // Tapping the eggs in reverse shows that the sound depends on how many were found and not
        // on their place in the scene.
        var eggs = room["EasterEggHuntController"].GetAllBelow<EasterEgg>().Reverse().ToArray();
        Assert.Equal(eggs.Length, eggs.Select(egg => egg.eggRenderer.Shared!.MainTexture).Distinct().Count());
        Assert.Equal(["orvane-egg-01", "orvane-egg-02", "orvane-egg-03", "orvane-egg-final-collection"], eggs.Select(egg =>
        {
            egg.OnTapped();
            egg.OnTapped();         // with a second finger
            return Visit.Sounds(room["EasterEggHuntController"])[^1];
        }));
        room.Seconds(.4);
        // The golden material is on the last egg only, and the colliders are off on the found
        // ones, so they can no longer be hit.
        Assert.Equal([false, false, false, true], eggs.Select(egg => egg.eggRenderer.Shared == egg.goldenMaterial));
        Assert.DoesNotContain(eggs, egg => egg.Object.Get<Collider>()!.Enabled);
    }

    [Fact]
    public void The_music_follows_the_landmark_in_view_however_fast_the_child_looks_round()
    {
        using var room = Opened();
        var camera = Camera.Main!.Transform;
        Assert.Equal("coloring_generic", Song());
        var there = room["MusicPerRegion"].Transform.WorldPosition - camera.WorldPosition;
        // The turns add up to one move to the right, so the camera ends at the landmark after
        // changing its mind four times. The .4 seconds between them are meant to interrupt one
        // change of music with the next.
        foreach (int turn in (int[])[1, -1, 1, -1, 1])
        {
            camera.WorldPosition += new Vector3(turn * there.X, 0, 0);
            // Switched off so that the controller does not move the camera while the test places
            // it.
            room["Camera"].Get<CameraController>()!.Enabled = false;
            room.Seconds(.4);
        }
        room.Seconds(1.5);
        Assert.Equal("mainmenu_music", Song());
        camera.WorldPosition -= new Vector3(there.X, 0, 0);
        room.Seconds(1.5);
        Assert.Equal("coloring_generic", Song());

        // Single also demands that exactly one source is playing, so a song left running
        // underneath fails the test.
        string Song() => Path.GetFileName(Assert.Single(room["MusicPerRegion"].GetAll<AudioSource>(), source => source.IsPlaying).Clip!.Name);
    }

    /// <summary>
    /// Runs the given action when triggered, which is how a test learns which member was chosen.
    /// </summary>
    sealed class Noting(Action note) : TriggerableObject
    {
        public override void Trigger() => note();
    }
}
