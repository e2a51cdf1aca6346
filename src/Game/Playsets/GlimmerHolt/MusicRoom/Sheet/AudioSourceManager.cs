namespace Orvane.Playset.Glimmerholt.MusicRoom;

/// <summary>
/// The voices of the sheet. Each note is handed to the mixer ahead of its time, so
/// that the tune keeps time to the sample however long a step of the program takes.
/// </summary>
public sealed class AudioSourceManager : Component
{
    /// <summary>Seconds by which every note sounds later than written: the program may be that late.</summary>
    public const double bufferTime = .2;

    const int Columns = 5, HalfBar = Instrument.sequenceLength / 2;

    /// <summary>By step and slot.</summary>
    public readonly MusicRoomAudioSource[,] sources = new MusicRoomAudioSource[Instrument.sequenceLength, Columns];

    /// <summary>Sounds a note while it is painted.</summary>
    public AudioSource tapSource = null!;

    /// <summary>Seconds of a step.</summary>
    public float measureLength = 1;
    public double playStartTime;

    bool secondHalfIsDue;

    public bool isPlaying { get; private set; }

    /// <summary>Plays one bar.</summary>
    /// <param name="start">When it begins, on the clock of <see cref="Engine.Audio.Time"/>.</param>
    public void Play(double start)
    {
        (isPlaying, playStartTime, secondHalfIsDue) = (true, start, true);
        Schedule(0, HalfBar);
    }

    public void Stop()
    {
        isPlaying = secondHalfIsDue = false;
        foreach (var voice in sources)
        {
            voice.Source.Stop();
        }
    }

    /// <summary>Gives a voice its note, or none. If its step still lies ahead, it already sounds in this bar.</summary>
    public void SetClip(int step, int slot, AudioClip? clip, AudioMixerGroup? mixerGroup, bool playImmediate)
    {
        var voice = sources[step, slot];
        (voice.Source.Clip, voice.Source.Group, voice.ScheduledTime) = (clip, mixerGroup, step * measureLength);
        if (playImmediate)
        {
            Preview(clip, mixerGroup);
        }
        voice.Source.Stop();
        if (isPlaying && voice.ScheduledTime > App.Audio.Time - playStartTime)
        {
            Schedule(voice);
        }
    }

    public void Preview(AudioClip? clip, AudioMixerGroup? mixerGroup)
    {
        (tapSource.Clip, tapSource.Group) = (clip, mixerGroup);
        tapSource.Play();
    }

    protected override void OnCreate()
    {
        for (int step = 0; step < Instrument.sequenceLength; step++)
        {
            for (int column = 0; column < Columns; column++)
            {
                sources[step, column] = new MusicRoomAudioSource(Object.Add<AudioSource>());
            }
        }
        tapSource = Object.Add<AudioSource>();
        tapSource.Volume = .7f;
    }

    /// <summary>The second half waits until the last bar's notes in it have rung out.</summary>
    protected override void OnTick()
    {
        if (secondHalfIsDue && App.Audio.Time >= playStartTime + (HalfBar - 1) * measureLength)
        {
            secondHalfIsDue = false;
            Schedule(HalfBar, Instrument.sequenceLength);
        }
    }

    void Schedule(int first, int end)
    {
        for (int step = first; step < end; step++)
        {
            for (int column = 0; column < Columns; column++)
            {
                Schedule(sources[step, column]);
            }
        }
    }

    void Schedule(MusicRoomAudioSource voice)
    {
        double time = playStartTime + voice.ScheduledTime + bufferTime;
        if (time >= App.Audio.Time)         // after a long halt: better no note than one off the beat
        {
            voice.Source.PlayScheduled(time);
        }
    }
}
