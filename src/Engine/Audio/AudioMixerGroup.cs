namespace Engine;

/// <summary>Sounds whose loudness is changed together.</summary>
public sealed class AudioMixerGroup
{
    /// <summary>How fast a group makes room for another, and how slowly it comes back.</summary>
    public const float YieldSeconds = 0.15f;
    const float ReturnSeconds = 0.6f;

    AudioMixer? mixer;
    AudioMixerGroup? above, louder;
    float yielded;                                  // 0 to 1
    float fadeFrom = 1, fadeTo = 1;                 // as factors: an even fade for the ear
    double fadeStart, fadeLength;

    /// <summary>Names from the top down, as in "Master/SFX".</summary>
    public string Path { get; set; } = "";

    /// <summary>What the user chose, in decibels.</summary>
    public float Volume { get; set; }

    /// <summary>The name under which the volume can be set from outside.</summary>
    public string? Parameter { get; set; }

    /// <summary>The path of a group for which this one steps back while it is heard.</summary>
    public string? YieldsTo { get; set; }

    /// <summary>How far it steps back, in decibels.</summary>
    public float YieldBy { get; set; } = -6;

    public string Name => Path[(Path.LastIndexOf('/') + 1)..];

    /// <summary>The factor for everything that is played through this group.</summary>
    internal float Gain { get; private set; } = 1;

    /// <summary>Set in each step in which something of the group is heard.</summary>
    internal bool IsHeard;

    internal AudioMixer? Mixer => mixer;

    /// <summary>Reads a group as content names it: the mixer's path and the group's name, "Audio/MainMixer/SFX".</summary>
    public static AudioMixerGroup Parse(string text)
    {
        var assets = App.Current.Assets;
        string path = text[..Math.Max(0, text.LastIndexOf('/'))];
        var mixer = path == "" ? null : assets.Load<AudioMixer>(path);
        return mixer?.Find(text[(path.Length + 1)..]).FirstOrDefault()
            ?? (mixer == null && assets.Exists<AudioMixer>(path) ? new AudioMixerGroup()       // a damaged one must not take scenes along: it sounds, unmixed
                : throw new FormatException("no mixer has such a group"));
    }

    internal void Join(AudioMixer mixer)
    {
        this.mixer = mixer;
        above = Path.LastIndexOf('/') is > 0 and var cut ? mixer.Groups.Find(g => g.Path == Path[..cut]) : null;
        louder = mixer.Groups.Find(g => g.Path == YieldsTo);
    }

    internal void FadeTo(float decibels, double time, float seconds) =>
        (fadeFrom, fadeTo, fadeStart, fadeLength) = (Fade(time), ToFactor(decibels), time, seconds);

    /// <summary>Groups stand in the mixer after those above them.</summary>
    internal void Step(double time)
    {
        yielded = Math.Clamp(yielded + Clock.StepSeconds / (louder is { IsHeard: true } ? YieldSeconds : -ReturnSeconds), 0, 1);
        Gain = (above?.Gain ?? 1) * ToFactor(Volume) * Fade(time) * ToFactor(YieldBy * yielded);
    }

    static float ToFactor(float decibels) => decibels <= AudioMixer.Silence ? 0 : MathF.Pow(10, decibels / 20);

    float Fade(double time) => time >= fadeStart + fadeLength ? fadeTo
        : fadeFrom + (fadeTo - fadeFrom) * (float)((time - fadeStart) / fadeLength);
}
