using SkiaSharp;

namespace ContentTool;

/// <summary>
/// "pages/A/B/C.mirror.svg" covers what must not be seen in a mirror when the sticker turns round, such as a number.
/// The program mirrors that spot within itself beforehand, so the shape has to be the same from left and right.
/// </summary>
static class MirrorMask
{
    const int Size = ColouringPage.Size;

    /// <summary>The drawings that may be the sticker, the best one first.</summary>
    public static string[] DrawingsOf(string mask) => [.. PageFiles.StickerOf(PageOf(mask)), PageOf(mask)];

    public static IEnumerable<Product> Make(Source source)
    {
        using var shape = new Drawing(source).Render(Size, Size);
        byte[] marked = [.. Enumerable.Range(0, Size * Size).Select(i => (byte)(shape.GetPixelSpan()[i * 4 + 3] / 128))];
        int[] columns = [.. Enumerable.Range(0, marked.Length).Where(i => marked[i] > 0).Select(i => i % Size).Distinct().Order()];
        if (columns.Length == 0 || columns[^1] - columns[0] >= columns.Length)
        {
            throw source.Error(1, "a mirror mask covers one spot, with no free column in it");
        }
        var page = source with { Path = PageOf(source.Path) };
        yield return new Product(StickerFiles.Texture(page, "mirror_mask_1024"),
            PngFile.Encode(Size, Size, marked, [SKColors.Black, SKColors.White]));

        string path = DrawingsOf(source.Path).FirstOrDefault(source.With.ContainsKey) ?? throw source.Error(1, $"there is no '{page.Path}'");
        var drawn = source with { Path = path, Bytes = source.With[path] };
        using var picture = StickerPictures.Picture(path == page.Path ? StickerPictures.OnCard(drawn) : new Drawing(drawn));
        using var mirrored = picture.Copy();
        int step = Size / picture.Width, across = (columns[0] + columns[^1]) / step;
        for (int y = 0; y < picture.Height; y++)
        {
            for (int x = 0; x < picture.Width; x++)
            {
                if (marked[(y * Size + x) * step] > 0)
                {
                    mirrored.SetPixel(across - x, y, picture.GetPixel(x, y));
                }
            }
        }
        yield return new Product(StickerFiles.Thumbnail(page, "mirrored"), PngFile.Encode(mirrored));
    }

    static string PageOf(string mask) => mask.Replace(".mirror.svg", ".svg");
}
