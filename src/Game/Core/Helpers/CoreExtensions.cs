using System.Runtime.CompilerServices;

namespace Orvane;

/// <summary>Chance and turn for lists.</summary>
public static class CoreExtensions
{
    static readonly ConditionalWeakTable<Array, StrongBox<int>> Indexes = [];

    static Random Random => App.Current.Random;

    /// <summary>Every order is equally likely. Returns the list itself.</summary>
    public static IList<T> Shuffle<T>(this IList<T> list)
    {
        for (int n = list.Count - 1; n > 0; n--)
        {
            int k = Random.Next(n + 1);
            (list[k], list[n]) = (list[n], list[k]);
        }
        return list;
    }

    /// <summary>Any element; the type's default when there is none.</summary>
    public static T? Pick<T>(this T[]? array) => array is { Length: > 0 } ? array[Random.Next(array.Length)] : default;

    /// <summary>The elements in turn, call by call, from the first on. The turn belongs to this very array.</summary>
    public static T Next<T>(this T[] array)
    {
        if (Indexes.TryGetValue(array, out var index))
        {
            index.Value = (index.Value + 1) % array.Length;
        }
        else
        {
            Indexes.Add(array, index = new StrongBox<int>());
        }
        return array[index.Value];
    }

    /// <summary>All turns begin anew.</summary>
    public static void ClearNextIndexes() => Indexes.Clear();

    /// <summary>Only "true" is true, in any case of its letters.</summary>
    public static bool ToBoolean(this string? text) => string.Equals(text, "true", StringComparison.OrdinalIgnoreCase);
}
