/*
 * Checks painting into render textures: copying, drawing quads between Begin and End, nesting, and
 * what the screen redraws afterwards. The constructor takes the Gpu from the test screen, and the
 * tests share both. Most tests paint through Fill, which places a quad in fractions of the page,
 * and then compare pixels read back from the page. Two others look at the processor cores used by
 * the render threads and at the clip area of a redraw.
 */
using System.Numerics;

namespace EngineTests;

public sealed class PaintingTests : IDisposable
{
    readonly TestApp test = new();
    readonly TestScreen screen;
    readonly Gpu gpu;

    /// <summary>
    /// The screen is built on the app, so it is made after it and disposed before it.
    /// </summary>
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
        // The texture gets its own copy of the noise, so the expected bytes can't change with it.
        var source = new Texture(33, 21, [.. noise]);
        RenderTexture first = new(gpu, 33, 21), second = new(gpu, 33, 21);

        first.Copy(source);
        second.Copy(first);

        Assert.Equal(noise, second.Read().Pixels.ToArray());
        // The last four bytes belong to column 32 of row 20, so row 0 is the top one in memory and
        // in Read.
        Assert.Equal(noise[^4..], second.Read(32, 20, 1, 1).Pixels.ToArray());
    }

    [Fact]
    public void A_copy_of_another_size_replaces_what_was_there_also_where_it_is_clear()
    {
        var source = new Texture(2, 2, [255, 0, 0, 255, 0, 255, 0, 255, 0, 0, 255, 255, 0, 0, 0, 0]) { Filter = TextureFilter.Linear };
        var page = new RenderTexture(gpu, 8, 8);
        // White beforehand shows whether the clear fourth pixel really replaces the page or is
        // only blended over it.
        page.Clear(Color.White);

        page.Copy(source);

        // The corners are unmixed in spite of the linear filter: pixel 0 of 8 has its centre at .5
        // / 8 * 2 = .125 source pixels, outside the first source centre at .5.
        Assert.Equal([new Color(1, 0, 0), new Color(0, 1, 0), new Color(0, 0, 1), new Color(0, 0, 0, 0)],
            [page.GetPixel(0, 0), page.GetPixel(7, 0), page.GetPixel(0, 7), page.GetPixel(7, 7)]);
    }

    [Fact]
    public void A_packed_picture_has_the_same_pixels_before_and_after_the_card_took_them()
    {
        var picture = Texture.Packed(new Texture(1, 2, [1, 2, 3, 255, 4, 5, 6, 255]).EncodePng());
        Assert.Equal("#040506", picture.GetPixel(0, 1).ToString());

        // GetPixel above worked from the packed file alone. After Bind the same pixels must still
        // be readable.
        picture.Bind(gpu);

        Assert.Equal(("#010203", "#040506"), (picture.GetPixel(0, 0).ToString(), picture.GetPixel(0, 1).ToString()));
        Assert.Equal([1, 2, 3, 255, 4, 5, 6, 255], picture.Pixels.ToArray());
    }

    [Fact]
    public void What_is_left_out_of_a_small_picture_can_not_be_seen_and_comes_back_when_it_grows()
    {
        const int side = 96;
        byte[] noise = new byte[side * side * 4];
        new Random(5).NextBytes(noise);
        // Starts at 3 to touch alpha bytes only, so the picture is opaque and its colours stay
        // random.
        for (int i = 3; i < noise.Length; i += 4)
        {
            noise[i] = 255;
        }
        byte[] file = new Texture(side, side, noise).EncodePng();
        Texture whole = Texture.Packed(file), spared = Texture.Packed(file);
        var page = new RenderTexture(gpu, 100, 100);
        // The sizes grow step by step, and the final 12 checks a small drawing after a large one
        // has been needed.
        foreach (int size in new[] { 9, 17, 24, 31, 40, 52, 55, 64, 90, 12 })
        {
            // This first drawing announces the size that is needed. The comparison has to wait
            // until the unpacking it may have started is complete.
            Draw(spared, size, new Vector2(size));
            SpinWait.SpinUntil(() => spared.Unpack().IsCompleted);      // a worker is at it
            Assert.Equal(Draw(whole, size, Texture.AnySpan), Draw(spared, size, new Vector2(size)));
        }

        byte[] Draw(Texture picture, int size, Vector2 span)
        {
            page.Clear(Color.White);
            page.Begin();
            var corners = gpu.Quads.Add(null, picture, 1, null, span);
            for (int i = 0; i < 4; i++)
            {
                var corner = QuadBatch.Corners[i];
                // Positions are fractions of the 100 pixel page, so size 24 reaches from 0 to .24
                // and covers 24 by 24 pixels. The full uint is opaque white, which leaves the
                // picture's colours as they are.
                corners[i] = new QuadVertex(new Vector3(corner * size / 100, 0), corner, uint.MaxValue);
            }
            page.End();
            return page.Read().Pixels.ToArray();
        }
    }

    [Theory]
    [InlineData("the window")]
    [InlineData("many dabs")]
    public void The_software_renderer_shares_one_core_for_small_drawings_and_has_all_again_for_a_large_one(string large)
    {
        // The pattern needs at least two render threads; otherwise the test ends here without
        // checking anything.
        if (gpu.Threads.Ids is not [var thread, _, ..])
        {
            return;     // a graphics card, or one core
        }
        var page = new RenderTexture(gpu, 100, 100);
        // Ten frames of small work, 2500 pixels painted and a 50 by 50 area redrawn, come before
        // the check that the thread is limited to one core.
        for (int frame = 0; frame < 10; frame++)
        {
            Paint(dabs: 1);
            test.App.Screen.Redraw(new Area(0, 0, 50, 50));
            screen.Display.Draw();
        }
        // A single core is listed as a plain number such as 3, which parses. A range such as 0-7
        // does not.
        Assert.True(int.TryParse(CoresOf($"task/{thread}"), out _));

        if (large == "many dabs")
        {
            // A hundred dabs of 50 by 50 pixels make 250000 painted pixels, so the amount of
            // painting counts and not the page's size.
            Paint(dabs: 100);
        }
        else
        {
            test.App.Screen.Redraw();
            screen.Display.Draw();
        }
        // The thread must be allowed the same cores as the process itself, whatever the machine
        // grants to that.
        Assert.Equal(CoresOf("."), CoresOf($"task/{thread}"));

        void Paint(int dabs)
        {
            page.Begin();
            for (int i = 0; i < dabs; i++)
            {
                Fill(new Area(0, 0, .5f, .5f), Color.Black);
            }
            page.End();
        }

        // Reads Linux's /proc, where the label and the list of cores are separated by a tab. With
        // "." the path leads to the status of the process.
        static string CoresOf(string task) =>
            File.ReadLines($"/proc/self/{task}/status").First(line => line.StartsWith("Cpus_allowed_list")).Split('\t')[1];
    }

    [Fact]
    public void Painting_can_be_nested_and_goes_on_where_it_was()
    {
        RenderTexture page = new(gpu, 10, 10), sparkles = new(gpu, 4, 4);
        page.Clear(Color.White);
        sparkles.Clear(Color.Black);

        page.Begin();
        Fill(new Area(0, 0, .5f, .5f), Color.Parse("#E4572E"));
        // Begins a second page while the first is still open. Its End must return to the first, or
        // the last Fill would land in the wrong picture.
        sparkles.Begin();
        Fill(new Area(.5f, 0, .5f, 1), Color.Parse("#FF0000"));
        sparkles.End();
        Fill(new Area(.9f, .9f, .1f, .1f), Color.Parse("#102030"));
        page.End();

        var read = page.Read();
        // Half of 10 pixels covers columns 0 to 4, so 4 is painted and 5 is still white. On the
        // sparkles, half of 4 starts at column 2.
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

        // Alpha 0x80 is 128 of 255, so white keeps 255 - 128 = 127, or 0x7F.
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
        // The first drawing shows the whole sheet, so that the second has only the new dab to
        // show.
        screen.Display.Draw();

        page.Begin();
        Fill(new Area(.25f, .5f, .1f, .1f), Color.Black);
        page.End();
        screen.Display.Draw();

        // The view is one unit high, so the sheet takes 400 pixels and starts at (640 - 400) / 2 =
        // 120. The dab starts at .25 * 400 = 100 and .5 * 400 = 200 within it.
        var expected = new Area(120 + 100, 200, 40, 40);
        Assert.Equal(expected, watcher.Drawn.Intersect(expected));
        // The dab itself is 40 * 40 = 1600 pixels; up to 2500 leaves room for a small margin
        // around it.
        Assert.InRange(watcher.Drawn.Width * watcher.Drawn.Height, 1600, 2500);
    }

    /// <summary>
    /// Area is in fractions of the page, from 0 to 1. Must be called between Begin and End, as the
    /// quad goes to the page that was begun last and not yet ended.
    /// </summary>
    void Fill(Area area, Color color, Material? material = null)
    {
        var corners = gpu.Quads.Add(material, null);
        for (int i = 0; i < 4; i++)
        {
            var corner = QuadBatch.Corners[i];
            corners[i] = new QuadVertex(new Vector3(area.Min + area.Size * corner, 0), corner, color.Packed);
        }
    }

    sealed class Watcher : IScreenLayer
    {
        /// <summary>
        /// Holds the clip of the latest drawing only, since Draw overwrites it.
        /// </summary>
        public Area Drawn;
        public void Draw(QuadBatch quads) => Drawn = quads.Clip;
    }
}
