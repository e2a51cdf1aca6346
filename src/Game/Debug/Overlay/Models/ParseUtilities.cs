/*
 * Converts typed text to values, and numbers to float and back, for the editors of the window. The
 * Try methods report success by their return value, and the out value means something only when
 * that is true. Defaults of parameters and readable names for members come from here too.
 */
using System.Globalization;
using System.Reflection;
using System.Text.RegularExpressions;

namespace Wrenfield.DebugWindow.Models;

/// <summary>Between what a tester reads and types and the values themselves.</summary>
public static partial class ParseUtilities
{
    /// <summary>For members that nobody has annotated.</summary>
    public static readonly ISuppressUnhandledTypeWarningModifier SuppressUnhandledTypeWarningModifier = new Silence();

    /// <summary>"targetFrameRate" becomes "Target Frame Rate".</summary>
    public static string PretifyCamelCase(string codeName) => WordStart().Replace(char.ToUpperInvariant(codeName[0]) + codeName[1..], " $0").Trim();

    public static bool TryParseType(string data, Type type, out object? value)
    {
        // Types are compared exactly, so an enum or int? falls through to default, which is false
        // with a null value. A failed parse leaves the type's zero instead: "12x" as int gives
        // false and 0. Fractions follow the current culture: "1,5" is 1.5 where the comma is the
        // decimal sign.
        var result = type == typeof(string) ? new ParseResult(true, data)
            : type == typeof(bool) ? new ParseResult(bool.TryParse(data, out bool flag), flag)
            : type == typeof(int) ? new ParseResult(int.TryParse(data, out int whole), whole)
            : type == typeof(long) ? new ParseResult(long.TryParse(data, out long large), large)
            : type == typeof(float) ? new ParseResult(float.TryParse(data, CultureInfo.CurrentCulture, out float number), number)
            : type == typeof(double) ? new ParseResult(double.TryParse(data, CultureInfo.CurrentCulture, out double fine), fine)
            : default;
        value = result.Value;
        return result.WasSuccess;
    }

    public static bool TryParseNumericAsFloat(object? numberObject, out float parseResult)
    {
        // Other types give NaN, but a float can be NaN itself, so go by the return value. Float is
        // exact for whole numbers only up to 16,777,216; an int of 16,777,217 comes out one less.
        parseResult =
            numberObject switch { float number => number, double fine => (float)fine, int whole => whole, long large => large, _ => float.NaN };
        return numberObject is float or double or int or long;
    }

    public static bool TryParseFloatAsNumeric(float parseInput, Type numericType, out object? numericValue)
    {
        // The casts cut toward zero, so 2.9 becomes the int 2 and -2.9 becomes -2.
        numericValue = numericType == typeof(float) ? parseInput
            : numericType == typeof(double) ? (double)parseInput
            : numericType == typeof(int) ? (int)parseInput
            : numericType == typeof(long) ? (object)(long)parseInput
            : null;
        return numericValue != null;
    }

    /// <summary>
    /// Without a default the result is null, which reflection turns into zero for a value type when
    /// the method is called.
    /// </summary>
    public static object? GetDefaultOrNull(ParameterInfo parameterInfo) => parameterInfo.HasDefaultValue ? parameterInfo.DefaultValue : null;

    /// <summary>
    /// Matches a capital before a small letter or after one, but not at the start, so
    /// "showFPSCounter" becomes "Show FPS Counter" with the capitals kept together.
    /// </summary>
    [GeneratedRegex("(?<!^)([A-Z][a-z]|(?<=[a-z])[A-Z])")]
    private static partial Regex WordStart();

    public readonly record struct ParseResult(bool WasSuccess, object? Value);

    sealed class Silence : ISuppressUnhandledTypeWarningModifier;
}
