using System.Numerics;
using Engine;
using Orvane;
using Orvane.Painting;
using Tests;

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
        test.Open("PaintingPlayground");
        test.Step();
        manager = test.App.Scenes.Find<PaintingManager>()!;
    }

    public void Dispose()
    {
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
        manager.CurrentToolState = ToolState.ColorDropper;
        Color dropped = default;
        manager.onDropColor += color => dropped = color;
        Tap(Face);
        test.Step();
        Assert.Equal(("#E4572E", ToolState.Paint), (dropped.ToString(), manager.CurrentToolState));
    }

    [Theory]
    [InlineData(LayerType.Brush, true)]
    [InlineData(LayerType.Brush, false)]
    [InlineData(LayerType.Glitter, true)]
    [InlineData(LayerType.Glitter, false)]
    [InlineData(LayerType.Stamp, true)]
    public void Undoing_and_redoing_gives_back_the_same_bytes(LayerType type, bool withinLines)
    {
        Take(LayerType.Glitter, "#F6C545");
        Drag(Dress, Paper);
        var (before, glitterBefore) = (Bytes(manager.CanvasTexture), Bytes(manager.SparklesTexture));
        Take(type, "#4C8FB8", withinLines);
        Drag(Face, Dress, Paper);
        var (after, glitterAfter) = (Bytes(manager.CanvasTexture), Bytes(manager.SparklesTexture));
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
    public void Two_fingers_that_tap_undo_and_two_that_spread_come_nearer()
    {
        Take(LayerType.FillTool, "#E4572E");
        Tap(Face);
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
        Assert.Equal(("#FFFFFF", "#FFFFFF"), (ColorAt(Face), ColorAt(new(.999f, .001f))));
        manager.Undo();
        Assert.Equal("#E4572E", ColorAt(Face));
    }

    [Fact]
    public void Dabs_stand_at_even_distances()
    {
        var stroke = new Stroke(new LayerData { size = 100, spacing = 5 }, 1024);
        stroke.Add(new PointData(new(.25f, .5f), 1));
        stroke.Add(new PointData(new(.7508f, .5f), 1));
        float[] middles = [.. stroke.Walk().Select(d => (d.left + d.right) / 2)];
        Assert.Equal(101, middles.Length);
        Assert.Equal(.25f, middles[0], 4);
        Assert.All(middles[1..^1].Zip(middles[2..]), pair => Assert.Equal(.005f, pair.Second - pair.First, 4));
    }

    void Take(LayerType type, string color, bool withinLines = false)
    {
        var (tip, strips) = type == LayerType.Stamp ? ("stamps/star", 1) : ("tips/crayon", 4);
        manager.SelectedLayerData = new LayerData
        {
            layerType = type,
            size = 90,
            spacing = 8,
            pressureModifier = .5f,
            texture = test.App.Assets.Load<Texture>("Content/Orvane/Textures/Painting/" + tip),
            subTextureCount = strips,
        };
        (manager.LayerColor, manager.ColorInTheLines, manager.SelectedPatternTexture, manager.stampRotateRandom) = (Color.Parse(color), withinLines, null, true);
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
        test.Step(apart > 0 ? 8 : 0);
        test.App.Touches.Up(0, middle - new Vector2(40 + apart, 0));
        test.App.Touches.Up(1, middle + new Vector2(40 + apart, 0));
        test.Step(6);
    }

    Vector2 Screen(Vector2 page)
    {
        var point = test.App.Scenes.Find<Camera>()!.WorldToScreen(new Vector3(page - new Vector2(.5f), 1));
        return new Vector2(point.X, point.Y);
    }

    string ColorAt(Vector2 place) => manager.CanvasTexture.Read((int)(place.X * manager.CanvasTexture.Width), (int)(place.Y * manager.CanvasTexture.Height), 1, 1).GetPixel(0, 0).ToString();

    static byte[] Bytes(RenderTexture texture) => texture.Read().Pixels.ToArray();
}
