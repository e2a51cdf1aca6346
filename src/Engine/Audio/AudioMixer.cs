namespace Engine;

/// <summary>
/// The groups through which sounds reach the ear. A group's loudness is what the user chose for it and what the current
/// snapshot leaves of it, added in decibels: neither ever changes the other.
/// </summary>
public sealed class AudioMixer
{
    /// <summary>Decibels at and below which nothing is heard.</summary>
    public const float Silence = -80;

    public List<AudioMixerGroup> Groups
    {
        get;
        set
        {
            field = value;
            value.ForEach(group => group.Join(this));
        }
    } = [];

    public List<AudioMixerSnapshot> Snapshots
    {
        get;
        set
        {
            field = value;
            value.ForEach(snapshot => snapshot.Mixer = this);
        }
    } = [];

    /// <summary>All groups whose path contains the text: "Master/" gives all below the master.</summary>
    public AudioMixerGroup[] Find(string pathPart) => [.. Groups.Where(g => g.Path.Contains(pathPart, StringComparison.Ordinal))];

    public AudioMixerSnapshot? Snapshot(string name) => Snapshots.Find(s => s.Name == name);

    /// <summary>Sets a volume by the name under which its group shows it. False when there is none.</summary>
    public bool Set(string parameter, float decibels)
    {
        if (Groups.Find(g => g.Parameter == parameter) is not { } group)
        {
            return false;
        }
        group.Volume = decibels;
        return true;
    }

    public bool Get(string parameter, out float decibels)
    {
        var group = Groups.Find(g => g.Parameter == parameter);
        decibels = group?.Volume ?? 0;
        return group != null;
    }

    internal void Step(double time)
    {
        foreach (var group in Groups)
        {
            group.Step(time);
        }
    }
}
