/*
 * Tries what the seasons bring to the castle: the candy hunt of autumn, the snow bear with its
 * gift boxes in winter, and how both get on with stickers, the kitchen and the view. The date
 * given to Opened decides which season the castle starts with, and some tests change it later
 * through SeasonController. From there a test taps things or calls their handlers, lets the clock
 * run until flights and camera moves are over, and then looks at the scene, the camera and the
 * current save.
 */
using Game.Tests.Playset;
using Orvane.Playset.Glimmerholt;

namespace Game.Tests.Playsets;

/// <summary>The hunts that come to the otters' castle with the seasons.</summary>
public sealed class HoltHuntTests
{
    /// <summary>
    /// The date chooses the season: the last of October brings the candy hunt and Christmas Eve the
    /// snowman hunt, while the tests that start in April switch to a season themselves.
    /// </summary>
    static Visit Opened(string date) => Visit.To("glimmer_holt.Pack1.Playsets.glimmer_holt", date: DateTime.Parse(date));

    /// <summary>Somebody has the place already.</summary>
    static bool IsHidden(SceneObject thing) => thing.Get<GiftBox>() != null || thing.Name.StartsWith("candies_");

    /// <summary>
    /// Asked anew at each use, so it follows whichever save is current instead of holding on to an
    /// earlier one.
    /// </summary>
    static PlaysetSaveManager.PlaysetSave Save => PlaysetSaveManager.Instance.currentSave!;

    /// <summary>A child that can't reach one will look for it for ever.</summary>
    [Theory]
    [InlineData("2026-10-31")]
    [InlineData("2026-12-24")]
    public void No_hiding_place_is_out_of_reach(string date)
    {
        using var visit = Opened(date);
        // Only one of the two hunts is there on a given date, so the places come from the candy
        // hunt if it is found and from the snowman hunt otherwise.
        var places = visit.App.Scenes.Find<CandyHuntController>()?.spawnPositions ?? visit.App.Scenes.Find<SnowmanHuntSpawner>()!.spawnPositions;
        // The probe must be on a layer that is in the mask below, or the ray would pass through it
        // and each empty place would seem out of reach.
        var probe = new SceneObject("Probe") { Layer = (int)LayerMaskIds.LayerMaskID.INTERACTABLE };
        probe.Add(new SphereCollider { Radius = .3f });
        const int fingers = (int)(LayerMaskIds.LayerMask.STICKER | LayerMaskIds.LayerMask.INTERACTABLE | LayerMaskIds.LayerMask.STOPS_TOUCH);
        Assert.Empty(places.Select(place =>
        {
            probe.Transform.WorldPosition = place.WorldPosition;
            // The ray starts 60 away from the place, on a line tilted by 14 degrees, and may run
            // for 100, so it goes past the place if nothing stops it.
            var eye = place.WorldPosition + Vector3.Transform(new Vector3(0, 0, -60), Angles.ToTurn(new Vector3(14, 0, 0)));
            // A place that is reached gives null, which OfType drops; what remains are the
            // messages, so a failure names each blocked place and what stands before it. Something
            // already hidden there counts as reached, since it may be hit before the probe.
            return visit.App.Physics.Raycast(new Ray(eye, Vector3.Normalize(place.WorldPosition - eye)), 100, fingers, out var hit)
                && (hit.Object == probe || IsHidden(hit.Object)) ? null
                : $"{place.Object.Name} lies behind {hit.Object}";
        }).OfType<string>());
    }

    [Theory]
    [InlineData("2026-12-24", "Bear")]
    [InlineData("2026-12-24", "Nutcracker")]
    [InlineData("2026-10-31", "Clock/Case")]
    public void A_hat_for_somebody_of_the_season_is_not_lost_behind_them(string date, string who)
    {
        using var visit = Opened(date);
        var wearer = visit["Pack/Season/" + who].Get<Collider>()!.Bounds;
        var hat = visit.Drop(Yard.Hat, Yard.Holding(wearer.Center))!;
        // A smaller Z is nearer to the viewer. The hat is let go right over the middle of the
        // wearer, where it could as well come to lie behind.
        Assert.True(hat.Transform.WorldPosition.Z < wearer.Center.Z, $"{hat.Transform.WorldPosition} is behind {wearer.Center}");
    }

