/*
 * Works the painting engine in its playground scene, without the screen around it, and reads the
 * result back from the canvas. Take sets the tool directly on the PaintingManager; Tap, Drag, Move
 * and TwoFingers send touches at places given on the page, which Screen turns into window
 * positions through the camera. Touches take effect as the steps run, so the helpers let some pass
 * before a test looks at pixels. Three tests leave the scene alone and check the geometry of
 * Stroke and SmoothPath by itself.
 */
namespace Game.Tests.Colouring;

/// <summary>Paints on a real page with fingers, as the child does.</summary>
public sealed class PaintingTests : IDisposable
{
    /// <summary>Places on the page of Quellin, 0 to 1 from the lower left: her face, her dress, the paper beside her.</summary>
    static readonly Vector2 Face = new(.5f, .55f), Dress = new(.42f, .25f), Paper = new(.08f, .6f);

    readonly TestApp test = new(types => GameTypes.Register(new TypeRegistry()), null, TestApp.BuiltIn);
    readonly TestScreen screen;
    readonly PaintingManager manager;

    public PaintingTests()
    {
        screen = new TestScreen(test.App);
        // The services are there before the scene opens, so that its objects find them as they
        // start.
        ServiceContainer.AddService(new AnalyticsService());
        ServiceContainer.AddService<IAudioManagementService>(AudioManagementService.Instance);
        test.Open("PaintingPlayground");
        test.Step();
        manager = test.App.Scenes.Find<PaintingManager>()!;
    }

    public void Dispose()
    {
        // The screen was built upon the app and therefore goes first.
        screen.Dispose();
        test.Dispose();
    }

    [Fact]
    public void A_fill_is_read_back_in_its_exact_colour_and_stops_at_the_lines()
    {
        Take(LayerType.FillTool, "#E4572E");
        Tap(Face);
        Assert.Equal(("#E4572E", "#FFFFFF", "#FFFFFF"), (ColorAt(Face), ColorAt(Dress), ColorAt(Paper)));

        manager.CreateRenderTexture();
        // The dropper lasts for one tap: it reports the colour through onDropColor, and the
        // manager returns to Paint by itself.
        manager.CurrentToolState = ToolState.ColorDropper;
        Color dropped = default;
        manager.onDropColor += color => dropped = color;
        Tap(Face);
        test.Step();
        Assert.Equal(("#E4572E", ToolState.Paint), (dropped.ToString(), manager.CurrentToolState));
    }

    /// <summary>The buttons beside the page work while the dropper waits.</summary>
    [Fact]
    public void The_dropper_takes_the_colour_that_is_seen_also_after_undoing()
    {
        Take(LayerType.FillTool, "#E4572E");
        Tap(Face);
        manager.CreateRenderTexture();
        manager.CurrentToolState = ToolState.ColorDropper;
        Color dropped = default;
        manager.onDropColor += color => dropped = color;
        // The undo comes after the dropper has got its picture of the page, on which the face is
        // still orange. The tap has to give the white that is seen now.
        manager.Undo();
        Tap(Face);
        test.Step();
        Assert.Equal("#FFFFFF", dropped.ToString());
    }

    [Theory]
    [InlineData(LayerType.Brush, true)]
    [InlineData(LayerType.Brush, false)]
    [InlineData(LayerType.Glitter, true)]
    [InlineData(LayerType.Glitter, false)]
    [InlineData(LayerType.Stamp, true)]
    public void Undoing_and_redoing_gives_back_the_same_bytes(LayerType type, bool withinLines)
    {
        // Lays glitter underneath first, so that an undo which clears too much shows up in the
        // canvas or in the sparkles. On an empty page it would go unnoticed.
        Take(LayerType.Glitter, "#F6C545");
        Drag(Dress, Paper);
        var (before, glitterBefore) = (Bytes(manager.CanvasTexture), Bytes(manager.SparklesTexture));
        Take(type, "#4C8FB8", withinLines);
        Drag(Face, Dress, Paper);
        var (after, glitterAfter) = (Bytes(manager.CanvasTexture), Bytes(manager.SparklesTexture));
        // Makes sure that the tool has painted, for otherwise the comparisons below would hold for
        // a tool that does nothing.
        Assert.NotEqual(before, after);

        manager.Undo();
        Assert.Equal(before, Bytes(manager.CanvasTexture));
        Assert.Equal(glitterBefore, Bytes(manager.SparklesTexture));
        manager.Redo();
        Assert.Equal(after, Bytes(manager.CanvasTexture));
        Assert.Equal(glitterAfter, Bytes(manager.SparklesTexture));
    }

