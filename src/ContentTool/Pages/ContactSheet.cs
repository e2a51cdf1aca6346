using Engine;
using SkiaSharp;

namespace ContentTool;

/// <summary>All pages and stickers of a pack on one picture, as the program gets them.</summary>
static class ContactSheet
{
    const int Cell = 240, Gap = 12, Label = 22, Columns = 8;
    static readonly SKColor Stage = SKColor.Parse("#B9D6D2");

    public static void Save(AssetPack pack, string file)
    {
        // below each other: the empty page and, where it has them, its own colours and its sticker
        string[] names = [.. pack.Paths.Where(p => p.EndsWith("_ui_512.png") && p.StartsWith("Thumbnails/")).Select(p => p[..^"_ui_512.png".Length]).Order()];
        int rows = (names.Length + Columns - 1) / Columns, height = 2 * (Cell + Gap) + Label;
        using var sheet = new SKBitmap(Columns * (Cell + Gap) + Gap, rows * height + Gap);
        using var canvas = new SKCanvas(sheet);
        using var font = new SKFont(SKTypeface.Default, 15);
        using var ink = new SKPaint { Color = SKColor.Parse("#4A2C40"), IsAntialias = true };
        canvas.Clear(SKColors.White);
        for (int i = 0; i < names.Length; i++)
        {
            string core = "Core/IPs" + names[i]["Thumbnails".Length..];
            float x = Gap + i % Columns * (Cell + Gap), y = Gap + i / Columns * height;
            canvas.DrawText(names[i].Replace("Thumbnails/", "").Replace("Textures/tex_", ""), x, y + 14, SKTextAlign.Left, font, ink);
            Place(canvas, pack, names[i] + "_ui_line.png", null, x, y + Label);
            Place(canvas, pack, names[i] + "_ui_512.png", names[i] + "_mask_512.png", x, y + Label + Cell);
        }
        using var stream = File.Create(file);
        stream.Write(PngFile.Encode(sheet));
    }

    static void Place(SKCanvas canvas, AssetPack pack, string path, string? mask, float x, float y)
    {
        var place = SKRect.Create(x, y, Cell, Cell);
        using var ground = new SKPaint { Color = mask == null ? SKColors.White : Stage };
        canvas.DrawRect(place, ground);
        if (pack.Read(path) is not { } bytes)
        {
            return;
        }
        using var layer = new SKPaint();
        canvas.SaveLayer(layer);
        Draw(bytes, SKBlendMode.SrcOver);
        if (mask != null && pack.Read(mask) is { } shape)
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
