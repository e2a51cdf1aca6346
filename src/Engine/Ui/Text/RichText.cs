using System.Globalization;
using System.Text;
using HarfBuzzSharp;

namespace Engine;

/// <param name="Scale">Times the size of the whole text.</param>
/// <param name="Color">null: that of the whole text.</param>
readonly record struct TextStyle(bool Bold, float Scale, Color? Color);

/// <summary>
/// Reads &lt;b&gt;, &lt;color=#E8604C&gt;, &lt;size=60&gt;, &lt;size=120%&gt; and &lt;br&gt;. Anything else in pointed brackets is text.
/// </summary>
sealed class RichText
{
    /// <summary>Looking further for the end of each bracket would cost seconds in a long text that is full of them.</summary>
    const int LongestTag = 40;

    readonly StringBuilder plain = new();
    readonly Stack<(string Tag, TextStyle Before)> open = [];

    /// <summary>From which character on which style holds.</summary>
    public List<(int Start, TextStyle Style)> Styles { get; } = [];

    /// <returns>The text without its tags.</returns>
    public string Parse(string text, float size, bool bold)
    {
        plain.Clear();
        open.Clear();
        Styles.Clear();
        var style = new TextStyle(bold, 1, null);
        Styles.Add((0, style));
        for (int i = 0; i < text.Length; i++)
        {
            int end = text[i] == '<' ? text.IndexOf('>', i, Math.Min(LongestTag, text.Length - i)) : -1;
            if (end > 0 && Apply(text.AsSpan(i + 1, end - i - 1), size, ref style))
            {
                Styles.Add((plain.Length, style));
                i = end;
            }
            else if (plain.Length > 0 && text[i] is >= '\u0300' and < '\u0370'
                && UnicodeFunctions.Default.TryCompose(plain[^1], text[i], out int whole))
            {
                plain[^1] = (char)whole;        // file names and feeds bring accents apart from their letters
            }
            else if (text[i] != '\r')
            {
                plain.Append(text[i]);
            }
        }
        return plain.ToString();
    }

    bool Apply(ReadOnlySpan<char> tag, float size, ref TextStyle style)
    {
        if (tag is "br" or "br/" or "br /")
        {
            plain.Append('\n');
            return true;
        }
        if (tag is ['/', .. var closed])
        {
            if (!open.TryPeek(out var last) || !closed.SequenceEqual(last.Tag))
            {
                return false;
            }
            style = open.Pop().Before;
            return true;
        }
        int equals = tag.IndexOf('=');
        var name = equals < 0 ? tag : tag[..equals];
        var value = equals < 0 ? "" : tag[(equals + 1)..].Trim('"');
        var before = style;
        switch (name)
        {
            case "b" when equals < 0:
                style = style with { Bold = true };
                break;
            case "color" when Color.TryParse(value, out var color):
                style = style with { Color = color };
                break;
            case "size" when value is [.. var percent, '%'] && float.TryParse(percent, CultureInfo.InvariantCulture, out float part) && part > 0:
                style = style with { Scale = part / 100 };
                break;
            case "size" when float.TryParse(value, CultureInfo.InvariantCulture, out float height) && height > 0:
                style = style with { Scale = height / size };
                break;
            default:
                return false;
        }
        open.Push((name.ToString(), before));
        return true;
    }
}
