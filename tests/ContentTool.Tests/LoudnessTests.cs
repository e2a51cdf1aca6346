using System.Runtime.CompilerServices;
using ContentTool.Sounds;

namespace ContentTool.Tests;

/// <summary>The build holds each sound to its own recipe; this holds them to each other.</summary>
public class LoudnessTests
{
    /// <summary>Where a stroke has just died away the file begins with a short packet, and the decoder's own way back would lose what follows it.</summary>
    [Fact]
    public void A_long_loop_comes_round_whole()
    {
        using var test = new TestApp();
        float[] strokes = [.. Enumerable.Range(0, 13 * Audio.Rate).Select(i => .5f * MathF.Exp((i + 700) % 20000 / -100f) * MathF.Cos(i * .9f))];
        var source = new SceneObject("Source").Add<AudioSource>();
        (source.Clip, source.Loop) = (new AudioClip("strokes", OggFile.Write([strokes], loops: true)), true);
        var heard = new List<float>();
        test.App.Audio.Tap = samples => heard.AddRange(samples);
        source.Play();
        test.Seconds(14.5);
        int fadedIn = 1024, round = strokes.Length * 2, second = Audio.Rate * 2;
        Assert.Equal(heard[fadedIn..second], heard[(round + fadedIn)..(round + second)]);
    }

    static string Content([CallerFilePath] string here = "") => Path.Combine(Path.GetDirectoryName(here)!, "../../content");

    /// <summary>Music and endless beds lie below the effects on purpose.</summary>
    [Fact]
    public void No_effect_is_more_than_3_LU_louder_than_another()
    {
        using var pack = TestApp.BuiltIn;
        var book = new RecipeBook();
        foreach (string file in Directory.GetFiles(Path.Combine(Content(), "sounds"), "*.txt", SearchOption.AllDirectories)
            .OrderBy(f => !f.EndsWith("instruments.txt")))
        {
            book.Read(file, File.ReadAllText(file));
        }
        var effects = book.Recipes.Where(recipe => !recipe.IsMusic && !recipe.Loops).Select(recipe => recipe.Name).ToHashSet();
        var heard = pack.Paths.Where(path => path.EndsWith(".ogg") && effects.Contains(Path.GetFileNameWithoutExtension(path)))
            .Select(path => (Level: Loudness.Loudest(OggFile.Read(pack.Read(path)!)), path)).Order().ToArray();
        Assert.True(heard.Length > 58 && heard[^1].Level - heard[0].Level <= 3, $"{heard.Length} effects from {heard[0]} to {heard[^1]}");
    }
}
