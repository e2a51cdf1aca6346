namespace Orvane.Audio;

/// <summary>
/// The named sounds of an object. Each play takes a voice of its own and answers with that voice's name, by which it can be
/// stopped or faded out; names count upwards over all players.
/// </summary>
public partial class AudioSourceAsset : Component
{
    static int instance;

    readonly List<AudioInstance> audioSourceInstances = [];
    bool toggle;
    AudioAsset? toggled;
    Routine? toggleRoutine, fadeRoutine;
    string fading = "";

    /// <summary>Where the sounds go when the main source has no group of its own.</summary>
    public enum MixerGroup
    {
        SFX = 0,
        BackgroundMusic = 1,
    }

    public MixerGroup mixerGroup;
    public List<AudioAsset> Assets = [];

    /// <summary>Keeps the player mute until its first step, so that nothing sounds while a scene is put together.</summary>
    public bool playOnCreate = true;

    /// <summary>Plays the toggle sounds, and is the model of all voices.</summary>
    public AudioSource? AudioSource;

    /// <returns>The voice's name, or an empty text when nothing plays.</returns>
    public string Play(string audioId) => Play(audioId, Transform.WorldPosition);

    public string Play(string audioId, Vector3 position)
    {
        if (!IsReady || Find(audioId) is not { AudioClip01: { } clip } asset)
        {
            if (Missing(audioId) is { } problem)
            {
                Log.ErrorOnce($"'{Object.FullPath}': {problem}", Object);
            }
            return "";
        }
        if (asset.AudioAssetType == AudioAssetType.RandomShot)
        {
            AudioClip[] clips = [.. new[] { asset.AudioClip01, asset.AudioClip02, asset.AudioClip03 }.OfType<AudioClip>()];
            clip = clips[App.Random.Next(clips.Length)];
        }
        bool ends = asset.AudioAssetType is AudioAssetType.OneShot or AudioAssetType.RandomShot;
        return Start(audioId, clip, position, asset.Volume, asset.AudioAssetType == AudioAssetType.Loop, ends ? clip.Length : null);
    }

    /// <returns>What is wrong with a name that <see cref="Play(string)"/> would
    /// get, else null. A player without any sound is meant to be silent.</returns>
    public string? Missing(string audioId) => audioId == "" || Assets.Count == 0 || Find(audioId) != null ? null
        : $"there is no sound '{audioId}', only {string.Join(", ", Assets.Select(asset => asset.AudioDescription))}";

    public string Play(AudioClip audioClip) => Play(audioClip, null);

    public string Play(AudioClip audioClip, AudioMixerGroup? mixer) =>
        Start(audioClip.Name, audioClip, Transform.WorldPosition, ends: audioClip.Length, group: mixer);

    /// <param name="waitTime">When it begins, on the clock <see cref="Engine.Audio.Time"/>.</param>
    public string PlayScheduled(AudioClip audioClip, double waitTime, AudioMixerGroup? mixer) =>
        Start(audioClip.Name, audioClip, Transform.WorldPosition, ends: audioClip.Length + (float)waitTime, group: mixer, time: waitTime);

    public string PlayLoop(AudioClip audioClip) => Start(audioClip.Name, audioClip, Transform.WorldPosition, loop: true);

    /// <summary>Switches a toggle sound. All sounds of a player share one switch.</summary>
    public void Toggle(string audioId, bool toggle)
    {
        if (Find(audioId) is not { } asset)
        {
            Log.Error($"AudioAsset id [{audioId}] not found. SceneObject [{Object.Name}]");
            return;
        }
        if (this.toggle == toggle || AudioSource == null)
        {
            return;
        }
        (this.toggle, toggled) = (toggle, asset);
        StopRoutine(toggleRoutine);
        if (toggle)
        {
            toggleRoutine = StartRoutine(ToggleOn(AudioSource, asset));
        }
        else
        {
            AudioSource.Volume = asset.Volume;
            PlayMain(AudioSource, asset.AudioClip03, loop: false);
        }
    }

    /// <summary>Stops the main source only.</summary>
    public void Stop() => AudioSource?.Stop();

    /// <param name="audioId">A name that a play answered with; case doesn't matter.</param>
    public void Stop(string audioId)
    {
        string name = audioId.ToUpperInvariant();
        foreach (var voice in audioSourceInstances)
        {
            if (voice.name == name)
            {
                voice.Release();
            }
        }
    }

    /// <summary>Fades the voice out first. A player fades one voice at a time: another that is still fading ends at once.</summary>
    public void Stop(string audioId, float fadeDuration)
    {
        string name = audioId.ToUpperInvariant();
        if (fadeRoutine is { IsRunning: true })
        {
            StopRoutine(fadeRoutine);
            if (fading != name)
            {
                Stop(fading);
            }
        }
        fading = name;
        fadeRoutine = StartRoutine(FadeOut(name, fadeDuration));
    }

    public void StopAllInstances()
    {
        foreach (var voice in audioSourceInstances)
        {
            voice.Release();
        }
    }

    /// <returns>Seconds of the sound's first clip.</returns>
    public float GetAudioClipLength(string audioID)
    {
        if (Find(audioID) is { } asset)
        {
            return asset.AudioClip01?.Length ?? 0;
        }
        Log.Warning($"Audio Asset for {audioID} is null.");
        return 0;
    }

