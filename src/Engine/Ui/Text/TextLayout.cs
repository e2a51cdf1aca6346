/*
 * Cuts a shaped text into lines and gives each glyph a place in the box. Arrange picks a size,
 * breaks the lines, evens them out, cuts off what is too much and then places the glyphs; Measure
 * only breaks and measures. Each attempt goes through Break, which overwrites the shared lines and
 * their extent, so whoever tries several widths or sizes must break once more with the chosen one.
 * Widths of characters and lines are in heights of a capital and are multiplied by the size only
 * when measured or placed.
 */
using System.Numerics;

namespace Engine;

/// <summary>A glyph at its place: from the middle of the box to its pen point, y upwards.</summary>
readonly record struct PlacedGlyph(Face Face, ushort Id, bool Bold, float Size, Vector2 Position, Color? Color);

/// <summary>A shaped text, cut into lines that stand in a box.</summary>
sealed class TextLayout(ShapedText shaped)
{
    /// <summary>Above and below the base line. The capitals stand in the middle.</summary>
    const float Ascent = 1.38f, Descent = .38f;

    /// <summary>
    /// Holds at least one line after Break, which the uses of the first and last line rely on.
    /// </summary>
    readonly List<Line> lines = [];
    readonly List<TextRun> order = [];
    Vector2 extent;

    /// <param name="Scale">Of its tallest style.</param>
    readonly record struct Line(int Start, int End, float Width, float Scale, byte Level, bool IsCut = false);

    public List<PlacedGlyph> Glyphs { get; } = [];

    /// <summary>Where the lines stand, seen from the middle of the box.</summary>
    public Area Place { get; private set; }

    /// <summary>No word is torn, as one that is wider than the box.</summary>
    public bool IsWhole { get; private set; }

    /// <summary>Room that the text would like at its full size, no wider than the box.</summary>
    public Vector2 Measure(TextBox box)
    {
        // Replaces the lines but leaves Glyphs and Place as the last Arrange made them.
        Break(box, box.Size, box.Width);
        return extent;
    }

    public void Arrange(TextBox box)
    {
        float size = Shrink(box);
        // Shrink leaves the lines of its last trial, which may not be of the size it returned.
        IsWhole = Break(box, size, box.Width);
        if (box is { Align: TextAlign.Center, Wrap: true } && lines.Count is > 1 and < 5 && shaped.Paragraphs.Count == 1)
        {
            Balance(box, size);
        }
        if (box.Ellipsis)
        {
            CutOff(box, size);
        }
        PlaceLines(box, size);
    }

    /// <summary>The largest size at which everything fits.</summary>
    float Shrink(TextBox box)
    {
        if (box.MinSize <= 0 || box.MinSize >= box.Size || Fits(box.Size))
        {
            return box.Size;
        }
        // Halves the range seven times: from 20 to 40 it ends within about .16 of the limit. The
        // low end is a size that fitted or MinSize itself, which isn't tried, so the text may
        // still stick out there.
        float low = box.MinSize, high = box.Size;
        for (int i = 0; i < 7; i++)
        {
            float middle = (low + high) / 2;
            (low, high) = Fits(middle) ? (middle, high) : (low, middle);
        }
        return low;

        // Break has to come first, as it sets the extent that the rest compares.
        bool Fits(float size) => Break(box, size, box.Width) && extent.X <= box.Width + .01f && extent.Y <= box.Height + .01f;
    }

    /// <summary>Lines of about one length read better than a full one above a single word.</summary>
    void Balance(TextBox box, float size)
    {
        int count = lines.Count;
        // Looks for the narrowest width that still gives the same number of lines with no word
        // torn. The high end starts at the box's width, which gave that number; two lines in a box
        // of 400 are searched between 200 and 400, down to about 3.
        float low = box.Width / count, high = box.Width;
        for (int i = 0; i < 6; i++)
        {
            float middle = (low + high) / 2;
            (low, high) = Break(box, size, middle) && lines.Count == count ? (low, middle) : (middle, high);
        }
        Break(box, size, high);
    }

