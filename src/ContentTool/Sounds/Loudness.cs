namespace ContentTool.Sounds;

/// <summary>Numbers for the ear, as in broadcasting: K-weighted, in LUFS.</summary>
static class Loudness
{
    const int Rate = Studio.Rate;

    /// <summary>The loudest 0.2 seconds: so far the ear adds up, and that is how loud an effect seems.</summary>
    public static double Loudest(float[][] channels) => Decibels(Powers(channels, Rate / 5).Max());

    /// <summary>The whole without its pauses: how loud music and speech seem.</summary>
    public static double Whole(float[][] channels)
    {
        double[] heard = [.. Powers(channels, Rate * 2 / 5).Where(power => Decibels(power) > -70).DefaultIfEmpty(0)];
        double gate = heard.Average() / 10;
        return Decibels(heard.Where(power => power >= gate).Average());
    }

    /// <summary>How far all above 5 kHz lies below the whole, in dB: what hurts small ears.</summary>
    public static double Sharpness(float[][] channels)
    {
        double whole = 0, sharp = 0;
        foreach (float[] channel in channels)
        {
            Filter first = Filter.HighPass(5000), second = Filter.HighPass(5000);
            foreach (float sample in channel)
            {
                whole += sample * sample;
                sharp += Math.Pow(second.Next(first.Next(sample)), 2);
            }
        }
        return 10 * Math.Log10((sharp + 1e-12) / (whole + 1e-12));
    }

    /// <summary>What laptops and telephones leave of a sound: nothing below 300 Hz.</summary>
    public static float[][] OnSmallSpeakers(float[][] channels) => [.. channels.Select(channel =>
    {
        float[] heard = [.. channel];
        Filter.HighPass(300, .54).Run(heard);
        Filter.HighPass(300, 1.31).Run(heard);
        return heard;
    })];

    static double Decibels(double power) => -.691 + 10 * Math.Log10(power + 1e-12);

    /// <summary>
    /// The weighted power of blocks of this length, one every 0.05 seconds. A single channel counts twice,
    /// since it comes from both speakers.
    /// </summary>
    static double[] Powers(float[][] channels, int block)
    {
        const int hop = Rate / 20;
        int length = channels[0].Length;
        double[] powers = new double[1 + Math.Max(0, (length - block) / hop)], sums = new double[(length + hop - 1) / hop + 1];
        foreach (float[] channel in channels)
        {
            Filter head = Filter.HighShelf(1681.97, 4, .7072), bass = Filter.HighPass(38.135, .5003);
            double sum = 0;
            for (int i = 0; i < length; i++)
            {
                sums[i / hop + 1] = sum += Math.Pow(bass.Next(head.Next(channel[i])), 2);
            }
            for (int i = 0; i < powers.Length; i++)
            {
                powers[i] += (sums[Math.Min(sums.Length - 1, i + block / hop)] - sums[i]) / block * 2 / channels.Length;
            }
        }
        return powers;
    }
}
