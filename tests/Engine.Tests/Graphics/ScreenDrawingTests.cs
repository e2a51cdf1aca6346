/*
 * Checks what ends up on the screen, mainly that shortcuts in drawing can't be seen. Several tests
 * draw with a shortcut, such as redrawing changed areas, drawing in patches or leaving out hidden
 * things, read the pixels, draw the same again in full and compare. AssertWhole does this for
 * partial redraws. Others check bars, camera effects and a renderer that fails. Random scenes use
 * fixed seeds, so a failure can be repeated.
 */
using System.Numerics;
using System.Runtime.InteropServices;
using SkiaSharp;

namespace EngineTests;

public sealed class ScreenDrawingTests : IDisposable
{
    /// <summary>
    /// The shader mirrors the picture and moves the channels: blue becomes red, and red becomes
    /// green. An effect that saw only part of the picture could not give both.
    /// </summary>
    readonly TestApp test =
        new(content: [("Shaders/Turned.glsl", "#fragment\nvoid main() { result = texture(_MainTex, vec2(1. - uv.x, uv.y)).brga; }")]);
    readonly TestScreen screen;

    /// <summary>
    /// The app must exist before its screen, and Dispose takes them down in reverse.
    /// </summary>
    public ScreenDrawingTests() => screen = new TestScreen(test.App);

    public void Dispose()
    {
        screen.Dispose();
        test.Dispose();
    }

    /// <summary>Squares that shimmer into each other, so that a wrong order or a seam shows.</summary>
    sealed class Squares(Random random) : IScreenLayer
    {
        /// <summary>
        /// The list order is the drawing order. Tests replace or clear entries, and nothing is
        /// redrawn by that alone: they have to report the area to the screen.
        /// </summary>
        public readonly List<(Area Area, Color Color)> All = [.. Enumerable.Range(0, 60).Select(_ => (Place(random), Tint(random)))];

        /// <summary>
        /// Reaches up to 600 + 110 = 710 across and 470 down, so some squares may cross the edges
        /// of the 640 by 400 window.
        /// </summary>
        public static Area Place(Random random) =>
            new(random.NextSingle() * 600, random.NextSingle() * 360, 20 + random.NextSingle() * 90, 20 + random.NextSingle() * 90);
        /// <summary>
        /// Alpha lies between .3 and 1, so what is below shows through and a changed order is
        /// visible.
        /// </summary>
        public static Color Tint(Random random) =>
            new(random.NextSingle(), random.NextSingle(), random.NextSingle(), .3f + .7f * random.NextSingle());

        public void Draw(QuadBatch quads)
        {
            foreach (var (area, color) in All)
            {
                // The corners run from top left down, then right, then up, and each gets the
                // matching uv. The colour is premultiplied here, so alpha is already in its
                // channels.
                var corners = quads.Add(null);
                corners[0] = new(new(area.X, area.Y, 0), new(0, 0), color.Premultiplied);
                corners[1] = new(new(area.X, area.Max.Y, 0), new(0, 1), color.Premultiplied);
                corners[2] = new(new(area.Max, 0), new(1, 1), color.Premultiplied);
                corners[3] = new(new(area.Max.X, area.Y, 0), new(1, 0), color.Premultiplied);
            }
        }
    }

    [Fact]
    public void A_window_that_is_higher_than_screens_are_has_bars()
    {
        test.App.Screen.Change(new(400, 300), bar: 50);
        var sheet = new Squares(new Random(1));
        // Replaces the random squares by a single black one over the full screen area, so that the
        // edge of the bar is sharp.
        sheet.All.Clear();
        sheet.All.Add((new Area(0, 0, 400, 300), Color.Black));
        test.App.Screen.Add(sheet);
        screen.Display.Draw();
        // Rows 0 to 49 are the bar in the background colour, and the layer's own row 0 appears at
        // row 50.
        Assert.Equal([screen.Display.Background, Color.Black], [screen.At(9, 49), screen.At(9, 50)]);
    }

