/*
 * Gives each UTF-16 unit of a paragraph an even or odd level, so that Latin, Hebrew, Arabic and
 * digits can stand in one line. Resolve sorts the characters with KindOf, picks the paragraph's
 * direction and lets three passes rewrite one span of kinds in place: numbers, then brackets, then
 * neutrals. Each pass relies on what the one before has left, so their order matters. Text without
 * R, AL or AN skips them and gets level 0 throughout.
 */
using HarfBuzzSharp;

namespace Engine;

/// <summary>
/// Which way each character of a paragraph runs: the Unicode bidirectional algorithm, without its embedding and isolating characters,
/// which no text of the program has. Even levels run from left to right, odd ones from right to left, deeper ones inside them.
/// </summary>
static class Bidi
{
    enum Kind : byte { L, R, AL, EN, AN, ES, ET, CS, NSM, BN, Neutral }

    /// <summary>Fills the level of each character.</summary>
    /// <param name="preferRight">The language runs from right to left: so does a paragraph that begins with a foreign word.</param>
    /// <returns>The level of the paragraph, 0 or 1.</returns>
    public static byte Resolve(ReadOnlySpan<char> text, Span<byte> levels, bool preferRight = false)
    {
        Span<Kind> kinds = text.Length <= 1024 ? stackalloc Kind[text.Length] : new Kind[text.Length];
        Kind first = Kind.Neutral;
        bool anyRight = false;
        for (int i = 0; i < text.Length; i++)
        {
            bool pair = char.IsHighSurrogate(text[i]) && i + 1 < text.Length && char.IsLowSurrogate(text[i + 1]);
            kinds[i] = KindOf(pair ? char.ConvertToUtf32(text[i], text[i + 1]) : text[i]);
            first = first == Kind.Neutral && kinds[i] is Kind.L or Kind.R or Kind.AL ? kinds[i] : first;
            anyRight |= kinds[i] is Kind.R or Kind.AL or Kind.AN;
            if (pair)
            {
                // The second half of a surrogate pair gets the kind of the whole character. The
                // index on the left is worked out before i++ takes effect, and the loop then steps
                // past both halves.
                kinds[i + 1] = kinds[i++];
            }
        }
        // The first L, R or AL decides, but preferRight overrules a leading L if anything runs
        // from the right: a Latin word before a Hebrew one gives 0 without it, 1 with it.
        byte paragraph = first is Kind.R or Kind.AL || preferRight && anyRight ? (byte)1 : (byte)0;
        if (!anyRight)
        {
            levels[..text.Length].Clear();
            return paragraph;
        }
        Kind around = paragraph == 1 ? Kind.R : Kind.L;
        ResolveNumbers(kinds, around);
        ResolveBrackets(text, kinds, around);
        ResolveNeutrals(kinds, around);
        for (int i = 0; i < text.Length; i++)
        {
            // Only L, R, EN and AN are left here. L must lie deeper than R in a paragraph of level
            // 1, hence 2 there: a Hebrew word, 12 and abc, parted by spaces, get 1, 2 and 2, and
            // both spaces 1.
            levels[i] = (byte)(kinds[i] switch
            {
                Kind.L => paragraph * 2,
                Kind.R => 1,
                _ => 2,
            });
        }
        return paragraph;
    }

