/*
 * Plays the zarima_castle playset as a hasty child would and checks where each toy comes to rest.
 * Each test enters through Enter, which opens a fresh Visit, then taps objects by their scene path
 * and lets time run before it looks at states, positions or shader overrides. The waits matter:
 * some taps are meant to fall into a movement that is still under way, and the final checks come
 * after it has ended.
 */
using Game.Tests.Playset;
using Orvane.Playset.ZarimaCastle;

namespace Game.Tests.Playsets;

public sealed class ZarimaCastleTests
{
    [Fact]
    public void The_throne_turns_its_room_red_and_the_next_tap_brings_all_back()
    {
        using var palace = Enter();
        var room = palace["ThroneRoom"].Get<Room>()!;
        int taps = 0;
        palace["Throne"].Get<ThroneTextureSwap>()!.Tapped.AddListener(_ => taps++);
        // Three rounds go red, back and red again, so the way back is tested as well as a second
        // start from it.
        foreach (bool red in (bool[])[true, false, true])
        {
            // Ten taps a tenth of a second apart must work as one: thirty taps in three rounds
            // raise Tapped only three times. If a second one of a round were heard, the room would
            // turn back.
            for (int hasty = 0; hasty < 10; hasty++)
            {
                palace.Tap("Throne");
                palace.Seconds(.1);
            }
            palace.Seconds(3);
            // A red round expects (true, true, false): a radius above 10, Herons shown and Stags
            // not. The round between expects the reverse of all three.
            Assert.Equal((red, red, !red), (room.Overrides.GetFloat("_Radius") > 10, Shown("Herons"), Shown("Stags")));
        }
        Assert.Equal(3, taps);

        // Shown needs an active object whose _SliceAmount is exactly 0, so a half dissolved statue
        // does not count, and neither does one that is not found.
        bool Shown(string statues) => palace.App.Scenes.FindObject($"ThroneRoom/{statues}") is { IsActive: true } found
            && found.Get<Card>()!.Overrides.GetFloat("_SliceAmount") == 0;
    }

    [Fact]
    public void The_mouse_runs_to_the_tapped_hole_and_never_through_a_wall()
    {
        using var palace = Enter();
        var mouse = palace.App.Scenes.Find<MouseInteractable>()!;
        Bounds[] walls =
            [.. palace.App.Scenes.FindAll<BoxCollider>().Where(wall => wall.Object.Name is "Wall" or "Pier").Select(wall => wall.Bounds)];
        Assert.NotEmpty(walls);
        // Each run starts from the hole the last one ended in. Hole 0 comes last because the tap
        // after the loop needs the mouse to be there.
        foreach (int hole in (int[])[4, 1, 3, 2, 0])
        {
            mouse.mouseHoles[hole].hitBox.OnTapped();
            Assert.Equal(MouseInteractable.State.Moving, mouse.CurrentState);
            palace.Until(() =>
            {
                // This runs at each check of the wait, so it covers the way and not only the end
                // of it.
                Assert.DoesNotContain(walls, wall => wall.Contains(mouse.mouseAgent.Transform.WorldPosition));
                return mouse.CurrentState == MouseInteractable.State.Idle;
            });
            Assert.Equal(mouse.mouseHoles[hole].innerPosition, mouse.mouseAgent.Transform.WorldPosition);
        }
        mouse.mouseHoles[0].hitBox.OnTapped();      // at home it moves out
        palace.Seconds(1);
        Assert.NotEqual(mouse.mouseHoles[0].innerPosition, mouse.mouseAgent.Transform.WorldPosition);
    }

    [Fact]
    public void The_secret_door_finishes_its_way_before_it_hears_the_next_tap()
    {
        using var palace = Enter();
        var door = palace["SecretDoor"].Get<DungeonSecretDoor>()!;
        foreach (var rest in (DungeonSecretDoor.State[])[DungeonSecretDoor.State.Open, DungeonSecretDoor.State.Closed])
        {
            // The second tap comes one second into the movement. Were it heard, the door would
            // turn round and the state after the wait would not be the expected one.
            palace.Tap("SecretDoor");
            palace.Seconds(1);
            palace.Tap("SecretDoor");
            palace.Seconds(2);
            Assert.Equal(rest, door.CurrentState);
            // Open rests on the last key frame (^1) and Closed on the first, within a thousandth
            // of a unit.
            Assert.Equal(0,
                Vector3.Distance(door.keyFrames[rest == DungeonSecretDoor.State.Open ? ^1 : 0].position, door.Transform.WorldPosition), .001f);
        }
    }

    /// <summary>
    /// The end follows from whether the number of taps is odd or even: one and five end white, four
    /// end in #8FA0F4, though the taps are only .15 seconds apart.
    /// </summary>
    [Theory]
    [InlineData(1, "#FFFFFF")]
    [InlineData(4, "#8FA0F4")]
    [InlineData(5, "#FFFFFF")]
    public void However_hastily_the_curtains_are_pulled_the_bedroom_ends_bright_or_dark(int taps, string color)
    {
        using var palace = Enter();
        for (int tap = 0; tap < taps; tap++)
        {
            palace.Tap("Curtains/Left/Cloth");
            palace.Seconds(.15);
        }
        palace.Seconds(1.2);
        Assert.Equal(Color.Parse(color).Packed, palace["Bedroom"].Get<Room>()!.Overrides.GetColor("_Color").Packed);
    }

    [Fact]
    public void A_pillow_gives_way_under_its_guest()
    {
        using var palace = Enter();
        var pillow = palace["BigPillow/Body/Card"].Transform;
        float high = pillow.Scale.Y;
        var guest = palace.Seat("BigPillow/Seat/Slot");
        palace.Seconds(1);
        // The seated guest presses the pillow to between 30 and 90 percent of its height. Once the
        // guest is removed, a single step must restore the height exactly.
        Assert.InRange(pillow.Scale.Y, high * .3f, high * .9f);
        guest.InteractableController.RemoveFromInteractable();
        palace.Step();
        Assert.Equal(high, pillow.Scale.Y);
    }

    static Visit Enter() => Visit.To("princesses.Pack1.Playsets.zarima_castle");
}
