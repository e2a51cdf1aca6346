using System.Runtime.InteropServices;

namespace Orvane.DressUp;

/// <summary>
/// The colours that a page was drawn with, in place of what the child has left white. Each region decides for itself: one that is mostly painted
/// stays as the child knows it, with the gaps that every hand leaves; one that is mostly white is as it was drawn, with the child's dabs on it.
/// </summary>
static class DrawnColours
{
    /// <summary>Less ink is paper, speckled by the file's packing. The palette's own white has more.</summary>
    const int Paper = 12;

    /// <summary>From a pixel to half of those around it; the others lie opposite.</summary>
    static readonly (int X, int Y)[] around = [(4, 0), (3, 3), (0, 4), (-3, 3)];

    /// <param name="regions">Each has a blue of its own.</param>
    public static void FillIn(Span<byte> painting, int width, int height, Texture regions, Texture drawn)
    {
        using NativeBytes map = regions.Lend(width, height), filled = drawn.Lend(width, height);
        Span<Color32> paint = Pixels(painting), region = Pixels(map.Bytes), result = Pixels(filled.Bytes);
        Span<int> painted = stackalloc int[byte.MaxValue + 1];      // above 0 where three fifths of the region are
        painted.Clear();
        for (int i = 0; i < paint.Length; i++)
        {
            painted[region[i].B] += InkOf(paint[i]) < Paper ? -3 : 2;
        }
        for (int i = 0; i < paint.Length; i++)
        {
            if (painted[region[i].B] > 0)
            {
                result[i] = paint[i];
            }
            else if (InkOf(paint[i]) >= Paper)
            {
                result[i] = Over(result[i], paint, i, width);
            }
        }
        filled.Bytes.CopyTo(painting);
    }

    /// <summary>
    /// At the rim of a stroke and between the grains of a crayon the paint is half white. How much of it is there is told by the paint nearby,
    /// and the drawing takes the place of the white.
    /// </summary>
    static Color32 Over(Color32 drawn, ReadOnlySpan<Color32> paint, int at, int width)
    {
        var own = paint[at];
        int ink = InkOf(own), least = ink, most = ink, between = ink, sum = ink;
        foreach (var (x, y) in around)
        {
            int way = y * width + x;
            int one = InkOf(paint[Math.Min(at + way, paint.Length - 1)]), other = InkOf(paint[Math.Max(at - way, 0)]);
            (least, most) = (Math.Min(least, Math.Min(one, other)), Math.Max(most, Math.Max(one, other)));
            (between, sum) = (Math.Max(between, Math.Min(one, other)), sum + one + other);
        }
        if (sum < Paper * (2 * around.Length + 1))
        {
            return drawn;       // a speckle
        }
        int full = least < Paper ? most : between;      // pale paint beside a strong one isn't thin
        return new Color32(Mix(own.R, drawn.R), Mix(own.G, drawn.G), Mix(own.B, drawn.B));

        byte Mix(byte painted, byte beneath) => (byte)Math.Max(0, painted - (byte.MaxValue - beneath) * (full - ink) / full);
    }

    static int InkOf(Color32 colour) => byte.MaxValue - Math.Min(colour.R, Math.Min(colour.G, colour.B));

    static Span<Color32> Pixels(Span<byte> bytes) => MemoryMarshal.Cast<byte, Color32>(bytes);
}
