/*
 * Plays with the toys of the tower as a child would, at one window size or several: guests are let
 * go over rooms, seats are filled, and the train, a balloon and the table are tapped. Each test
 * opens a new visit, acts, lets the clock run and then reads positions, scales, colliders or
 * sounds. Several tests tap faster than a toy may answer, so the waits between the taps are part
 * of what is tried.
 */
using Game.Tests.Playset;

namespace Game.Tests.Playsets;

public sealed class KetterbyTowerTests
{
    const string Guest = "zorbo.Pack1.blip";

    static Visit Opened(int width = 1280, int height = 720) => Visit.To("zorbo.Pack1.Playsets.ketterby_tower", width, height);

    [Theory]
    [InlineData(1280, 720)]
    [InlineData(1024, 768)]
    [InlineData(2560, 1080)]
    public void A_guest_that_is_let_go_over_a_room_or_a_terrace_stands_there(int width, int height)
    {
        using var visit = Opened(width, height);
        // Each entry is x, floor height and z. With two heights above the floor that makes ten
        // drops for each window size.
        foreach (var (x, floor, z) in (ReadOnlySpan<(float, float, float)>)[(1.9f, .4f, -1),
            (-.4f, 3.9f, -.5f), (-4.8f, 3.9f, -.5f), (-2.6f, 7.4f, 0), (3.7f, 7.4f, 0)])
        {
            foreach (float above in (ReadOnlySpan<float>)[.15f, .3f])
            {
                var guest = visit.Drop(Guest, Yard.Pixel(new Vector3(x, floor + above, z)))!;
                // The floor must be met within .05, while x may be off by up to .8, so a guest may
                // be shifted sideways but not end on another floor.
                Assert.Equal((floor, x), (guest.Transform.WorldPosition.Y, guest.Transform.WorldPosition.X),
                    (a, b) => MathF.Abs(a.Item1 - b.Item1) < .05f && MathF.Abs(a.Item2 - b.Item2) < .8f);
                // Taken away so that the next guest is let go into an empty tower.
                StickerFactory.RemoveSticker(Guest, guest.Object);
            }
        }
    }

    [Fact]
    public void The_train_takes_its_guest_into_the_tunnel_and_back_and_falls_silent()
    {
        using var visit = Opened();
        var guest = visit.Seat("Train/Card/Wagon");
        float home = guest.Transform.WorldPosition.X;
        foreach (bool away in (bool[])[true, false])
        {
            visit.Tap("Tunnel");
            visit.Seconds(1);
            visit.Tap("Signal");        // not heard while it moves
            Assert.Equal((true, true), Sound(visit));
            visit.Seconds(5);
            // The first ride must end more than 2.5 to the right of home and the second must not,
            // and both sounds must have stopped each time.
            Assert.Equal((away, (false, false)), (guest.Transform.WorldPosition.X > home + 2.5f, Sound(visit)));
        }
        Assert.Equal(home, guest.Transform.WorldPosition.X, .01f);

        static (bool Train, bool Bell) Sound(Visit visit) =>
            (Visit.Sounds(visit["Line/Train"]).Contains("train_loop"), Visit.Sounds(visit["Signal"]).Contains("crossing_bell"));
    }

    [Fact]
    public void A_balloon_pops_after_quick_taps_only_and_grows_back()
    {
        using var visit = Opened();
        var body = visit["Balloon1/Body"].Transform;
        for (int i = 0; i < 6; i++)
        {
            visit.Tap("Balloon1");
            // With 2.2 seconds between them, even six taps must not add up to a pop.
            visit.Seconds(2.2);
            Assert.NotEqual(Vector3.Zero, body.Scale);
        }
        // The number of quick taps needed is left open up to five; the loop stops as soon as the
        // body has shrunk to nothing.
        for (int i = 0; i < 5 && body.Scale != Vector3.Zero; i++)
        {
            visit.Tap("Balloon1");
        }
        Assert.Equal((Vector3.Zero, false), (body.Scale, visit["Balloon1"].Get<Collider>()!.Enabled));
        visit.Seconds(7);
        Assert.Equal((Vector3.One, true), (body.Scale, visit["Balloon1"].Get<Collider>()!.Enabled));
    }

    [Fact]
    public void Brunk_runs_while_somebody_sits_in_him_and_his_bucket_lifts_another()
    {
        using var visit = Opened();
        var driver = visit.Seat("Brunk/Seat");
        var load = visit.Seat("Shoulder/Bucket/Face/Load");
        float low = load.Transform.WorldPosition.Y;
        visit.Seconds(2);
        Assert.Equal(["truck_loop"], Visit.Sounds(visit["Brunk/Seat"]));
        // The bucket is looked at while the driver still sits, as it is his being there that sets
        // Brunk going.
        Assert.True(load.Transform.WorldPosition.Y > low + .3f);
        driver.InteractableController.SlotInteractable!.OnStickerRemoved();
        visit.Seconds(1);
        Assert.Empty(Visit.Sounds(visit["Brunk/Seat"]));
    }

    [Fact]
    public void The_table_changes_the_music_and_back()
    {
        using var visit = Opened();
        var audio = GetService<IAudioManagementService>()!;
        audio.PlayMusic("ketterby_tower");
        // The songs expected after each round. If the second tap of a round were heard too, it
        // would bring the former song back and the name would not fit.
        foreach (string song in (string[])["ketterby_disco", "ketterby_tower", "ketterby_disco"])
        {
            visit.Tap("Table");
            visit.Tap("Table");       // at once again is not heard
            visit.Seconds(4);
            Assert.Equal(song, audio.GetCurrentPersistentSource()!.Clip!.Name);
        }
    }
}
