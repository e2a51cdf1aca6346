namespace ContentTool.Sounds;

/// <summary>Hears for those who write sounds: nothing in the program is too loud, too sharp or too deep, clicks, comes late or rubs.</summary>
static class SoundCheck
{
    const double Tolerance = 1, Sharpest = -15, Deepest = 8;        // dB
    const float Click = .02f, Silence = .003f;                      // the latter as a part of the loudest stroke
    const double LongestSilence = .05;                              // seconds

    /// <summary>Listens to a finished file.</summary>
    /// <param name="loudness">How loud it shall seem, in LUFS.</param>
    /// <param name="whole">Counts the loudness of the whole, as for music and speech, or that of its loudest moment.</param>
    public static void Check(float[][] channels, double loudness, bool whole, bool loops)
    {
        Func<float[][], double> hear = whole ? Loudness.Whole : Loudness.Loudest;
        double heard = hear(channels), sharpness = Loudness.Sharpness(channels), lost = heard - hear(Loudness.OnSmallSpeakers(channels));
        if (Math.Abs(heard - loudness) > Tolerance)
        {
            throw new FormatException($"this comes out at {heard:0.0} LUFS instead of {loudness:0.0}: its peaks are too high for the rest");
        }
        if (sharpness > Sharpest)
        {
            throw new FormatException($"this is shrill: above 5 kHz it is only {-sharpness:0} dB softer than the whole");
        }
        if (lost > Deepest)
        {
            throw new FormatException($"a laptop can't play this: it loses {lost:0.0} dB there instead of {Deepest} at most. Write it from C4 up");
        }
        foreach (float[] channel in channels)
        {
            // a loop goes on at its beginning as it would have gone on at its end
            float step = loops ? Math.Abs(2 * channel[^1] - channel[^2] - channel[0]) : Math.Max(Math.Abs(channel[0]), Math.Abs(channel[^1]));
            if (step > Click)
            {
                throw new FormatException($"this clicks at its {(loops ? "seam" : "ends")}");
            }
        }
        if (!loops && SilenceBefore(channels) is > LongestSilence and var late)
        {
            throw new FormatException($"this answers a touch too late: it begins with {late * 1000:0} ms of silence");
        }
    }

    /// <summary>Reads a piece of music: two tones side by side may meet in passing, but not where the ear leans on them.</summary>
    public static void Check(Score score)
    {
        const double moment = .02;                  // a strummed chord is still arriving
        var tones = score.Notes.Where(line => !line.Key.Settings.Has("pitch")).SelectMany(line => line.Value).ToArray();       // drums have none
        foreach (var (bar, time) in score.StrongBeats)
        {
            double now = time + moment;
            double[] heard = [.. tones.Where(tone => tone.Start < now && tone.Start + tone.Length > now).Select(tone => tone.Hertz).Order()];
            if (heard.Zip(heard.Skip(1)).Any(pair => Math.Round(12 * Math.Log2(pair.Second / pair.First)) == 1))
            {
                throw new FormatException($"two tones a semitone apart rub on a strong beat of bar {bar}");
            }
        }
    }

    static double SilenceBefore(float[][] channels)
    {
        float quiet = channels.Max(channel => channel.Max(Math.Abs)) * Silence;
        return channels.Min(channel => Array.FindIndex(channel, sample => Math.Abs(sample) > quiet) is >= 0 and var first ? first : channel.Length)
            / (double)Studio.Rate;
    }
}