    [Fact]
    public void Of_25_fills_24_can_be_undone()
    {
        Take(LayerType.FillTool, "#102030");
        // The even turns fill the face and the odd ones the dress. Filling a region again in its
        // own colour counts as a step too. The oldest of the 25 can't be taken back, and as it was
        // on the face, the face keeps its colour.
        for (int i = 0; i < 25; i++)
        {
            Tap(i % 2 == 0 ? Face : Dress);
        }
        int undone = 0;
        for (; manager.CanUndo; undone++)
        {
            manager.Undo();
        }
        Assert.Equal(24, undone);
        Assert.Equal("#102030", ColorAt(Face));
    }

    [Fact]
    public void A_stroke_within_the_lines_stays_there_and_one_broken_off_leaks_nothing_into_the_next()
    {
        Take(LayerType.Brush, "#E4572E", withinLines: true);
        test.App.Touches.Down(0, Screen(Face));
        Move(Face, Paper);
        // The finger is not lifted, so the stroke has to end by itself. The next tap is .2 above
        // Paper, too far for its dab to reach that place; colour there would come from the old
        // stroke or from a line joining the two.
        test.App.SetFocus(false);           // the window loses the focus in mid-stroke
        test.Step(3);
        Assert.Equal("#FFFFFF", ColorAt(Paper));

        test.App.SetFocus(true);
        Take(LayerType.Brush, "#4C8FB8", withinLines: true);
        Tap(Paper + new Vector2(0, .2f));
        Assert.Equal("#FFFFFF", ColorAt(Paper));
        Assert.Empty(test.Complaints);
    }

    [Fact]
    public void A_window_that_changes_in_mid_stroke_draws_no_line_across_the_page()
    {
        Take(LayerType.Brush, "#E4572E");
        test.App.Touches.Down(0, Screen(Paper));
        Move(Paper, Face);
        // The finger rests at the same window position, which lies over another place of the page
        // once the window is smaller. Going on with the stroke would join the two places.
        var page = Bytes(manager.CanvasTexture);
        test.App.Screen.Change(new(480, 300));
        test.Step(3);
        Assert.Equal(page, Bytes(manager.CanvasTexture));
    }

    [Fact]
    public void Two_fingers_that_tap_undo_and_two_that_spread_come_nearer()
    {
        Take(LayerType.FillTool, "#E4572E");
        Tap(Face);
        // Without spreading, the two fingers make a tap, which undoes. With 60 they go from 80 to
        // 200 pixels apart, so the size may shrink to about .4 of what it was; a smaller size is a
        // nearer view.
        TwoFingers(0);
        Assert.Equal("#FFFFFF", ColorAt(Face));

        var camera = test.App.Scenes.Find<Camera>()!;
        float before = camera.Size;
        TwoFingers(60);
        Assert.InRange(camera.Size, before * .3f, before * .9f);
    }

    [Fact]
    public void Clearing_is_one_step_that_can_be_undone()
    {
        Take(LayerType.FillTool, "#E4572E");
        Tap(Face);
        manager.ClearAll();
        // The second place is in the outermost corner, to show that clearing reaches the edge of
        // the canvas.
        Assert.Equal(("#FFFFFF", "#FFFFFF"), (ColorAt(Face), ColorAt(new(.999f, .001f))));
        manager.Undo();
        Assert.Equal("#E4572E", ColorAt(Face));
    }

    [Fact]
    public void Dabs_stand_at_even_distances()
    {
        // A size of 100 is a tenth of the page, so a spacing of .05 puts the dabs .005 apart. The
        // length of .5008 holds 100 whole steps and a rest, which with the dab at the start makes
        // 101.
        var stroke = new Stroke(new LayerData { size = 100, spacing = .05f }, 1024);
        stroke.Add(new PointData(new(.25f, .5f), 1));
        stroke.Add(new PointData(new(.7508f, .5f), 1));
        float[] middles = [.. stroke.Walk().Select(d => (d.left + d.right) / 2)];
        Assert.Equal(101, middles.Length);
        Assert.Equal(.25f, middles[0], 4);
        Assert.All(middles[1..^1].Zip(middles[2..]), pair => Assert.Equal(.005f, pair.Second - pair.First, 4));
    }

