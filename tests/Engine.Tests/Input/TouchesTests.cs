/*
 * Feeds raw finger and mouse input to a test app and checks which fingers each step reports. Input
 * calls only queue up what happened. Next runs one step and turns the current fingers into text,
 * so a string such as "0 Began 10" is the id, phase and rounded X of one step. Each test gets its
 * own app.
 */
using System.Numerics;

namespace EngineTests;

public sealed class TouchesTests : IDisposable
{
    readonly TestApp test = new();

    public void Dispose() => test.Dispose();

    string Next()
    {
        test.Step();
        return string.Join(", ", test.App.Touches.Current.Select(f => $"{f.Id} {f.Phase} {f.Position.X:0}"));
    }

    [Fact]
    public void Taps_faster_than_the_steps_are_all_seen()
    {
        // Nothing steps until both taps are in, so each Began and Ended needs a step of its own.
        // The move to 13 falls between them and is not reported, while finger 5 waits beside them
        // as Stationary.
        var touches = test.App.Touches;
        for (int i = 1; i <= 2; i++)
        {
            touches.Down(0, new(i * 10, 0));
            touches.Move(0, new(i * 10 + 3, 0));
            touches.Up(0, new(i * 10 + 5, 0));
        }
        touches.Down(5, new(90, 0));
        Assert.Equal(["0 Began 10, 5 Began 90", "0 Ended 15, 5 Stationary 90",
            "0 Began 20, 5 Stationary 90", "0 Ended 25, 5 Stationary 90", "5 Stationary 90"],
            [Next(), Next(), Next(), Next(), Next()]);
    }

    [Fact]
    public void The_mouse_makes_one_finger_or_two()
    {
        var mouse = test.App.Mouse;
        mouse.Down(Mouse.Button.Left, new(100, 100));
        Assert.Equal("0 Began 100", Next());
        mouse.Move(new(120, 100));
        Assert.Equal("0 Moved 120", Next());
        mouse.Up(Mouse.Button.Left, new(120, 100));
        Assert.Equal("0 Ended 120", Next());

        mouse.Down(Mouse.Button.Right, new(300, 100));
        mouse.Move(new(330, 100));                      // the fingers mirror each other about the press point
        Next();
        float[] places = [.. test.App.Touches.Current.Select(f => f.Position.X)];
        Assert.Equal(300, places.Average());
        // A second step without new mouse input still moves the fingers, so they approach their
        // places over several steps, with 300 staying the middle.
        Next();
        Assert.Equal(300, test.App.Touches.Current.Average(f => f.Position.X));
        Assert.NotEqual(places[0], test.App.Touches.Current[0].Position.X);
        mouse.Up(Mouse.Button.Right, new(330, 100));
        Next();
        Assert.Equal("", Next());
    }

    /// <summary>By the same share of a window that has twice the pixels.</summary>
    [Theory]
    [InlineData(1920)]
    [InlineData(3840)]
    public void The_wheel_spreads_two_fingers_and_lets_go(int width)
    {
        test.App.Screen.Change(new(width, width / 2));
        test.App.Mouse.Move(new(400, 300));
        test.App.Mouse.Wheel(2);
        Next();
        float before = Spread();
        test.Step(4);
        // The bounds scale with the width: 40 to about 104 pixels at 1920, twice that at 3840.
        Assert.InRange(Spread() - before, width / 48f, width / 18.5f);
        test.Step(10);
        Assert.Empty(test.App.Touches.Current);

        float Spread() => Vector2.Distance(test.App.Touches.Current[0].Position, test.App.Touches.Current[1].Position);
    }
}
