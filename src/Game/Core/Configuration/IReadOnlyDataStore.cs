namespace Wrenfield.Collections;

/// <summary>Texts by key, to be read.</summary>
public interface IReadOnlyDataStore
{
    IEnumerable<KeyValuePair<string, string>> Items { get; }
    bool TryGetValue(string key, [System.Diagnostics.CodeAnalysis.MaybeNullWhen(false)] out string value);
}