    [Fact]
    public void Where_a_stroke_goes_on_with_its_next_layer_nobody_sees_it()
    {
        var data = new LayerData { size = 60, spacing = .08f, flow = 7, pressureModifier = .5f };
        Stroke whole = new(data, 1024), part = new(data, 1024);
        List<QuadData> expected = [], dabs = [];
        for (int i = 0; i < 40; i++)
        {
            var point = new PointData(new(.5f + .3f * MathF.Cos(i * .7f), .5f + .3f * MathF.Sin(i * .9f)), .5f + i % 5 * .1f);
            whole.Add(point);
            part.Add(point);
            expected.AddRange(whole.Walk());
            dabs.AddRange(part.Walk());
            // After every seventh point one of the two strokes is replaced by its continuation.
            // Walk gives the dabs that have come since its last call, so the lists are equal only
            // if Continue hands over the distance already gone, the pressure and whatever else
            // shapes the next dab.
            part = i % 7 == 6 ? part.Continue() : part;
        }
        Assert.Equal(expected, dabs);
    }

    [Theory]
    [InlineData(LayerType.Brush, true)]
    [InlineData(LayerType.Brush, false)]
    [InlineData(LayerType.Eraser, false)]
    [InlineData(LayerType.Glitter, true)]
    public void A_fine_pen_paints_for_as_long_as_the_finger_is_down_and_all_of_that_is_one_stroke(LayerType type, bool withinLines)
    {
        Take(LayerType.FillTool, "#F6C545");
        Tap(Face);
        Tap(Paper);
        var before = Bytes(manager.CanvasTexture);
        Take(type, "#4C8FB8", withinLines);
        (manager.SelectedLayerData.size, manager.SelectedLayerData.spacing) = (8, .08f);
        var last = new Vector2(.6f, .5f);
        test.App.Touches.Down(0, Screen(Face));
        for (int i = 0; i < 60; i++)
        {
            Move(Face, Paper);     // it ends over another region
            Move(Paper, Face);
        }
        // This place lies off the path and is still untouched. The last move goes there, which
        // shows that the pen paints on after all those dabs.
        Assert.Equal("#F6C545", ColorAt(last));
        Move(Face, last);
        Assert.NotEqual("#F6C545", ColorAt(last));
        Assert.Equal(withinLines, ColorAt(Paper) == "#F6C545");
        test.App.Touches.Up(0, Screen(last));
        test.Step(6);
        var after = Bytes(manager.CanvasTexture);

        // One undo has to take back the whole stroke, even if it was carried on in several layers.
        manager.Undo();
        Assert.Equal(before, Bytes(manager.CanvasTexture));
        manager.Redo();
        Assert.Equal(after, Bytes(manager.CanvasTexture));
        Assert.True(manager.CanUndo && !manager.CanRedo);
    }

    [Fact]
    public void Every_real_tool_paints_and_is_undone_and_redone_to_the_byte_across_snapshots()
    {
        List<byte[]> pages = [Bytes(manager.CanvasTexture)];
        // Types the playground's shortcuts before each drag. The 17 strokes stay below the 24 that
        // can be undone, so the way back reaches the empty page.
        foreach (string keys in (string[])["3", "c1", "c2l", "c3", "c4", "7", "c3", "8l", "9", "c3", "c5l", "6", "c3", "c3", "c0", "c3", "c3"])      // the playground's own
        {
            test.App.Keys.Type(keys);
            test.Step();
            Drag(Face, Dress, Paper);
            pages.Add(Bytes(manager.CanvasTexture));
            // A tool that leaves the page as it was would pass the undoing below without having
            // been tested; the keys are given as the message to tell which one it is.
            Assert.False(pages[^1].SequenceEqual(pages[^2]), keys);
        }
        for (int i = pages.Count - 2; i >= 0; i--)
        {
            manager.Undo();
            Assert.True(pages[i].SequenceEqual(Bytes(manager.CanvasTexture)), $"undone to {i}");
        }
        for (int i = 1; i < pages.Count; i++)
        {
            manager.Redo();
            Assert.True(pages[i].SequenceEqual(Bytes(manager.CanvasTexture)), $"redone to {i}");
        }
    }

