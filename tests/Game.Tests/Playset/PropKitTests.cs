using System.Numerics;
using Engine;
using Orvane.Audio;
using Orvane.Playset;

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
        Assert.Equal(expected, string.Concat(expected.Select(_ =>
        {
            room[prop].Get<AudioSourceAsset>()!.StopAllInstances();
            room.Seconds(.3);
            room.Tap(prop);
            return Visit.Sounds(room[prop]) is [var clip] ? clip[^1] : '-';
        })));
    }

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
        room["RandomTriggerableObject"].Get<RandomTriggerableObject>()!.triggerables = [.. Enumerable.Range(0, 3).Select(i => new Noting(() => fired.Add(i)))];
        for (int i = 0; i < 12; i++)
        {
            room.Tap("RandomTriggerableObject");
        }
        Assert.Equal(Enumerable.Repeat("012", 4), fired.Chunk(3).Select(round => string.Concat(round.Order())));
    }

    [Fact]
    public void A_slot_is_closed_while_it_is_taken_and_open_again_when_its_sticker_is_deleted()
    {
        using var room = Opened();
        var slot = room["SlotInteractable/Seat/Slot"].Get<SlotInteractable>()!;
        var cue = room["SlotInteractable/Cue"];
        Assert.Equal("Slot>Seat>SlotInteractable>Slots", slot.GetSlotID());
        var sticker = room.Seat("SlotInteractable/Seat/Slot");
        Assert.Equal((true, false, false), (slot.IsOccupied, slot.CollisionMesh!.Enabled, cue.IsActive));
        sticker.onRemoved!("", sticker.Object);
        Assert.Equal((false, true, false), (slot.IsOccupied, slot.CollisionMesh.Enabled, cue.IsActive));
    }

    [Fact]
    public void A_sticker_bounces_on_the_bed_until_it_is_taken_off()
    {
        using var room = Opened();
        var sticker = room.Seat("BedBounceInteractable/Seat/Slot");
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
        foreach (var (place, inBox) in (ReadOnlySpan<(string, bool)>)[("TriggerableInteractable", false), ("StickerDetectionBox", true)])
        {
            sticker.TransformController.SetPosition(room[place].Transform.WorldPosition);
            room.Step(12);
            Assert.Equal(inBox, glints.HasParticles);
        }
        Assert.Equal(["in", "out"], heard);
    }

    sealed class Noting(Action note) : TriggerableObject
    {
        public override void Trigger() => note();
    }
}
