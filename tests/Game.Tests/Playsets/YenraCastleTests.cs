using Game.Tests.Playset;

namespace Game.Tests.Playsets;

public sealed class YenraCastleTests
{
    [Fact]
    public void The_vase_stands_straight_however_often_it_is_tapped()
    {
        using var visit = new Visit(SceneNames.MainMenu);
        visit.Enter("brakka.Pack1.Playsets.yenra_castle");
        var vase = visit["TeaRoom/Vase/Body"].Transform;
        var upright = vase.Turn;
        for (int tap = 0; tap < 50; tap++)
        {
            visit.Tap("TeaRoom/Vase");
            visit.Seconds(.8);
        }
        Assert.Equal(upright, vase.Turn);
    }
}