    [Theory]
    [InlineData("slow middle click", true)]
    [InlineData("right click", false)]
    [InlineData("slight wheel", false)]
    public void Of_the_mouse_only_a_middle_click_undoes(string command, bool undoes)
    {
        Take(LayerType.FillTool, "#E4572E");
        Tap(Face);
        var mouse = test.App.Mouse;
        mouse.Move(Screen(Dress));
        if (command == "slight wheel")
        {
            mouse.Wheel(.05f);
        }
        else
        {
            // The middle button is held for 30 steps and still counts as a click. The pointer is
            // over the dress, so what happens to the face can come from an undo alone.
            var (button, steps) = undoes ? (Mouse.Button.Middle, 30) : (Mouse.Button.Right, 2);
            mouse.Down(button, mouse.Position);
            test.Step(steps);
            mouse.Up(button, mouse.Position);
        }
        test.Step(20);
        Assert.Equal(undoes ? "#FFFFFF" : "#E4572E", ColorAt(Face));
    }

    [Fact]
    public void The_wheel_zooms_to_what_is_under_the_pointer_and_all_the_way_back()
    {
        var camera = test.App.Scenes.Find<Camera>()!;
        var (pointer, whole) = (Screen(Dress), camera.Size);
        test.App.Mouse.Move(pointer);
        Turn(1);
        // Coming nearer has to keep the dress under the pointer. The way back has to end at
        // exactly the first size, without a rest from the many small steps.
        Assert.InRange(camera.Size, 0, whole / 3);
        Assert.InRange(Vector2.Distance(Dress, manager.ScreenToCanvasCoordinates(pointer)), 0, .002f);
        Turn(-1);
        Assert.Equal(whole, camera.Size);

        void Turn(int notches)
        {
            for (int i = 0; i < 30; i++)
            {
                test.App.Mouse.Wheel(notches);
                test.Step(3);
            }
            test.Step(12);
        }
    }

    [Theory]
    [InlineData(1)]
    [InlineData(4)]
    public void A_circle_seen_at_only_eight_places_is_still_round(float zoom)
    {
        var (path, points) = (new SmoothPath(zoom), new List<PointData>());
        // Gives 17 points, two rounds in corners of 45 degrees. Dividing by the zoom keeps the
        // circle the same size on the screen.
        for (int i = 0; i <= 16; i++)
        {
            path.Lead(new PointData(new Vector2(MathF.Cos(i * MathF.Tau / 8), MathF.Sin(i * MathF.Tau / 8)) * .3f / zoom, 1), points);
        }
        Vector2[] ways = [.. points.Zip(points.Skip(1), (a, b) => Vector2.Normalize(b.tc - a.tc))];
        // Between the points put out, the direction may turn by 10 degrees at most. The radius is
        // checked on the later half, when the path has left its beginning behind.
        Assert.All(ways.Zip(ways.Skip(1)),
            pair => Assert.InRange(Vector2.Dot(pair.First, pair.Second), MathF.Cos(float.DegreesToRadians(10)), 1.001f));
        Assert.All(points[(points.Count / 2)..], point => Assert.InRange(point.tc.Length() * zoom, .29f, .31f));
    }

    [Theory]
    [InlineData(0)]
    [InlineData(1)]         // of two hands one lifts as the other touches down
    public void Taps_that_follow_each_other_at_once_all_count(int otherFinger)
    {
        Take(LayerType.FillTool, "#E4572E");
        int finger = 0;
        foreach (var place in (Vector2[])[Face, Dress, Paper])
        {
            test.App.Touches.Down(finger, Screen(place));
            test.Step(otherFinger);
            test.App.Touches.Up(finger, Screen(place));
            // With 0 the same finger is used throughout and lifted without a step in between, so
            // the three taps reach the engine together. With 1 the fingers take turns, 0, 1, 0,
            // with one step for each tap.
            finger = otherFinger - finger;
        }
        test.Step(8);
        Assert.All([Face, Dress, Paper], place => Assert.Equal("#E4572E", ColorAt(place)));
    }

