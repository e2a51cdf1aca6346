/*
 * Plays the savanna playset and checks its fruit game, its moving seats and its sounds over time.
 * Taps go either straight to a prop's interactable or through a touch at a pixel, which depends on
 * where the camera stands at that moment. Conditions of unknown length are awaited with Until,
 * fixed waits are used where a test looks at a movement halfway or after its end. The last test
 * leaves the world and enters it again in the same visit, to see what the save brings back.
 */
using Game.Tests.Playset;
using Orvane.Playset.Kavuro;

namespace Game.Tests.Playsets;

public sealed class SavannaTests
{
    [Fact]
    public void Rounds_of_fruit_go_on_for_ever_even_when_each_is_tapped_while_it_still_grows()
    {
        using var savanna = new Visit(Visit.Savanna);
        var board = savanna["Wanted"].Get<Renderer>()!;
        var water = savanna["Shell/Body/Water"].Get<Renderer>()!.OwnAt(Card.FaceSlot).Properties;
        // The number of fruits in nine rounds that follow each other: after the second round of
        // six it falls to 2 and climbs again, so the list goes past the point where the rounds
        // start over.
        foreach (int count in (int[])[3, 3, 4, 4, 5, 6, 6, 2, 3])
        {
            savanna.Until(() => Ripe().Length > 0);
            // Until returns as soon as one fruit is idle; the rest of the round gets .3 seconds to
            // follow before they are counted.
            savanna.Seconds(.3);
            var fruits = Ripe();
            Assert.Equal(count, fruits.Length);
            // The wanted fruit is the one whose indicator the board shows. Single also fails when
            // two fruits of a round share that picture.
            var wanted = Assert.Single(fruits, fruit => fruit.FruitSetting.fruitIndicator == board.Own.MainTexture);
            var wrong = fruits.First(fruit => fruit != wanted);

            // Both are tapped in the same step, the wrong one first, so the right one is tapped
            // before the game has had any time to deal with the mistake.
            wrong.TappableInteractable.OnTapped();
            wanted.TappableInteractable.OnTapped();
            Assert.False(wrong.TappableInteractable.IsActive);
            // The water fades to the fruit's colour, so it is awaited with a small tolerance.
            savanna.Until(() => Vector4.Distance(water.GetVector("_Color"), wanted.FruitSetting.waterColor.Vector) < 1e-4f);
            // The old fruits must be gone before the next turn, or they would be counted as the
            // new round.
            savanna.Until(() => Ripe().Length == 0);
        }

        // Searches anew at each call, because the fruits change from round to round.
        HiddenFruit[] Ripe() => [.. savanna["FruitGame"].GetAllBelow<HiddenFruit>().Where(f => f is { FruitState: HiddenFruit.State.Idle })];
    }

    [Fact]
    public void A_hanging_fruit_that_is_knocked_hard_bursts_and_grows_again_on_its_vine()
    {
        using var savanna = new Visit(Visit.Savanna);
        var (pushed, knocked) = (savanna["Hanging4/Fruit"].Get<HiddenFruit>()!, savanna["Hanging5/Fruit"].Get<HiddenFruit>()!);
        var home = knocked.Transform.WorldPosition;
        var collider = pushed.TappableInteractable.Object.Get<Collider>()!;
        // Three times, so that a fruit that has grown again must also be able to burst again.
        for (int i = 0; i < 3; i++)
        {
            // A press made by hand: it meets the fruit .36 in front of the middle of its collider,
            // on the side that faces the camera.
            pushed.TappableInteractable.OnPressed(new RayHit(collider.Bounds.Center - Vector3.UnitZ * .36f, -Vector3.UnitZ, 10, collider));
            // The neighbour has to burst from the knock, while the fruit that was pressed stays
            // whole.
            savanna.Until(() => !knocked.TappableInteractable.IsActive);
            Assert.True(pushed.TappableInteractable.IsActive);
            savanna.Seconds(25);
            Assert.True(knocked is { FruitState: HiddenFruit.State.Idle, TappableInteractable.IsActive: true });
            Assert.InRange(Vector3.Distance(home, knocked.Transform.WorldPosition), 0, .1f);
            // Two rays start 2 units before the pushed fruit, a quarter to its left and to its
            // right. Both must still meet its tappable object after the swinging.
            Assert.All([-.25f, .25f], side => Assert.True(savanna.App.Physics.Raycast(
                new Ray(pushed.Transform.WorldPosition + new Vector3(side, .3f, -2), Vector3.UnitZ), 4, (int)LayerMaskIds.LayerMask.INTERACTABLE, out var met)
                && met.Object == pushed.TappableInteractable.Object, "it has spun, and no finger finds its side any more"));
        }
    }

