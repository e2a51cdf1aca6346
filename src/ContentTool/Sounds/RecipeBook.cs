/*
 * Parses the line-based notation for sounds into recipes. Read strips comments and ties mistakes
 * to their file and line; ReadLine splits a line at its bars and acts on its first word.
 * Instruments and the open section carry over from line to line, so an instrument must come before
 * its use, and a sound before its players and sections.
 */
namespace ContentTool.Sounds;

/// <summary>The sounds of one file. The notation is explained in content/sounds/instruments.txt.</summary>
sealed class RecipeBook
{
    readonly Dictionary<string, Player> instruments = [];
    Section section = new();

    public List<Recipe> Recipes { get; } = [];

    public void Read(string file, string text)
    {
        int number = 0;
        foreach (string line in text.Split('\n'))
        {
            number++;
            if (line.Split('#')[0].Trim() is not { Length: > 0 } words)
            {
                continue;
            }
            try
            {
                ReadLine(words, number);
            }
            catch (Exception error) when (error is FormatException or KeyNotFoundException or IndexOutOfRangeException or ArgumentOutOfRangeException)
            {
                // A missing word, an unknown model section or a player before the first sound ends
                // in an index or key exception; here it becomes an error with a place.
                throw new ContentException(file, number, error.Message);
            }
        }
    }

    void ReadLine(string line, int number)
    {
        string[] columns = line.Split('|', StringSplitOptions.TrimEntries), words = Words(columns[0]);
        string[][] bars = [.. columns.Skip(1).Where(bar => bar.Length > 0).Select(Words)];
        for (int i = 1; i < bars.Length; i++)
        {
            // "%" repeats the bar before it. From left to right that one is already resolved, so
            // "C4 | % | %" gives C4 three times.
            bars[i] = bars[i] is ["%"] ? bars[i - 1] : bars[i];
        }
        switch (words[0])
        {
            case "instrument":
                instruments[words[1]] = new Player(words[2], new SoundSettings(words[3..]));
                break;
            case "sound" when Recipes.Exists(sound => sound.Name == words[1]):
                throw new FormatException($"there is a sound '{words[1]}' already");
            case "sound":
                Recipes.Add(new Recipe(words[1], number, new SoundSettings(words[2..])));
                // Notes without a section line land in the section "", which is also what a sound
                // without a form plays.
                BeginSection("");
                break;
            case "player":
                Recipes[^1].Players[words[1]] = Variant(words[2], words[3..]);
                break;
            case "section":
                BeginSection(words[1]);
                if (words is [_, _, "like", var model])
                {
                    CopyFrom(Recipes[^1].Sections[model]);
                }
                break;
            case "chords":
                section.Chords = bars;
                break;
            default:
                AddLine(words, bars);
                break;
        }
    }

    static string[] Words(string text) => text.Split(' ', StringSplitOptions.RemoveEmptyEntries);

    /// <summary>An instrument, with some of its settings changed.</summary>
    Player Variant(string instrument, string[] words) => instruments.TryGetValue(instrument, out var player)
        ? player with { Settings = player.Settings.With(new SoundSettings(words)) }
        : throw new FormatException($"there is no instrument '{instrument}'");

    void BeginSection(string name) => Recipes[^1].Sections[name] = section = new Section();

    void CopyFrom(Section model)
    {
        section.Chords = model.Chords;
        foreach (var (name, line) in model.Lines)
        {
            // Copied entry by entry, so that lines added later leave the model as it is.
            section.Lines[name] = line;
        }
    }

    void AddLine(string[] words, string[][] bars)
    {
        if (bars.Length == 0)
        {
            throw new FormatException($"'{words[0]}' has nothing to play");
        }
        if (Recipes[^1].Players.TryGetValue(words[0], out var player))
        {
            // A second line for the same player replaces the first, so a section can change one
            // line of its model.
            section.Lines[words[0]] = (player, bars);
        }
        else        // an effect names the instrument directly, perhaps several times
        {
            // The count keeps the keys apart: two "bell" lines in an empty section become "bell 0"
            // and "bell 1".
            section.Lines[$"{words[0]} {section.Lines.Count}"] = (Variant(words[0], words[1..]), bars);
        }
    }
}
