namespace ContentTool.Sounds;

/// <summary>An instrument as one sound uses it: the engine that makes its notes, and the numbers for it.</summary>
sealed record Player(string Engine, SoundSettings Settings);

/// <summary>A stretch of a sound: its chords and, for each player, the bars to play.</summary>
sealed class Section
{
    public string[][] Chords { get; set; } = [];
    public Dictionary<string, (Player Player, string[][] Bars)> Lines { get; } = [];
}

/// <summary>An effect or a piece of music; an effect is only a very short piece.</summary>
/// <param name="Line">Where it stands in its file.</param>
sealed record Recipe(string Name, int Line, SoundSettings Settings)
{
    public Dictionary<string, Player> Players { get; } = [];
    public Dictionary<string, Section> Sections { get; } = [];
    public bool Loops => Settings.Has("loop");
    public bool IsMusic => Settings.Has("stereo");

    /// <summary>How many versions of the sound are made, so that repeats don't tire the ear.</summary>
    public int Takes => (int)Settings.Number("takes", 1);
}
