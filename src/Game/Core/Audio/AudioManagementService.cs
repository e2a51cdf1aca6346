/*
 * Plays the game's music, system sounds and spoken lines, and switches the mixer between audio
 * states. OnInitialize builds the players, but states have no effect until SetAudioMixer has
 * supplied a mixer. Music changes either at once through PlayMusic or through the CrossFade
 * routine, which shares nextMusic and stateAfterFade with the methods that may redirect or end it.
 * Buttons and spoken lines share soundBegan and lineStep, so that a line starts after the button's
 * sound whichever was asked for first.
 */
namespace Orvane.Audio;

/// <inheritdoc cref="IAudioManagementService"/>
public sealed class AudioManagementService : Singleton<AudioManagementService>, IAudioManagementService
{
    /// <summary>A sound that is asked for twice within this time is heard once: two fingers, or a list that arrives in one go.</summary>
    const double ShortestRepeat = 0.06;
    const double FanfareSeconds = 0.3;
    const string channelFolder = "Audio/Persistent";

    /// <summary>
    /// Pairs each stored setting with the mixer parameter that RestoreVolumes writes it to.
    /// </summary>
    static readonly (string Key, string Parameter)[] Volumes =
    [
        (SettingsStoreKeys.AudioMasterVolume, "MasterVolume"),
        (SettingsStoreKeys.AudioMusicVolume, "MusicVolume"),
        (SettingsStoreKeys.AudioSFXVolume, "SFXVolume"),
    ];

    readonly EventSlot<AudioState> audioStateChanged = new();
    readonly Dictionary<string, AudioMixerGroup> mixerGroups = [];
    readonly Dictionary<SystemSFX, double> lastPlayed = [];
    AudioMixer? mixer;
    PersistentAudioManager music = null!;
    AudioSourceAsset? systemSFX;
    AudioSource voice = null!;

    /// <summary>The last button's, in the loudspeaker's time.</summary>
    double soundBegan = double.MinValue;

    /// <summary>The step in which a line was asked for.</summary>
    long lineStep = -1;

    // a cross-fade on its way: at most one, where it leads and the state in which it shall end
    Routine? crossFade;
    /// <summary>
    /// Read only when the old music stops, so a channel asked for during the fade can still replace
    /// it.
    /// </summary>
    string nextMusic = "";
    AudioState stateAfterFade;

    public IEventRegister<AudioState> AudioStateChanged => audioStateChanged;
    public AudioState CurrentAudioState { get; private set; }
    public AudioState LastAudioState { get; private set; }
    public bool MusicEnabled { get; set; } = true;
    public bool IsVOPlaying => voice.IsPlaying;

    protected override void OnInitialize()
    {
        base.OnInitialize();
        // Keyed by the bare file name, because that is what callers pass as the channel.
        var lists = App.Assets.PathsIn<AudioList>(channelFolder).ToDictionary(p => Path.GetFileName(p), p => App.Assets.Load<AudioList>(p)!);
        music = new PersistentAudioManager(new SceneObject("Persistent Audio Manager", Object),
            lists, name => App.Assets.Load<AudioList>($"{channelFolder}/{name}"));
        music.CreateChannels();
        // Without this template systemSFX stays null, and then effects and new music are silently
        // skipped, while spoken lines still play.
        systemSFX = App.Assets.Load<Template>("Audio/SystemSFX")?.Instantiate(Object).Get<AudioSourceAsset>();
        voice = Object.Add<AudioSource>();
    }

    public void SetAudioMixer(AudioMixer audioMixer)
    {
        mixer = audioMixer;
        // Groups of an earlier mixer must not be handed out any more.
        mixerGroups.Clear();
        foreach (var group in mixer.Find("Master/"))
        {
            mixerGroups[group.Name] = group;
        }
        voice.Group = GetMixerGroup("VO");
        StartRoutine(RestoreVolumes(mixer));
    }

    public void SetAudioState(AudioState audioState, float transitionTime)
    {
        if (ChangeState(audioState, transitionTime))
        {
            stateAfterFade = audioState;        // whoever sets a state during a cross-fade means the time after it, too
        }
    }

    public void PlaySystemSFX(SystemSFX sfx)
    {
        double now = App.Clock.Time;
        // An effect not played before counts from double.MinValue, so the gap is huge and it
        // plays. After one at 10.00, a request at 10.05 is dropped and one at 10.07 is heard. A
        // dropped request doesn't renew the time, so steady repeats aren't shut out for good.
        if (systemSFX != null && !(now - lastPlayed.GetValueOrDefault(sfx, double.MinValue) < ShortestRepeat))
        {
            lastPlayed[sfx] = now;
            systemSFX.Play(sfx.ToString());
            // Taken from the audio clock, not App.Clock, because PlayScheduled is given times on
            // that clock.
            soundBegan = App.Audio.Time;
            if (lineStep == App.Clock.Step && voice.IsPlaying)
            {
                voice.PlayScheduled(soundBegan + AudioMixerGroup.YieldSeconds);      // some buttons speak first
            }
        }
    }

    public float SystemSFXLength(SystemSFX sfx) => systemSFX?.GetAudioClipLength(sfx.ToString()) ?? 0;

