/*
 * Plays the rumbleden playset by taps, drags and passing time, and checks the particles, colours
 * and positions that come of it. Each test opens its own visit and lets it go at the end. Most
 * checks come in pairs: a value is read before the action, the visit's time is moved on, and the
 * same value is read again, so the waits belong to the checks and have to outlast the movements
 * they follow.
 */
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
        // Asked before any time passes, so that the empty list at the end means the particles went
        // away and not that there were none.
        Assert.Single(mud.Object.GetAllBelow<Particles>());

        // The test makes no call that tells the mud of the racer's leaving; destroying it has to
        // be enough.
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
        // At .4 seconds the flash still shows. Two seconds later the colour must be exactly that
        // of the night, so a flash that ended by setting the day's colour would fail.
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
        // After 1.2 seconds the car is still away from home, more than 2 units to the right, so
        // the next tap meets it on its way.
        visit.Seconds(1.2);
        Assert.True(driver.Transform.WorldPosition.X > seat + 2);
        visit.Tap("SoapBox/Front");
        visit.Seconds(4);
        Assert.Equal(home, car.Position.X, .001f);
        // The driver is measured in the world and not in the car, which shows that he rode along
        // both ways.
        Assert.Equal(seat, driver.Transform.WorldPosition.X, .01f);
    }

    [Fact]
    public void A_hat_held_over_the_driver_falls_down_when_another_child_has_sent_him_off()
    {
        using var visit = Visit.To("thundrake.Pack1.Playsets.rumbleden");
        var touches = visit.App.Touches;
        var driver = visit.Seat("SoapBox/Place/Slot", "princess_quellin.Pack1.quellin");
        var head = Yard.Pixel(driver.Transform.WorldPosition + new Vector3(0, 1, 0));
        var hat = visit.Drop("kelvaru.Pack1.party_hat", head + new Vector2(150, -150))!;
        touches.Down(0, Yard.Pixel(hat.Transform.WorldPosition + new Vector3(0, .3f, 0)));
        visit.Step();
        // The finger now holds the hat at the driver's head and stays there while the car takes
        // him away.
        touches.Move(0, head - new Vector2(0, 80));
        visit.Step(2);
        visit.Tap("SoapBox/Front");
        visit.Seconds(1.3);
        touches.Up(0, head - new Vector2(0, 80));
        visit.Seconds(1);
        // Let go where the head was 1.3 seconds ago, the hat must have no carrier and lie at
        // height 0.
        Assert.Equal((null, 0), (hat.Carrier, hat.Transform.WorldPosition.Y));
    }
}
