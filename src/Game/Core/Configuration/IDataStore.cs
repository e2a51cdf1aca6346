namespace Wrenfield.Collections;

/// <summary>Texts by key. One that is missing reads as the empty text.</summary>
public interface IDataStore : IReadOnlyDataStore
{
    string this[string key] { get; set; }
}
