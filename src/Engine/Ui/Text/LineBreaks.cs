/*
 * Find rates the gap before each character in one pass, remembering the last one that is no space,
 * and MayPart decides from that one and the present one whether a line may end between them.
 */
using HarfBuzzSharp;

namespace Engine;

enum LineBreak : byte { Never, IfNeeded, Allowed }

/// <summary>Where a line may end: after spaces and hyphens, and between the characters of Chinese and Japanese.</summary>
static class LineBreaks
{
    const string NeverFirst = "!?:;,.)]}»”%、。，．：；！？）］｝」』】〉》・ーぁぃぅぇぉっゃゅょゎァィゥェォッャュョヮ々…‥";
    const string NeverLast = "([{«„（［｛「『【〈《";

    /// <summary>What may happen between each character and the one before it.</summary>
    public static void Find(ReadOnlySpan<char> text, Span<LineBreak> before)
    {
        int letter = -1;        // the last one that is no space
        for (int i = 0; i < text.Length; i++)
        {
            before[i] = i == 0 || StaysWithLast(text[i]) ? LineBreak.Never : LineBreak.IfNeeded;
            // A space itself stays IfNeeded, so the break falls after the last space: in "ab cd"
            // only c gets Allowed. Spaces at the beginning allow none, as letter is still -1.
            if (before[i] == LineBreak.IfNeeded && letter >= 0 && text[i] != ' ' && MayPart(text, letter, i))
            {
                before[i] = LineBreak.Allowed;
            }
            letter = text[i] is ' ' or '\t' or '\n' ? letter : i;
        }
    }

    static bool MayPart(ReadOnlySpan<char> text, int first, int second)
    {
        char a = text[first], b = text[second];
        if (NeverLast.Contains(a) || NeverFirst.Contains(b))
        {
            return false;
        }
        // A distance above 1 means that spaces lie between. The conditions after the dashes bind
        // to them alone: "well-known" may part before k, "-5" and a dash after a space may not.
        return second > first + 1 || a is '\u200B' || IsIdeograph(a) || IsIdeograph(b)
            || a is '-' or '‐' or '–' or '—' && char.IsLetter(b) && first > 0 && text[first - 1] != ' ';
    }

    static bool StaysWithLast(char character) => char.IsLowSurrogate(character) || character is '\u200D' or '\u200C'
        || UnicodeFunctions.Default.GetGeneralCategory(character) is UnicodeGeneralCategory.NonSpacingMark or UnicodeGeneralCategory.SpacingMark or UnicodeGeneralCategory.EnclosingMark;

    static bool IsIdeograph(char character) =>
        character is >= '\u2E80' and < '\uA4D0' or >= '\uF900' and < '\uFB00' or >= '\uFF00' and < '\uFFEF' or >= '\uD840' and < '\uD8C0';
}
