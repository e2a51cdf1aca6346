/*
 * Measures what share of one core the mixer needs for 64 looping voices.
 */
using System.Diagnostics;
using Engine;
using Tests;

namespace Bench;

/// <summary>The mixer by itself, with as many voices as it has.</summary>
static class Voices
{
    const int Count = 64;

    public static IEnumerable<Figure> Mix()
    {
        using var app = new TestApp();
        // Exactly 441 waves fill the second, so the loop closes without a jump.
        var tone = new AudioClip("tone", [.. Enumerable.Range(0, Audio.Rate).Select(i => 0.01f * (float)Math.Sin(Math.Tau * 441 * i / Audio.Rate))]);
        for (int i = 0; i < Count; i++)
        {
            // Pitches run from 0.70 to 1.33, each voice with its own.
            var source = new SceneObject("Source").Add<AudioSource>();
            (source.Clip, source.Loop, source.Pitch) = (tone, true, 0.7f + i / 100f);
            source.Play();
        }
        // This second keeps the voices' start out of the measurement.
        app.Seconds(1);
        long start = Stopwatch.GetTimestamp();
        app.Seconds(5);
        yield return new($"{Count}_voices", Stopwatch.GetElapsedTime(start).TotalSeconds / 5 * 100, "% of a core");
    }
}
