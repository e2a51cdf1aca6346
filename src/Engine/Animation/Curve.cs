namespace Engine;

/// <summary>A point of a curve with the slopes by which it is entered and left.</summary>
public readonly record struct CurveKey(float Time, float Value, float In, float Out);

/// <summary>
/// A value over time through given points. Written as "0 0; 0.3 1.3; 0.5 1": the curve is smooth, flat at its ends and peaks, and never
/// leaves the range of two neighbours. A point of four numbers brings its own slopes, "linear" in front makes the lines straight.
/// </summary>
public sealed class Curve
{
    readonly CurveKey[] keys;

    public Curve(params CurveKey[] keys) => this.keys = keys.Length > 0 ? keys : throw new ArgumentException("a curve needs a point");

    public static Curve Smooth(params (float Time, float Value)[] points)
    {
        return new Curve([.. points.Select((p, i) =>
        {
            float slope = i == 0 || i == points.Length - 1 ? 0 : Between(Slope(points[i - 1], p), Slope(p, points[i + 1]));
            return new CurveKey(p.Time, p.Value, slope, slope);
        })]);

        // the harmonic mean of two slopes can't make the curve swing past a point
        static float Between(float a, float b) => a * b <= 0 ? 0 : 2 * a * b / (a + b);
    }

    public static Curve Straight(params (float Time, float Value)[] points) => new([.. points.Select((p, i) => new CurveKey(p.Time, p.Value,
        i > 0 ? Slope(points[i - 1], p) : 0, i < points.Length - 1 ? Slope(p, points[i + 1]) : 0))]);

    public IReadOnlyList<CurveKey> Keys => keys;

    /// <summary>Time of the last point.</summary>
    public float Length => keys[^1].Time;

    public float Evaluate(float time)
    {
        if (time <= keys[0].Time)
        {
            return keys[0].Value;
        }
        if (time >= Length)
        {
            return keys[^1].Value;
        }
        int next = 1;
        while (keys[next].Time < time)
        {
            next++;
        }
        CurveKey a = keys[next - 1], b = keys[next];
        float span = b.Time - a.Time, t = (time - a.Time) / span, t2 = t * t, t3 = t2 * t;
        return (2 * t3 - 3 * t2 + 1) * a.Value + (t3 - 2 * t2 + t) * span * a.Out + (3 * t2 - 2 * t3) * b.Value + (t3 - t2) * span * b.In;
    }

    /// <summary>As an ease: the whole curve is stretched over the tween.</summary>
    public static implicit operator Func<float, float>(Curve curve) => p =>
        curve.Evaluate(curve.keys[0].Time + p * (curve.Length - curve.keys[0].Time));

    public static Curve Parse(string text)
    {
        const string straight = "linear ";
        bool isStraight = text.StartsWith(straight);
        float[][] points = [.. (isStraight ? text[straight.Length..] : text).Split(';').Select(TypeRegistry.Numbers)];
        if (Array.TrueForAll(points, p => p.Length == 4))
        {
            return new Curve([.. points.Select(p => new CurveKey(p[0], p[1], p[2], p[3]))]);
        }
        (float, float)[] plain =
            [.. points.Select(p => p is [var time, var value] ? (time, value) : throw new FormatException("points like '0 0; 1 1'"))];
        return isStraight ? Straight(plain) : Smooth(plain);
    }

    static float Slope((float Time, float Value) a, (float Time, float Value) b) => (b.Value - a.Value) / (b.Time - a.Time);
}
