namespace ContentTool.Sounds;

/// <summary>
/// The reverb that everything shares: eight delays that feed one another. It is short and soft,
/// so that effects stay close to the child and music gets some air.
/// </summary>
sealed class Reverb
{
    // searched for: with these, no note of the scale rings more than 3 dB louder or softer than the others
    static readonly int[] Lengths = [701, 761, 1013, 1123, 1283, 1637, 1997, 2179];

    readonly double[][] lines = [.. Lengths.Select(length => new double[length])];
    readonly int[] at = new int[8];
    readonly double[] gains, soft = new double[8], heard = new double[8];

    /// <param name="seconds">The time in which it falls silent (by 60 dB).</param>
    public Reverb(double seconds) => gains = [.. Lengths.Select(length => Math.Pow(10, -3 * length / (seconds * Studio.Rate)))];

    public (double Left, double Right) Next(double x)
    {
        double sum = 0;
        for (int i = 0; i < 8; i++)
        {
            soft[i] += .45 * (lines[i][at[i]] - soft[i]);       // paper and curtains swallow the highs
            sum += heard[i] = soft[i] * gains[i];
        }
        for (int i = 0; i < 8; i++)
        {
            lines[i][at[i]] = x + heard[i] - sum / 4;
            at[i] = at[i] + 1 == Lengths[i] ? 0 : at[i] + 1;
        }
        return (heard[0] - heard[2] + heard[4] - heard[6], heard[1] - heard[3] + heard[5] - heard[7]);
    }
}
