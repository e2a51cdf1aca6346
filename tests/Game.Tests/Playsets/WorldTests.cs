/*
 * Holds the rules for whole worlds: props bear being tapped, guests and hats come back from the
 * save, and a world that is left can be collected. Worlds reads the identifiers from the built-in
 * content, and the theories that use it run once for each; others name the worlds that have the
 * prop in question. Tests of the save put stickers in, enter or load the same world again within
 * one visit, and compare what they find. Guest is the figure that sits and wears, Hat the prop
 * that is worn.
 */
using System.Runtime.CompilerServices;
using System.Text;
using System.Xml.Linq;
using Game.Tests.Playset;

namespace Game.Tests.Playsets;

/// <summary>What holds for every world that the play menu shows. They are found in the catalogue: a new one needs no line here.</summary>
public sealed partial class WorldTests
{
    const string Guest = "princess_quellin.Pack1.quellin", Hat = "kelvaru.Pack1.party_hat";

    public static TheoryData<string> Worlds
    {
        get
        {
            // Open only while the getter runs. Both lists are filled before it returns, so nothing
            // is read from the content after it is closed.
            using var content = TestApp.BuiltIn;
            string[] records =
                [.. content.Paths.Where(path => path.StartsWith("Data/", StringComparison.OrdinalIgnoreCase) && path.EndsWith("/playset.xml"))];
            // Records without a playsetTemplate are passed over. The rest are sorted, so the order
            // of the cases does not hang on the order of the paths.
            return [.. records.Select(path => XElement.Parse(Encoding.UTF8.GetString(content.Read(path)!)))
                .Where(world => world.Attribute("playsetTemplate") != null).Select(world => world.Attribute("playsetID")!.Value).Order()];
        }
    }

    [Theory]
    [MemberData(nameof(Worlds))]
    public void All_its_props_answer_wild_taps_without_a_complaint(string world)
    {
        using var visit = Visit.To(world);
        TapAllProps(visit);
        Assert.Empty(visit.Complaints);
    }

    /// <summary>A newer pack may lack a seat that the child has used.</summary>
    [Theory]
    [MemberData(nameof(Worlds))]
    public void Whose_seat_is_gone_stands_where_the_child_arrives(string world)
    {
        // Begins elsewhere, so that the save can be written before the world is opened for the
        // first time.
        using var visit = new Visit("ShowRoom");
        PlaysetSaveManager.Instance.StartPlayset(world);
        // No slot is expected to have this name, so the guest comes back with a seat that can't be
        // found.
        PlaysetSaveManager.Instance.AddStickerToCurrent(Guest, isProp: false)!.slotID = "gone";
        PlaysetSaveManager.Instance.EndPlayset();
        visit.Enter(world);
        var guest = visit.App.Scenes.Find<StickerController>()!;
        var foot = Camera.Main!.WorldToScreen(guest.Transform.WorldPosition);
        // Besides standing in the asked part of the picture, the guest must have been given a
        // position of its own in the save.
        Assert.True(guest.SaveData.position != null && foot is { X: > 200 and < 850, Y: > 20 and < 300 }, $"it stands at {foot}");
    }

    /// <summary>One prop that something remembers would keep the whole world, with all its pictures.</summary>
    [Theory]
    [MemberData(nameof(Worlds))]
    public void Nothing_keeps_it_once_the_child_is_home(string world)
    {
        using var visit = Visit.To(world);
        TapAllProps(visit);
        // Gathered after the tapping, when whatever a tap makes others remember has been
        // remembered. Only weak references are kept, as a plain list would itself hold the props.
        var props = Props(visit);
        visit.App.Scenes.Load(SceneNames.MainMenu);
        visit.Seconds(3);
        GC.Collect();
        // The visit is still open here, so anything in the running program that holds on to a prop
        // shows up.
        Assert.DoesNotContain(props, prop => prop.IsAlive);
    }

    /// <summary>By itself, so that nothing of them stays on the stack.</summary>
    [MethodImpl(MethodImplOptions.NoInlining)]
    static WeakReference[] Props(Visit visit) => [.. visit.App.Scenes.FindAll<TappableInteractable>().Select(prop => new WeakReference(prop))];

