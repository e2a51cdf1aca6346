/*
 * Plays music, voice lines and effects in a running test program and judges them by the samples
 * that reach the output. StartProgram builds the program on a temporary folder and sets a tap that
 * keeps the largest absolute sample in a shared field. HeardIn clears that field, lets time pass
 * and returns the peak, so it both waits and measures. Tests mix such peaks with the state the
 * service reports about itself.
 */
namespace Game.Tests.Core;

/// <summary>The audio service with the program's own mixer and sounds, heard at the loudspeaker.</summary>
public sealed class AudioServiceTests : IDisposable
{
    /// <summary>
    /// Belongs to the test and not to one program, so that a second program can find the settings
    /// of the first.
    /// </summary>
    readonly string folder = Directory.CreateTempSubdirectory("orvane-test-").FullName;
    TestApp test = null!;
    AudioManagementService audio = null!;
    float loudest;

    public AudioServiceTests() => StartProgram();

    public void Dispose()
    {
        test.Dispose();
        Directory.Delete(folder, recursive: true);
    }

    [Fact]
    public void Two_cross_fades_within_a_second_end_on_the_newer_music_with_the_sound_on()
    {
        audio.PlayMusic("mainmenu_music");
        test.Seconds(1);
        audio.CrossFadeMusic("coloring_generic");
        test.Seconds(0.5);
        // An unknown name in the middle of a fade must not derail it. The two requests that follow
        // fall into the same step, and the last one has to win.
        audio.CrossFadeMusic("nobody_plays_this");
        test.Seconds(0.4);
        audio.CrossFadeMusic("mainmenu_music");
        audio.CrossFadeMusic("coloring_generic");
        // The sound is still held silent here, on the way between two pieces. After three more
        // seconds it must be On, with Silent as the state before it.
        Assert.Equal(AudioState.Silent, audio.CurrentAudioState);
        test.Seconds(3);
        Assert.Equal((AudioState.On, AudioState.Silent), (audio.CurrentAudioState, audio.LastAudioState));
        Assert.Equal("coloring_generic", audio.GetCurrentPersistentSource()!.Clip!.Name);
        Assert.True(HeardIn(1) > 0.01f);
    }

    /// <summary>
    /// After "stop" there is no clip and nothing to hear, yet the state must still return to On, or
    /// whatever is played next would stay mute.
    /// </summary>
    [Theory]
    [InlineData("stop", null, false)]
    [InlineData("play", "coloring_generic", true)]
    [InlineData("back", "mainmenu_music", true)]
    public void What_is_decided_during_a_cross_fade_holds_and_no_silence_stays_behind(string decision, string? clip, bool isHeard)
    {
        audio.PlayMusic("mainmenu_music");
        audio.CrossFadeMusic("coloring_generic");
        test.Seconds(0.5);
        switch (decision)
        {
            case "stop": audio.StopMusic(); break;
            case "play": audio.PlayMusic("coloring_generic"); break;
            case "back": audio.CrossFadeMusic("mainmenu_music"); break;
        }
        test.Seconds(2);
        Assert.Equal(AudioState.On, audio.CurrentAudioState);
        Assert.Equal(clip, audio.GetCurrentPersistentSource()?.Clip?.Name);
        Assert.Equal(isHeard, HeardIn(1) > 0.01f);
    }

    [Fact]
    public void A_screen_that_leaves_during_a_cross_fade_leaves_in_silence()
    {
        audio.PlayMusic("mainmenu_music");
        audio.CrossFadeMusic("coloring_generic");
        test.Seconds(0.5);
        // This request comes from outside the fade and must outlast it: the end of the cross fade
        // may not switch the sound on again.
        audio.SetAudioState(AudioState.Silent, 1);
        test.Seconds(2);
        Assert.Equal(AudioState.Silent, audio.CurrentAudioState);
        Assert.Equal(0, HeardIn(1));
    }

    [Fact]
    public void A_new_line_cuts_off_the_last_and_an_unknown_one_does_not()
    {
        audio.PlaySystemVO("AudioVO/max_stickers");
        test.Seconds(0.5);
        audio.PlaySystemVO("AudioVO/nobody_says_this");
        // The unknown key is reported and leaves the running line alone, while the known one after
        // it takes its place.
        Assert.Equal(["Localized Voice Over Key AudioVO/nobody_says_this not found"], test.Complaints);
        Assert.True(audio.IsVOPlaying);
        audio.PlaySystemVO("AudioVO/congrat_1");
        test.Seconds(2);
        Assert.False(audio.IsVOPlaying);
        Assert.Equal(0, HeardIn(0.5));
    }

