/*
 * Opens the yenra_castle playset in a Visit and works it by taps and touches. The vase must come
 * back to its exact starting turn, and a dropped giraffe must let a finger take hold of it again.
 * Each test opens its own visit and disposes it at the end.
 */
using Game.Tests.Playset;

namespace Game.Tests.Playsets;

public sealed class YenraCastleTests
{
    [Fact]
    public void The_vase_stands_straight_however_often_it_is_tapped()
    {
        using var visit = Visit.To("brakka.Pack1.Playsets.yenra_castle");
        var vase = visit["TeaRoom/Vase/Body"].Transform;
        var upright = vase.Turn;
        // The turn is compared exactly, so a small remainder left by each of the fifty taps would
        // show.
        for (int tap = 0; tap < 50; tap++)
        {
            visit.Tap("TeaRoom/Vase");
            visit.Seconds(.8);
        }
        Assert.Equal(upright, vase.Turn);
    }

    [Fact]
    public void Who_stands_before_the_paper_dragon_can_be_taken_again()
    {
        using var palace = Visit.To("brakka.Pack1.Playsets.yenra_castle");
        Camera.Main!.Transform.Position = new Vector3(-99, 99, 0);
        palace.Step(2);
        var giraffe = palace.Drop("kelvaru.Pack1.giraffe", new Vector2(766, 360))!;
        // The camera goes to the giraffe before the finger's pixel is worked out, since that pixel
        // depends on the view.
        Camera.Main!.Transform.Position = giraffe.Transform.WorldPosition with { Z = -24 };
        palace.Step(2);
        var finger = Yard.Pixel(giraffe.Transform.WorldPosition + new Vector3(0, giraffe.GetHeight() / 2, 0));
        palace.App.Touches.Down(0, finger);
        palace.Step();
        palace.App.Touches.Move(0, finger + new Vector2(0, 20));
        palace.Step(2);
        Assert.True(giraffe.TouchController.IsHeld);
    }
}