    /// <summary>Signs between and around digits go with them; digits after Arabic letters are Arabic ones.</summary>
    static void ResolveNumbers(Span<Kind> kinds, Kind around)
    {
        Kind before = around, strong = around;
        for (int i = 0; i < kinds.Length; i++)
        {
            if (kinds[i] is Kind.NSM or Kind.BN)
            {
                // A mark takes the settled kind of what precedes it, so it cannot split a word or
                // number: on an Arabic letter it becomes AL, after a digit turned AN it becomes
                // AN.
                kinds[i] = before;
            }
            if (kinds[i] is Kind.L or Kind.R or Kind.AL)
            {
                strong = kinds[i];
            }
            else if (kinds[i] == Kind.EN && strong == Kind.AL)
            {
                kinds[i] = Kind.AN;
            }
            before = kinds[i];
        }
        for (int i = 1; i < kinds.Length - 1; i++)
        {
            // A single sign joins two numbers of the same kind: "1,5" becomes EN throughout, but
            // in "1,,5" each comma has unlike neighbours and stays CS. ES joins EN only.
            if (kinds[i - 1] == kinds[i + 1]
                && (kinds[i] == Kind.CS && kinds[i - 1] is Kind.EN or Kind.AN || kinds[i] == Kind.ES && kinds[i - 1] == Kind.EN))
            {
                kinds[i] = kinds[i - 1];
            }
        }
        for (int i = 0; i < kinds.Length; i++)
        {
            if (kinds[i] == Kind.ET)
            {
                int end = i;
                while (end < kinds.Length && kinds[end] == Kind.ET)
                {
                    end++;
                }
                // The whole run goes with a number at either end, as in "$5" or "50%". Digits
                // after Arabic letters are AN by now, so signs beside them turn neutral.
                bool beside = i > 0 && kinds[i - 1] == Kind.EN || end < kinds.Length && kinds[end] == Kind.EN;
                kinds[i..end].Fill(beside ? Kind.EN : Kind.Neutral);
                i = end - 1;
            }
        }
        strong = around;
        for (int i = 0; i < kinds.Length; i++)
        {
            // AL becomes R only now because the first loop needs the difference. A number after L
            // becomes L, which keeps "abc 12" in one piece even in a paragraph of level 1.
            kinds[i] = kinds[i] switch
            {
                Kind.ES or Kind.CS => Kind.Neutral,
                Kind.AL => Kind.R,
                Kind.EN when strong == Kind.L => Kind.L,
                var other => other,
            };
            strong = kinds[i] is Kind.L or Kind.R ? kinds[i] : strong;
        }
    }

    /// <summary>Both brackets of a pair run the way of what they enclose or, when that runs the other way, of what stands before them.</summary>
    static void ResolveBrackets(ReadOnlySpan<char> text, Span<Kind> kinds, Kind around)
    {
        for (int open = 0; open < text.Length; open++)
        {
            if (kinds[open] != Kind.Neutral || ClosingOf(text[open]) is not { } closing)
            {
                continue;
            }
            int close = open + 1, depth = 1;
            bool same = false, other = false;
            for (; close < text.Length; close++)
            {
                if (kinds[close] == Kind.Neutral)
                {
                    // Only brackets of the same shape count: in "(a(b)c)" the depth goes 1, 2, 1,
                    // 0, so the last bracket closes the first.
                    depth += text[close] == text[open] ? 1 : text[close] == closing ? -1 : 0;
                    if (depth == 0)
                    {
                        break;
                    }
                }
                var direction = DirectionOf(kinds[close]);
                same |= direction == around;
                other |= direction != around && direction != Kind.Neutral;
            }
            // Without a partner, depth stays above 0 and close lies past the end. A pair with
            // nothing directed inside stays neutral and is left to ResolveNeutrals.
            if (depth == 0 && (same || other))
            {
                var before = around;
                // Skipped when anything inside runs the paragraph's way. Otherwise the nearest
                // directed character before the pair decides: in a level 0 paragraph, brackets
                // around Hebrew become R after a Hebrew word, but L after a Latin one.
                for (int i = open - 1; i >= 0 && !same; i--)
                {
                    if (DirectionOf(kinds[i]) is not Kind.Neutral and var direction)
                    {
                        before = direction;
                        break;
                    }
                }
                kinds[open] = kinds[close] = before;
            }
        }
    }

    /// <summary>Spaces and signs between two words of one direction go with them, others with the paragraph.</summary>
    static void ResolveNeutrals(Span<Kind> kinds, Kind around)
    {
        for (int i = 0; i < kinds.Length; i++)
        {
            if (kinds[i] == Kind.Neutral)
            {
                int end = i;
                while (end < kinds.Length && kinds[end] == Kind.Neutral)
                {
                    end++;
                }
                // The ends of the text count as the paragraph's direction. At level 0 a space
                // between two Hebrew words becomes R, one between Hebrew and Latin L.
                var before = i == 0 ? around : DirectionOf(kinds[i - 1]);
                var after = end == kinds.Length ? around : DirectionOf(kinds[end]);
                kinds[i..end].Fill(before == after ? before : around);
                i = end - 1;
            }
        }
    }

