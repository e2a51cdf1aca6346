using HarfBuzzSharp;
using SkiaSharp;

namespace Engine;

/// <summary>The typefaces: the program's own, and behind it whatever the system has for other scripts.</summary>
public sealed class Fonts(Func<Alphabet?> load)
{
    readonly List<Face> faces = [];
    readonly Dictionary<int, Face> found = [];
    Face? own;
    string language = "en";
    GlyphAtlas? atlas;

    internal GlyphAtlas Atlas => atlas ??= new GlyphAtlas();

    /// <summary>Counts the changes after which all texts look different.</summary>
    internal int Version { get; private set; }

    /// <summary>Code of the language in use. Chinese and Japanese write the same characters in their own ways.</summary>
    public string Language
    {
        get => language;
        set
        {
            if (language != value)
            {
                language = value;
                faces.RemoveAll(f => f != own);
                found.Clear();
                Version++;
            }
        }
    }

    /// <summary>Has this machine a letter for every character? The others come out as boxes.</summary>
    public bool CanShow(string text) => text.EnumerateRunes().All(rune => FaceOf(rune.Value, null).Has(rune.Value));

    /// <summary>Is that language read from the right?</summary>
    public bool IsRightToLeft => language.Split('-')[0] is "ar" or "he" or "fa" or "ur" or "yi";

    /// <param name="before">The face of the character before it: accents and joiners stay with their letter.</param>
    internal Face FaceOf(int character, Face? before)
    {
        if (found.TryGetValue(character, out var known))
        {
            return known;
        }
        if (before != null && UnicodeFunctions.Default.GetGeneralCategory(character) is UnicodeGeneralCategory.NonSpacingMark
            or UnicodeGeneralCategory.EnclosingMark or UnicodeGeneralCategory.Format or UnicodeGeneralCategory.Control)
        {
            return before!;
        }
        return found[character] = Search(character);
    }

    Face Search(int character)
    {
        if (faces.Count == 0 && load() is { } alphabet)
        {
            faces.Add(own = new StrokeFace(alphabet));
        }
        if (faces.Find(f => f.Has(character)) is { } face)
        {
            return face;
        }
        var style = new SKFontStyle(SKFontStyleWeight.SemiBold, SKFontStyleWidth.Normal, SKFontStyleSlant.Upright);
        return SKFontManager.Default.MatchCharacter(null, style, [LanguageOf(character)], character) is { } typeface ? Add(typeface)
            : faces.Count > 0 ? faces[0] : Add(SKTypeface.Default);
    }

    /// <summary>A foreign word should not be put together from several fonts.</summary>
    string LanguageOf(int character)
    {
        var script = UnicodeFunctions.Default.GetScript(character);
        return script == Script.Hiragana || script == Script.Katakana ? "ja" : script == Script.Hangul ? "ko" : language;
    }

    Face Add(SKTypeface typeface)
    {
        var face = new SystemFace(typeface);
        faces.Add(face);
        return face;
    }
}
