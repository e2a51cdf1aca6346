using Game.Tests.Playset;
using Orvane.Playset.Rumbleden;

namespace Game.Tests.Playsets;

public sealed class RumbledenTests
{
    [Fact]
    public void A_sticker_that_is_binned_in_the_mud_leaves_nothing_behind()
    {
        using var visit = Visit.To("thundrake.Pack1.Playsets.rumbleden");
        var mud = visit["MudLeft/Volume"].Get<ParticleTriggerInteractable>()!;
        var racer = StickerFactory.CreateSticker("kelvaru.Pack1.zebra")!;
        mud.OnStickerTriggerBegin(racer);
        Assert.Single(mud.Object.GetAllBelow<Particles>());

        racer.Object.Destroy();
        visit.Seconds(5);
        Assert.Empty(mud.Object.GetAllBelow<Particles>());
    }

    /// <summary>The fireflies flash, and the night that the moon has brought is there again.</summary>
    [Fact]
    public void The_night_outlasts_a_flash()
    {
        using var visit = Visit.To("thundrake.Pack1.Playsets.rumbleden");
        var day = Light();
        visit.Tap("Dusk/Switch");
        visit.Seconds(2);
        var night = Light();
        Assert.NotEqual(day, night);
        visit.Tap("Lights/Jar");
        visit.Seconds(.4);
        Assert.NotEqual(night, Light());
        visit.Seconds(2);
        Assert.Equal(night, Light());
        visit.Tap("Dusk/Switch");
        visit.Seconds(2);
        Assert.Equal(day, Light());

        Vector4 Light() => visit["Arena/Ground"].Get<Renderer>()!.Overrides.GetVector("_Color");
    }

    [Fact]
    public void A_soap_box_takes_its_driver_round_the_pond_and_home_again()
    {
        using var visit = Visit.To("thundrake.Pack1.Playsets.rumbleden");
        var car = visit["SoapBox"].Transform;
        float home = car.Position.X;
        visit.Tap("SoapBox/Front");
        visit.Seconds(1);
        Assert.Equal(home, car.Position.X);         // nobody sits in it yet

        var driver = visit.Seat("SoapBox/Place/Slot");
        Assert.Equal(StickerFacing.Right, driver.FlipController.currentDirection);      // he has come from the right and looked to the left
        float seat = driver.Transform.WorldPosition.X;
        visit.Tap("SoapBox/Front");
        visit.Seconds(1.2);
        Assert.True(driver.Transform.WorldPosition.X > seat + 2);
        visit.Tap("SoapBox/Front");
        visit.Seconds(4);
        Assert.Equal(home, car.Position.X, .001f);
        Assert.Equal(seat, driver.Transform.WorldPosition.X, .01f);
    }
}
