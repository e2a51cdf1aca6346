/*
 * Tests a component that plays named sounds through voices, which are child objects it creates and
 * uses again. The clips hold one steady level, so the last output sample is the sum of the levels
 * of the voices now sounding, and a single number tells which of them are on. The constructor
 * builds an object with four sounds, and the tests start, stop, fade or interrupt them, let time
 * pass and compare that sum.
 */
namespace Game.Tests.Core;

public sealed class AudioSourceAssetTests : IDisposable
{
    readonly TestApp test = new();
    readonly AudioSourceAsset player;
    float heard;            // the last sample: all clips here are a steady level

    public AudioSourceAssetTests()
    {
        test.App.Audio.Tap = samples => heard = samples[^1];
        var holder = new SceneObject("Lamp");
        holder.Add<AudioSource>();
        player = holder.Add<AudioSourceAsset>();
        // The levels are chosen so that sums can be told apart: hum with buzz gives 0.21, and the
        // three parts of "fan" give 0.1, 0.2 and 0.05. The clips last half a second, which the
        // waiting times in the tests build on.
        player.Assets =
        [
            new() { AudioDescription = "sfx_pop", AudioClip01 = Level(0.1f, 0.5) },
            new() { AudioDescription = "hum", AudioClip01 = Level(0.2f, 0.5), AudioAssetType = AudioSourceAsset.AudioAssetType.Loop },
            new() { AudioDescription = "buzz", AudioClip01 = Level(0.01f, 0.5), AudioAssetType = AudioSourceAsset.AudioAssetType.Loop },
            new()
            {
                AudioDescription = "fan", AudioAssetType = AudioSourceAsset.AudioAssetType.Toggle,
                AudioClip01 = Level(0.1f, 0.5), AudioClip02 = Level(0.2f, 0.5), AudioClip03 = Level(0.05f, 0.5),
            },
        ];
    }

    public void Dispose() => test.Dispose();

    [Fact]
    public void A_player_is_mute_until_its_first_step_and_its_voices_have_names_of_their_own()
    {
        // Before the first step Play starts nothing and returns an empty name instead of a voice.
        Assert.Equal("", player.Play("sfx_pop"));
        test.Step();
        string first = player.Play("SFX_Pop"), second = player.Play("sfx_pop");
        Assert.StartsWith("SFX_POP", first);
        Assert.NotEqual(first, second);
        test.Seconds(0.1);
        // Two voices of 0.1 add up to 0.2. Stopping one by its name, in any case of letters,
        // leaves 0.1.
        Assert.Equal(0.2, heard, 2);
        player.Stop(first.ToLowerInvariant());
        player.Stop("sfx_pop");                     // a sound, not a voice
        test.Seconds(0.1);
        Assert.Equal(0.1, heard, 2);
        test.Seconds(0.5);
        Assert.Equal(0, heard);
        player.Play("hum");
        Assert.Equal(["Lamp", "Lamp"], player.Object.Children.Select(c => c.Name));         // voices are used again
    }

    [Fact]
    public void A_fade_that_interrupts_another_leaves_no_voice_sounding()
    {
        test.Step();
        string hum = player.Play("hum"), buzz = player.Play("buzz");
        player.Stop(hum, 1);
        test.Seconds(0.5);
        // Half of the one-second fade has brought hum from 0.2 down to 0.1, and buzz adds its
        // 0.01.
        Assert.Equal(0.1 + 0.01, heard, 2);
        player.Stop(buzz, 0.5f);
        test.Seconds(0.1);
        // The second fade cuts hum off at once, and buzz has a fifth of its own fade behind it:
        // 0.01 * 0.8 = 0.008.
        Assert.InRange(heard, 0.005f, 0.01f);
        test.Seconds(1);
        Assert.Equal(0, heard);
        player.Play("hum");
        test.Seconds(0.1);
        Assert.Equal(0.2, heard, 2);                // with its full volume again
    }

    [Fact]
    public void A_toggle_sound_begins_goes_on_and_ends()
    {
        test.Step();
        player.Toggle("fan", true);
        // Switching on what is already on must not start it again or add a voice.
        player.Toggle("fan", true);
        test.Seconds(0.3);
        // At 0.3 s the opening clip sounds. It ends at 0.5 s and the loop takes over with 0.2
        // until the sound is switched off, when the closing clip gives 0.05.
        Assert.Equal(0.1, heard, 2);
        test.Seconds(2);
        Assert.Equal(0.2, heard, 2);
        player.Toggle("fan", false);
        test.Seconds(0.3);
        Assert.Equal(0.05, heard, 2);
        player.Toggle("fan", true);
        test.Seconds(0.3);
        // Switched off during the opening clip, the sound must not be left looping.
        player.Toggle("fan", false);                // before the loop began
        test.Seconds(1);
        Assert.Equal(0, heard);
        player.Toggle("fin", true);
        Assert.Equal(["AudioAsset id [fin] not found. SceneObject [Lamp]"], test.Complaints);
    }

    [Fact]
    public void Another_window_silences_all_voices_and_only_loops_go_on_after_it()
    {
        test.Step();
        string hum = player.Play("hum"), buzz = player.Play("buzz");
        player.Play("sfx_pop");
        test.App.SetFocus(false);
        test.Step(4);
        Assert.Equal(0, heard);
        // Stopped while the window is away, so buzz must not return with the focus. The pop does
        // not return either, which leaves the 0.2 of hum.
        player.Stop(buzz);
        test.App.SetFocus(true);
        test.Step(4);
        Assert.Equal(0.2, heard, 2);
        player.Stop(hum);
        test.Step(4);
        Assert.Equal(0, heard);
        player.Toggle("fan", true);
        test.App.SetFocus(false);
        test.App.SetFocus(true);
        // The focus was lost during the opening clip, and the sound still has to reach its loop.
        test.Seconds(1);
        Assert.Equal(0.2, heard, 2);
    }

    [Fact]
    public void No_voice_outlives_an_object_that_is_switched_off()
    {
        test.Step();
        player.Play("hum");
        player.Object.ActiveSelf = false;
        // Switching the object on again does not bring the sound back, but its voice is free, so
        // the next Play adds no second child.
        player.Object.ActiveSelf = true;
        test.Step(4);
        Assert.Equal(0, heard);
        player.Play("hum");
        Assert.Single(player.Object.Children);
    }

    static AudioClip Level(float level, double seconds) => new("level", Enumerable.Repeat(level, (int)(seconds * Engine.Audio.Rate)).ToArray());
}
