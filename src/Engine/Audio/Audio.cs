namespace Engine;

/// <summary>
/// All that sounds. What is played within one step begins at the same sample at its end; volumes, pitches and places are
/// followed in every step. Without a device (<see cref="AudioDevice"/>) the steps themselves move the sound on, so that a test
/// hears what a user would.
/// </summary>
public sealed class Audio
{
    /// <summary>Samples a second, of everything that is mixed.</summary>
    public const int Rate = 44100;

    /// <summary>While a worker still unpacks a clip the program goes on, and all that was to begin with it begins a little later.</summary>
    const int MostStepsToWait = 6;

    readonly VoiceMixer output = new();
    readonly List<Voice> voices = [], starting = [];
    readonly List<AudioMixer> mixers = [];
    readonly float[] silentStep = new float[Rate / Clock.StepsPerSecond * 2];
    int stepsWaited;

    /// <summary>Seconds that have been mixed: the clock for <see cref="AudioSource.PlayScheduled"/>.</summary>
    public double Time => output.Position / (double)Rate;

    /// <summary>Where sounds with a place are heard from.</summary>
    public AudioListener? Listener { get; internal set; }

    /// <summary>Hears all that is played, on the mixer's thread: for tests and level meters.</summary>
    public AudioTap? Tap { get => output.Tap; set => output.Tap = value; }

    /// <summary>Something else asks for the sound; steps don't mix.</summary>
    internal volatile bool HasDevice;

    /// <summary>In the last step a sound began or was made louder, softer or higher: a fade needs its steps on time.</summary>
    internal bool HasChanged { get; private set; }

    /// <summary>Called by the device.</summary>
    internal bool Mix(Span<float> samples) => output.Mix(samples, realTime: true);

    internal void SetPaused(bool on) => output.Paused = on;

    internal Voice Start(AudioSource source, AudioClip clip, double? time)
    {
        var voice = new Voice(source, clip, time is { } at ? (long)Math.Round(at * Rate) : 0);
        voices.Add(voice);
        starting.Add(voice);
        if (source.Group?.Mixer is { } mixer && !mixers.Contains(mixer))
        {
            mixers.Add(mixer);
        }
        return voice;
    }

    internal void StopAll(AudioSource source)
    {
        foreach (var voice in voices)
        {
            if (voice.Source == source)
            {
                voice.Stopped = true;
            }
        }
    }

    internal void Step(double time)
    {
        foreach (var mixer in mixers)
        {
            foreach (var group in mixer.Groups)
            {
                group.IsHeard = false;
            }
        }
        long soon = output.Position + (long)(AudioMixerGroup.YieldSeconds * Rate);        // room is made before a scheduled voice begins
        foreach (var voice in voices)
        {
            if (voice.Source.Group is { } group)
            {
                group.IsHeard |= !voice.IsOver && !voice.Stopped && voice.Start <= soon;
            }
        }
        foreach (var mixer in mixers)
        {
            mixer.Step(time);
        }
        HasChanged = starting.Count > 0;
        foreach (var voice in voices)
        {
            var before = (voice.Left, voice.Right, voice.Pitch);
            voice.Source.Guide(voice, Listener);
            HasChanged |= before != (voice.Left, voice.Right, voice.Pitch);
        }
        if (!HasDevice || stepsWaited++ == MostStepsToWait || starting.TrueForAll(static voice => voice.IsReady))
        {
            foreach (var voice in starting)
            {
                voice.Prepare();
            }
            output.Start(starting);
            starting.Clear();
            stepsWaited = 0;
        }
        if (!HasDevice)
        {
            output.Mix(silentStep, realTime: false);
        }
        voices.RemoveAll(static v => v.IsOver);
    }
}
