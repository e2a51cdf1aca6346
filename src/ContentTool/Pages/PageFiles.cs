using System.Xml.Linq;
using SkiaSharp;

namespace ContentTool;

/// <summary>What the colouring screen needs of "pages/A/B/C.svg".</summary>
static class PageFiles
{
    const int Size = ColouringPage.Size;
    const string SmallLines = "ui_line";
    static readonly SKColor Ink = SKColor.Parse("#4A2C40");

    /// <summary>What the magic brush finds where nothing is drawn: white would look as if it did not work.</summary>
    static readonly SKColor Air = SKColor.Parse("#DCEFF0");

    /// <summary>And where something white is drawn: the lightest that it paints.</summary>
    static readonly SKColor Ivory = SKColor.Parse("#F3E9DA");

    /// <summary>Where the page's drawing in cut paper may lie.</summary>
    public static string[] StickerOf(string page) => ["stickers" + page[page.IndexOf('/')..], "props" + page[page.IndexOf('/')..]];

    public static IEnumerable<Product> Make(Source source)
    {
        var files = OfPage(source, new ColouringPage(source)).ToList();
        var small = files.Find(file => file.Path == StickerFiles.Texture(source, SmallLines))!;
        return [.. files, small with { Path = StickerFiles.Thumbnail(source, SmallLines) },
            .. source.With.Count == 0 ? StickerPictures.Make(source, StickerPictures.OnCard(source)) : []];
    }

    /// <summary>What it takes to colour a page.</summary>
    public static IEnumerable<Product> OfPage(Source source, ColouringPage page)
    {
        yield return new Product(StickerFiles.Texture(source, "line_art_alpha"), LineArt(page.Lines, page.Lights, step: 1));
        yield return new Product(StickerFiles.Texture(source, SmallLines), LineArt(Bolder(page.Lines), page.Lights, step: 2));
        yield return new Product(StickerFiles.Texture(source, "fill_regions_1024"),
            PngFile.Encode(Size, Size, page.Map, RegionColours(page.Regions.Count)));
        yield return new Product(StickerFiles.Texture(source, "color"), Colours(source, page));
    }

    /// <summary>Ink on nothing. The first colours of the palette are ever denser ink, the last ones ever more light in it.</summary>
    /// <param name="step">How many pixels of the page become one.</param>
    static byte[] LineArt(byte[] lines, byte[] highlights, int step)
    {
        const int inks = 192, lights = 256 - inks;
        var palette = new SKColor[256];
        for (int i = 0; i < inks; i++)
        {
            palette[i] = Ink.WithAlpha((byte)(255 * i / (inks - 1)));
        }
        for (int i = 0; i < lights; i++)
        {
            palette[inks + i] = Mix(Ink, SKColors.White, (i + 1f) / lights);
        }
        int size = Size / step;
        byte[] pixels = new byte[size * size];
        for (int i = 0; i < pixels.Length; i++)
        {
            int light = Mean(highlights, i), ink = Mean(lines, i);
            pixels[i] = (byte)(light >= 4 ? inks + light * (lights - 1) / 255 : (ink * (inks - 1) + 127) / 255);
        }
        return PngFile.Encode(size, size, pixels, palette);

        int Mean(byte[] values, int i)
        {
            int sum = 0, corner = i / size * step * Size + i % size * step;
            for (int y = 0; y < step; y++)
            {
                for (int x = 0; x < step; x++)
                {
                    sum += values[corner + y * Size + x];
                }
            }
            return sum / (step * step);
        }
    }

    /// <summary>A thumbnail is shown at a sixth of the page's size, where the page's own lines would be thin and grey.</summary>
    static byte[] Bolder(byte[] lines)
    {
        (int X, int Y)[] pen = [(2, 0), (-2, 0), (0, 2), (0, -2), (1, 1), (1, -1), (-1, 1), (-1, -1)];
        byte[] bold = [.. lines];
        for (int i = 0; i < bold.Length; i++)
        {
            foreach (var (x, y) in pen)
            {
                bold[i] = Math.Max(bold[i], lines[Math.Clamp(i / Size + y, 0, Size - 1) * Size + Math.Clamp(i % Size + x, 0, Size - 1)]);
            }
        }
        return bold;
    }

    /// <summary>
    /// Far apart for the eye, and two steps of blue apart for the program. The bare paper is clear, since the same file cuts out clothes.
    /// </summary>
    static SKColor[] RegionColours(int count) =>
        [SKColors.Transparent, .. Enumerable.Range(1, count - 1)
            .Select(i => new SKColor((byte)(60 + i * 67 % 196), (byte)(60 + i * 151 % 196), (byte)(2 * i)))];

    /// <summary>The page in its own colours: the sticker without its border, so that the magic brush uncovers cut paper.</summary>
    static byte[] Colours(Source source, ColouringPage page)
    {
        using var picture = page.Drawing.Render(Size, Size, Air, xml => Part(xml, "lines")?.Remove());
        if (source.With.FirstOrDefault() is ({ } path, var sticker))
        {
            using var art = new Drawing(source with { Path = path, Bytes = sticker }).Render(Size, Size, default, xml =>
            {
                Part(xml, "card")?.Remove();

                // a whole scene is a postcard as a sticker: its picture stands smaller inside a frame
                Part(xml, "art")?.Elements().Attributes("transform").Remove();
            });
            using var canvas = new SKCanvas(picture);
            using var paint = new SKPaint { ColorFilter = SKColorFilter.CreateTable(UpTo(255), UpTo(Ivory.Red), UpTo(Ivory.Green), UpTo(Ivory.Blue)) };
            canvas.DrawBitmap(art, 0, 0, SKSamplingOptions.Default, paint);
        }
        return PngFile.Encode(picture);

        static byte[] UpTo(byte most) => [.. Enumerable.Range(0, 256).Select(value => (byte)Math.Min(value, most))];
    }

    static XElement? Part(XDocument drawing, string id) => drawing.Descendants().FirstOrDefault(e => (string?)e.Attribute("id") == id);

    static SKColor Mix(SKColor a, SKColor b, float t) =>
        new((byte)(a.Red + (b.Red - a.Red) * t), (byte)(a.Green + (b.Green - a.Green) * t), (byte)(a.Blue + (b.Blue - a.Blue) * t));
}
