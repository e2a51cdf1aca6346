/*
 * Shapes text with HarfBuzz and draws the outlines with Skia, both from one typeface. The two work
 * in font units, as the font's size is its units per em, and results are divided by the height of
 * a capital to match the other faces. Shape reuses one buffer, so two calls must not overlap.
 */
using System.Numerics;
using System.Runtime.InteropServices;
using HarfBuzzSharp;
using SkiaSharp;
using Buffer = HarfBuzzSharp.Buffer;

namespace Engine;

/// <summary>A font of the system, for scripts that the program's own typeface doesn't have.</summary>
sealed class SystemFace : Face
{
    readonly SKFont font;
    readonly Font shaper;
    readonly Buffer buffer = new();
    readonly float unit;        // font units in the height of a capital
    readonly float thicker;     // some fonts come in one thin weight only

    public SystemFace(SKTypeface typeface)
    {
        font = new SKFont(typeface, typeface.UnitsPerEm) { Hinting = SKFontHinting.None, LinearMetrics = true };
        // Fonts that don't state the height of their capitals are taken to have .7 of an em.
        unit = font.Metrics.CapHeight > 0 ? font.Metrics.CapHeight : typeface.UnitsPerEm * .7f;

        thicker = typeface.FontWeight < (int)SKFontStyleWeight.SemiBold ? .045f : 0;

        // table by table: fonts for Chinese hold many megabytes that shaping never reads
        shaper = new Font(new HarfBuzzSharp.Face((_, tag) => Table(typeface, tag)) { UnitsPerEm = typeface.UnitsPerEm });
        shaper.SetFunctionsOpenType();
    }

    public override bool Has(int character) => font.GetGlyph(character) != 0;

    public override void Shape(ReadOnlySpan<char> text, int start, int length, bool rightToLeft, List<Glyph> glyphs)
    {
        buffer.ClearContents();
        // The whole text goes along, so clusters count from its start and the neighbours of the
        // piece can influence its shapes.
        buffer.AddUtf16(text, start, length);
        buffer.GuessSegmentProperties();
        // Guessing fills in script and language; the direction is the caller's, who has already
        // resolved it.
        buffer.Direction = rightToLeft ? Direction.RightToLeft : Direction.LeftToRight;
        shaper.Shape(buffer);
        var infos = buffer.GetGlyphInfoSpan();
        var places = buffer.GetGlyphPositionSpan();
        for (int i = 0; i < infos.Length; i++)
        {
            glyphs.Add(new Glyph((ushort)infos[i].Codepoint, (int)infos[i].Cluster,
                places[i].XAdvance / unit, new Vector2(places[i].XOffset, places[i].YOffset) / unit));
        }
    }

    public override SKRect Bounds(int glyph)
    {
        using var path = font.GetGlyphPath((ushort)glyph);
        var ink = path?.TightBounds ?? SKRect.Empty;
        if (!ink.IsEmpty)
        {
            // Only half of the stroke lies outside the outline. With a unit of 700 and .045 that
            // is 15.75 on each side.
            ink.Inflate(thicker / 2 * unit, thicker / 2 * unit);
        }
        return new SKRect(ink.Left / unit, ink.Top / unit, ink.Right / unit, ink.Bottom / unit);
    }

    public override void Draw(SKCanvas canvas, int glyph, bool bold, SKPaint paint)
    {
        canvas.Scale(1 / unit);
        paint.StrokeWidth = (thicker + (bold ? BoldStroke : 0)) * unit;
        // Skia draws a stroke of width 0 as a hairline, so without extra weight the outline is
        // only filled.
        paint.Style = paint.StrokeWidth > 0 ? SKPaintStyle.StrokeAndFill : SKPaintStyle.Fill;
        using var path = font.GetGlyphPath((ushort)glyph);
        if (path != null)
        {
            canvas.DrawPath(path, paint);
        }
    }

    static Blob Table(SKTypeface typeface, Tag tag)
    {
        if (!typeface.TryGetTableData(tag, out byte[]? bytes) || bytes == null)
        {
            return Blob.Empty;
        }
        // The blob holds a bare pointer, and the garbage collector may move a managed array. The
        // copy lives until the blob releases it.
        nint copy = Marshal.AllocHGlobal(bytes.Length);
        Marshal.Copy(bytes, 0, copy, bytes.Length);
        return new Blob(copy, bytes.Length, MemoryMode.ReadOnly, () => Marshal.FreeHGlobal(copy));
    }
}