    [Fact]
    public void The_voice_follows_the_language_at_once_and_speaks_English_for_want_of_recordings()
    {
        foreach (var language in Localisation.Instance.Languages)
        {
            Localisation.Instance.SetLanguage(language);
            // Four languages have recordings of their own, and the others must play the very clip
            // from the English folder.
            string spoken = language.Code is "es" or "fr" or "it" or "pt" ? language.Code : "en";
            var line = test.App.Assets.Load<AudioClip>($"Audio/VO/{spoken}/intro_lets_color")!;
            audio.PlaySystemVO("AudioVO/intro_lets_color");
            Assert.Same(line, audio.Object.Get<AudioSource>()!.Clip);
            Assert.True(HeardIn(.1) > .02f, "it began late");
            // A tenth of a second has passed in the measurement above. For a clip of 2 s the next
            // one therefore covers 1.8 to 1.9 s, and the final check comes at 2.1 s, just after
            // the end.
            test.Seconds(line.Length - .3);
            Assert.True(HeardIn(.1) > .002f, "its end was cut off");
            test.Seconds(.2);
            Assert.False(audio.IsVOPlaying);
        }
    }

    [Fact]
    public void A_word_of_praise_comes_a_moment_after_its_fanfare()
    {
        audio.PlaySystemVO("AudioVO/congrat_1", withFanfare: true);
        // The line must be silent for the first 0.29 s and be heard by 0.49 s.
        Assert.Equal(0, HeardIn(.29));
        Assert.True(HeardIn(.2) > .02f);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_line_that_comes_with_a_buttons_sound_waits_until_effects_have_stepped_back(bool soundFirst)
    {
        // With the effects turned down, what the tap hears is the voice and not the button's own
        // sound.
        test.App.Assets.Load<AudioMixer>("Audio/MainMixer")!.Set("SFXVolume", -80);
        Action[] both = [() => audio.PlaySystemSFX(SystemSFX.Tab_Color_Press), () => audio.PlaySystemVO("AudioVO/congrat_1")];
        // Both calls fall into one step, in either order, and the voice must wait more than 0.14 s
        // in both.
        both[soundFirst ? 0 : 1]();
        both[soundFirst ? 1 : 0]();
        Assert.Equal(0, HeardIn(.14));
        Assert.True(HeardIn(.2) > .02f);
    }

    [Fact]
    public void Volumes_survive_a_restart()
    {
        // Only the music is turned down. An effect that is still loud after the restart shows that
        // the silence comes from the stored value and not from a program without sound.
        test.App.Settings.Set(SettingsStoreKeys.AudioMusicVolume, -80f);
        test.Dispose();
        StartProgram();
        audio.PlayMusic("mainmenu_music");
        Assert.Equal(0, HeardIn(1));
        audio.PlaySystemSFX(SystemSFX.UI_Button_Press);
        Assert.True(HeardIn(0.2) > 0.1f);
    }

    [Fact]
    public void Every_system_sound_is_there()
    {
        Assert.All(Enum.GetValues<SystemSFX>(), sfx => Assert.InRange(audio.SystemSFXLength(sfx), 0.1f, 7));
        Assert.Empty(test.Complaints);
    }

    void StartProgram()
    {
        // Also called for a restart, so the old program has to be disposed first, and the service
        // is fetched anew because it belongs to the new one.
        test = new TestApp(GameTypes.Register, folder, TestApp.BuiltIn);
        test.App.Audio.Tap = samples =>
        {
            foreach (float sample in samples)
            {
                loudest = Math.Max(loudest, Math.Abs(sample));
            }
        };
        audio = AudioManagementService.Instance;
        audio.SetAudioMixer(test.App.Assets.Load<AudioMixer>("Audio/MainMixer")!);
        test.Step(2);
    }

    float HeardIn(double seconds)
    {
        // Cleared first, so that the peak covers only the time that passes in this call.
        loudest = 0;
        test.Seconds(seconds);
        return loudest;
    }
}