    public void PlaySFX(string sfx)
    {
        if (systemSFX == null)
        {
            return;
        }
        // Loaded by file name rather than looked up among the named sounds. It has no repeat limit
        // and leaves soundBegan alone, so it doesn't delay a spoken line.
        if (App.Assets.Load<AudioClip>("Audio/SFX/" + sfx) is { } clip)
        {
            systemSFX.Play(clip);
        }
    }

    public void PlaySystemVO(string localizedVOKey, bool withFanfare = false)
    {
        if (VoiceLines.Find(localizedVOKey) is not { } line)
        {
            Log.Error($"Localized Voice Over Key {localizedVOKey} not found");
            return;
        }
        // There is one voice, so a new line takes the place of the one before.
        voice.Clip = line;
        double now = App.Audio.Time;
        // With a fanfare at 12.0 the line begins at 12.3. Without one it waits only for a recent
        // button; before any button soundBegan is double.MinValue, so the line starts at once.
        double begin = withFanfare ? now + FanfareSeconds : soundBegan + AudioMixerGroup.YieldSeconds;      // before that its first word is covered
        // The -1 matches no step, so a button pressed in the same step can't move a line that
        // waits for its fanfare.
        lineStep = withFanfare ? -1 : App.Clock.Step;
        if (begin > now)
        {
            voice.PlayScheduled(begin);
        }
        else
        {
            voice.Play();
        }
    }

    public void StopSystemVO() => voice.Stop();

    public void PlayMusic(string musicChannel)
    {
        if (!HasMusic(musicChannel))
        {
            return;
        }
        // Comes before the check for the current channel: even if that channel already plays, the
        // fade may have silenced it.
        EndCrossFade();
        if (!music.IsCurrent(musicChannel))
        {
            music.currentSourcePlaying?.Stop();
            music.PlayClipFromChannel(musicChannel);
        }
    }

    public void CrossFadeMusic(string musicChannel)
    {
        if (!HasMusic(musicChannel))
        {
            return;
        }
        if (music.IsCurrent(musicChannel))
        {
            EndCrossFade();         // what still plays is wanted again
        }
        else if (crossFade is { IsRunning: true })
        {
            // Only the destination changes, not the timing: with a fade to B half a second old,
            // asking for C lets C begin after the other half.
            nextMusic = musicChannel;
        }
        else
        {
            (nextMusic, stateAfterFade) = (musicChannel, CurrentAudioState);
            // The state to return to was noted just before, since CrossFade itself makes Silent
            // the current one.
            crossFade = StartRoutine(CrossFade());
        }
    }

    public void StopMusic()
    {
        EndCrossFade();
        music.Stop();
    }

    public AudioSource? GetCurrentPersistentSource() => music.currentSourcePlaying;

    public AudioMixerGroup? GetMixerGroup(string mixerGroupName) => mixerGroups.GetValueOrDefault(mixerGroupName);

    /// <summary>
    /// Guards both ways of starting music. An empty name is refused without a word, an unknown one
    /// is logged.
    /// </summary>
    bool HasMusic(string musicChannel)
    {
        if (systemSFX == null || musicChannel == "")
        {
            return false;
        }
        if (music.Has(musicChannel))
        {
            return true;
        }
        Log.ErrorOnce($"there is no music channel '{musicChannel}'");
        return false;
    }

    IEnumerator CrossFade()
    {
        // With nothing to fade out, the new channel begins at once and the audio state stays as it
        // is.
        if (music.currentSourcePlaying == null)
        {
            music.PlayClipFromChannel(nextMusic);
            yield break;
        }
        ChangeState(AudioState.Silent, 1);
        // As long as the transition to Silent, so the swap of channels falls where the old music
        // has faded.
        yield return Wait.Seconds(1);
        music.currentSourcePlaying.Stop();
        music.PlayClipFromChannel(nextMusic);
        ChangeState(stateAfterFade, 1);
    }

    /// <summary>The music is decided otherwise: no silence may stay behind.</summary>
    void EndCrossFade()
    {
        if (crossFade is { IsRunning: true })
        {
            StopRoutine(crossFade);
            // The routine no longer gets to its last line, so the state is brought back here,
            // including one set during the fade.
            ChangeState(stateAfterFade, 1);
        }
    }

    /// <summary>
    /// Answers false and changes nothing without a mixer or a snapshot named exactly like the
    /// state. Both state properties are set before the event, so listeners read the new values. A
    /// cross-fade passes through here twice, which leaves Silent as LastAudioState.
    /// </summary>
    bool ChangeState(AudioState audioState, float transitionTime)
    {
        if (mixer == null)
        {
            return false;
        }
        string name = audioState.ToString();
        Log.Detail("AudioManagementService::SetAudioState::" + name);
        if (mixer.Snapshot(name) is not { } snapshot)
        {
            Log.Warning($"Audio Mixer Snapshot {name} not found. The name must be an exact match.");
            return false;
        }
        snapshot.TransitionTo(transitionTime);
        LastAudioState = CurrentAudioState;
        CurrentAudioState = audioState;
        audioStateChanged.Trigger(audioState);
        return true;
    }

    /// <summary>What was never chosen stays as the mixer has it.</summary>
    IEnumerator RestoreVolumes(AudioMixer target)
    {
        // The stored volumes are written one step after the mixer was set.
        yield return null;
        foreach (var (key, parameter) in Volumes)
        {
            if (App.Settings.Has(key))
            {
                target.Set(parameter, App.Settings.GetFloat(key));
            }
        }
    }
}