    protected override void OnCreate()
    {
        AudioSource ??= Object.Get<AudioSource>();
        if (AudioSource == null)
        {
            return;
        }
        AudioSource.PlayOnActivate = false;
        AudioSource.Enabled = !playOnCreate;
        AudioSource.Group ??= App.Assets.Find<AudioMixer>("Audio/MainMixer")?.Find(mixerGroup.ToString()).FirstOrDefault();
    }

    protected override void OnBegin()
    {
        if (AudioSource != null)
        {
            AudioSource.Enabled = true;
        }
    }

    /// <summary>With the object go the routines that would have freed its voices.</summary>
    protected override void OnDeactivate() => StopAllInstances();

    /// <summary>Its voices stop while another window is in front. Loops go on afterwards: an oven that still burns would be mute.</summary>
    protected override void OnFocusChanged(bool focused)
    {
        if (focused)
        {
            audioSourceInstances.ForEach(static voice => voice.GoOn());
            if (toggle && toggled?.AudioClip02 is { } loop && AudioSource is { Loop: false } source)
            {
                PlayMain(source, loop, loop: true);
            }
            return;
        }
        if (fadeRoutine is { IsRunning: true })
        {
            Stop(fading);
        }
        StopRoutines();
        audioSourceInstances.ForEach(static voice => voice.Interrupt());
    }

    bool IsReady => AudioSource is { IsAlive: true, Enabled: true };

    AudioAsset? Find(string audioId) => Assets.Find(a => a.AudioDescription.Equals(audioId, StringComparison.OrdinalIgnoreCase));

    /// <param name="ends">Seconds after which the voice is free again; null for what is stopped by name.</param>
    string Start(string id, AudioClip clip, Vector3 position, float volume = 1,
        bool loop = false, float? ends = null, AudioMixerGroup? group = null, double? time = null)
    {
        if (!IsReady)
        {
            return "";
        }
        string name = $"{id.ToUpperInvariant()}{instance++}";
        var source = Take(name, position);
        (source.Clip, source.Loop, source.Volume, source.Group) = (clip, loop, volume, group ?? AudioSource!.Group);
        if (time is { } at)
        {
            source.PlayScheduled(at);
        }
        else
        {
            source.Play();
        }
        if (ends is { } seconds)
        {
            StartRoutine(StopAfter(name, seconds));
        }
        return name;
    }

    /// <summary>A free voice, or a new one like the main source.</summary>
    AudioSource Take(string name, Vector3 position)
    {
        var voice = audioSourceInstances.Find(v => !v.IsTaken);
        if (voice == null)
        {
            var source = new SceneObject(Object.Name, Object) { ActiveSelf = false }.Add<AudioSource>();
            source.SpatialBlend = AudioSource!.SpatialBlend;
            (source.MinDistance, source.MaxDistance) = (AudioSource.MinDistance, AudioSource.MaxDistance);
            (source.Rolloff, source.DopplerLevel) = (AudioSource.Rolloff, AudioSource.DopplerLevel);
            audioSourceInstances.Add(voice = new AudioInstance(source));
        }
        voice.name = name;
        voice.AudioSource.Transform.WorldPosition = position;
        voice.AudioSource.Object.ActiveSelf = true;
        return voice.AudioSource;
    }

    IEnumerator StopAfter(string name, float seconds)
    {
        yield return Wait.RealSeconds(seconds);
        Stop(name);
    }

    IEnumerator ToggleOn(AudioSource source, AudioAsset asset)
    {
        PlayMain(source, asset.AudioClip01, loop: false);
        yield return Wait.RealSeconds(asset.AudioClip01?.Length ?? 0);
        PlayMain(source, asset.AudioClip02, loop: true);
    }

    static void PlayMain(AudioSource source, AudioClip? clip, bool loop)
    {
        (source.Clip, source.Loop) = (clip, loop);
        source.Play();
    }

    IEnumerator FadeOut(string name, float duration)
    {
        var voices = audioSourceInstances.FindAll(v => v.name == name);
        float[] volumes = [.. voices.Select(v => v.AudioSource.Volume)];
        for (float timer = 0; timer < duration;)
        {
            timer += App.Clock.Delta;
            for (int i = 0; i < volumes.Length; i++)
            {
                if (voices[i].name == name)         // it may have ended and sound something else by now
                {
                    voices[i].AudioSource.Volume = volumes[i] * (1 - Math.Clamp(timer / duration, 0, 1));
                }
            }
            yield return Wait.EndOfFrame;
        }
        Stop(name);
    }

    /// <summary>A voice of the pool. It is free while its object is switched off, unless it waits to go on.</summary>
    sealed class AudioInstance(AudioSource source)
    {
        public string name = "";
        bool isInterrupted;

        public AudioSource AudioSource => source;
        public bool IsTaken => source.Object.ActiveSelf || isInterrupted;

        public void Release() => source.Object.ActiveSelf = isInterrupted = false;

        public void Interrupt()
        {
            isInterrupted |= source.Object.ActiveSelf && source.Loop;
            source.Object.ActiveSelf = false;
        }

        public void GoOn()
        {
            if (isInterrupted)
            {
                isInterrupted = false;
                source.Object.ActiveSelf = true;
                source.Play();
            }
        }
    }
}
