/*
 * Plays in the lair and checks its moving parts: the train and its ovens, the screen with the
 * recipes, the pool, the floating rock and the lava. Each test goes there with a Visit of its own,
 * acts, lets enough time pass for the movement to end, and then reads positions, textures or
 * sounds from the scene. Several of them move the camera first, because a touch or a drop is given
 * in pixels and its target has to be in view.
 */
using Game.Tests.Playset;
using Orvane.Playset.MorvathsLair;

namespace Game.Tests.Playsets;

public sealed class MorvathsLairTests
{
    const string Lair = "brisco.Pack1.Playsets.morvaths_lair", Guest = "princess_quellin.Pack1.quellin", Hat = "kelvaru.Pack1.party_hat";

    [Fact]
    public void The_train_comes_out_of_the_oven_that_it_is_in_whatever_is_tapped()
    {
        using var lair = Visit.To(Lair);
        var train = lair["Railway/Train"].Transform;
        var start = train.Position;
        string[] taps = ["Mouth1", "Mouth3", "Mouth2", "Turntable", "Mouth3", "Mouth3"];
        for (int i = 0; i < taps.Length; i++)
        {
            lair.Tap(taps[i]);
            lair.Seconds(.5);
            lair.Tap("Mouth2");        // it is on its way and doesn't listen
            lair.Seconds(3);
            // The train is away after the first tap and home after the second, and so on: taps 0,
            // 2 and 4 send it out, and 1, 3 and 5 bring it back, whichever thing was tapped. The
            // doors must have come to rest each time.
            Assert.Equal(i % 2 == 1, Vector3.Distance(start, train.Position) < .01f);
            Assert.All((string[])["Door1", "Door2", "Door3"], door => Assert.Equal(0, lair["Railway/" + door].Transform.Position.Y, .001f));
        }
        lair.Tap("Turntable");
        lair.Seconds(3);
        // The train was at home before this last tap on the turntable, and its X must be the same
        // three seconds later.
        Assert.Equal(start.X, train.Position.X, .01f);
    }

    [Fact]
    public void The_screen_shows_one_recipe_after_the_other_while_it_is_on()
    {
        using var lair = Visit.To(Lair);
        var screen = lair["RecipeRoom/Picture"].Get<Renderer>()!.Overrides;
        var first = screen.GetTexture("_MainTex");
        lair.Tap("RecipeRoom/Screen");
        lair.Seconds(.1);
        lair.Tap("RecipeRoom/Screen");     // still fading: it stays on
        var seen = new List<Texture?>();
        // The pictures go round in a ring of three: the looks after 4.1, 8.2 and 12.3 seconds are
        // all different, and the last is the one it began with.
        for (int i = 0; i < 3; i++)
        {
            lair.Seconds(4.1);
            seen.Add(screen.GetTexture("_MainTex"));
        }
        Assert.Equal(3, seen.Distinct().Count());
        Assert.Same(first, seen[2]);
        lair.Tap("RecipeRoom/Screen");
        lair.Seconds(5);
        Assert.Equal(0, screen.GetFloat("_OnAmount"));
        Assert.Same(first, screen.GetTexture("_MainTex"));
    }

    [Fact]
    public void Who_is_binned_in_the_pool_leaves_the_rings_behind()
    {
        using var lair = Visit.To(Lair);
        var water = lair["PoolCave/Water"];
        int Rings() => water.Children.Count(child => child.Name == "RippleParticles");
        int all = Rings();
        var guest = StickerFactory.CreateSticker(Guest)!;
        // Remove tells its listeners, and the factory is added as one here, so the sticker is
        // really taken out of the scene. The ring it had borrowed must be back in the water by
        // then, or it would be gone with the guest and the count would stay one short.
        guest.onRemoved += StickerFactory.RemoveSticker;
        guest.TransformController.SetPosition(water.Transform.WorldPosition);
        lair.Seconds(.5);
        Assert.Equal(all - 1, Rings());
        guest.Remove();
        lair.Seconds(.5);
        Assert.Equal(all, Rings());
        Assert.Empty(lair.Complaints);
    }

    [Fact]
    public void Rings_round_a_thing_in_the_pool_are_seen_in_the_water_only()
    {
        using var lair = Visit.To(Lair);
        var water = lair["PoolCave/Water"].Transform.WorldPosition;
        Camera.Main!.Transform.Position = water with { Z = -24 };
        lair.Step(2);
        var hat = lair.Drop(Hat, Yard.Holding(water))!;
        Assert.Equal((int)LayerMaskIds.LayerMaskID.HIDDEN_EFFECTS, hat.Object.Find("RippleParticles")!.Layer);
    }

    [Fact]
    public void A_rock_tips_towards_its_guest_and_lies_level_under_two()
    {
        using var lair = Visit.To(Lair);
        var rock = lair["LeftRock/Floating/Rock"];
        float[] expected = [8, 0];
        // The first guest stays seated while the second comes. One tips the rock by 8 degrees, and
        // both together bring it back to 0.
        for (int place = 1; place <= 2; place++)
        {
            var guest = StickerFactory.CreateSticker(Guest)!;
            guest.InteractableController.SnapToInteractable(rock.Find($"Place{place}/Slot")!, playSound: false);
            guest.InteractableController.RestOnInteractable();
            lair.Seconds(4);
            // Brings the angle into the range from -180 to 180: 352 becomes 532, then 172, then
            // -8, so a tilt to the wrong side is not mistaken for a large one.
            Assert.Equal(expected[place - 1], (rock.Transform.Rotation.Z + 180) % 360 - 180, .2f);
        }
    }

    [Fact]
    public void The_lava_hums_until_the_last_finger_has_gone()
    {
        using var lair = Visit.To(Lair);
        Camera.Main!.Transform.Position = new Vector3(6, .9f, -24);
        lair.Step(3);
        // More than one piece of lava can be called Stream, so the one on the right is taken,
        // where the camera looks.
        var stream = lair.App.Scenes.FindAll<TouchableLava>().Find(lava => lava.Object.Name == "Stream" && lava.Transform.WorldPosition.X > 0)!.Object;
        var fingers = Enumerable.Range(0, 3).Select(i => Yard.Pixel(stream.Transform.WorldPosition + new Vector3(.25f, i * .4f, 0))).ToArray();
        for (int i = 0; i < fingers.Length; i++)
        {
            lair.App.Touches.Down(i, fingers[i]);
            lair.Step(3);
            Assert.Single(Visit.Sounds(stream));
        }
        for (int i = 0; i < fingers.Length; i++)
        {
            // Checked before each finger is lifted, so the last time there is one finger left and
            // the hum must still be there. More fingers must not add a second sound either.
            Assert.Single(Visit.Sounds(stream));
            lair.App.Touches.Up(i, fingers[i]);
            lair.Step(3);
        }
        lair.Seconds(1);
        Assert.Empty(Visit.Sounds(stream));
    }
}
