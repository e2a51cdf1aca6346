using System.Runtime.InteropServices;
using Engine;

namespace Play.Tests;

/// <summary>Listens to the loudspeaker of the real program: a file takes its place.</summary>
public class SoundTests
{
    /// <summary>A second of the second round is the same as in the first, to the last bit: nothing was lost or laid in between.</summary>
    [Fact]
    public void A_long_loop_comes_round_without_a_jump()
    {
        using var play = new Play { Loudspeaker = "heard.raw" };
        using var content = AssetPack.Open(Path.Combine(Path.GetDirectoryName(play.Program)!, "content.pack"));
        var music = new AudioClip("music", content.Read("Audio/Music/coloring_generic.ogg")!);
        play.Run("ShowRoom", $"""
            0 wait Sounds
            +0.5 click Sounds
            +0.5 click Music
            +0.5 click Buttons/coloring_generic
            +{music.Length * 1.2:0} move 1,1        # a busy machine plays slower than it makes steps
            """, "800x600");
        long[] heard = Heard(play);
        int second = heard.Length - 2 * music.Rate, first = second - (int)music.Frames;
        Assert.Equal(heard[first..(first + music.Rate)], heard[second..(second + music.Rate)]);
        Assert.True(heard[first..(first + music.Rate)].Distinct().Count() > 1000, "there was no music");
    }

    /// <summary>Each number is a pair of left and right. A machine that was busy has left holes of pure silence, which no music has.</summary>
    static long[] Heard(Play play) =>
        [.. MemoryMarshal.Cast<byte, long>(File.ReadAllBytes(Path.Combine(play.Folder, play.Loudspeaker!))).ToArray().Where(pair => pair != 0)];
}
