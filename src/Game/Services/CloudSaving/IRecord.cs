/*
 * Describes a record found by its key: the latest value known, and the waits that pull or push
 * one.
 */
namespace Wrenfield.CloudSaving.API;

public interface IRecord
{
    string Key { get; }
}

public interface IRecord<T> : IRecord
{
    /// <summary>null while nothing is known.</summary>
    RecordedValue<T>? LatestValue { get; }
    WaitForValue<T> PullValue();
    WaitForValue<T> PushValue(T value);
}
