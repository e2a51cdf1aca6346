using System.Numerics;

namespace EngineTests;

public sealed class WayAgentTests : IDisposable
{
    readonly TestApp test = new();

    public void Dispose() => test.Dispose();

    /// <summary>Two floors with stairs at the right, and an attic without any.</summary>
    [Fact]
    public void A_mouse_takes_the_stairs_and_says_at_once_whether_it_can()
    {
        var house = new SceneObject("House").Add<WayNet>();
        house.Places = [new(0, 0, 0), new(4, 0, 0), new(4, 3, 0), new(0, 3, 0), new(0, 9, 0), new(4, 9, 0)];
        house.Ways = [new(0, 1), new(1, 2), new(2, 3), new(4, 5)];
        var mouse = new SceneObject("Mouse").Add<WayAgent>();
        (mouse.Net, mouse.Speed) = (house, 2);

        mouse.Destination = new Vector3(1, 3, 0);
        Assert.True(mouse.HasPath);
        test.Seconds(3);
        Assert.Equal((4, true), (MathF.Round(mouse.Transform.Position.X, 2), mouse.Transform.Position.Y is > 1.9f and < 2.1f));
        test.Seconds(2.1);
        Assert.Equal((new Vector3(1, 3, 0), false), (mouse.Transform.Position, mouse.HasPath));

        mouse.Destination = new Vector3(2, 9, 0);
        Assert.False(mouse.HasPath);
        mouse.Destination = new Vector3(3, 3, 0);       // on the way where it stands: it doesn't go to the end first
        test.Seconds(1.1);
        Assert.Equal(new Vector3(3, 3, 0), mouse.Transform.Position);
    }
}
