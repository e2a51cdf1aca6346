/*
 * Draws the letters of an alphabet as pen strokes and makes each one only when it is first asked
 * for. Has and Shape both go through Find, which returns a known id or lets Make or Compose build
 * the letter and appends it to a list. The id is the place in that list, so Bounds and Draw take
 * only ids that Shape gave out before. Inside, a capital is 100 units high; what goes out is
 * divided by that.
 */
using System.Numerics;
using HarfBuzzSharp;
using SkiaSharp;

namespace Engine;

/// <summary>The program's own typeface, drawn with a round pen. It looks the same on every machine.</summary>
sealed class StrokeFace : Face
{
    const float CapitalHeight = 100;
    const char Missing = '\uFFFD';

    readonly Alphabet alphabet;
    readonly Dictionary<char, LetterShape> shapes = [];
    readonly Dictionary<char, string> accents = [];
    /// <summary>
    /// Keyed by Like, not by the character itself, so 'é' uses the distances of 'e'.
    /// </summary>
    readonly Dictionary<(char, char), float> kerning = [];
    readonly Dictionary<char, ushort> ids = [];
    /// <summary>
    /// Only ever appended to, since a glyph id is an index into it.
    /// </summary>
    readonly List<Letter> letters = [];

    /// <param name="Like">The plain letter whose distances to others it keeps.</param>
    sealed record Letter(char Like, float Advance, SKPath Strokes, SKPath Thin);

    public StrokeFace(Alphabet alphabet)
    {
        this.alphabet = alphabet;
        foreach (var shape in alphabet.Letters)
        {
            shapes[shape.Text[0]] = shape;
        }
        foreach (var accent in alphabet.Accents)
        {
            accents[accent.Mark[0]] = accent.Strokes;
        }
        foreach (var pair in alphabet.Kerning)
        {
            // Both sides are sets of characters: "AV" and "TY" give the four pairs AT, AY, VT and
            // VY. A later entry replaces an earlier one for the same pair.
            foreach (char first in pair.First)
            {
                foreach (char second in pair.Second)
                {
                    kerning[(first, second)] = pair.Distance;
                }
            }
        }
    }

    /// <summary>
    /// Asking also makes the letter and keeps it. Characters beyond U+FFFF are refused before the
    /// cast could cut them down to another one.
    /// </summary>
    public override bool Has(int character) => character <= char.MaxValue && Find((char)character) != null;

    public override void Shape(ReadOnlySpan<char> text, int start, int length, bool rightToLeft, List<Glyph> glyphs)
    {
        char before = '\0';
        for (int i = 0; i < length; i++)
        {
            // Glyphs have to come out from left to right, so text that runs the other way is read
            // from its end: start 4 and length 3 give 6, 5, 4. The glyph keeps this index as its
            // cluster.
            int at = rightToLeft ? start + length - 1 - i : start + i;
            char character = rightToLeft ? (char)UnicodeFunctions.Default.GetMirroring(text[at]) : text[at];
            ushort id = Find(character) ?? Find(Missing) ?? 0;
            var letter = letters[id];
            if (kerning.TryGetValue((before, letter.Like), out float closer))
            {
                // The distance belongs to the gap between two letters and so goes to the advance
                // of the one already added; a negative one draws them together.
                glyphs[^1] = glyphs[^1] with { Advance = glyphs[^1].Advance + closer / CapitalHeight };
            }
            glyphs.Add(new Glyph(id, at, letter.Advance / CapitalHeight, Vector2.Zero));
            before = letter.Like;
        }
    }

    public override SKRect Bounds(int glyph)
    {
        var (strokes, thin) = (letters[glyph].Strokes.Bounds, letters[glyph].Thin.Bounds);
        // An empty path has its bounds at zero, and a union with them would stretch the ink to the
        // origin.
        var ink = letters[glyph].Strokes.IsEmpty ? thin : letters[glyph].Thin.IsEmpty ? strokes : SKRect.Union(strokes, thin);
        if (ink.IsEmpty && letters[glyph].Strokes.IsEmpty && letters[glyph].Thin.IsEmpty)
        {
            return SKRect.Empty;
        }
        // The path is only the middle of the pen's track; half its width lies on each side.
        ink.Inflate(alphabet.Stroke / 2, alphabet.Stroke / 2);
        return new SKRect(ink.Left / CapitalHeight, ink.Top / CapitalHeight, ink.Right / CapitalHeight, ink.Bottom / CapitalHeight);
    }

    public override void Draw(SKCanvas canvas, int glyph, bool bold, SKPaint paint)
    {
        // The scale stays on the canvas after the call, so the caller has to restore it.
        canvas.Scale(1 / CapitalHeight);
        paint.Style = SKPaintStyle.Stroke;
        paint.StrokeCap = SKStrokeCap.Round;
        paint.StrokeJoin = SKStrokeJoin.Round;
        float thicker = bold ? BoldStroke * CapitalHeight : 0;
        paint.StrokeWidth = alphabet.Stroke + thicker;
        canvas.DrawPath(letters[glyph].Strokes, paint);
        paint.StrokeWidth = alphabet.Thin + thicker;
        canvas.DrawPath(letters[glyph].Thin, paint);
    }

    ushort? Find(char character)
    {
        if (ids.TryGetValue(character, out ushort id))
        {
            return id;
        }
        if ((shapes.TryGetValue(character, out var shape) ? Make(shape) : Compose(character)) is not { } letter)
        {
            return null;
        }
        // Compose may have added the stem on its way here, so the id is taken only after this
        // letter is in the list.
        letters.Add(letter);
        return ids[character] = (ushort)(letters.Count - 1);
    }

    Letter Make(LetterShape shape)
    {
        // With Like set, the strokes come from that model and the thin parts of both are joined.
        // An advance of 0 means the model's. The model's own Like isn't followed.
        var model = shape.Like == "" ? shape : shapes[shape.Like[0]];
        return new Letter(model.Text[0], shape.Advance > 0 ? shape.Advance : model.Advance,
            SKPath.ParseSvgPathData(model.Strokes), SKPath.ParseSvgPathData(shape.Thin + (shape == model ? "" : model.Thin)));
    }

    /// <summary>A letter with an accent over or under its middle.</summary>
    Letter? Compose(char character)
    {
        if (!UnicodeFunctions.Default.TryDecompose(character, out int plain, out int mark) || !accents.TryGetValue((char)mark, out string? strokes))
        {
            return null;
        }
        bool under = UnicodeFunctions.Default.GetCombiningClass(mark) is not UnicodeCombiningClass.Above;
        // An accent above takes the place of the dot: 'í' is built on 'ı', while 'ị' keeps its
        // 'i'.
        char stem = (char)plain switch { 'i' when !under => 'ı', 'j' when !under => 'ȷ', var other => other };
        if (Find(stem) is not { } id)
        {
            return null;
        }
        var letter = letters[id];
        var ink = letter.Strokes.Bounds;
        using var accent = SKPath.ParseSvgPathData(strokes);

        // a wide accent on a narrow letter must not touch its neighbours
        float room = Math.Max(0, accent.Bounds.Right + 7 - ink.Width / 2 - Math.Min(ink.Left, letter.Advance - ink.Right));
        using var thin = new SKPathBuilder();
        thin.AddPath(letter.Thin, room, 0);
        thin.AddPath(accent, ink.MidX + room, char.IsUpper(stem) && !under ? -alphabet.CapitalRise : 0);
        using var moved = new SKPathBuilder();
        moved.AddPath(letter.Strokes, room, 0);
        return new Letter((char)plain, letter.Advance + 2 * room, moved.Detach(), thin.Detach());
    }
}
