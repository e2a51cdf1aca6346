using System.Numerics;
using SkiaSharp;

namespace Engine;

/// <summary>A drawn glyph in the atlas: its lower left corner from the pen, its size, both in pixels, and its place in the texture.</summary>
readonly record struct GlyphImage(Vector2 Offset, Vector2 Size, Vector2 UvMin, Vector2 UvMax);

/// <summary>
/// Pictures of glyphs in exactly the sizes in which they are shown. When the page is full a larger one begins; the old one goes
/// with the last text that shows letters from it.
/// </summary>
sealed class GlyphAtlas
{
    const int FirstSize = 512, LargestSize = 2048;

    /// <summary>Larger capitals are drawn from pictures of this height.</summary>
    public const float LargestCapital = 500;

    readonly Dictionary<(Face, ushort, bool, float, int), GlyphImage> images = [];
    readonly List<Shelf> shelves = [];
    readonly SKPaint paint = new() { IsAntialias = true, Color = SKColors.White };
    SKCanvas canvas = null!;
    int size = FirstSize, top;

    record struct Shelf(int Y, int Height, int X);

    public GlyphAtlas() => Begin();

    public Texture Page { get; private set; } = null!;

    /// <summary>How finely a pen may stand between two pixels. Small letters need it to keep their distances.</summary>
    public static int PhasesOf(float pixels) => pixels < 24 ? 4 : pixels < 48 ? 2 : 1;

    /// <param name="pixels">Height of a capital.</param>
    /// <param name="phase">The pen's place between two pixels, in parts as fine as <see cref="PhasesOf"/> says.</param>
    public GlyphImage Get(Face face, ushort glyph, bool bold, float pixels, int phase)
    {
        var key = (face, glyph, bold, pixels, phase);
        if (!images.TryGetValue(key, out var image))
        {
            images[key] = image = Draw(face, glyph, bold, pixels, (float)phase / PhasesOf(pixels));
        }
        return image;
    }

    GlyphImage Draw(Face face, ushort glyph, bool bold, float pixels, float shift)
    {
        var ink = face.Bounds(glyph);
        if (ink.IsEmpty)
        {
            return default;
        }
        float thicker = bold ? Face.BoldStroke / 2 : 0;
        ink.Inflate(thicker, thicker);
        int left = (int)MathF.Floor(ink.Left * pixels + shift), right = (int)MathF.Ceiling(ink.Right * pixels + shift);
        int low = (int)MathF.Floor(-ink.Bottom * pixels), high = (int)MathF.Ceiling(-ink.Top * pixels);
        int width = right - left, height = high - low;
        var (x, y) = Reserve(width + 1, height + 1);

        // the page begins with its bottom row, as all textures do
        canvas.Save();
        canvas.ClipRect(new SKRect(x, y, x + width, y + height));
        canvas.Translate(x - left + shift, y - low);
        canvas.Scale(pixels, -pixels);
        face.Draw(canvas, glyph, bold, paint);
        canvas.Restore();
        Page.Upload();
        return new GlyphImage(new Vector2(left, low), new Vector2(width, height),
            new Vector2(x, y) / size, new Vector2(x + width, y + height) / size);
    }

    /// <summary>A free place on the shelf that fits best.</summary>
    (int X, int Y) Reserve(int width, int height)
    {
        int best = -1;
        for (int i = 0; i < shelves.Count; i++)
        {
            if (shelves[i].Height >= height && shelves[i].Height <= height * 5 / 4 + 2
                && shelves[i].X + width <= size && (best < 0 || shelves[i].Height < shelves[best].Height))
            {
                best = i;
            }
        }
        if (best < 0)
        {
            if (top + height > size)
            {
                size = Math.Min(size * 2, LargestSize);
                Begin();
            }
            shelves.Add(new Shelf(top, height, 0));
            top += height;
            best = shelves.Count - 1;
        }
        var shelf = shelves[best];
        shelves[best] = shelf with { X = shelf.X + width };
        return (shelf.X, shelf.Y);
    }

    void Begin()
    {
        byte[] pixels = GC.AllocateArray<byte>(size * size * 4, pinned: true);
        Page = new Texture(size, size, pixels) { Filter = TextureFilter.Linear };
        var bitmap = new SKBitmap();
        unsafe
        {
            fixed (byte* start = pixels)
            {
                bitmap.InstallPixels(new SKImageInfo(size, size, SKColorType.Rgba8888, SKAlphaType.Premul), (nint)start);
            }
        }
        canvas = new SKCanvas(bitmap);
        images.Clear();
        shelves.Clear();
        top = 0;
    }
}
