namespace Engine;

/// <summary>A typeface as it is authored: the middle lines of its strokes. The file explains itself.</summary>
public sealed class Alphabet
{
    public float Stroke, Thin, CapitalRise;
    public List<AccentShape> Accents = [];
    public List<KerningPair> Kerning = [];
    public List<LetterShape> Letters = [];
}

public sealed class AccentShape
{
    public string Mark = "", Strokes = "";
}

/// <summary>Any of the first letters before any of the second ones moves those by the distance.</summary>
public sealed class KerningPair
{
    public string First = "", Second = "";
    public float Distance;
}

public sealed class LetterShape
{
    public string Text = "", Like = "", Strokes = "", Thin = "";
    public float Advance;
}
