/*
 * Holds one measured value with its unit, ready to print as a line.
 */
namespace Bench;

sealed record Figure(string Name, double Value, string Unit)
{
    public static Figure Milliseconds(string name, double seconds) => new(name, seconds * 1000, "ms");

    public override string ToString() => $"{Name} {Value} {Unit}";
}
