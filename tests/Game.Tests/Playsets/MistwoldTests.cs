/*
 * Plays in the Mistwold forest and checks the stones that call a wonder, a guest who is whirled
 * round, the leaf pile, and Hummock with his acts. Some tests go through touches and the mouse,
 * others call the scripts directly where the way of the pointer is not what is tested. The leaf
 * tests change the pile, let a step pass and then read the heights from the mesh, because the mesh
 * is what the child sees. Each test opens the scene anew, so nothing passes from one to the next.
 */
using Game.Tests.Playset;
using Orvane.Playset.Mistwold;

namespace Game.Tests.Playsets;

public sealed class MistwoldTests
{
    [Fact]
    public void The_last_of_four_stones_chooses_the_wonder_and_the_stones_rest_until_it_is_over()
    {
        using var forest = new Visit("scn_mw_Mistwold");
        var seen = new List<int>();
        int[] wonders = [MistwoldEvent.TornadoEvent, MistwoldEvent.FireEvent, MistwoldEvent.WaterEvent, MistwoldEvent.EarthEvent];
        int finished = 0;
        foreach (int wonder in wonders)
        {
            // The handlers are registered before the first tap. Each lambda keeps its own wonder,
            // so the list shows which ones came and in what order.
            MessagingManager.Instance.RegisterEvent(MistwoldEvent.ChannelName, wonder, _ => seen.Add(wonder));
        }
        MessagingManager.Instance.RegisterEvent(MistwoldEvent.ChannelName, MistwoldEvent.RewardFinished, _ => finished++);
        string[] stones = ["Stone_air", "Stone_fire", "Stone_water", "Stone_earth"];
        for (int last = 0; last < stones.Length; last++)
        {
            // The start is turned by one in each round, so that another stone is last: with last =
            // 0 the order is 1, 2, 3, 0 and air ends it, with last = 3 it is 0, 1, 2, 3 and earth
            // does.
            for (int i = 1; i <= stones.Length; i++)
            {
                Tap(stones[(last + i) % stones.Length]);
                Tap(stones[(last + i) % stones.Length]);        // the same stone again is no step
            }
            // The wonders so far must be a beginning of the list, so a round that woke none or two
            // would fail here.
            Assert.Equal(wonders[..(last + 1)], seen);
            forest.Until(() => finished == last + 1);
            forest.Seconds(1.2);
            Assert.All(stones, stone => Assert.Equal(0, forest[stone].Get<Monolith>()!.RimEmission));
        }

        // too slow: three stones fade, and the fourth alone wakes nothing
        Tap(stones[0]);
        Tap(stones[1]);
        Tap(stones[2]);
        // That makes 18.2 seconds, after which the first three no longer count. The number of
        // wonders must therefore stay at four.
        forest.Seconds(7 + 2 * 5 + 1.2);
        Tap(stones[3]);
        Assert.Equal(wonders.Length, seen.Count);
        Assert.Empty(forest.Complaints);

        void Tap(string stone) => forest[stone].Get<Monolith>()!.OnTapped();
    }

    [Fact]
    public void A_hat_sits_straight_on_whoever_got_it_in_the_whirl()
    {
        using var forest = new Visit("scn_mw_Mistwold");
        var guest = forest.Seat("Mounds/Place/Slot", "princess_quellin.Pack1.quellin");
        forest.Seconds(6);
        // The camera is put straight in front of the guest, so that he is in view and the pixel
        // for his head can be worked out.
        Camera.Main!.Transform.Position = guest.Transform.WorldPosition with { Z = -24 };
        // The hat is dropped while the guest is turned well away from the front. Had it kept an
        // angle from that moment, it would sit askew once he is out of the whirl and upright.
        forest.Until(() => guest.Transform.WorldRotation.Y is > 130 and < 140);
        var hat = forest.Drop("kelvaru.Pack1.party_hat", Yard.Pixel(guest.Transform.WorldPosition + new Vector3(0, 1.2f, 0)) - new Vector2(0, 80))!;
        guest.InteractableController.RemoveFromInteractable();
        forest.Step();
        Assert.Equal((guest, Vector3.Zero), (hat.Carrier, hat.Transform.WorldRotation));
        // The camera looks from Z = -24, so the smaller Z is nearer to it.
        Assert.True(hat.Transform.WorldPosition.Z < guest.Transform.WorldPosition.Z, "it is gone behind the head");
    }