    /// <summary>
    /// Not inlined either: its loop has props in local variables, which must be off the stack
    /// before the collection in Nothing_keeps_it_once_the_child_is_home.
    /// </summary>
    [MethodImpl(MethodImplOptions.NoInlining)]
    static void TapAllProps(Visit visit)
    {
        GetService<PlaysetService>()!.LockPlaysetService();
        // With .4 seconds between the rounds, later taps can meet props that are still busy with
        // the one before.
        for (int round = 0; round < 4; round++)
        {
            // The props are searched anew in each round, and IsActive is asked just before each
            // tap, so a prop that an earlier tap has switched off is passed over.
            foreach (var prop in visit.App.Scenes.FindAll<TappableInteractable>().Where(prop => prop.IsActive))
            {
                prop.OnTapped();
            }
            visit.Seconds(.4);
        }
        // Time for what the taps have begun, so that late complaints still fall within the test.
        visit.Seconds(5);
    }

    [Theory]
    [MemberData(nameof(Worlds))]
    public void Every_slot_has_its_guest_again_after_a_restart_with_the_hat_on_its_head(string world)
    {
        const float onHead = 1.5f;
        using var visit = Visit.To(world);
        var slots = visit.App.Scenes.FindAll<ISlotInteractable>().ConvertAll(slot => slot.GetSlotID());
        // The save names a seat by its identifier, so two slots with the same one could not be
        // told apart after a restart.
        Assert.Equal(slots.Distinct(), slots);
        foreach (var slot in visit.App.Scenes.FindAll<ISlotInteractable>())
        {
            var guest = StickerFactory.CreateSticker(Guest)!;
            var hat = StickerFactory.CreateSticker(Hat)!;
            // The hat is not yet below the guest, so its height of 1.5 is multiplied by the
            // guest's scale to land at 1.5 in the guest's own measure.
            hat.Transform.Position = new Vector3(0, onHead, -.02f) * guest.Transform.Scale;
            hat.TransformController.SetScaleCorrectParent(guest.Object);
            hat.SavePlace();
            guest.InteractableController.SnapToInteractable(((Component)slot).Object, playSound: false);
            guest.InteractableController.RestOnInteractable();
        }
        visit.Seconds(1);
        // Checked before the restart too, so that a failure further down speaks of the coming back
        // and not of the seating.
        AssertHats();
        visit.Enter(world);
        AssertHats();
        // The search may find the guests in another order, so they are sorted by the place of
        // their slot in the first list. Equal lists then mean that each slot has exactly one
        // guest.
        Assert.Equal(slots, visit.App.Scenes.FindAll<StickerController>().Where(guest => guest.InteractableController.IsInInteractable)
            .Select(guest => guest.InteractableController.SlotInteractable!.GetSlotID()).OrderBy(slots.IndexOf));

        // each on its wearer as the child sees that one: smaller, turned or in the middle of a hop
        void AssertHats()
        {
            var hats = visit.App.Scenes.FindAll<StickerController>().FindAll(sticker => sticker.Carrier != null);
            Assert.Equal(slots.Count, hats.Count);
            // The hat's place is turned into the measure of the wearer's drawn mesh, where the
            // head is near 1.5 whatever size or turn the seat gives the wearer.
            Assert.All(hats, hat => Assert.Equal(onHead, hat.Carrier!.MeshRenderer.Transform.ToLocal(hat.Transform.WorldPosition).Y, .15f));
        }
    }