    /// <summary>
    /// Throws whenever it is drawn, to stand for a renderer whose picture can't be had.
    /// </summary>
    sealed class Broken : SpriteRenderer
    {
        protected internal override void Draw(Gpu gpu, Camera camera) => throw new InvalidOperationException("its picture is gone");
    }

    [Fact]
    public void What_can_not_be_drawn_is_missing_and_nothing_else_is()
    {
        var eye = new SceneObject("Camera").Add<Camera>();
        (eye.Orthographic, eye.Size, eye.Background, eye.Transform.Position) = (true, 1, Color.White, new Vector3(0, 0, -5));
        SpriteRenderer broken = new SceneObject("Broken").Add<Broken>(), whole = new SceneObject("Whole").Add<SpriteRenderer>();
        (broken.Texture, broken.Size, broken.Transform.Position) = (screen.Gpu.White, Vector2.One, new Vector3(0, 0, 1));
        (whole.Texture, whole.Size, whole.Color) = (screen.Gpu.White, Vector2.One, Color.Black);
        test.Step();
        screen.Display.Draw();
        // The sound sprite must appear in the same drawing in which the other one failed, and the
        // failure is reported exactly once, with type and object name.
        Assert.Equal(Color.Black, screen.At(320, 200));
        Assert.StartsWith("Broken on 'Broken' can't be drawn", Assert.Single(test.Complaints));
    }

    [Fact]
    public void An_effect_sees_the_whole_picture_of_its_camera_and_goes_without_a_trace()
    {
        var eye = new SceneObject("Camera").Add<Camera>();
        (eye.Orthographic, eye.Size, eye.Transform.Position, eye.Background) = (true, 1, new(0, 0, -1), Color.Parse("#0000FF"));
        var sprite = new SceneObject("Left").Add<SpriteRenderer>();
        (sprite.Color, sprite.Size, sprite.Transform.Position) = (Color.Parse("#FF0000"), new(1, 1), new(-1, 0, 0));
        var effect = (CameraEffect)eye.Object.Add(new CameraEffect { shaderName = "Shaders/Turned" });
        screen.Display.Draw();
        // The view is 2 units in 400 pixels, so the red sprite at x = -1 is centred on pixel 320 -
        // 200 = 120. Mirrored, 120 shows the blue of 520 as red, and 520 shows the red of 120 as
        // green.
        Assert.Equal(["#FF0000", "#00FF00"], [$"{screen.At(120, 200)}", $"{screen.At(520, 200)}"]);
        // Switching the effect off has to cause a redraw by itself and leave the plain picture.
        effect.Enabled = false;
        screen.Display.Draw();
        Assert.Equal(["#FF0000", "#0000FF"], [$"{screen.At(120, 200)}", $"{screen.At(520, 200)}"]);
    }

    [Fact]
    public void Layers_drawn_only_where_they_changed_look_as_if_drawn_whole()
    {
        var random = new Random(5);
        var squares = new Squares(random);
        test.App.Screen.Add(squares);
        Assert.True(screen.Display.Draw());
        // Draw tells whether it drew. A second call without a change must do nothing.
        Assert.False(screen.Display.Draw(), "nothing changed, yet it was drawn");
        for (int i = 0; i < 25; i++)
        {
            int moved = random.Next(squares.All.Count);
            var (from, color) = squares.All[moved];
            var to = Squares.Place(random);
            squares.All[moved] = (to, color);
            // Both places have to be reported: without the old one the square would leave a ghost
            // there, without the new one it would be missing.
            test.App.Screen.Redraw(from);
            test.App.Screen.Redraw(to);
            screen.Display.Draw();
        }
        AssertWhole();
    }