    [Fact]
    public void Leaves_make_way_for_a_sticker_and_pile_up_under_a_finger()
    {
        using var forest = new Visit("scn_mw_Mistwold");
        var pile = forest["LeafPile"];
        var leaves = pile.Get<LeafPiles>()!;
        var mesh = pile.Get<MeshRenderer>()!.Mesh!;
        // This is the grid point in column 8 of row 4. Height reads the same point from the mesh,
        // at index 4 * width + 8, so the two have to be changed together.
        var middle = pile.Transform.ToWorld(new(8 * leaves.voxelGap, 0, 4 * leaves.voxelGap));
        forest.Step();
        Assert.True(Height() > 0);

        leaves.BoundsCarve(new Bounds(middle, new(.5f)), isAdding: false);
        forest.Step();
        Assert.Equal(0, Height());

        leaves.SphereCarve(middle, .5f, isAdding: true);
        forest.Step();
        Assert.True(Height() > 0);

        float Height() => mesh.Vertices[4 * leaves.width + 8].Position.Y;
    }

    [Fact]
    public void Only_a_finger_piles_leaves_up_and_only_the_right_button_clears_them_where_the_pointer_is()
    {
        using var forest = new Visit("scn_mw_Mistwold");
        forest.Seconds(6);
        var pile = forest["LeafPile"];
        var leaves = pile.Get<LeafPiles>()!;
        var mesh = pile.Get<MeshRenderer>()!.Mesh!;
        var middle = pile.Transform.ToWorld(new(8 * leaves.voxelGap, 0, 4 * leaves.voxelGap));
        // The pile is brought to the middle of the view, so that there is room for the mouse on
        // both sides of it.
        Camera.Main!.Transform.WorldPosition = Camera.Main.Transform.WorldPosition with { X = middle.X };
        forest.Step(3);
        var (mouse, pixel, before) = (forest.App.Mouse, Yard.Pixel(middle), Heights());

        // The wheel is turned both ways on either side of the pile. All heights are compared
        // afterwards, not just the one in the middle, since a change would show at the edges
        // first.
        foreach (float side in (ReadOnlySpan<float>)[-190, 190])        // there its unseen fingers touch the pile
        {
            mouse.Move(pixel + new Vector2(side, 0));
            mouse.Wheel(1);
            forest.Seconds(.5);
            mouse.Wheel(-1);
            forest.Seconds(.5);
        }
        Assert.Equal(before, Heights());

        mouse.Down(Mouse.Button.Right, pixel);
        forest.Step(2);
        Assert.Equal(0, Height());
        mouse.Up(Mouse.Button.Right, pixel);
        mouse.Down(Mouse.Button.Left, pixel);
        forest.Step(2);
        Assert.True(Height() > 0);

        float Height() => mesh.Vertices[4 * leaves.width + 8].Position.Y;
        float[] Heights() => [.. mesh.Vertices.ToArray().Select(vertex => vertex.Position.Y)];
    }

    [Fact]
    public void Old_Hummock_has_three_acts_and_rests_after_each()
    {
        using var forest = new Visit("scn_mw_Mistwold");
        forest.Seconds(6);
        // There may be several animators below Hummock, so the right one is known by having a
        // state called Throw.
        var hummock = forest["Hummock"].GetAllBelow<Animator>()
            .First(animator => animator.Animation?.States.Any(state => state.Name == "Throw") == true);
        var acts = new HashSet<string>();
        for (int tap = 0; tap < 12; tap++)
        {
            // A tap counts only when he is at rest, so each round waits for that first. Twelve
            // taps leave room for an act to come more than once, and other states in the set do no
            // harm, since the three need only be among them.
            forest.Until(() => hummock.StateName == "Rests");
            forest.Tap("Hummock");
            forest.Step(2);
            acts.Add(hummock.StateName);
        }
        Assert.Superset(new HashSet<string> { "Fart", "Stretch", "Throw" }, acts);
    }
}
