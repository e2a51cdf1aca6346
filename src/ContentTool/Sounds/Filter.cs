/*
 * Filters sound one sample at a time. Each factory hands Make a numerator for its kind of curve,
 * and Make adds the denominator that all kinds share. A Filter remembers what went through it, so
 * each channel needs its own, fed in order.
 */
namespace ContentTool.Sounds;

/// <summary>A filter of second order, in the usual transposed form.</summary>
sealed class Filter(double b0, double b1, double b2, double a1, double a2)
{
    double first, second;

    public static Filter LowPass(double hertz, double q = .7071) => Make(hertz, q, (k, n) => (k * k * n, 2 * k * k * n, k * k * n));

    public static Filter HighPass(double hertz, double q = .7071) => Make(hertz, q, (_, n) => (n, -2 * n, n));

    /// <summary>Raises or lowers the surroundings of a frequency: a wooden box, a hollow body.</summary>
    public static Filter Peak(double hertz, double decibels, double q)
    {
        // At 0 dB the gain is 1 and numerator and denominator are equal, so the sound passes
        // unchanged.
        double gain = Math.Pow(10, decibels / 20);
        return Make(hertz, q, (k, n) => ((1 + gain * k / q + k * k) * n, 2 * (k * k - 1) * n, (1 - gain * k / q + k * k) * n));
    }

    public static Filter HighShelf(double hertz, double decibels, double q)
    {
        // Lows keep their level, the top gets "high", and "middle" is its square root.
        double high = Math.Pow(10, decibels / 20), middle = Math.Pow(10, decibels / 40);
        return Make(hertz, q, (k, n) => ((high + middle * k / q + k * k) * n, 2 * (k * k - high) * n, (high - middle * k / q + k * k) * n));
    }

    public double Next(double x)
    {
        double y = b0 * x + first;
        // Needs the old "second", so it must come before the next line.
        first = b1 * x - a1 * y + second;
        second = b2 * x - a2 * y;
        return y;
    }

    public void Run(float[] samples)
    {
        for (int i = 0; i < samples.Length; i++)
        {
            samples[i] = (float)Next(samples[i]);
        }
    }

    static Filter Make(double hertz, double q, Func<double, double, (double, double, double)> numerator)
    {
        // The tangent grows without bound towards half the rate, hence the limit.
        double k = Math.Tan(Math.PI * Math.Min(hertz, Studio.Rate * .49) / Studio.Rate), n = 1 / (1 + k / q + k * k);
        var (b0, b1, b2) = numerator(k, n);
        return new Filter(b0, b1, b2, 2 * (k * k - 1) * n, (1 - k / q + k * k) * n);
    }
}