    [Fact]
    public void Scenes_drawn_only_where_they_changed_look_as_if_drawn_whole()
    {
        var random = new Random(7);
        var eye = new SceneObject("Camera").Add<Camera>();
        eye.Transform.Position = new Vector3(0, 0, -10);
        // The tilted camera makes the sprites' outlines on the screen differ from simple
        // rectangles, which tests how the changed areas are found.
        eye.Transform.Rotation = new Vector3(8, 0, 0);
        var pictures = Enumerable.Range(0, 40).Select(i =>
        {
            var sprite = new SceneObject($"Sprite {i}").Add<SpriteRenderer>();
            (sprite.Color, sprite.Size, sprite.Transform.Position) = (Squares.Tint(random), new Vector2(.5f + random.NextSingle()), Place());
            return sprite;
        }).ToArray();
        screen.Display.Draw();
        Assert.False(screen.Display.Draw(), "nothing changed, yet it was drawn");
        for (int i = 0; i < 30; i++)
        {
            var sprite = pictures[random.Next(pictures.Length)];
            // No area is reported here, so the renderer has to notice the change itself. In 30
            // rounds the first four kinds come 5 times each, and the move, which takes remainders
            // 4 and 5, comes 10 times.
            switch (i % 6)
            {
                case 0:
                    sprite.Color = Squares.Tint(random);
                    break;
                case 1:
                    sprite.Object.ActiveSelf = !sprite.Object.ActiveSelf;
                    break;
                case 2:
                    sprite.Overrides.Set("_Color", Squares.Tint(random));
                    break;
                case 3:
                    sprite.Transform.Rotation = new Vector3(random.Next(360), random.Next(360), random.Next(360));
                    break;
                default:
                    sprite.Transform.Position = Place();
                    break;
            }
            Assert.True(screen.Display.Draw());
        }
        AssertWhole();
        // Leaves sprites 7, 17, 27 and 37. Changing the filter must count as a change although no
        // sprite was touched.
        eye.Filter = thing => thing.Name.EndsWith('7');
        Assert.True(screen.Display.Draw());
        AssertWhole();

        Vector3 Place() => new(random.NextSingle() * 16 - 8, random.NextSingle() * 10 - 5, random.NextSingle() * 8);
    }

    /// <summary>An image with a material is drawn whole, and hides nothing.</summary>
    [Theory]
    [InlineData(0, 250, 500, 1)]
    [InlineData(60, 250, 900, 1)]       // a bar along the window's side
    [InlineData(60, 900, 900, 1)]
    [InlineData(60, 900, 900, .5f)]
    [InlineData(100, 300, 300, 1)]      // all frame
    [InlineData(60, 100.5f, 90.3f, 1)]
    public void A_picture_drawn_in_patches_and_what_it_hides_look_as_if_all_were_drawn(int border, float width, float height, float alpha)
    {
        // A border of 60 leaves a middle of 80 by 80 to stretch. One of 100 uses up the whole 200,
        // so no middle remains.
        var picture = new Texture(200, 200) { Border = new Vector4(border), Filter = TextureFilter.Linear };
        var pixels = MemoryMarshal.Cast<byte, uint>(picture.Pixels);
        for (int i = 0; i < pixels.Length; i++)
        {
            // An opaque disc of radius 85 with a half-clear rim up to 95 and nothing beyond.
            // Drawing must treat the corners as clear, or the black image behind would wrongly be
            // hidden there.
            float far = Vector2.Distance(new(i % 200, i / 200), new(100));
            pixels[i] = far > 95 ? 0 : far > 85 ? 0x80004080 : 0xFF80C0F0;
        }
        var sheet = new SceneObject("Sheet", rect: true).Add<Canvas>();
        sheet.Reference = Vector2.Zero;
        // Added first and so behind the picture: a patch wrongly taken as opaque would leave a
        // hole in this one.
        Add(Color.Black).Rect.Size = new Vector2(600, 300);
        var image = Add(Color.White.WithAlpha(alpha));
        (image.Texture, image.Rect.Size, image.Rect.AnchoredPosition) =
            (picture, new Vector2(width, height), new Vector2(width == 250 ? 260.3f : 0, 0));
        test.App.Step(() => screen.Display.Draw());
        byte[] patched = screen.Read();

        // The material forces the plain way of drawing, which gives the picture to compare with.
        image.Material = screen.Gpu.Plain;
        test.App.Step(() => screen.Display.Draw());
        // Up to 4 steps of 255 per byte may differ, as stretching in patches rounds differently.
        Assert.InRange(screen.Read().Zip(patched, (a, b) => Math.Abs(a - b)).Max(), 0, 4);

        Image Add(Color color)
        {
            var added = new SceneObject("Image", sheet.Object, rect: true).Add<Image>();
            added.Color = color;
            return added;
        }
    }

