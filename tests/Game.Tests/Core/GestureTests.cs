/*
 * Feeds finger movements into a test program and checks which gestures come out. The touch service
 * keeps a record for a finger, and the gesture service reads these records and raises events,
 * which the constructor's listeners write into one list with the x position. Down, Move and Up go
 * through Do, which lets one step pass after an event, so the order and timing in the tests count
 * in steps.
 */
namespace Game.Tests.Core;

public sealed class GestureTests : IDisposable
{
    /// <summary>Density 200: a drag begins after 20 pixels.</summary>
    const float Scale = 200 / 210f;

    readonly TestApp test = new();
    readonly InputService touches = new();
    readonly InputGestureService gestures;
    readonly List<string> heard = [];

    public GestureTests()
    {
        // Set before the gesture service is built, so that the drag threshold comes to 20 pixels.
        test.App.Screen.Change(new Vector2(1000, 500), Scale);
        gestures = new InputGestureService(touches, new OrvaneInputGestureSettings());
        ServiceUpdater.Instance.Add(touches);
        ServiceUpdater.Instance.Add(gestures);
        ServiceContainer.AddService<IInputGestureService>(gestures);
        Hear(gestures.Pressed, "press");
        Hear(gestures.Released, "release");
        Hear(gestures.Tapped, "tap");
        Hear(gestures.LongPressed, "long");
        Hear(gestures.DragBegan, "drag");
        gestures.PinchBegan.AddListener(both => heard.Add($"pinch of {both.Length}"));
        gestures.OnPinchEnded.AddListener(() => heard.Add("pinch over"));
        test.Step();
    }

    public void Dispose() => test.Dispose();

    void Hear(IEventRegister<TouchInfo> gesture, string name) => gesture.AddListener(t => heard.Add($"{name} {t.currentPosition.X}"));

    void Down(float x, int finger = 0) => Do(t => t.Down(finger, new Vector2(x, 100)));
    void Move(float x, int finger = 0) => Do(t => t.Move(finger, new Vector2(x, 100)));
    void Up(float x, int finger = 0) => Do(t => t.Up(finger, new Vector2(x, 100)));

    void Do(Action<Touches> action)
    {
        action(test.App.Touches);
        test.Step();
    }

    [Fact]
    public void A_drag_begins_past_the_threshold_and_its_path_leaves_out_steps_back()
    {
        Down(100);
        // 112 is still within the threshold and 124 is past it, so the drag is told at 124. The
        // furthest point, 136, is missing from the path below once the finger has turned back.
        foreach (float x in (float[])[112, 124, 136, 130, 120])
        {
            Move(x);
        }
        Up(120);
        Assert.Equal(["press 100", "drag 124", "release 120"], heard);
        Assert.Equal([100, 112, 124, 130, 120], touches.GetTouch(0).pathPositions.Select(p => p.X));
    }

    /// <summary>
    /// 20 pixels are the last distance that still makes a tap, and 21 make a drag. A long press is
    /// stricter: it happens at 19 and no longer at 20, where only the release is left.
    /// </summary>
    [Theory]
    [InlineData(0.1, 20, "press 100, release 120, tap 120")]        // as far as a tap may go
    [InlineData(0.1, 21, "press 100, drag 121, release 121")]
    [InlineData(0.3, 0, "press 100, release 100")]                  // too long for a tap
    [InlineData(2.5, 0, "press 100, long 100, release 100")]
    [InlineData(2.5, 19, "press 100, long 119, release 119")]
    [InlineData(2.5, 20, "press 100, release 120")]
    public void Time_and_way_tell_taps_long_presses_and_drags_apart(double seconds, float way, string expected)
    {
        Down(100);
        Move(100 + way);
        // Down and Move have used one step each, so the finger has been down for the given time
        // when it is lifted.
        test.Seconds(seconds - 2 * Clock.StepSeconds);
        Up(100 + way);
        test.Step(2);
        Assert.Equal(expected, string.Join(", ", heard));
    }

    [Fact]
    public void Two_fingers_pinch_once_one_of_them_travels()
    {
        Down(400, finger: 0);
        Down(500, finger: 1);
        test.Step(3);
        Move(550, finger: 1);
        // The pinch begins with this movement and measures from here, so the value is 1 at a
        // distance of 150 pixels. At 400 pixels it is 1.5.
        Assert.Equal(1, gestures.GetPinchValue());
        Move(800, finger: 1);
        Assert.Equal(1.5f, gestures.GetPinchValue());
        Up(400, finger: 0);
        Assert.DoesNotContain("pinch over", heard);             // the lifted finger still counts in this step
        test.Step();
        Assert.Equal(["pinch of 2", "pinch over"], heard.Where(h => h.StartsWith("pinch")));
    }

    [Fact]
    public void A_finger_keeps_one_record_and_one_that_was_forgotten_is_ignored()
    {
        Down(100);
        var record = touches.GetTouch(0);
        Up(100);
        // The lifted finger stays listed for the step in which it was lifted, so that others can
        // still see its release.
        Assert.Equal([record], touches.ActiveTouches);
        test.Step();
        Assert.Empty(touches.ActiveTouches);
        Down(300);
        Assert.Same(record, touches.GetTouch(0));
        // The same record serves the next touch, but its path starts afresh.
        Assert.Equal([300], record.pathPositions.Select(p => p.X));

        // The finger is still down but forgotten, so its further movement and release raise
        // nothing until it comes down anew.
        touches.ClearTouches();
        heard.Clear();
        Move(350);
        Up(350);
        Assert.Empty(heard);
        Assert.False(TouchHelpers.TryGetTouch(out _, 0));
        Down(50);
        Assert.True(TouchHelpers.TryGetTouch(out var fresh, 0));
        Assert.Equal(50, fresh.startPosition.X);
        Assert.Empty(test.Complaints);
    }

    [Fact]
    public void A_finger_of_the_interface_goes_on_as_a_touch()
    {
        Down(100);
        touches.ClearTouches();
        heard.Clear();
        // Brings the forgotten finger back at its present place. No press is told, and the drag is
        // measured from 100, so 140 is past the threshold.
        var adopted = touches.CreateTouch(0, new Vector2(100, 100));
        Move(140);
        Up(140);
        Assert.Equal(["drag 140", "release 140"], heard);
        Assert.Equal(TouchPhase.Released, adopted.phase);
    }
}