    /// <summary>Fills one line after the other.</summary>
    /// <returns>Whether no word had to be torn.</returns>
    bool Break(TextBox box, float size, float width)
    {
        bool whole = true;
        // Room in heights of a capital: a width of 400 at size 40 gives 10. The small extra keeps
        // rounding from pushing out a word that just fits.
        float room = box.Wrap ? width / size + .001f : float.MaxValue;
        lines.Clear();
        foreach (var (start, end, level) in shaped.Paragraphs)
        {
            int from = start;
            // Runs at least once, so that an empty paragraph still takes up a line.
            do
            {
                int next = EndOfLine(from, end, room, ref whole);
                lines.Add(LineOf(from, next, level));
                from = next;
            }
            while (from < end);
        }
        MeasureLines(box, size);
        return whole;
    }

    /// <summary>
    /// Returns where the next line starts, at least one character after from, or else Break would
    /// never end.
    /// </summary>
    int EndOfLine(int from, int end, float room, ref bool whole)
    {
        var widths = shaped.Widths;
        var breaks = shaped.Breaks;
        float taken = 0;
        int chance = -1;
        for (int i = from; i < end; i++)
        {
            // A break stands before its character, so one at the line's own start would lead
            // nowhere.
            if (i > from && breaks[i] == LineBreak.Allowed)
            {
                chance = i;
            }
            taken += widths[i];
            // Spaces may run past the edge, since LineOf takes them off the end of the line.
            if (taken > room && i > from && shaped.Text[i] != ' ')
            {
                if (chance > 0)
                {
                    return chance;
                }
                whole = false;
                // No place to break was found, so the word is torn before the character that was
                // too much, or further back if breaks are forbidden there. With four characters of
                // width 3 and a room of 7, two stay on the line.
                while (i > from + 1 && breaks[i] == LineBreak.Never)
                {
                    i--;
                }
                return i;
            }
        }
        return end;
    }

    Line LineOf(int start, int end, byte level)
    {
        // Spaces at the end would push centred and right-aligned lines off their place.
        while (end > start && shaped.Text[end - 1] == ' ')
        {
            end--;
        }
        float width = 0, scale = 0;
        for (int i = start; i < end; i++)
        {
            width += shaped.Widths[i];
        }
        foreach (var run in shaped.Runs)
        {
            scale = run.Start < end && run.End > start ? Math.Max(scale, run.Style.Scale) : scale;
        }
        // A line without a run, as in an empty paragraph, gets the height of normal text.
        return new Line(start, end, width, scale == 0 ? 1 : scale, level);
    }

    void MeasureLines(TextBox box, float size)
    {
        // One line of scale 1 takes 1.38 + .38 = 1.76 sizes, two take 3.52.
        float width = 0, height = (Ascent * lines[0].Scale + Descent * lines[^1].Scale) * size;
        for (int i = 0; i < lines.Count; i++)
        {
            width = Math.Max(width, lines[i].Width * size);
            height += i == 0 ? 0 : Step(i) * size;
        }
        extent = new Vector2(width, height);
    }

    /// <summary>From the base line before to this one.</summary>
    float Step(int line) => Descent * lines[line - 1].Scale + Ascent * lines[line].Scale;

