using System.Numerics;
using SkiaSharp;

namespace Engine;

/// <summary>One drawn letter (or a part or a pair of letters) of a line, measured in heights of a capital.</summary>
/// <param name="Cluster">The place in the text that it belongs to.</param>
readonly record struct Glyph(ushort Id, int Cluster, float Advance, Vector2 Offset);

/// <summary>
/// A typeface. Everything is measured in heights of a capital, so that faces of different makers stand well beside each other.
/// </summary>
abstract class Face
{
    /// <summary>How much thicker bold strokes are.</summary>
    public const float BoldStroke = .055f;

    public abstract bool Has(int character);

    /// <summary>Adds the glyphs of a piece of the text, from left to right as they will stand.</summary>
    public abstract void Shape(ReadOnlySpan<char> text, int start, int length, bool rightToLeft, List<Glyph> glyphs);

    /// <summary>The glyph's ink about its pen point, y downwards.</summary>
    public abstract SKRect Bounds(int glyph);

    public abstract void Draw(SKCanvas canvas, int glyph, bool bold, SKPaint paint);
}
