namespace ContentTool.Sounds;

/// <summary>
/// The only notes there are: F major, so every B is B flat, as in a score with one flat. A note is counted
/// in steps of this scale. What can't be written can't clash: effects and music always fit together.
/// </summary>
static class Scale
{
    const string Letters = "CDEFGAB";
    static readonly int[] Semitones = [0, 2, 4, 5, 7, 9, 10];

    /// <summary>"C5" as a number of scale steps; the digit is the octave, A4 is 440 Hz.</summary>
    public static int Read(string note)
    {
        int letter = note.Length == 2 ? Letters.IndexOf(note[0]) : -1;
        return letter >= 0 && char.IsAsciiDigit(note[1]) ? (note[1] - '0') * 7 + letter : throw new FormatException($"'{note}' is no note");
    }

    public static double Hertz(int note) => 440 * Math.Pow(2, (note / 7 * 12 + Semitones[note % 7] - 57) / 12.0);

    /// <summary>The lowest note with this letter that is not below <paramref name="floor"/>.</summary>
    public static int AtOrAbove(int floor, int letter) => floor + ((letter - floor) % 7 + 7) % 7;
}
