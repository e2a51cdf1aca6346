namespace ContentTool.Sounds;

/// <summary>Listens to a finished file, so that nothing in the program is too loud, too sharp or clicks.</summary>
static class SoundCheck
{
    const double Tolerance = 1, Sharpest = -15;     // dB
    const float Click = .02f;

    /// <param name="loudness">How loud it shall seem, in LUFS.</param>
    /// <param name="whole">Counts the loudness of the whole, as for music and speech, or that of its loudest moment.</param>
    public static void Check(float[][] channels, double loudness, bool whole, bool loops)
    {
        double heard = whole ? Loudness.Whole(channels) : Loudness.Loudest(channels), sharpness = Loudness.Sharpness(channels);
        if (Math.Abs(heard - loudness) > Tolerance)
        {
            throw new FormatException($"this comes out at {heard:0.0} LUFS instead of {loudness:0.0}: its peaks are too high for the rest");
        }
        if (sharpness > Sharpest)
        {
            throw new FormatException($"this is shrill: above 5 kHz it is only {-sharpness:0} dB softer than the whole");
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
    }
}
