namespace Orvane.Audio;

/// <summary>Everything that sounds beyond a single scene: system sounds, spoken lines, music and the state of the mixer.</summary>
public interface IAudioManagementService
{
    /// <summary>Brings the new state, also when it is the old one.</summary>
    IEventRegister<AudioState> AudioStateChanged { get; }

    void SetAudioMixer(AudioMixer audioMixer);

    /// <summary>Leads the mixer to a state. Screens fade all down before they leave, and up again when the next one stands.</summary>
    void SetAudioState(AudioState audioState, float transitionTime);

    void PlaySystemSFX(SystemSFX sfx);

    /// <summary>Seconds.</summary>
    float SystemSFXLength(SystemSFX sfx);

    /// <summary>Plays the clip "Audio/SFX/" + <paramref name="sfx"/> once.</summary>
    void PlaySFX(string sfx);

    /// <summary>Speaks a line, such as "AudioVO/intro_lets_color". There is one voice: a new line cuts off the last.</summary>
    /// <param name="withFanfare">Lets the fanfare that begins now have its first beat: it would cover a short word of praise.</param>
    void PlaySystemVO(string localizedVOKey, bool withFanfare = false);

    /// <summary>Changes the music through a moment of silence.</summary>
    void CrossFadeMusic(string musicChannel);

    /// <summary>Changes the music at once. What plays already goes on.</summary>
    void PlayMusic(string musicChannel);

    void StopMusic();
    void StopSystemVO();

    AudioState CurrentAudioState { get; }
    AudioState LastAudioState { get; }

    /// <summary>Whether screens switch the sound on when they open.</summary>
    bool MusicEnabled { get; set; }

    bool IsVOPlaying { get; }

    AudioSource? GetCurrentPersistentSource();

    /// <summary>A group below "Master/", by its own name.</summary>
    AudioMixerGroup? GetMixerGroup(string mixerGroupName);
}