    [Fact]
    public void Whoever_would_be_gone_behind_the_snow_bear_stands_before_it_until_spring()
    {
        using var visit = Opened("2026-04-20");
        var (hat, place) = (StickerFactory.CreateSticker(Yard.Hat)!, new Vector3(-5.3f, 0, -4.2f));
        hat.TransformController.SetPosition(place);
        hat.TransformController.UpdateTransform();
        // The place is saved before winter comes, so that the end of the test can tell the saved
        // place from the one the bear forces on the hat.
        hat.SavePlace();
        visit.App.Scenes.Find<SeasonController>()!.SwitchSeasonAtRuntime("Winter");
        visit.Seconds(.5);
        var bear = visit["Pack/Season/Bear"].Transform.WorldPosition;
        // The first half makes sure that the chosen place really lies behind the bear, without
        // which the second half would prove nothing.
        Assert.True(place.Z > bear.Z && hat.Transform.WorldPosition.Z < bear.Z);
        // The date is still in April, so on entering again there is no bear, and the hat must be
        // back at its saved place: making way for the bear was not written to the save.
        visit.Enter("glimmer_holt.Pack1.Playsets.glimmer_holt");
        Assert.Equal(0, Vector3.Distance(place, visit.App.Scenes.Find<StickerController>()!.Transform.WorldPosition), .01f);
    }

    [Fact]
    public void Nobody_makes_way_for_vegetables_that_are_not_ripe()
    {
        using var visit = Opened("2026-04-20");
        var (guest, place) = (StickerFactory.CreateSticker(Yard.Turtle)!, new Vector3(18, 0, 0));
        guest.TransformController.StandAt(place);
        visit.App.Scenes.Find<SeasonController>()!.SwitchSeasonAtRuntime("Fall");
        visit.Seconds(.5);
        // Compared without any tolerance, as the guest must not be moved even a little.
        Assert.Equal(place, guest.Transform.WorldPosition);
    }

    [Theory]
    [InlineData("Fall")]
    [InlineData("Winter")]
    public void What_a_season_brings_stays_outside_of_an_open_room(string season)
    {
        using var visit = Opened("2026-04-20");
        var door = visit.App.Scenes.Find<KitchenRoomAddonController>()!;
        // The same call opens the room and, further down, closes it again; the three seconds after
        // each let the change come to its end.
        door.OnChangeFocus();
        visit.Seconds(3);
        visit.App.Scenes.Find<SeasonController>()!.SwitchSeasonAtRuntime(season);
        visit.Seconds(.5);
        // Gathered only after the switch, when the things of the new season exist. The same list
        // is used for both checks, so that what is unseen from inside the room must be seen again
        // from outside.
        Renderer[] brought = [.. visit.App.Scenes.FindAll<SeasonPack>().SelectMany(pack => pack.Object.GetAllBelow<Renderer>())];
        Assert.DoesNotContain(brought, Camera.Main!.Shows);
        door.OnChangeFocus();
        visit.Seconds(3);
        Assert.All(brought, thing => Assert.True(Camera.Main!.Shows(thing)));
    }

    [Fact]
    public void Candies_that_fly_to_the_cauldron_do_not_hang_in_the_kitchen()
    {
        using var visit = Opened("2026-10-31");
        var candies = visit.App.Scenes.Find<CandyHuntController>()!.Candies;
        Array.ForEach(candies, candy => candy.tappableInteractable.OnTapped());
        // The first tap on the sign leads into the kitchen and the second out again. The candies
        // stay active both times, so it is only the camera that must leave them out while the room
        // is open.
        foreach (bool isOutside in new[] { false, true })
        {
            visit.Tap("KitchenDoor/Way/Sign");
            visit.Seconds(3);
            Assert.All(candies, candy => Assert.Equal((true, isOutside), (candy.obj.IsActive, Camera.Main!.Shows(candy.obj.Get<Renderer>()!))));
        }
    }

