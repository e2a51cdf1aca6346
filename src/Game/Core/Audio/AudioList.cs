namespace Orvane.Audio;

/// <summary>A music channel. Its file's name is the channel's.</summary>
public sealed class AudioList
{
    /// <summary>Whether a track goes on from its beginning when it ends.</summary>
    public bool Loop { get; set; }

    /// <summary>The tracks, of which one is played.</summary>
    public AudioClip[] ClipList { get; set; } = [];

    public AudioMixerGroup? AudioMixerGroup { get; set; }
}
