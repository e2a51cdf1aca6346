/*
 * Turns a preset's text or single number into limits, between which Pick draws a value for each
 * new particle.
 */
using System.Globalization;

namespace Engine;

/// <summary>From one number to another, both included; written as "0.5 2", or as one number.</summary>
public readonly record struct FloatRange(float Min, float Max)
{
    /// <summary>
    /// From 0.5 to 2, a draw of 0.5 gives 1.25; equal ends still use up one draw.
    /// </summary>
    public float Pick(Random random) => Min + (Max - Min) * random.NextSingle();

    public static implicit operator FloatRange(float value) => new(value, value);

    public static FloatRange Parse(string text) => TypeRegistry.Numbers(text) switch
    {
        [var value] => value,
        [var min, var max] => new FloatRange(min, max),
        _ => throw new FormatException("one number, or two as in '0.5 2'"),
    };

    public override string ToString() => string.Create(CultureInfo.InvariantCulture, $"{Min} {Max}");
}