    [Fact]
    public void The_view_glides_to_the_dancing_spider_and_back_and_leaves_nothing_in_the_way()
    {
        using var visit = Opened("2026-10-31");
        var view = Camera.Main!.Transform;
        var (home, seen, farthest, children) = (view.WorldPosition, view.WorldPosition, 0f, view.Object.Children.Count);
        visit.Tap("Case");
        // Nine seconds are walked step by step, because a look at the end alone would miss a jump:
        // a view that leaps 20 away and later leaps home would still end in the right place.
        for (int step = 0; step < 9 * Clock.StepsPerSecond; step++)
        {
            visit.Step();
            Assert.True(Vector3.Distance(seen, view.WorldPosition) < 3, "the view has jumped");
            seen = view.WorldPosition;
            farthest = MathF.Max(farthest, Vector3.Distance(home, seen));
        }
        Assert.True(farthest > 20);
        // The count of children under the camera must be as before, so whatever was hung there for
        // the show has to be gone again.
        Assert.Equal((true, children), (Vector3.Distance(home, seen) < .01f, view.Object.Children.Count));
    }

    /// <summary>Else the room would be hidden behind what is shown from near, and nobody could leave it.</summary>
    [Theory]
    [InlineData("2026-10-31", "Case")]
    [InlineData("2026-12-24", "Bag")]
    public void Of_two_children_who_both_want_the_view_the_first_has_it(string date, string thing)
    {
        const string Door = "KitchenDoor/Way/Sign";
        // Both orders are tried, each in a visit of its own, so that nothing opened in the first
        // round can decide the second.
        foreach (bool doorFirst in new[] { false, true })
        {
            using var visit = Opened(date);
            foreach (var box in visit.App.Scenes.FindAll<GiftBox>())
            {
                box.OnTapped();         // then there is something in the sack
            }
            visit.Seconds(2);
            visit.Tap(doorFirst ? Door : thing);
            visit.Tap(doorFirst ? thing : Door);
            visit.Seconds(3);
            // Just one of the two may have happened: with the door first there is a KitchenRoom
            // and no Shield, with the other thing first a Shield and no KitchenRoom.
            Assert.Equal((doorFirst, !doorFirst), (visit.App.Scenes.FindObject("KitchenRoom") != null,
                Camera.Main!.Object.Children.Any(child => child.Name == "Shield")));
        }
    }

    [Fact]
    public void Each_season_puts_away_what_another_has_brought()
    {
        using var visit = Opened("2026-12-24");
        var seasons = visit.App.Scenes.Find<SeasonController>()!;
        // The castle opens in winter, so winter comes last here to show that its things can be
        // brought again after they were put away. Spring has neither of the hunts, which makes
        // both halves of the second check false.
        foreach (var (season, garden) in (ReadOnlySpan<(string, Type)>)[("Fall", typeof(HalloweenVegetablePatch)),
            ("Spring", typeof(VegetablePatch)), ("Winter", typeof(WWVegetablePatch))])
        {
            seasons.SwitchSeasonAtRuntime(season);
            visit.Seconds(.5);
            // Finding a single garden shows that the former one is gone, and comparing the exact
            // type shows that the right one took its place.
            Assert.Equal(garden, Assert.Single(visit.App.Scenes.FindAll<VegetableGarden>()).GetType());
            Assert.Equal((season == "Fall", season == "Winter"),
                (visit.App.Scenes.Find<CandyHuntController>() != null, visit.App.Scenes.Find<SnowmanHuntSpawner>() != null));
        }
        Assert.Empty(visit.Complaints);
    }

