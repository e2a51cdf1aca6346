/*
 * Catches the mixer's output through Tap and judges the samples themselves. The app is stepped by
 * hand, so a given number of steps yields a known number of samples and time can be counted in
 * them. Most tests play a steady 441 Hz tone, change one thing and compare the peak of the last
 * step with the expected level. The helpers at the end build the tone, a source and a mixer with
 * music that yields to a voice. Two tests leave the mixer out and ask the readers directly.
 */
namespace EngineTests;

/// <summary>Hears what comes out of the mixer.</summary>
public sealed class AudioTests : IDisposable
{
    /// <summary>
    /// Samples for one ear in one step.
    /// </summary>
    const int StepLength = Audio.Rate / Clock.StepsPerSecond;

    readonly TestApp test = new();
    readonly List<float> heard = [];        // the left ear

    /// <summary>
    /// The samples of both ears alternate, so every second one, from the first, is the left.
    /// </summary>
    public AudioTests() => test.App.Audio.Tap = samples =>
    {
        for (int i = 0; i < samples.Length; i += 2)
        {
            heard.Add(samples[i]);
        }
    };

    public void Dispose() => test.Dispose();

    [Theory]
    [InlineData(0.05)]
    [InlineData(0.123456)]
    [InlineData(0.2)]
    public void A_scheduled_clip_begins_at_its_sample(double time)
    {
        // The clip has a single peak at its start, so the place of the loudest sample is the place
        // where it began.
        var source = Source(new AudioClip("tick", [0.25f, 0, 0]));
        test.Step(2);
        // The time counts from the start of the sound clock and not from this call: two steps have
        // already passed, yet the expected index is simply time times rate.
        source.PlayScheduled(time);
        test.Seconds(0.3);
        Assert.Equal((int)Math.Round(time * Audio.Rate), heard.IndexOf(heard.Max()));
        Assert.Equal(0.25, heard.Max(), 3);
        Assert.False(source.IsPlaying);
    }

    [Fact]
    public void What_is_played_in_one_step_begins_together_and_loops_stay_together()
    {
        var first = Source(Tone(400, 0.1f));
        var second = Source(Tone(400, -0.1f));      // the same upside down: together they are silent
        first.Loop = second.Loop = true;
        first.Play();
        second.Play();
        test.Seconds(2);
        // A shift of even one sample between the two would leave a remainder.
        Assert.All(heard, s => Assert.Equal(0, s, 4));
        Assert.True(first.IsPlaying);
        second.Stop();
        test.Seconds(0.5);
        Assert.Equal(0.1, heard.Max(), 2);
    }

    [Fact]
    public void Nothing_that_changes_can_be_heard_as_a_click()
    {
        var source = Source(Tone(400, 0.4f));
        source.Loop = true;
        source.Play();
        // Seven steps are no whole number of the tone's periods, so the changes fall into the
        // middle of a wave.
        test.Step(7);
        source.Volume = 0.3f;
        test.Step(7);
        source.Pitch = 1.5f;
        test.Step(7);
        source.Mute = true;
        test.Step(7);
        source.Mute = false;
        test.Step(7);
        source.Stop();
        test.Step(3);
        Assert.False(source.IsPlaying);
        // Exactly 0 after three steps: the fade on stopping has ended and the source has let go.
        Assert.Equal(0, heard[^1]);

        // a pure tone of this height and loudness moves no further than this from one sample to the next
        double steepest = 0.4 * Math.Tau * 441 * 1.5 / Audio.Rate;
        // The limit is about .038, while a tone cut off at its peak would jump by up to .4.
        Assert.InRange(heard.Zip(heard.Skip(1), (a, b) => Math.Abs(a - b)).Max(), 0, steepest);
    }

    [Fact]
    public void Pitch_belongs_to_a_shot_and_volume_to_its_source()
    {
        var source = Source(null);
        var clip = Tone(2205, 0.2f);                 // 0.05 seconds
        source.Pitch = 0.5f;
        source.PlayOneShot(clip);
        source.Pitch = 4;
        test.Seconds(0.5);
        // At half pitch the 2205 samples last twice as long, 4410 or a tenth of a second. The
        // pitch of 4 set afterwards must not shorten the shot.
        Assert.InRange(heard.FindLastIndex(s => s != 0), Audio.Rate / 10 - 4, Audio.Rate / 10 + 4);
    }

