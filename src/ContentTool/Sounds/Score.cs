namespace ContentTool.Sounds;

/// <summary>A note to be played, in seconds and hertz; level 1 is a normal stroke.</summary>
readonly record struct Note(double Start, double Length, double Hertz, double EndHertz, double Level);

/// <summary>Turns the written bars of one take of a sound into notes.</summary>
sealed class Score
{
    readonly int take, grid, bar;
    readonly double step, swing;
    int held;           // the first note of the chord that a dash makes longer

    public Score(Recipe recipe, int take)
    {
        var settings = recipe.Settings;
        (this.take, grid, bar) = (take, (int)settings.Number("grid", 2), (int)settings.Number("bar", 0));
        step = settings.Has("tempo") ? 60 / settings.Number("tempo", 0) / grid : settings.Number("step", .1);
        swing = settings.Number("swing", 0);
        int start = 0;
        foreach (string name in settings.Text("form", "").Split(','))
        {
            start += recipe.Sections.GetValueOrDefault(name) is { Lines.Count: > 0 } section ? PlaySection(section, start)
                : throw new FormatException($"its form leads to section '{name}', where nobody plays");
        }
        Length = Seconds(start);
    }

    public Dictionary<Player, List<Note>> Notes { get; } = new(ReferenceEqualityComparer.Instance);

    /// <summary>Where the ear leans on a tone: the first beat of each bar and, in an even one, the middle.</summary>
    public List<(int Bar, double Time)> StrongBeats { get; } = [];

    /// <summary>Seconds from the first beat to the point where a loop begins again.</summary>
    public double Length { get; }

    /// <summary>The time of a step. Swing delays every second one.</summary>
    double Seconds(double at) => (at + ((int)at % 2 == 1 ? swing : 0)) * step;

    int PlaySection(Section section, int start)
    {
        int width = bar > 0 ? bar : section.Lines.Values.Max(line => line.Bars.Max(b => b.Length));
        int count = section.Lines.Values.Max(line => line.Bars.Length);
        foreach (var (name, (player, bars)) in section.Lines)
        {
            int wrong = Array.FindIndex(bars, b => width % b.Length != 0);
            if (bar > 0 && wrong >= 0)
            {
                throw new FormatException($"bar {wrong + 1} of {name} has {bars[wrong].Length} steps, not {width}");
            }
            if (!Notes.TryGetValue(player, out var notes))
            {
                Notes[player] = notes = [];
            }
            held = notes.Count;
            for (int i = 0; i < count; i++)         // a short line starts again
            {
                string[]? chords = section.Chords.Length > 0 ? section.Chords[i % section.Chords.Length] : null;
                PlayBar(bars[i % bars.Length], chords, start + i * width, player, notes);
            }
        }
        int half = bar / grid % 2 == 0 ? bar / 2 : Math.Max(bar, 1);
        for (int at = 0; at < count * bar; at += half)
        {
            StrongBeats.Add(((start + at) / bar + 1, Seconds(start + at)));
        }
        return count * width;
    }

    void PlayBar(string[] tokens, string[]? chords, int start, Player player, List<Note> notes)
    {
        int width = Math.Max(bar, tokens.Length);       // in music, a half bar or a single rest fills the bar
        for (int i = 0; i < width; i++)
        {
            string[] choices = tokens[i % tokens.Length].Split('/'), parts = choices[take % choices.Length].Split('_');
            for (int k = 0; k < parts.Length; k++)
            {
                double from = Seconds(start + i + (double)k / parts.Length), to = Seconds(start + i + (k + 1.0) / parts.Length);
                if (parts[k] == "-")
                {
                    Hold(notes, to);
                }
                else if (parts[k] != ".")
                {
                    Strike(parts[k], chords?[i * chords.Length / width], new Note(from, to - from, 0, 0, Weight(i)), player, notes);
                }
            }
        }
    }

    /// <summary>The first beat leads, what lies between the beats gives way. Effects know no beat.</summary>
    double Weight(int at) => bar == 0 ? 1 : at == 0 ? 1.08 : at % grid == 0 ? 1 : .84;

    void Hold(List<Note> notes, double end)
    {
        for (int i = held; i < notes.Count; i++)
        {
            notes[i] = notes[i] with { Length = end - notes[i].Start };
        }
    }

    void Strike(string token, string? chord, Note note, Player player, List<Note> notes)
    {
        held = notes.Count;
        note = note with { Level = note.Level * token[^1] switch { '!' => 1.5, '?' => .55, _ => 1 } };
        foreach (string tone in token.TrimEnd('!', '?').Split('+'))
        {
            double[] ends = [.. tone.Split('>').Select(end => Scale.Hertz(ReadTone(end, chord, player.Settings)))];
            notes.Add(note with { Hertz = ends[0], EndHertz = ends[^1] });
            double strum = player.Settings.Number("strum", 0);
            note = note with { Start = note.Start + strum, Length = note.Length - strum };
        }
    }

    static int ReadTone(string tone, string? chord, SoundSettings settings)
    {
        if (tone == "x")
        {
            return settings.Note("pitch", "C5");
        }
        if (char.IsAsciiLetterUpper(tone[0]))
        {
            return Scale.Read(tone);
        }
        int floor = settings.Note("floor", "C4"), root = Scale.Read((chord ?? throw new FormatException($"'{tone}' needs a line of chords")) + "0");
        if (int.TryParse(tone, out int degree))
        {
            return Scale.AtOrAbove(floor, root) + degree - 1;
        }

        // a, b, c … go up from the floor, so the hand stays where it is when the chord changes
        int[] triad = [.. new[] { 0, 2, 4 }.Select(third => Scale.AtOrAbove(floor, root + third)).Order()];
        int index = tone.Length == 1 ? tone[0] - 'a' : -1;
        return index is >= 0 and < 9 ? triad[index % 3] + index / 3 * 7 : throw new FormatException($"'{tone}' is no tone");
    }
}
