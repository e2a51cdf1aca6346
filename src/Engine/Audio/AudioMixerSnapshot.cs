namespace Engine;

/// <summary>A state of the whole mixer, such as "everything is silent".</summary>
public sealed class AudioMixerSnapshot
{
    public string Name { get; set; } = "";

    /// <summary>Groups that this state changes. All others are left as the user set them.</summary>
    public List<AudioMixerLevel> Levels { get; set; } = [];

    internal AudioMixer? Mixer;

    /// <summary>Leads all groups to this state. A transition that is under way is taken up where it stands.</summary>
    public void TransitionTo(float seconds)
    {
        double now = App.Current.Clock.Time;
        foreach (var group in Mixer!.Groups)
        {
            group.FadeTo(Levels.Find(l => l.Group == group.Path)?.Volume ?? 0, now, seconds);
        }
    }
}

/// <summary>What a snapshot leaves of a group, in decibels.</summary>
public sealed class AudioMixerLevel
{
    public string Group { get; set; } = "";
    public float Volume { get; set; } = AudioMixer.Silence;
}
