/*
 * Drives the playset camera through simulated visits and checks where it ends up when it is
 * pushed, dragged, zoomed, scrolled or flown in. Input enters through the app's screen, touches,
 * mouse and focus, or through the static sticker drag state. Step and Seconds let time pass, and
 * the result is read from Camera.Main, so a change of input has to be followed by a step before it
 * can be measured.
 */
namespace Game.Tests.Playset;

public sealed class CameraTests
{
    static Camera Eye => Camera.Main!;

    /// <summary>
    /// Five seconds outlast the intro flight, which would otherwise still be moving the camera when
    /// a test starts to measure.
    /// </summary>
    static Visit AfterTheFlight()
    {
        var visit = new Visit(Visit.Savanna);
        visit.Seconds(5);
        return visit;
    }

    [Theory]
    [InlineData(1280, 720)]
    [InlineData(1024, 768)]
    [InlineData(1900, 480)]
    public void The_view_never_leaves_the_stage_whatever_shape_the_window_takes(int width, int height)
    {
        using var visit = AfterTheFlight();
        var stage = visit.App.Scenes.Find<CameraBounds>()!;
        visit.App.Screen.Change(new Vector2(width, height), 1);
        foreach (var wish in (Vector3[])[new(-99, -99, -99), new(99, 99, -99), new(-99, 99, 0), new(99, -99, -8)])
        {
            Eye.Transform.Position = wish;
            visit.Step();
            // The side bar takes the right end of the window, so the view is judged up to this
            // share of the width: 256 kept pixels out of 1280 would give .8.
            float right = 1 - stage.SideBar!.KeptWidth / width;
            foreach (var edge in (Vector2[])[new(0, .5f), new(right, .5f), new(.5f, 0), new(.5f, 1)])
            {
                var ray = Eye.ScreenRay(edge * visit.App.Screen.Size);
                // Follows the ray to the plane z = 0. From z = -8 with a direction whose z is .5,
                // the factor is 16.
                var seen = stage.Transform.ToLocal(ray.At(-ray.Origin.Z / ray.Direction.Z));
                Assert.True(MathF.Abs(seen.X) < stage.rectSize.X / 2 + .15f && MathF.Abs(seen.Y) < stage.rectSize.Y / 2 + .03f,
                    $"{seen} is seen from {Eye.Transform.Position}");
            }
        }
    }

    [Fact]
    public void The_touch_that_brings_the_window_to_the_front_counts()
    {
        using var visit = AfterTheFlight();
        visit.App.SetFocus(false);
        visit.Step();
        var ground = new Vector3(0, 0, -1);
        var finger = Eye.WorldToScreen(ground).AsVector2();
        // The finger lands while the window has no focus, yet it has to be the one that drags once
        // focus is back.
        visit.App.Touches.Down(0, finger);
        visit.Step();
        visit.App.SetFocus(true);
        visit.Step();
        visit.App.Touches.Move(0, finger += new Vector2(100, 0));
        visit.Step(2);
        Assert.Equal(finger.X, Eye.WorldToScreen(ground).X, 1f);
        visit.App.SetFocus(false);
        visit.Step(2);
        Assert.Equal(PlaysetInteraction.InteractionType.NONE, PlaysetInteraction.Type);
    }

    [Fact]
    public void The_ground_stays_under_the_finger_and_the_view_glides_on()
    {
        using var visit = AfterTheFlight();
        var ground = new Vector3(0, 0, -1);
        var finger = Eye.WorldToScreen(ground).AsVector2();
        visit.App.Touches.Down(0, finger);
        // Stepping before moving lets the first round register the touch where it landed. The last
        // move is taken up by the step after the loop.
        for (int i = 0; i < 10; i++)
        {
            visit.Step();
            visit.App.Touches.Move(0, finger += new Vector2(20, 0));
        }
        visit.Step();
        Assert.Equal(finger.X, Eye.WorldToScreen(ground).X, 1f);

        visit.App.Touches.Up(0, finger);
        visit.Seconds(2);
        // The glide adds 20r + 20r² + ... with r = 53/60, which is 20r / (1 - r), or about 151
        // pixels.
        Assert.Equal(finger.X + 20 * 53 / 7f, Eye.WorldToScreen(ground).X, 3f);       // each step keeps 53 sixtieths
        var rest = Eye.Transform.Position;
        visit.Step();
        Assert.Equal(rest, Eye.Transform.Position);
    }

    [Fact]
    public void Every_notch_of_the_wheel_zooms_towards_the_pointer()
    {
        using var visit = AfterTheFlight();
        var ground = new Vector3(0, 0, 1);
        var pointer = Eye.WorldToScreen(ground).AsVector2();
        visit.App.Mouse.Move(pointer);
        for (int i = 0; i < 3; i++)
        {
            float before = Eye.Transform.Position.Z;
            visit.App.Mouse.Wheel(1);
            // The zoom of one notch needs time to settle before its depth is measured.
            visit.Seconds(.5);
            Assert.InRange(Eye.Transform.Position.Z - before, .3f, .8f);
            Assert.Equal(pointer.X, Eye.WorldToScreen(ground).X, 3f);
        }
    }

    /// <summary>
    /// The speed grows evenly over the outer 36 pixels: at 18 it is 3 * (1 - 18 / 36) = 1.5. Beyond
    /// the edge it stays at 3.
    /// </summary>
    [Theory]
    [InlineData(36, 0)]
    [InlineData(18, -1.5f)]
    [InlineData(0, -3)]
    [InlineData(-500, -3)]
    [InlineData(1280, 3)]
    public void A_sticker_at_the_edge_scrolls_the_view(float x, float unitsInASecond)
    {
        using var visit = AfterTheFlight();
        float before = Eye.Transform.Position.X;
        StickerCameraInterface.SetStickerDragScreenPosition(new Vector2(x, 300));
        PlaysetInteraction.Type = PlaysetInteraction.InteractionType.STICKER_ACTION;
        visit.Seconds(1);
        Assert.Equal(unitsInASecond, Eye.Transform.Position.X - before, .01f);
    }

    /// <summary>
    /// A flight that was cut short neither raises Finished nor brings the camera past x = 0, so
    /// both signs have to agree.
    /// </summary>
    [Theory]
    [InlineData(false, false, true)]
    [InlineData(true, false, false)]
    [InlineData(true, true, true)]
    public void A_touch_cuts_the_flight_short_unless_a_game_needs_it(bool touched, bool needed, bool finishes)
    {
        using var visit = new Visit(Visit.Savanna);
        var flight = visit.App.Scenes.Find<CameraIntroAnimation>()!;
        bool finished = false;
        flight.Finished.AddListener(() => finished = true);
        flight.preventInterruption = needed;
        if (touched)
        {
            visit.App.Touches.Down(0, new Vector2(600, 100));
            visit.App.Touches.Up(0, new Vector2(600, 100));
        }
        visit.Seconds(5);
        Assert.Equal((finishes, finishes), (finished, Eye.Transform.WorldPosition.X > 0));
    }
}