    [Fact]
    public void A_stage_on_which_hidden_things_are_left_out_looks_as_if_all_were_drawn()
    {
        var random = new Random(3);
        var eye = new SceneObject("Camera").Add<Camera>();
        (eye.Background, eye.Transform.Position, eye.Transform.Rotation) = (Color.White, new Vector3(0, 1, -6), new Vector3(4, 0, 0));
        // The cards share this shader, but a quarter of them get alpha .5 below, so things behind
        // those must still be drawn.
        var shader = new Shader("Paper", "#solid\n#fragment\nvoid main() { result = texture(_MainTex, uv) * tint; }");
        var floor = new SceneObject("Floor").Add<Ground>();
        (floor.Materials, floor.Transform.Position) = ([new Material(shader)], new Vector3(0, 0, 6));
        var sky = new SceneObject("Sky").Add<SpriteRenderer>();
        (sky.Size, sky.Color, sky.Transform.Position) = (new Vector2(40), new Color(0, .5f, 1), new Vector3(0, 0, 8));      // reaches far below the horizon
        using var ring = new SKBitmap(new SKImageInfo(256, 256, SKColorType.Rgba8888, SKAlphaType.Premul));
        using (var canvas = new SKCanvas(ring))
        {
            // A stroke 60 wide on radius 90 covers 60 to 120 from the centre. The hole has to show
            // what lies behind a card.
            using var pen = new SKPaint { IsStroke = true, StrokeWidth = 60, Color = SKColors.White };
            canvas.Clear(SKColors.Transparent);
            canvas.DrawCircle(128, 128, 90, pen);
        }
        var cut = new CardCut(2, 1, .03f).Make(ring);
        for (int i = 0; i < 40; i++)
        {
            var card = new SceneObject($"Ring {i}").Add<MeshRenderer>();
            (card.Mesh, card.Materials) = (cut, [new Material(shader)]);
            // Depths from 0 to 5 in random order make the cards overlap without being created back
            // to front.
            card.Transform.Position = new Vector3(random.NextSingle() * 6 - 3, random.NextSingle(), random.NextSingle() * 5);
            card.Overrides.Set("_Color", Squares.Tint(random).WithAlpha(i % 4 == 0 ? .5f : 1));
            // Four cards, 0, 10, 20 and 30, get a higher order, so depth alone doesn't settle what
            // covers what.
            card.Order = i % 10 == 0 ? 1 : 0;
        }
        screen.Display.Draw();
        byte[] drawn = screen.Read();

        string file = Path.Combine(test.App.DataFolder, "whole.png");
        screen.Display.SavePicture(file, 1, 1);     // a sheet of its own knows nothing of depth
        var whole = Texture.Decode(File.ReadAllBytes(file));
        // Compares byte by byte with the picture drawn without leaving anything out, and allows 2
        // steps for rounding.
        Assert.InRange(drawn.Zip(whole.Pixels.ToArray(), (a, b) => Math.Abs(a - b)).Max(), 0, 2);
        // Two empty pictures would be equal too, so the drawing must contain more than 50
        // different byte values.
        Assert.True(drawn.Distinct().Count() > 50, "nothing was drawn");
    }

    /// <summary>
    /// Call it after partial redraws. It must read the screen before asking for the full redraw,
    /// which overwrites what the parts had built up, and it allows no difference in any byte.
    /// </summary>
    void AssertWhole()
    {
        byte[] inParts = screen.Read();
        test.App.Screen.Redraw();
        screen.Display.Draw();
        Assert.Equal(screen.Read(), inParts);
    }
}