    [Fact]
    public void A_hand_on_the_table_takes_nothing_from_what_can_be_redone_and_gives_way_to_another()
    {
        Take(LayerType.Brush, "#E4572E");
        Tap(Face);
        manager.Undo();
        var table = new Vector2(-.2f, .4f);
        // This finger lies beyond the edge and stays down. It must not begin a stroke, as that
        // would drop what can be redone, and it must not make the drag that follows a gesture of
        // two fingers.
        test.App.Touches.Down(1, Screen(table));
        test.Step(12);
        Assert.True(manager.CanRedo && !manager.CanUndo);
        Drag(Paper, Face);
        Assert.NotEqual("#FFFFFF", ColorAt(Face));
    }

    /// <summary>
    /// Replaces all the settings of the tool, so that nothing of the one before is left, such as a
    /// pattern. Stamps turn at random, which means that redoing has to repeat the turn and not draw
    /// a new one.
    /// </summary>
    void Take(LayerType type, string color, bool withinLines = false)
    {
        var (tip, strips) = type == LayerType.Stamp ? ("stamps/star", 1) : ("tips/crayon", 4);
        manager.SelectedLayerData = new LayerData
        {
            layerType = type,
            size = 90,
            spacing = .09f,
            pressureModifier = .5f,
            texture = test.App.Assets.Load<Texture>("Content/Orvane/Textures/Painting/" + tip),
            subTextureCount = strips,
        };
        (manager.LayerColor, manager.ColorInTheLines, manager.SelectedPatternTexture, manager.stampRotateRandom) =
            (Color.Parse(color), withinLines, null, true);
    }

    void Tap(Vector2 place)
    {
        test.App.Touches.Down(0, Screen(place));
        test.Step(2);
        test.App.Touches.Up(0, Screen(place));
        test.Step(6);
    }

    void Drag(params Vector2[] places)
    {
        test.App.Touches.Down(0, Screen(places[0]));
        for (int i = 1; i < places.Length; i++)
        {
            Move(places[i - 1], places[i]);
        }
        test.App.Touches.Up(0, Screen(places[^1]));
        test.Step(6);
    }

    /// <summary>
    /// Twelve even moves with a step after each. It neither puts the finger down nor lifts it, so a
    /// test can join several ways into one stroke or break off in the middle.
    /// </summary>
    void Move(Vector2 from, Vector2 to)
    {
        for (int i = 1; i <= 12; i++)
        {
            test.App.Touches.Move(0, Screen(Vector2.Lerp(from, to, i / 12f)));
            test.Step();
        }
    }

    void TwoFingers(float apart)
    {
        var middle = test.App.Screen.Size / 2;
        test.App.Touches.Down(0, middle - new Vector2(40, 0));
        test.App.Touches.Down(1, middle + new Vector2(40, 0));
        for (int i = 1; i <= 4; i++)
        {
            test.Step();
            test.App.Touches.Move(0, middle - new Vector2(40 + apart * i / 4, 0));
            test.App.Touches.Move(1, middle + new Vector2(40 + apart * i / 4, 0));
        }
        // After spreading, the view gets time to come to rest. A tap goes on without a pause,
        // since a long one would no longer be a tap.
        test.Step(apart > 0 ? 8 : 0);
        test.App.Touches.Up(0, middle - new Vector2(40 + apart, 0));
        test.App.Touches.Up(1, middle + new Vector2(40 + apart, 0));
        test.Step(6);
    }

    /// <summary>
    /// Asks the camera at each call, so that places are still hit after zooming or a change of the
    /// window.
    /// </summary>
    Vector2 Screen(Vector2 page)
    {
        var point = test.App.Scenes.Find<Camera>()!.WorldToScreen(new Vector3(page - new Vector2(.5f), 1));
        return new Vector2(point.X, point.Y);
    }

    string ColorAt(Vector2 place) =>
        manager.CanvasTexture.Read((int)(place.X * manager.CanvasTexture.Width),
            (int)(place.Y * manager.CanvasTexture.Height), 1, 1).GetPixel(0, 0).ToString();

    /// <summary>
    /// Copies the pixels, so that a kept state does not change with later painting.
    /// </summary>
    static byte[] Bytes(RenderTexture texture) => texture.Read().Pixels.ToArray();
}
