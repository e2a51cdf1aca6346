/*
 * Lays the thumbnails among the given products out as a grid in one PNG. Save takes its names from
 * the paths that end in "_ui_512.png" and gives each a label; Place then draws the line picture
 * and, directly below it, the picture cut out by its mask. A line picture or mask that is missing
 * raises no error.
 */
using SkiaSharp;

namespace ContentTool;

/// <summary>All pages and stickers on one picture, as the program gets them.</summary>
static class ContactSheet
{
    const int Cell = 240, Gap = 12, Label = 22, Columns = 10;
    static readonly SKColor Stage = SKColor.Parse("#B9D6D2");

    public static void Save(IEnumerable<Product> content, string file)
    {
        // Two thumbnails with the same path throw here.
        var thumbnails = content.Where(p => p.Path.StartsWith("Thumbnails/")).ToDictionary(p => p.Path, p => p.Bytes);

        // below each other: the empty page and its sticker
        string[] names = [.. thumbnails.Keys.Where(p => p.EndsWith("_ui_512.png")).Select(p => p[..^"_ui_512.png".Length]).Order()];
        // Rounds up: 11 names take 2 rows. A row is 2 * (240 + 12) + 22 = 526 pixels high; the two
        // pictures touch, so both gaps lie below them.
        int rows = (names.Length + Columns - 1) / Columns, height = 2 * (Cell + Gap) + Label;
        using var sheet = new SKBitmap(Columns * (Cell + Gap) + Gap, rows * height + Gap);
        using var canvas = new SKCanvas(sheet);
        using var font = new SKFont(SKTypeface.Default, 15);
        using var ink = new SKPaint { Color = SKColor.Parse("#4A2C40"), IsAntialias = true };
        canvas.Clear(SKColors.White);
        for (int i = 0; i < names.Length; i++)
        {
            float x = Gap + i % Columns * (Cell + Gap), y = Gap + i / Columns * height;
            canvas.DrawText(names[i].Replace("Thumbnails/", "").Replace("Textures/tex_", ""), x, y + 14, SKTextAlign.Left, font, ink);
            Place(canvas, thumbnails, names[i] + "_ui_line.png", null, x, y + Label);
            Place(canvas, thumbnails, names[i] + "_ui_512.png", names[i] + "_mask_512.png", x, y + Label + Cell);
        }
        using var stream = File.Create(file);
        stream.Write(PngFile.Encode(sheet));
    }

    static void Place(SKCanvas canvas, Dictionary<string, byte[]> thumbnails, string path, string? mask, float x, float y)
    {
        var place = SKRect.Create(x, y, Cell, Cell);
        using var ground = new SKPaint { Color = mask == null ? SKColors.White : Stage };
        canvas.DrawRect(place, ground);
        // The ground is drawn already, so a missing picture leaves a plain square.
        if (thumbnails.GetValueOrDefault(path) is not { } bytes)
        {
            return;
        }
        using var layer = new SKPaint();
        // DstIn scales all that its layer holds by the alpha of the mask. Without a layer of its
        // own, the picture's ground would be cut away too.
        canvas.SaveLayer(layer);
        Draw(bytes, SKBlendMode.SrcOver);
        if (mask != null && thumbnails.GetValueOrDefault(mask) is { } shape)
        {
            Draw(shape, SKBlendMode.DstIn);
        }
        canvas.Restore();

        void Draw(byte[] picture, SKBlendMode mode)
        {
            using var image = SKImage.FromEncodedData(picture);
            using var paint = new SKPaint { BlendMode = mode };
            canvas.DrawImage(image, place, new SKSamplingOptions(SKFilterMode.Linear, SKMipmapMode.Linear), paint);
        }
    }
}
