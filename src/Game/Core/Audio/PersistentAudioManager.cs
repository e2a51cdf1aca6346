namespace Orvane.Audio;

/// <summary>A music channel with the source that plays it.</summary>
public sealed record PersistentAudioData(string name, AudioSource audioSource, AudioList audioList);

/// <summary>Plays music that goes on across scenes, one channel at a time.</summary>
/// <param name="persistentList">The channels that are always there.</param>
/// <param name="find">Finds any other. Such a channel is made when it is needed and goes when another one plays.</param>
public sealed class PersistentAudioManager(SceneObject container,
    IReadOnlyDictionary<string, AudioList> persistentList, Func<string, AudioList?> find)
{
    readonly Dictionary<string, PersistentAudioData> channels = [];
    bool channelsCreated;

    /// <summary>The source of the current channel, audible or not.</summary>
    public AudioSource? currentSourcePlaying { get; private set; }

    public void CreateChannels()
    {
        if (channelsCreated)
        {
            return;
        }
        channelsCreated = true;
        foreach (var (name, list) in persistentList)
        {
            Create(name, list);
        }
    }

    /// <summary>Is there such a channel, with anything to play?</summary>
    public bool Has(string channel) => Find(channel) is { audioList.ClipList.Length: > 0 };

    public bool IsCurrent(string channel) => currentSourcePlaying != null && currentSourcePlaying == channels.GetValueOrDefault(channel)?.audioSource;

    /// <summary>Makes a channel current with one of its tracks. The one before is the caller's to stop.</summary>
    public void PlayClipFromChannel(string channel)
    {
        if (Has(channel) && !IsCurrent(channel))
        {
            Play(channels[channel].audioSource, channels[channel].audioList.ClipList.Pick()!);
        }
    }

    public void PlayClipFromChannel(string channel, string clipName)
    {
        if (Find(channel) is { } data && Array.Find(data.audioList.ClipList, c => c.Name == clipName) is { } clip)
        {
            Play(data.audioSource, clip);
        }
    }

    /// <summary>Another track of the channel.</summary>
    public void PlayRandomClip(string channel)
    {
        if (Find(channel) is not { } data)
        {
            Log.Warning("Channels does not contain a channel by the name: " + channel);
            return;
        }
        currentSourcePlaying?.Stop();
        var clips = data.audioList.ClipList;
        if (Array.FindAll(clips, c => clips.Length == 1 || c != data.audioSource.Clip).Pick() is { } clip)
        {
            Play(data.audioSource, clip);
        }
    }

    public void Stop()
    {
        currentSourcePlaying?.Stop();
        currentSourcePlaying = null;
    }

    PersistentAudioData? Find(string channel) => channels.GetValueOrDefault(channel) ?? (find(channel) is { } list ? Create(channel, list) : null);

    PersistentAudioData Create(string name, AudioList list)
    {
        var source = new SceneObject(name, container).Add<AudioSource>();
        (source.Loop, source.Group) = (list.Loop, list.AudioMixerGroup);
        return channels[name] = new PersistentAudioData(name, source, list);
    }

    void Play(AudioSource source, AudioClip clip)
    {
        foreach (var guest in channels.Values.Where(channel => channel.audioSource != source && !persistentList.ContainsKey(channel.name)).ToArray())
        {
            guest.audioSource.Object.Destroy();
            channels.Remove(guest.name);
        }
        currentSourcePlaying = source;
        source.Clip = clip;
        source.Play();
    }
}