    [Fact]
    public void The_geyser_sings_until_the_last_finger_has_gone()
    {
        using var savanna = new Visit(Visit.Savanna);
        savanna.Seconds(6);
        var geyser = savanna["FossilGarden/Geyser"];
        // The camera is set opposite the geyser first, and the pixel is worked out after two
        // steps, since it is only right for the place where the camera then stands.
        Camera.Main!.Transform.Position = geyser.Transform.WorldPosition with { Z = -24 };
        savanna.Step(2);
        var finger = Yard.Pixel(geyser.Get<Collider>()!.Bounds.Center);
        savanna.App.Touches.Down(0, finger);
        savanna.Seconds(.5);
        savanna.App.Touches.Down(1, finger);
        savanna.Seconds(.5);
        // The second finger leaves while the first still rests there. Exactly one sound two
        // seconds later means that the song has neither ended nor doubled.
        savanna.App.Touches.Up(1, finger);
        savanna.Seconds(2);
        Assert.Single(Visit.Sounds(geyser));
        savanna.App.Touches.Up(0, finger);
        savanna.Seconds(2);
        Assert.Empty(Visit.Sounds(geyser));
    }

    [Fact]
    public void Ovambe_lifts_a_guest_and_takes_the_next_only_when_the_tray_is_down_again()
    {
        using var savanna = new Visit(Visit.Savanna);
        var slot = savanna["Place/Slot"].Get<SlotInteractable>()!;
        // Read before anybody sits there, because the slot itself rises with its guest.
        float low = slot.Transform.WorldPosition.Y;
        var guest = savanna.Seat("Place/Slot");
        savanna.Seconds(2);
        Assert.InRange(guest.Transform.WorldPosition.Y - low, 1, 1.3f);

        guest.InteractableController.RemoveFromInteractable();
        savanna.Seconds(.5);
        // Half a second after the guest has left, the tray is still on its way and its mesh takes
        // nobody. A second later it is on again, and the slot is back at its first height.
        Assert.False(slot.CollisionMesh!.Enabled);
        savanna.Seconds(1);
        Assert.True(slot.CollisionMesh.Enabled);
        Assert.Equal(low, slot.Transform.WorldPosition.Y, .001f);
    }

    [Fact]
    public void The_portrait_changes_once_for_two_quick_taps_and_back_for_a_later_one()
    {
        using var savanna = new Visit(Visit.Savanna);
        var portrait = savanna["Portrait/Picture"].Get<Renderer>()!.Own.Properties;
        // The second tap comes half a second after the first and must not count. If it did, the
        // picture would already be back at 0 after the first round, where 1 is expected.
        foreach (float amount in (float[])[1, 0])
        {
            savanna.Tap("Portrait");
            savanna.Seconds(.5);
            savanna.Tap("Portrait");
            savanna.Seconds(2);
            Assert.Equal(amount, portrait.GetFloat("_SwapAmount"));
        }
    }