    void CutOff(TextBox box, float size)
    {
        bool cut = false;
        // Lines go from the bottom until the rest fits, but the first one stays even if it is too
        // high.
        while (lines.Count > 1 && extent.Y > box.Height + .01f)
        {
            lines.RemoveAt(lines.Count - 1);
            MeasureLines(box, size);
            cut = true;
        }
        float room = box.Width / size + .001f;
        for (int i = 0; i < lines.Count; i++)
        {
            // The last line left gets the ellipsis even when it is short, because text after it is
            // gone. Without wrapping, lines in the middle can be too wide as well.
            if (lines[i].Width > room || cut && i == lines.Count - 1)
            {
                var line = lines[i];
                float end = shaped.Ellipsis.Glyph.Advance;
                while (line.End > line.Start && line.Width + end > room)
                {
                    // Measured anew each time, so spaces before the ellipsis go too. In a very
                    // narrow box only the ellipsis remains.
                    line = LineOf(line.Start, line.End - 1, line.Level);
                }
                lines[i] = line with { Width = line.Width + end, IsCut = true };
            }
        }
        MeasureLines(box, size);
    }

    void PlaceLines(TextBox box, float size)
    {
        Glyphs.Clear();
        // The middle of the box is 0 and y goes up. At the bottom of a box 100 high, text of 60
        // has its top at 60 - 50 = 10 and its lower edge at -50.
        float top = box.VerticalAlign switch
        {
            VerticalAlign.Top => box.Height / 2,
            VerticalAlign.Bottom => extent.Y - box.Height / 2,
            _ => extent.Y / 2,
        };
        float y = top - Ascent * lines[0].Scale * size, left = float.MaxValue;
        for (int i = 0; i < lines.Count; i++)
        {
            var line = lines[i];
            y -= i == 0 ? 0 : Step(i) * size;
            bool right = box.Align == TextAlign.Right || box.Align == TextAlign.Start && line.Level == 1;
            float x = right ? box.Width / 2 - line.Width * size : box.Align == TextAlign.Center ? -line.Width * size / 2 : -box.Width / 2;
            left = Math.Min(left, x);
            Order(line);
            // Text read from right to left ends at the left, so its ellipsis comes before the
            // runs. The line's width already includes it.
            if (line.IsCut && line.Level == 1)
            {
                PlaceEllipsis(ref x, y, size);
            }
            foreach (var run in order)
            {
                PlaceRun(run, line, ref x, y, size);
            }
            if (line.IsCut && line.Level == 0)
            {
                PlaceEllipsis(ref x, y, size);
            }
        }
        Place = new Area(left, top - extent.Y, extent.X, extent.Y);
    }

    /// <summary>The line's runs as they stand from left to right: what runs the other way is turned round, the deepest first.</summary>
    void Order(Line line)
    {
        order.Clear();
        foreach (var run in shaped.Runs)
        {
            if (run.Start < line.End && run.End > line.Start)
            {
                order.Add(run);
            }
        }
        // Three runs of levels 1, 2, 2, called A B C, become A C B at level 2 and B C A at level
        // 1: the whole is turned, but B still stands before C.
        for (int level = 2; level > 0; level--)
        {
            for (int i = 0; i < order.Count; i++)
            {
                int end = i;
                while (end < order.Count && order[end].Level >= level)
                {
                    end++;
                }
                if (end > i)
                {
                    order.Reverse(i, end - i);
                    i = end;
                }
            }
        }
    }

    void PlaceRun(TextRun run, Line line, ref float x, float y, float size)
    {
        float scale = size * run.Style.Scale;
        for (int i = run.FirstGlyph; i < run.EndGlyph; i++)
        {
            var glyph = shaped.Glyphs[i];
            // A run can reach over several lines, so only glyphs whose cluster is in this one are
            // taken. This also drops the spaces cut from its end.
            if (glyph.Cluster >= line.Start && glyph.Cluster < line.End)
            {
                Glyphs.Add(new PlacedGlyph(run.Face, glyph.Id, run.Style.Bold, scale, new Vector2(x, y) + glyph.Offset * scale, run.Style.Color));
                x += glyph.Advance * scale;
            }
        }
    }

    void PlaceEllipsis(ref float x, float y, float size)
    {
        var (face, glyph) = shaped.Ellipsis;
        Glyphs.Add(new PlacedGlyph(face, glyph.Id, false, size, new Vector2(x, y), null));
        x += glyph.Advance * size;
    }
}