    [Fact]
    public void Six_candies_in_the_cauldron_give_one_sticker_however_often_each_is_tapped()
    {
        using var visit = Opened("2026-10-31");
        for (int i = 0; i < 30; i++)
        {
            StickerFactory.CreateSticker(Yard.Zebra);       // no more would come out of the side bar, but a prize does
        }
        var hunt = visit.App.Scenes.Find<CandyHuntController>()!;
        foreach (var candy in hunt.Candies)
        {
            candy.tappableInteractable.OnTapped();
            candy.tappableInteractable.OnTapped();
        }
        // Twelve taps have been made, but each candy counts once, and the game goes on because the
        // candies must still be sorted into the cauldron.
        Assert.Equal((6, true), (hunt.candiesCollected, hunt.gameActive));
        visit.Seconds(6);
        for (int asked = 0; asked < 6; asked++)
        {
            string colour = hunt.NextCauldronColor();
            var others = hunt.Candies.Where(candy => candy.obj.ActiveSelf && candy.colorName() != colour).ToArray();
            // Candies of a wrong colour are tapped first and must leave the index where it is. In
            // the first round it stays 0, and only the wanted candy, tapped twice, brings it to 1
            // for the next.
            Array.ForEach(others, candy => candy.tappableInteractable.OnTapped());
            Assert.Equal(asked, hunt.candySortIndex);
            var wanted = Array.Find(hunt.Candies, candy => candy.colorName() == colour)!;
            wanted.tappableInteractable.OnTapped();
            wanted.tappableInteractable.OnTapped();
            // Asked before any time passes, so the prize must be in the save with the sixth right
            // candy and not only after its show. The thirty zebras do not disturb the count, since
            // creating a sticker alone adds no prop to the save.
            Assert.Equal(asked < 5 ? 0 : 1, Save.props.Count());       // also for a child who leaves at once
            visit.Seconds(1);
        }
        string prize = Assert.Single(Save.props).instanceID.stickerID;
        Assert.Contains(prize, hunt.stickerIDs);
        Assert.Contains(visit.App.Scenes.FindAll<StickerController>(), sticker => sticker.StickerData.StickerID == prize);
        Assert.Equal(30, PlaysetSaveManager.Instance.GetUserCompisiteTextureCount());       // a prize takes no place from them
        Assert.Empty(visit.Complaints);
    }

    [Fact]
    public void What_the_snow_bear_takes_off_waits_in_its_sack_and_can_be_put_on_again()
    {
        using var visit = Opened("2026-12-24");
        var hunt = visit.App.Scenes.Find<SnowmanHuntSpawner>()!;
        Assert.Equal(11, hunt.ActivePieces.Count);      // ten, and one for the box that stands there from the beginning
        foreach (var piece in hunt.ActivePieces)
        {
            piece.GiftBox!.OnTapped();
            piece.GiftBox.OnTapped();
        }
        visit.Seconds(2);
        Assert.Empty(visit.App.Scenes.FindAll<GiftBox>());
        var bear = hunt.snowman;
        // Each box was tapped twice, so this sum would show a piece that was counted double as
        // well as one that got lost between the bear and the sack.
        Assert.Equal(11, bear.EquippedPieces.Count(piece => piece != null) + bear.UnequippedPieces.Count);
        Assert.All(bear.currentOutfit.Where(place => place.Value != null),
            place => Assert.True(place.Value is { equipped: true, obj.ActiveSelf: true }));

        // the first in the sack changes places with what is worn
        var wanted = bear.UnequippedPieces[0];
        // Remembered before the exchange, because afterwards this entry of the outfit holds the
        // wanted piece.
        var worn = bear.currentOutfit[wanted.clothingType]!;
        visit.Tap("Bag");
        visit.Seconds(2);
        var sack = visit.App.Scenes.Find<SnowmanEquipInteraction>()!;
        var shown = sack.equipmentPivot.Children[0];
        // The sack is shown by a camera of its own, so the point to press is worked out from the
        // bounds as snoCam sees them. The first child of the pivot has to belong to the first
        // piece in the sack for the check below to hold.
        visit.Press(SnowmanEquipInteraction.GUIRectWithObject(shown.GetBelow<BoxCollider>()!.Bounds, sack.snoCam).Center);
        Assert.Equal(wanted, bear.currentOutfit[wanted.clothingType]);
        Assert.Contains(worn, bear.UnequippedPieces);
        visit.Seconds(1);

        // and the sack closes by a press on itself, however wildly it is tapped before
        visit.Press(SnowmanEquipInteraction.GUIRectWithObject(sack.bag.Get<Collider>()!.Bounds, sack.snoCam).Center);
        visit.Seconds(3);
        Assert.Equal((false, false, 0), (sack.InteractionActive, sack.snoCam.Object.ActiveSelf, sack.equipmentPivot.Children.Count));
        for (int tap = 0; tap < 10; tap++)
        {
            visit.Tap("Bag");
            // Four steps are far less than the sack needs to open or close, so most taps meet it
            // while it is still moving.
            visit.Step(4);
        }
        visit.Seconds(4);
        Assert.Equal((false, false), (sack.InteractionActive, sack.snoCam.Object.ActiveSelf));
        Assert.DoesNotContain(Camera.Main!.Object.Children, child => child.Name == "Shield");
        Assert.Empty(visit.Complaints);
    }
}
