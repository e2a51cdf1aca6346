/*
 * Plays the castle of several floors: guests are let go over its rooms or put into its chest, and
 * lamps and oven are tapped. Each test opens the world through Opened, in a window of 1280 x 720
 * unless it asks for another size. Guests are dropped and taken at pixels worked out from places
 * in the world, so the same places can be tried in windows of different shape. Moving parts are
 * awaited by their state or by fixed times before they are checked.
 */
using Game.Tests.Playset;

namespace Game.Tests.Playsets;

public sealed class SennetsCastleTests
{
    const string Guest = "princesses.Pack1.sennet";

    static Visit Opened(int width = 1280, int height = 720) => Visit.To("princesses.Pack1.Playsets.sennets_castle", width, height);

    /// <summary>Seen from afar a room is hardly larger than a finger.</summary>
    [Theory]
    [InlineData(1280, 720)]
    [InlineData(1024, 768)]
    [InlineData(2560, 1080)]
    public void A_guest_that_is_let_go_over_a_room_stands_in_that_room(int width, int height)
    {
        using var visit = Opened(width, height);
        // Two rooms on each of three floors, as x, height of the floor and depth.
        foreach (var (x, floor, z) in (ReadOnlySpan<(float, float, float)>)[(-2.6f, .4f, -1),
            (3.9f, .4f, -1), (-3.4f, 3.9f, -.5f), (4.6f, 3.9f, -.5f), (-2.2f, 7.4f, 0), (4.6f, 7.4f, 0)])
        {
            // Let go a little above the floor, at 1 and at 1.8. From each height the guest must
            // come down on this floor and not on the one below.
            foreach (float above in (ReadOnlySpan<float>)[.3f, 1, 1.8f])
            {
                var guest = visit.Drop(Guest, Yard.Pixel(new Vector3(x, floor + above, z)))!;
                // Compares height and x in one go: the floor must be met within .05, but the guest
                // may be moved up to .8 sideways.
                Assert.Equal((floor, x), (guest.Transform.WorldPosition.Y, guest.Transform.WorldPosition.X),
                    (a, b) => MathF.Abs(a.Item1 - b.Item1) < .05f && MathF.Abs(a.Item2 - b.Item2) < .8f);
                // Taken away again, so that the next one finds the room empty.
                StickerFactory.RemoveSticker(Guest, guest.Object);
            }
        }
    }

    [Fact]
    public void A_guest_grows_out_of_the_chest_and_can_be_taken_only_while_it_is_open()
    {
        using var visit = Opened();
        var guest = visit.Seat("Chest/Slot");
        var lid = visit["Chest"].Get<DoorContainer>()!;
        // Checked right after the seating: the lid has only begun to open, and the guest can't be
        // touched yet.
        Assert.Equal((DoorContainer.State.Opening, false), (lid.CurrentState, guest.MeshColliderEnabled));
        visit.Until(() => lid.CurrentState == DoorContainer.State.Open);
        // One step more, so that the guest can follow the state that the lid has just reached.
        visit.Step();
        Assert.True(guest.MeshColliderEnabled);
        Assert.Equal(1, guest.MeshRenderer.Transform.Scale.Y, .05f);
        visit.Tap("Chest");
        visit.Until(() => lid.CurrentState == DoorContainer.State.Closed);
        visit.Step();
        Assert.Equal((0, false), (guest.MeshRenderer.Transform.Scale.Y, guest.MeshColliderEnabled));
    }

    [Fact]
    public void Who_is_pulled_out_while_the_lid_falls_can_be_taken_again()
    {
        using var visit = Opened();
        var guest = visit.Seat("Chest/Slot");
        visit.Until(() => guest.MeshColliderEnabled);
        var hand = Yard.Pixel(guest.Transform.WorldPosition + new Vector3(0, guest.GetHeight() / 2, 0));
        visit.App.Touches.Down(0, hand);
        // The guest is under the finger before the chest is tapped.
        visit.Step(2);
        visit.Tap("Chest");
        // Twenty steps of 10 pixels each draw the guest 200 pixels to the left while the lid comes
        // down.
        for (int i = 1; i <= 20; i++)
        {
            visit.App.Touches.Move(0, hand - new Vector2(10 * i, 0));
            visit.Step();
        }
        visit.App.Touches.Up(0, hand - new Vector2(200, 0));
        visit.Seconds(1);
        Assert.False(guest.InteractableController.IsInInteractable);
        // A closed lid switches off the collider of a guest inside; one who got out must have it
        // on again.
        Assert.True(guest.MeshColliderEnabled);
    }

    [Fact]
    public void One_lamp_at_a_time_colours_its_room()
    {
        using var visit = Opened();
        var sofa = visit["Sofa/Body/Card"].Get<Renderer>()!;
        var seen = new List<Vector4>();
        // The first tap lights red, the second must change over to blue, and the third, on the
        // same lamp, puts it out.
        foreach (string lamp in (string[])["RedLamp", "BlueLamp", "BlueLamp"])
        {
            visit.Tap(lamp);
            visit.Seconds(6);
            seen.Add(sofa.Overrides.GetVector("_Color"));
            // The colour of this turn is already in the list, so the first two turns have counts 1
            // and 2 and expect one glow, and the third has count 3 and expects none.
            Assert.Equal(seen.Count < 3 ? 1 : 0, ((string[])["RedGlow", "GreenGlow", "BlueGlow"])
                .Count(glow => visit.App.Scenes.FindObject(glow) != null));
        }
        Assert.True(seen[0].X > seen[0].Z && seen[1].Z > seen[1].X);
        Assert.InRange(Vector4.Distance(Vector4.One, seen[2]), 0, .01f);
    }

    [Fact]
    public void The_oven_roars_until_it_is_put_out_and_ends_its_last_breath()
    {
        using var visit = Opened();
        var body = visit["Oven/Body"].Transform;
        visit.Tap("Oven");
        visit.Seconds(1.2);
        Assert.Equal(["oven_loop"], Visit.Sounds(visit["Oven"]));
        Assert.True(visit["Oven/Body/Fire"].IsActive);
        visit.Tap("Oven");
        visit.Step();
        // One step after the tap the loop must be gone, with only the closing sound left.
        Assert.Equal(["oven_stop"], Visit.Sounds(visit["Oven"]));
        visit.Seconds(1);
        var rest = body.Scale;
        visit.Seconds(.3);
        // Two looks .3 seconds apart must give exactly the same size, which shows that the body
        // has stopped moving.
        Assert.Equal(rest, body.Scale);
    }
}
