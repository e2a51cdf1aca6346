using System.Numerics;
using Tests;

namespace EngineTests;

public sealed class PaintingTests : IDisposable
{
    readonly TestApp test = new();
    readonly TestScreen screen;
    readonly Gpu gpu;

    public PaintingTests() => gpu = (screen = new TestScreen(test.App)).Gpu;

    public void Dispose()
    {
        screen.Dispose();
        test.Dispose();
    }

    [Fact]
    public void Copies_keep_every_byte_and_the_bottom_row_below()
    {
        byte[] noise = new byte[33 * 21 * 4];
        new Random(3).NextBytes(noise);
        var source = new Texture(33, 21, [.. noise]);
        RenderTexture first = new(gpu, 33, 21), second = new(gpu, 33, 21);

        first.Copy(source);
        second.Copy(first);

        Assert.Equal(noise, second.Read().Pixels.ToArray());
        Assert.Equal(noise[^4..], second.Read(32, 20, 1, 1).Pixels.ToArray());
    }

    [Fact]
    public void Painting_can_be_nested_and_goes_on_where_it_was()
    {
        RenderTexture page = new(gpu, 10, 10), sparkles = new(gpu, 4, 4);
        page.Clear(Color.White);
        sparkles.Clear(Color.Black);

        page.Begin();
        Fill(new Area(0, 0, .5f, .5f), Color.Parse("#E4572E"));
        sparkles.Begin();
        Fill(new Area(.5f, 0, .5f, 1), Color.Parse("#FF0000"));
        sparkles.End();
        Fill(new Area(.9f, .9f, .1f, .1f), Color.Parse("#102030"));
        page.End();

        var read = page.Read();
        Assert.Equal(("#E4572E", "#FFFFFF", "#102030"), ($"{read.GetPixel(4, 4)}", $"{read.GetPixel(5, 4)}", $"{read.GetPixel(9, 9)}"));
        var glitter = sparkles.Read();
        Assert.Equal(("#000000", "#FF0000"), ($"{glitter.GetPixel(1, 3)}", $"{glitter.GetPixel(2, 0)}"));
    }

    [Fact]
    public void A_soft_brush_leaves_the_page_opaque()
    {
        var brush = new Material(new Shader("Brush", "#blend alpha\n#fragment\nvoid main() { result = texture(_MainTex, uv) * tint; }"));
        var page = new RenderTexture(gpu, 4, 4);
        page.Clear(Color.White);

        page.Begin();
        Fill(new Area(0, 0, 1, 1), Color.Parse("#00000080"), brush);
        page.End();

        Assert.Equal("#7F7F7F", page.Read().GetPixel(1, 1).ToString());
    }

    [Fact]
    public void A_painted_page_is_shown_anew_only_where_it_was_painted()
    {
        var eye = new SceneObject("Camera").Add<Camera>();
        (eye.Orthographic, eye.Size, eye.Transform.Position) = (true, .5f, new Vector3(0, 0, -1));
        var page = new RenderTexture(gpu, 400, 400);
        page.Clear(Color.White);
        var sheet = new SceneObject("Sheet").Add<SpriteRenderer>();
        (sheet.Texture, sheet.Size) = (page, Vector2.One);
        var watcher = new Watcher();
        test.App.Screen.Add(watcher);
        screen.Display.Draw();

        page.Begin();
        Fill(new Area(.25f, .5f, .1f, .1f), Color.Black);
        page.End();
        screen.Display.Draw();

        var expected = new Area(120 + 100, 200, 40, 40);
        Assert.Equal(expected, watcher.Drawn.Intersect(expected));
        Assert.InRange(watcher.Drawn.Width * watcher.Drawn.Height, 1600, 2500);
    }

    void Fill(Area area, Color color, Material? material = null)
    {
        var corners = gpu.Quads.Add(material, null);
        for (int i = 0; i < 4; i++)
        {
            var corner = new Vector2(i / 2, i is 1 or 2 ? 1 : 0);
            corners[i] = new QuadVertex(new Vector3(area.Min + area.Size * corner, 0), corner, color.Packed);
        }
    }

    sealed class Watcher : IScreenLayer
    {
        public Area Drawn;
        public void Draw(QuadBatch quads) => Drawn = quads.Clip;
    }
}