    [Fact]
    public void The_users_volume_and_a_snapshot_add_up_and_leave_each_other_alone()
    {
        var mixer = Mixer();
        var source = Source(Tone(400, 0.4f), mixer.Find("Music")[0]);
        source.Loop = true;
        source.Play();
        // -6.02 decibels halve the level, .4 to .2. A name that no group has as its parameter
        // gives false.
        Assert.True(mixer.Set("MusicVolume", -6.02f));
        Assert.False(mixer.Set("NoVolume", 0));
        Assert.Equal(0.2, LoudestAfter(0.1), 2);

        mixer.Snapshot("Silent")!.TransitionTo(1);
        // Half of the way to silence leaves half of the user's .2.
        Assert.Equal(0.1, LoudestAfter(0.5), 2);
        mixer.Snapshot("On")!.TransitionTo(1);          // taken up where it stands
        // Starts from the half reached so far, so half a second later it stands at three quarters:
        // .75 * .2 = .15. Starting from silence would give .1.
        Assert.Equal(0.15, LoudestAfter(0.5), 2);
        mixer.Snapshot("Silent")!.TransitionTo(0.2f);
        Assert.Equal(0, LoudestAfter(0.5));
        Assert.True(mixer.Get("MusicVolume", out float volume));
        // A snapshot doesn't show in the parameter: the user's value comes back as it was set.
        Assert.Equal(-6.02f, volume);
        mixer.Snapshot("On")!.TransitionTo(0);
        Assert.Equal(0.2, LoudestAfter(0.1), 2);
        mixer.Set("MasterVolume", -80);
        // -80 counts as true silence and not as a very small level.
        Assert.Equal(0, LoudestAfter(0.1));
    }

    [Fact]
    public void Music_steps_back_while_someone_speaks()
    {
        var mixer = Mixer();
        var music = Source(Tone(400, 0.4f), mixer.Find("Music")[0]);
        // The voice itself is silent for its one second, so the music must react to a source
        // playing in the group and not to what is heard of it.
        var voice = Source(new AudioClip("silence", new float[Audio.Rate]), mixer.Find("VO")[0]);
        music.Loop = true;
        music.Play();
        Assert.Equal(0.4, LoudestAfter(0.2), 2);
        voice.Play();
        Assert.Equal(0.2, LoudestAfter(0.5), 2);
        // The voice has ended by now, and the music has had time to return.
        Assert.Equal(0.4, LoudestAfter(1.5), 2);
    }

    /// <summary>
    /// Logarithmic is level divided by distance, .4 / 2 = .2, and stays at .4 / 10 beyond the
    /// greatest distance of 10. Linear falls from full at 1 to nothing at 10, so 5.5 is halfway.
    /// </summary>
    [Theory]
    [InlineData(AudioRolloff.Logarithmic, 2, 0.2)]
    [InlineData(AudioRolloff.Logarithmic, 100, 0.04)]
    [InlineData(AudioRolloff.Linear, 10, 0)]
    [InlineData(AudioRolloff.Linear, 5.5, 0.2)]
    public void A_sound_with_a_place_gets_softer_with_distance(AudioRolloff rolloff, float distance, double loudness)
    {
        new SceneObject("Camera").Add<AudioListener>();
        var source = Source(Tone(400, 0.4f));
        (source.Loop, source.SpatialBlend, source.MaxDistance, source.Rolloff) = (true, 1, 10, rolloff);
        source.Transform.Position = new(0, 0, distance);
        source.Play();
        Assert.Equal(loudness, LoudestAfter(0.1), 2);
    }

