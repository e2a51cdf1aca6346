using Game.Tests.Playset;
using Orvane.Playset;
using Orvane.UI;
using Orvane.Playset.Rumbleden;

namespace Game.Tests.Playsets;

public sealed class RumbledenTests
{
    [Fact]
    public void A_sticker_that_is_binned_in_the_mud_leaves_nothing_behind()
    {
        using var visit = new Visit(SceneNames.MainMenu);
        visit.Enter("thundrake.Pack1.Playsets.rumbleden");
        var mud = visit["MudLeft/Volume"].Get<ParticleTriggerInteractable>()!;
        var racer = StickerFactory.CreateSticker("kelvaru.Pack1.zebra")!;
        mud.OnStickerTriggerBegin(racer);
        Assert.Single(mud.Object.GetAllBelow<Particles>());

        racer.Object.Destroy();
        visit.Seconds(5);
        Assert.Empty(mud.Object.GetAllBelow<Particles>());
    }
}
