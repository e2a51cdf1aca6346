/*
 * Wraps an ordered dictionary: the indexer reads a missing key as "", while TryGetValue tells
 * missing from empty. Setting a known key replaces its text and keeps its place.
 */
using System.Diagnostics.CodeAnalysis;

namespace Wrenfield.Collections;

/// <summary>Texts by key, in the order in which they came.</summary>
public sealed class DataStore : IDataStore
{
    readonly OrderedDictionary<string, string> meta = [];

    public IEnumerable<KeyValuePair<string, string>> Items => meta;

    public string this[string key]
    {
        get => meta.GetValueOrDefault(key, "");
        set => meta[key] = value;
    }

    public bool TryGetValue(string key, [MaybeNullWhen(false)] out string value) => meta.TryGetValue(key, out value);
    public void Clear() => meta.Clear();
}