    [Theory]
    [InlineData(float.NaN, 1)]
    [InlineData(0, float.NaN)]
    public void A_sound_whose_place_or_pitch_is_no_number_disturbs_no_other(float x, float pitch)
    {
        new SceneObject("Ear").Add<AudioListener>();
        // The lost clip holds only zeros, so all it could add to the mix is something that is no
        // number.
        var (lost, whole) = (Source(new AudioClip("lost", new float[Audio.Rate])), Source(new AudioClip("whole", [.. Enumerable.Repeat(.25f, Audio.Rate)])));
        (lost.SpatialBlend, lost.DopplerLevel, lost.Pitch, lost.Transform.Position) = (1, 1, pitch, new(x, 0, 0));
        lost.Play();
        whole.Play();
        test.Step(5);
        Assert.DoesNotContain(heard, float.IsNaN);
        Assert.True(heard[^1] > .1f);
    }

    [Fact]
    public void Long_music_that_can_not_be_unpacked_is_silent_and_stops_nothing()
    {
        var broken = new Engine.StreamReader(new AudioClip("waltz", new float[100]));
        broken.Prepare();
        // No samples means that the clip has ended, so a mixer goes on without it.
        Assert.Equal(0, broken.Peek(new float[100], 100));
        Assert.Contains("'waltz' ends where it is damaged", test.Complaints.First());
    }

    [Fact]
    public void A_sound_for_which_there_is_no_memory_is_silent_and_stops_nothing()
    {
        // The exception comes when the samples are first asked for, and not while the reader is
        // created.
        var reader = new KeptReader(new Lazy<short[]>(() => throw new OutOfMemoryException()), channels: 2) { Loop = true };
        reader.Prepare();
        // Filled with ones, so that zeros afterwards show that Peek has written them; two frames
        // of two channels are four samples.
        float[] heard = [1, 1, 1, 1];
        Assert.Equal(2, reader.Peek(heard, 2));
        Assert.Equal([0, 0, 0, 0], heard);
    }

    [Fact]
    public void An_object_that_goes_falls_silent_and_so_does_a_program_that_is_put_away()
    {
        var source = Source(Tone(400, 0.4f));
        source.Loop = true;
        source.Play();
        test.Step(3);
        test.App.SetPaused(true);
        test.Step(3);
        int paused = heard.Count;
        Assert.Equal(0, heard[^1], 3);
        test.App.SetPaused(false);
        test.Step(3);
        // Three steps after the pause add exactly three steps of sound: nothing is missing and
        // nothing has piled up.
        Assert.Equal(paused + 3 * StepLength, heard.Count);
        source.Object.Destroy();
        test.Step(3);
        Assert.Equal(0, heard[^1]);
    }

    /// <summary>
    /// 400 samples hold four whole periods of 441 Hz, so the tone loops without a seam.
    /// </summary>
    static AudioClip Tone(int samples, float level) =>
        new("tone", [.. Enumerable.Range(0, samples).Select(i => level * (float)Math.Sin(Math.Tau * 441 * i / Audio.Rate))]);

    static AudioSource Source(AudioClip? clip, AudioMixerGroup? group = null)
    {
        var source = new SceneObject("Source").Add<AudioSource>();
        (source.Clip, source.Group) = (clip, group);
        return source;
    }

    /// <summary>
    /// "On" lists no levels and leaves every group at full, while "Silent" names the music without
    /// a value, which takes it down to nothing.
    /// </summary>
    static AudioMixer Mixer() => new()
    {
        Groups =
        [
            new() { Path = "Master", Parameter = "MasterVolume" },
            new() { Path = "Master/VO" },
            new() { Path = "Master/Music", Parameter = "MusicVolume", YieldsTo = "Master/VO" },
        ],
        Snapshots = [new() { Name = "On" }, new() { Name = "Silent", Levels = [new() { Group = "Master/Music" }] }],
    };

    /// <summary>
    /// Looks at the last step only, so it tells the level reached at the end of the wait. A step is
    /// longer than a period of the tone and so contains a peak.
    /// </summary>
    double LoudestAfter(double seconds)
    {
        test.Seconds(seconds);
        return heard.TakeLast(StepLength).Max();
    }
}
