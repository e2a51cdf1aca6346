namespace Wrenfield.CloudSaving.API;

/// <summary>
/// Keyed records, one value for each key and type. Each sequence gives one value that has stopped waiting and then ends;
/// every subscription does the work anew. What the store reports stands in the value, never in an error of the sequence.
/// </summary>
public interface IPersistenceService
{
    IObservable<WaitForValue<T>> ResolveConflictAsObservable<T>(IConflict<T> conflict, ConflictChoice choice);

    /// <param name="ignoreConflicts">Takes the version held so far, at once when it is known.</param>
    IObservable<WaitForValue<T>> GetValueAsObservable<T>(string id, bool ignoreConflicts);
    IObservable<WaitForValue<T>> SaveAsObservable<T>(string id, T value);
}