    /// <summary>
    /// EN and AN count as R: a number that follows L has already become L in ResolveNumbers.
    /// </summary>
    static Kind DirectionOf(Kind kind) => kind switch
    {
        Kind.L => Kind.L,
        Kind.Neutral => Kind.Neutral,
        _ => Kind.R,
    };

    static char? ClosingOf(char character) => UnicodeFunctions.Default.GetGeneralCategory(character) == UnicodeGeneralCategory.OpenPunctuation
        && UnicodeFunctions.Default.GetMirroring(character) is var closing && closing != character ? (char)closing : null;

    static Kind KindOf(int character)
    {
        // These must be caught before the category lookup, which would sort them differently: '5'
        // would come out as L, and the direction marks 0x200E, 0x200F and 0x61C as BN.
        switch (character)
        {
            case >= '0' and <= '9' or >= 0x6F0 and <= 0x6F9 or 0xB2 or 0xB3 or 0xB9 or >= 0x2070 and <= 0x2089 and not (0x207A or 0x207B):
                return Kind.EN;
            case '+' or '-' or 0x207A or 0x207B or 0x2212:
                return Kind.ES;
            case '.' or ',' or ':' or '/' or 0xA0 or 0x202F or 0x2044 or 0x60C:
                return Kind.CS;
            case '#' or '%' or 0xB0 or 0xB1 or 0x66A or >= 0x2030 and <= 0x2034:
                return Kind.ET;
            case >= 0x660 and <= 0x669 or 0x66B or 0x66C or 0x6DD or >= 0x600 and <= 0x605:
                return Kind.AN;
            case 0x200E:
                return Kind.L;
            case 0x200F:
                return Kind.R;
            case 0x61C:
                return Kind.AL;
        }
        switch (UnicodeFunctions.Default.GetGeneralCategory(character))
        {
            case UnicodeGeneralCategory.NonSpacingMark or UnicodeGeneralCategory.EnclosingMark:
                return Kind.NSM;
            case UnicodeGeneralCategory.CurrencySymbol:
                return Kind.ET;
            case UnicodeGeneralCategory.Format:
                return Kind.BN;
            case UnicodeGeneralCategory.UppercaseLetter or UnicodeGeneralCategory.LowercaseLetter or UnicodeGeneralCategory.TitlecaseLetter:
                return character is >= 0x10800 and < 0x11000 or >= 0x1E800 and < 0x1F000 ? Kind.R : Kind.L;
            case UnicodeGeneralCategory.OtherLetter or UnicodeGeneralCategory.ModifierLetter or UnicodeGeneralCategory.SpacingMark
                or UnicodeGeneralCategory.DecimalNumber or UnicodeGeneralCategory.LetterNumber or UnicodeGeneralCategory.OtherNumber:
            case UnicodeGeneralCategory.OtherPunctuation when character is >= 0x590 and < 0x900:
            case UnicodeGeneralCategory.DashPunctuation when character == 0x5BE:
                // The AL ranges must be tested first, since the R range from 0x590 encloses one of
                // them: 0x628 gives AL, 0x5D0 gives R and 0x4E00 falls through to L.
                return character switch
                {
                    >= 0x600 and < 0x7C0 or >= 0x860 and < 0x900 or >= 0xFB50 and < 0xFE00 or >= 0xFE70 and < 0xFF00 or >= 0x1EE00 and < 0x1EF00 => Kind.AL,
                    >= 0x590 and < 0x860 or >= 0xFB1D and < 0xFB50 or >= 0x10800 and < 0x11000 or >= 0x1E800 and < 0x1F000 => Kind.R,
                    _ => Kind.L,
                };
            default:
                return Kind.Neutral;
        }
    }
}
