/*
 * Keeps settings as text under checked keys and converts a value only when it is asked for. A
 * misspelt key therefore fails at once, a malformed number not before its first use. After
 * construction the values never change; With builds a new object instead.
 */
using System.Globalization;

namespace ContentTool.Sounds;

/// <summary>The key=value words of a recipe line.</summary>
sealed class SoundSettings
{
    /// <summary>
    /// A setting that other code begins to read must be added here too, or recipes can't use it.
    /// </summary>
    static readonly HashSet<string> Known = [.. (
        "step takes loud room echo lowest tempo grid bar swing form loop stereo " +
        "partials contact drop damp tick tickhertz ring ringhigh place finger harmonics vibrato breath voices " +
        "attack hold release narrow grains crisp level gain body highest pitch floor at loose strum pan far").Split(' ')];

    readonly Dictionary<string, string> values = [];

    public SoundSettings(IEnumerable<string> words)
    {
        foreach (string word in words)
        {
            int equals = word.IndexOf('=');
            // Below 1 means no equals sign (-1) or nothing before it (0).
            string key = equals < 1 ? throw new FormatException($"'{word}' should read key=value") : word[..equals];
            // If a key comes twice, the last one wins.
            values[key] = Known.Contains(key) ? word[(equals + 1)..] : throw new FormatException($"there is no setting '{key}'");
        }
    }

    /// <summary>
    /// Keeps the given dictionary without copying it, so the caller must not change it afterwards.
    /// </summary>
    SoundSettings(Dictionary<string, string> values) => this.values = values;

    /// <summary>These settings, with those of <paramref name="stronger"/> put over them.</summary>
    public SoundSettings With(SoundSettings stronger)
    {
        // Works on a copy because an instrument's settings are the base of many variants: "level=2
        // pan=.1" with "level=5" over it gives "level=5 pan=.1".
        var merged = new Dictionary<string, string>(values);
        foreach (var (key, value) in stronger.values)
        {
            merged[key] = value;
        }
        return new SoundSettings(merged);
    }

    public bool Has(string key) => values.ContainsKey(key);
    public string Text(string key, string otherwise) => values.GetValueOrDefault(key, otherwise);
    /// <summary>
    /// The fallback stands in for a missing key only; text that is no number throws.
    /// </summary>
    public double Number(string key, double otherwise) => values.TryGetValue(key, out string? text) ? ToNumber(text) : otherwise;
    public int Note(string key, string otherwise) => Scale.Read(Text(key, otherwise));

    /// <summary>A list such as 1:0.5:2,3:0.1:1, one row for each comma.</summary>
    public double[][] Rows(string key) => values.TryGetValue(key, out string? text)
        ? [.. text.Split(',').Select(row => row.Split(':').Select(ToNumber).ToArray())] : [];

    static double ToNumber(string text) =>
        double.TryParse(text, CultureInfo.InvariantCulture, out double number) ? number : throw new FormatException($"'{text}' is no number");
}
