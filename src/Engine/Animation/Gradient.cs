/*
 * Blends linearly between the two keys around a time and holds the first or last colour outside
 * them. The keys have to be in ascending time, since Evaluate searches from the front and nothing
 * sorts them.
 */
using System.Globalization;

namespace Engine;

/// <summary>Colours over time, written as "0 #E8604C; 0.5 #FFFFFF; 1 #F6C54500".</summary>
public sealed class Gradient(params (float Time, Color Color)[] keys)
{
    public IReadOnlyList<(float Time, Color Color)> Keys => keys;

    public Color Evaluate(float time)
    {
        int next = 0;
        while (next < keys.Length && keys[next].Time < time)
        {
            next++;
        }
        if (next == 0 || next == keys.Length)
        {
            return keys[Math.Max(0, next - 1)].Color;
        }
        // Here a lies strictly before time and b at or after it, so the divisor is above 0 even
        // when two keys share a time.
        var (a, b) = (keys[next - 1], keys[next]);
        return Color.Lerp(a.Color, b.Color, (time - a.Time) / (b.Time - a.Time));
    }

    public static Gradient Parse(string text) => new([.. text.Split(';', StringSplitOptions.TrimEntries).Select(key =>
        key.Split(' ', StringSplitOptions.RemoveEmptyEntries) is [var time, var color]
            ? (float.Parse(time, CultureInfo.InvariantCulture), Color.Parse(color)) : throw new FormatException("keys like '0 #FFFFFF'"))]);
}
