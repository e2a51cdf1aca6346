/*
 * Offers loading, saving and conflict solving as observables. Each finds its record or conflict
 * and hands the operation to WhenFinished, which begins it for each subscriber and waits for it in
 * a routine. Errors of an operation arrive inside the WaitForValue that is delivered, not through
 * OnError.
 */
using System.Reactive.Linq;

namespace Orvane.Persistence;

/// <summary>Hands out records over a repository that may keep them far away. The only one there is keeps them on this machine.</summary>
public sealed class PersistenceService : Singleton<PersistenceService>, IPersistenceService
{
    const long NoDataYet = 16;

    IRecordsRepository? recordsRepository;

    /// <summary>
    /// The local repository is made at the first read, unless another was set at construction.
    /// </summary>
    public IRecordsRepository RecordsRepository
    {
        get => recordsRepository ??= new LegacyLocalRepository();
        init => recordsRepository = value;
    }

    public IObservable<WaitForValue<T>> ResolveConflictAsObservable<T>(IConflict<T> conflict, ConflictChoice choice) =>
        WhenFinished(() => conflict.SolveConflict(choice));

    public IObservable<WaitForValue<T>> GetValueAsObservable<T>(string id, bool ignoreConflicts)
    {
        // Looked up when the method is called, so an unsupported type throws here and not at
        // subscription.
        var record = RecordOf<T>(id, "FetchAsObservable");
        // With conflicts ignored, a latest value that isn't in the cloud is returned without a
        // pull. A local texture is thus pulled the first time and then served from LatestValue.
        return ignoreConflicts && record.LatestValue is { IsInTheCloud: false } latest
            ? Observable.Return<WaitForValue<T>>(new NotFetchedWaitForValue<T>(latest))
            : WhenFinished(record.PullValue, ignoreConflicts ? WithoutConflict : null, stop: pending => pending.Cancel());
    }

    public IObservable<WaitForValue<T>> SaveAsObservable<T>(string id, T value)
    {
        var record = RecordOf<T>(id, "SaveAsObservable");
        // No stop action is given: unsubscribing ends the wait but doesn't cancel the push.
        return WhenFinished(() => record.PushValue(value));
    }

    IRecord<T> RecordOf<T>(string id, string operation) => RecordsRepository.TryGetRecord<T>(id, out var record) ? record
        : throw new NotSupportedException($"[CloudSavingService::{operation}] Can't get record for type ({typeof(T).FullName}) and key ({id})");

    /// <summary>Each subscription begins the operation and gives its value once that has stopped waiting.</summary>
    IObservable<WaitForValue<T>> WhenFinished<T>(Func<WaitForValue<T>> begin,
        Func<WaitForValue<T>, WaitForValue<T>>? settle = null, Action<WaitForValue<T>>? stop = null)
    {
        return Observable.Create<WaitForValue<T>>(observer =>
        {
            var pending = begin();
            var routine = StartRoutine(Steps(pending, observer));
            return () =>
            {
                // Rx runs this after completion too, not only when someone unsubscribes early, so
                // the stop action must cope with a finished operation.
                routine.Stop();
                stop?.Invoke(pending);
            };
        });

        IEnumerator Steps(WaitForValue<T> pending, IObserver<WaitForValue<T>> observer)
        {
            yield return pending;
            // A cancelled operation also ends the wait, so what is delivered may have neither
            // value, conflict nor error.
            observer.OnNext(settle?.Invoke(pending) ?? pending);
            observer.OnCompleted();
        }
    }

    /// <summary>
    /// Replaces a conflict with its current value, or with an error if that is missing or equals
    /// the default of T. For an int, a current value of 0 therefore counts as no data.
    /// </summary>
    static WaitForValue<T> WithoutConflict<T>(WaitForValue<T> pending) =>
        pending.Conflict == null ? pending
        : pending.Conflict.Current is { } current
        && !EqualityComparer<T>.Default.Equals(current.Value, default) ? new NotFetchedWaitForValue<T>(current)
        : new NotFetchedWaitForValue<T>(new CloudSaveError(NoDataYet, "No data yet"));
}