    [Fact]
    public void Everything_that_can_be_tapped_is_heard()
    {
        using var savanna = new Visit(Visit.Savanna);
        var stage = savanna["Savanna"];
        // Drawings and props whose audio source already has a clip are left out. The array is
        // complete before the first tap, so the taps can't disturb the search.
        foreach (var prop in stage.GetAllBelow<TappableInteractable>()
            .Where(p => p.Object.Get<UserDrawing>() == null && p.Object.Get<AudioSource>()?.Clip == null).ToArray())
        {
            foreach (var player in stage.GetAllBelow<AudioSourceAsset>())
            {
                // Silences what earlier props began, so that any sound found below comes from this
                // tap.
                player.StopAllInstances();
            }
            prop.OnTapped();
            // Asked at once, without a step: the sound has to start with the tap. Sounds whose
            // name begins with kavuro_ don't count as an answer.
            Assert.True(Visit.Sounds(stage).Any(sound => !sound.StartsWith("kavuro_")), $"{prop} is mute");
            savanna.Step();
        }
    }

    [Fact]
    public void A_guest_raises_a_pillar_whose_layer_is_heard_only_while_the_camera_looks_at_the_fossil_garden()
    {
        using var visit = new Visit(Visit.Savanna);
        visit.Seconds(6);
        var slot = visit["FossilGarden/LowPillar/Slot"];
        var (layer, grasslands, garden) = (slot.Get<AudioSource>()!, Song("GrasslandsSong"), Song("GardenSong"));
        float low = slot.Transform.Position.Y;
        var camera = GetService<CameraController>()!;
        Assert.Equal((1, 0), (grasslands.Volume, garden.Volume));

        visit.Seat("FossilGarden/LowPillar/Slot");
        visit.Seconds(2);
        Assert.True(slot.Transform.Position.Y > low);
        // The pillar is up, but the camera still looks at the grasslands, so its layer stays
        // silent.
        Assert.Equal(0, layer.Volume);

        camera.PauseTouchMovement(slot.Get<SlotInteractable>()!);
        LookAt(12);
        Assert.Equal((1, 0, 1), (layer.Volume, grasslands.Volume, garden.Volume));
        LookAt(8);                      // within the band round the border all stays as it is
        Assert.Equal(1, garden.Volume);

        // The camera is still at the garden, so it is the leaving alone that silences the layer
        // and lowers the pillar.
        slot.Get<SlotInteractable>()!.OnStickerRemoved();
        visit.Seconds(2);
        Assert.Equal((0, low), (layer.Volume, slot.Transform.Position.Y));

        // what begins together and is equally long stays together for ever
        Assert.Single(visit["FossilGarden"].GetAllBelow<AudioSource>()
            .Where(voice => voice.Clip?.Name.Contains("pillar_") == true && voice.Loop || voice == garden)
            .Select(voice => (voice.IsPlaying, voice.Clip!.Frames)).Distinct());

        AudioSource Song(string name) => visit["FossilGarden/" + name].Get<AudioSource>()!;

        // Moves the camera sideways only and waits until the fades are over, since the volumes are
        // compared exactly.
        void LookAt(float x)
        {
            camera.Transform.WorldPosition = camera.Transform.WorldPosition with { X = x };
            visit.Seconds(1.2);
        }
    }

    [Fact]
    public void A_guest_stands_on_its_pillar_again_after_a_restart()
    {
        using var visit = Visit.To("kelvaru.Pack1.Playsets.kavuro");
        var guest = visit.Seat("FossilGarden/LowPillar/Slot");
        visit.Seconds(3);
        // Taken after the pillar has risen, so a guest that came back on a lowered pillar would be
        // too far away.
        var place = guest.Transform.WorldPosition;
        visit.Enter("kelvaru.Pack1.Playsets.kavuro");
        // Single also shows that the guest has not been doubled by entering again.
        guest = Assert.Single(visit.App.Scenes.FindAll<StickerController>());
        Assert.InRange(Vector3.Distance(place, guest.Transform.WorldPosition), 0, .01f);
    }
}
