using HarfBuzzSharp;

namespace Engine;

/// <summary>A piece of text in one face, one style and one direction, with its glyphs from left to right.</summary>
readonly record struct TextRun(int Start, int End, byte Level, Face Face, TextStyle Style, int FirstGlyph, int EndGlyph);

/// <summary>
/// A text turned into glyphs, not yet cut into lines. This is the costly half and done once for each text: widths are in heights
/// of a capital and hold for every size.
/// </summary>
sealed class ShapedText(Fonts fonts)
{
    readonly RichText rich = new();
    readonly List<Glyph> ellipsis = [];
    byte[] levels = [];
    float[] widths = [];
    LineBreak[] breaks = [];

    public string Text { get; private set; } = "";
    public List<TextRun> Runs { get; } = [];
    public List<Glyph> Glyphs { get; } = [];

    /// <summary>The parts between line ends.</summary>
    public List<(int Start, int End, byte Level)> Paragraphs { get; } = [];

    /// <summary>Room that each character takes; that of a ligature is all at its first one.</summary>
    public ReadOnlySpan<float> Widths => widths.AsSpan(0, Text.Length);
    public ReadOnlySpan<LineBreak> Breaks => breaks.AsSpan(0, Text.Length);

    /// <summary>Stands where a text is cut off.</summary>
    public (Face Face, Glyph Glyph) Ellipsis
    {
        get
        {
            var face = fonts.FaceOf('…', null);
            if (ellipsis.Count == 0)
            {
                face.Shape("…", 0, 1, false, ellipsis);
            }
            return (face, ellipsis[0]);
        }
    }

    public void Set(string text, float size, bool bold)
    {
        Text = rich.Parse(text, size, bold);
        Runs.Clear();
        Glyphs.Clear();
        Paragraphs.Clear();
        ellipsis.Clear();
        if (levels.Length < Text.Length)
        {
            int room = Math.Max(32, Text.Length * 3 / 2);
            (levels, widths, breaks) = (new byte[room], new float[room], new LineBreak[room]);
        }
        LineBreaks.Find(Text, breaks);
        for (int start = 0; start <= Text.Length;)
        {
            int end = Text.IndexOf('\n', start) is >= 0 and var found ? found : Text.Length;
            byte level = Bidi.Resolve(Text.AsSpan(start, end - start), levels.AsSpan(start), fonts.IsRightToLeft);
            Paragraphs.Add((start, end, level));
            Split(start, end);
            start = end + 1;
        }
        Array.Clear(widths);
        foreach (var run in Runs)
        {
            for (int i = run.FirstGlyph; i < run.EndGlyph; i++)
            {
                widths[Glyphs[i].Cluster] += Glyphs[i].Advance * run.Style.Scale;
            }
        }
    }

    /// <summary>Cuts a paragraph wherever direction, style, face or script change, and shapes the pieces.</summary>
    void Split(int start, int end)
    {
        int style = 0, from = start;
        Face? face = null;
        var script = Script.Common;
        for (int i = start; i < end; i++)
        {
            int character = char.IsHighSurrogate(Text[i]) && i + 1 < end
                && char.IsLowSurrogate(Text[i + 1]) ? char.ConvertToUtf32(Text[i], Text[i + 1]) : Text[i];
            var nextFace = fonts.FaceOf(character, face);
            var nextScript = UnicodeFunctions.Default.GetScript(character);
            nextScript = nextScript == Script.Common || nextScript == Script.Inherited ? script : nextScript;
            bool styled = style + 1 < rich.Styles.Count && rich.Styles[style + 1].Start <= i;
            if (i > from && (styled || nextFace != face || levels[i] != levels[i - 1] || nextScript != script && script != Script.Common))
            {
                Shape(from, i, face!, rich.Styles[style].Style);
                from = i;
            }
            while (style + 1 < rich.Styles.Count && rich.Styles[style + 1].Start <= i)
            {
                style++;
            }
            (face, script) = (nextFace, nextScript);
            i += character > char.MaxValue ? 1 : 0;
        }
        if (end > from)
        {
            Shape(from, end, face!, rich.Styles[style].Style);
        }
    }

    void Shape(int from, int to, Face face, TextStyle style)
    {
        int first = Glyphs.Count;
        face.Shape(Text, from, to - from, levels[from] % 2 == 1, Glyphs);
        for (int i = first; style.Bold && i < Glyphs.Count; i++)
        {
            var glyph = Glyphs[i];
            Glyphs[i] = glyph with { Advance = glyph.Advance == 0 ? 0 : glyph.Advance + Face.BoldStroke };
        }
        Runs.Add(new TextRun(from, to, levels[from], face, style, first, Glyphs.Count));
    }
}