    /// <summary>Frost, banners, a tilting rock and a splash are for those who come, not for those who are back.</summary>
    [Theory]
    [InlineData("ovaline.Pack1.Playsets.ice_palace", "FrostSpot/Slot", "FrostSpot/Slot")]
    [InlineData("brakka.Pack1.Playsets.yenra_castle", "Throne/Seat/Slot", "Reveal")]
    [InlineData("brisco.Pack1.Playsets.morvaths_lair", "LeftRock/Floating/Rock/Place1/Slot", "LeftRock/Floating")]
    [InlineData("brisco.Pack1.Playsets.morvaths_lair", "PoolCave/Water", "PoolCave/Water")]
    public void Whoever_comes_is_welcomed_as_soon_as_the_world_is_open_and_not_again_at_the_next_visit(string world, string place, string prop)
    {
        using var visit = new Visit("ShowRoom");
        Open();
        // A place without a slot is entered by standing on it.
        if (visit[place].Get<ISlotInteractable>() != null)
        {
            visit.Seat(place, Guest);
        }
        else
        {
            var guest = StickerFactory.CreateSticker(Guest)!;
            guest.TransformController.StandAt(visit[place].Transform.WorldPosition);
            // Without this the second opening would have no place to bring the guest back to.
            guest.SavePlace();
        }
        visit.Step(2);
        Assert.NotEmpty(Visit.Sounds(visit[prop]));
        Open();
        // The guest must really be there, or the silence that follows would prove nothing.
        Assert.NotNull(visit.App.Scenes.Find<StickerController>());
        // Looks before each of sixty steps, so that a welcome that comes late or is short is
        // noticed as well.
        for (int step = 0; step < 60; step++)
        {
            Assert.Empty(Visit.Sounds(visit[prop]));
            visit.Step();
        }

        void Open()
        {
            // Only three steps after loading, so that the sounds are looked at from near the
            // beginning.
            visit.App.Scenes.Load(WayToPlayset.Queue(OrvaneDataService.Instance.GetPlaysetData(world)!));
            visit.Step(3);
        }
    }

    /// <summary>The stand is behind the unseen wall that ends the ground, the throne in that of its room.</summary>
    [Theory]
    [InlineData("thundrake.Pack1.Playsets.rumbleden", "Stands/Stand/Seat2/Place/Slot")]
    [InlineData("princesses.Pack1.Playsets.zarima_castle", "ThroneRoom/Throne/Seat/Slot")]
    public void Whoever_sits_at_an_unseen_wall_can_be_given_a_hat(string world, string seat)
    {
        using var visit = Visit.To(world);
        var guest = visit.Seat(seat, Guest);
        // The camera goes opposite the seat before any pixel is worked out, and two steps let it
        // settle.
        Camera.Main!.Transform.Position = guest.Transform.WorldPosition with { Z = -24 };
        visit.Step(2);
        // Seven tenths of the height at which the guest is drawn, since a seat may show it smaller
        // than GetHeight says.
        var brow = guest.Transform.WorldPosition + new Vector3(0, guest.GetHeight() * guest.TransformController.CardScale.Y * .7f, 0);
        var hat = visit.Drop(Hat, Yard.Pixel(brow) - new Vector2(0, 80))!;
        Assert.Equal(guest, hat.Carrier);
        Assert.Equal(guest.Transform.WorldPosition.Z, hat.Transform.WorldPosition.Z, .05f);     // on its head from wherever the child looks
    }

    /// <summary>Who is gone behind a wagon's side can't be taken out again, and nobody else finds the seat free.</summary>
    [Theory]
    [InlineData("glimmer_holt.Pack1.Playsets.glimmer_holt", "Bedroom/Bed/Seat/Slot")]
    [InlineData("glimmer_holt.Pack1.Playsets.glimmer_holt", "BreakfastRoom/Chair/Seat/Slot")]
    [InlineData("vromley.Pack1.Playsets.dustmere", "Vehicles/BootTruck/Place/Slot")]
    [InlineData("zorbo.Pack1.Playsets.ketterby_tower", "Station/Line/Train/Card/Wagon")]
    public void A_hat_looks_out_of_a_deep_seat_and_can_be_taken_again(string world, string seat)
    {
        using var visit = Visit.To(world);
        var hat = visit.Seat(seat, Hat);
        visit.Seconds(1);
        Camera.Main!.Transform.Position = hat.Transform.WorldPosition with { Z = -24 };
        visit.Step(2);
        float height = hat.GetHeight() * hat.TransformController.CardScale.Y;
        // Aims at 65 percent of the drawn height, the upper part of the hat, which has to look out
        // of the seat.
        var finger = Yard.Pixel(hat.Transform.WorldPosition + new Vector3(0, height * .65f, 0));
        visit.App.Touches.Down(0, finger);
        visit.Step();
        visit.App.Touches.Move(0, finger + new Vector2(0, 20));
        visit.Step(2);
        // A touch that met the side of the seat instead would leave the hat unheld.
        Assert.True(hat.TouchController.IsHeld);
    }
}
