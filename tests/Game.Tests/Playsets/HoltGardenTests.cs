/*
 * Tries the castle's garden through a Visit that each test opens on a spring day and disposes at
 * its end. Where a test needs a certain garden, it writes the stored text before it enters the
 * castle, because the beds are planted from that text on entering. It then grows, picks or waters
 * the vegetables, lets time pass, and compares growth levels, the props in the current save and
 * the complaints gathered on the way.
 */
using Game.Tests.Playset;
using Orvane.Playset.Glimmerholt;

namespace Game.Tests.Playsets;

/// <summary>The gardens of the otters' castle.</summary>
public sealed class HoltGardenTests
{
    const string Castle = "glimmer_holt.Pack1.Playsets.glimmer_holt", Stored = "Orvane.Playset.Glimmerholt.VegPatch",
        Folder = "Core/IPs/glimmer_holt/Pack1/Playsets/glimmer_holt/Templates/Vegetables/";

    static Visit InSpring() => new("ShowRoom", date: new DateTime(2026, 5, 1));

    /// <summary>
    /// A bed with nothing in it gives null here in spite of the mark after the call, so the result
    /// keeps one entry for each bed, in order.
    /// </summary>
    static Vegetable[] Grown(Visit visit) => [.. visit["Beds"].Children.Select(bed => bed.GetBelow<Vegetable>()!)];

    [Theory]
    [InlineData("{\"vegetableInfos\":[")]
    [InlineData("{\"vegetableInfos\":null}")]
    [InlineData("[1,2]")]
    [InlineData("{\"vegetableInfos\":[{\"templatePath\":\"" + Folder + "../../Castle\",\"growthLevel\":2}]}")]
    [InlineData("{\"vegetableInfos\":[{\"templatePath\":\"" + Folder + "banana\",\"growthLevel\":2}]}")]
    public void A_damaged_garden_is_told_of_and_planted_anew(string text)
    {
        using var visit = InSpring();
        visit.App.Settings.Set(Stored, text);
        visit.Enter(Castle);
        Assert.Single(visit.Complaints);
        Assert.Equal(Vegetable.Unwatered, Grown(visit)[0].GrowthLevel);
    }

    [Fact]
    public void Water_raises_a_vegetable_every_six_seconds_and_the_garden_remembers_it()
    {
        using var visit = InSpring();
        visit.App.Settings.Set(Stored, $$"""{"vegetableInfos":[{"templatePath":"{{Folder}}carrot","growthLevel":0},{"templatePath":"{{Folder}}crowned-carrot","growthLevel":1},{"templatePath":"{{Folder}}corn","growthLevel":99}]}""");
        visit.Enter(Castle);
        var beds = Grown(visit);
        // The level 99 comes back as 2, and as the text names three vegetables, the beds after the
        // third stay empty.
        Assert.Equal((0, 1, 2), (beds[0].GrowthLevel, beds[1].GrowthLevel, beds[2].GrowthLevel));
        Assert.All(beds[3..], Assert.Null);

        // the first ripens, the second becomes a sticker, the third is picked with a double tap
        visit.Seconds(1);
        beds[0].Grow();
        // This call follows at once, within the six seconds, so the bed goes from 0 to 1 and not
        // on to 2.
        beds[0].Grow();
        beds[1].Grow();
        beds[2].Trigger();
        beds[2].Trigger();
        Assert.Equal((1, 2), (beds[0].GrowthLevel, beds[1].GrowthLevel));
        visit.Seconds(3);
        Assert.Equal("glimmer_holt.Pack1.king_carrot", Assert.Single(PlaysetSaveManager.Instance.currentSave!.props).instanceID.stickerID);
        // A harvested bed holds a new vegetable by now, and just one, with no old one left beside
        // it.
        Assert.All(visit["Beds"].Children.Take(3), bed => Assert.Single(bed.GetAllBelow<Vegetable>()));

        visit.App.Scenes.Load("ShowRoom");
        visit.Step(3);
        Assert.StartsWith($$"""{"vegetableInfos":[{"templatePath":"{{Folder}}carrot","growthLevel":1},""", visit.App.Settings.GetText(Stored));
        Assert.Empty(visit.Complaints);
    }

    /// <summary>
    /// Two carrots are harvested in either case: from 299 one sticker makes 300 and the other is
    /// not added, while 320 neither grows nor shrinks.
    /// </summary>
    [Theory]
    [InlineData(299, 300)]
    [InlineData(320, 320)]      // from before there was an end to it
    public void A_castle_full_of_crowned_carrots_gets_no_more_and_loses_none(int there, int afterHarvest)
    {
        using var visit = InSpring();
        var saves = PlaysetSaveManager.Instance;
        saves.StartPlayset(Castle);
        for (int i = 0; i < there; i++)
        {
            saves.AddStickerToCurrent("glimmer_holt.Pack1.king_carrot", isProp: true)!.position = new System.Numerics.Vector3(i % 20 - 10, 0, -4);
        }
        saves.EndPlayset();
        visit.App.Settings.Set(Stored, $$"""{"vegetableInfos":[{"templatePath":"{{Folder}}crowned-carrot","growthLevel":1},{"templatePath":"{{Folder}}crowned-carrot","growthLevel":1}]}""");
        visit.Enter(Castle);
        visit.Seconds(7);
        var ripe = Grown(visit)[..2];
        Array.ForEach(ripe, carrot => carrot.Grow());
        visit.Seconds(3);
        Assert.All(ripe, carrot => Assert.False(carrot.IsAlive));
        Assert.Equal(afterHarvest, saves.currentSave!.props.Count);
        Assert.Empty(visit.Complaints);
    }

    [Fact]
    public void The_can_waters_what_lies_under_it()
    {
        using var visit = InSpring();
        visit.Enter(Castle);
        var can = visit.App.Scenes.Find<WateringCan>()!;
        int drops = 0;
        can.WaterHit.AddListener(_ => drops++);
        // Cut loose from the can, the particles can be put above the second bed by themselves.
        can.wateringParticles.Object.SetParent(null);
        can.wateringParticles.Transform.WorldPosition = visit["Beds/Bed2"].Transform.WorldPosition + new System.Numerics.Vector3(0, 1.2f, 0);
        can.wateringParticles.Play();
        visit.Seconds(2);
        Assert.True(drops > 10);
        // More than ten drops have fallen, yet together they count as a single watering.
        Assert.Equal(0, Grown(visit)[1].GrowthLevel);
    }
}
