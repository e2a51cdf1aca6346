/*
 * Checks on a real graphics context that redrawing only the changed areas leaves the same pixels
 * as redrawing the whole screen. Squares is a screen layer that draws a list of half-transparent
 * areas in order. The test moves some of them, reports the areas touched, reads the pixels back
 * and compares them with a full redraw.
 */
using System.Numerics;
using Engine;
using Silk.NET.OpenGL;

namespace EngineTests;

[Collection("Gpu")]
public sealed class ScreenDrawingTests(GpuFixture gpu)
{
    /// <summary>Squares that shimmer into each other, so that a wrong order or a seam shows.</summary>
    sealed class Squares(Random random) : IScreenLayer
    {
        public readonly List<(Area Area, Color Color)> All = [.. Enumerable.Range(0, 60).Select(_ => (Place(random), Tint(random)))];

        public static Area Place(Random random) => new(random.NextSingle() * 600, random.NextSingle() * 360, 20 + random.NextSingle() * 90, 20 + random.NextSingle() * 90);
        /// <summary>
        /// The opacity stays between .3 and 1, so what lies beneath usually shows through.
        /// </summary>
        public static Color Tint(Random random) => new(random.NextSingle(), random.NextSingle(), random.NextSingle(), .3f + .7f * random.NextSingle());

        public void Draw(QuadBatch quads)
        {
            foreach (var (area, color) in All)
            {
                // The four corners go around the area from its minimum, with texture coordinates
                // to match.
                var corners = quads.Add(null);
                corners[0] = new(new(area.X, area.Y, 0), new(0, 0), color.Premultiplied);
                corners[1] = new(new(area.X, area.Max.Y, 0), new(0, 1), color.Premultiplied);
                corners[2] = new(new(area.Max, 0), new(1, 1), color.Premultiplied);
                corners[3] = new(new(area.Max.X, area.Y, 0), new(1, 0), color.Premultiplied);
            }
        }
    }

    [Fact]
    public void Drawing_only_what_changed_gives_the_same_picture_as_drawing_everything()
    {
        // The fixed seed makes the squares and their moves the same on each run.
        var random = new Random(5);
        var squares = new Squares(random);
        var screen = gpu.App.Screen;
        screen.Add(squares);
        Assert.True(gpu.Display.Draw());
        Assert.False(gpu.Display.Draw(), "nothing changed, yet it was drawn");
        for (int i = 0; i < 25; i++)
        {
            int moved = random.Next(squares.All.Count);
            var (from, color) = squares.All[moved];
            var to = Squares.Place(random);
            // The square keeps its index and with it its place in the drawing order.
            squares.All[moved] = (to, color);
            // Both areas are needed: the old one to uncover what was beneath, the new one to show
            // the square.
            screen.Redraw(from);
            screen.Redraw(to);
            gpu.Display.Draw();
        }
        byte[] inParts = Read();
        // Without an area the whole screen is drawn anew, as the picture to compare with.
        screen.Redraw();
        gpu.Display.Draw();
        Assert.Equal(Read(), inParts);
        // The app belongs to the fixture, so the layer must not stay behind for other tests.
        screen.Remove(squares);
    }

    byte[] Read()
    {
        // Four bytes for each pixel, as RGBA.
        byte[] bytes = new byte[gpu.App.Screen.Width * gpu.App.Screen.Height * 4];
        gpu.Window.Gl.ReadPixels<byte>(0, 0, (uint)gpu.App.Screen.Width, (uint)gpu.App.Screen.Height, PixelFormat.Rgba, PixelType.UnsignedByte, bytes);
        return bytes;
    }
}
