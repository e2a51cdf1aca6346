using System.Runtime.InteropServices;

namespace Orvane.Painting;

/// <summary>
/// The page on a large screen has more pixels than its file, and each way there and back makes paint softer. So what looks as it did when the
/// page was opened goes back into the file as it came: only new paint is scaled, and only once.
/// </summary>
public sealed class EarlierPaint
{
    readonly (int Pixel, uint Opened, uint Filed)[] softened;

    /// <param name="file">The painting as it was read; it is gone afterwards.</param>
    /// <param name="page">Opened with it, and not painted on yet.</param>
    /// <returns>null when there was no memory for it, say: the paint gets softer then, but is saved.</returns>
    public static async Task<EarlierPaint?> Compare(Texture file, RenderTexture page)
    {
        using var filed = file;
        try
        {
            var opened = await PaintingSaveUtility.TakePage(page);
            return await Task.Run(() => new EarlierPaint(PixelsOf(opened), PixelsOf(filed)));
        }
        catch (Exception error)
        {
            Log.Exception(error, "EarlierPaint::Compare - the page can't be compared with its file");
            return null;
        }
    }

    EarlierPaint(ReadOnlySpan<uint> opened, ReadOnlySpan<uint> filed)
    {
        int length = opened.Length == filed.Length ? opened.Length : 0, count = 0;        // some files are older, and smaller
        for (int i = 0; i < length; i++)
        {
            count += opened[i] == filed[i] ? 0 : 1;
        }
        softened = new (int, uint, uint)[count];        // half of the page, when it is full of chalk: a list that grows would take three times as much
        for (int i = 0, next = 0; next < count; i++)
        {
            if (opened[i] != filed[i])
            {
                softened[next++] = (i, opened[i], filed[i]);
            }
        }
    }

    /// <param name="image">Taken in the same way, at any later time.</param>
    public void Restore(Texture image)
    {
        var pixels = PixelsOf(image);
        foreach (var (pixel, opened, filed) in softened)
        {
            if (pixels[pixel] == opened)
            {
                pixels[pixel] = filed;
            }
        }
    }

    static Span<uint> PixelsOf(Texture texture) => MemoryMarshal.Cast<byte, uint>(texture.Pixels);
}
