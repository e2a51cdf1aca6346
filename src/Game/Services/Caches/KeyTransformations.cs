/*
 * Turns a key into its own text, or null into "".
 */
namespace Wrenfield.Caches;

public static class KeyTransformations
{
    public static string AsString<TKey>(TKey key) => key?.ToString() ?? "";
}
