namespace Wrenfield.CloudSaving.API;

/// <summary>Two versions of one record, and the choice between them.</summary>
public interface IConflict<T>
{
    RecordedValue<T>? Current { get; }
    RecordedValue<T>? Incomining { get; }
    WaitForValue<T> SolveConflict(ConflictChoice choice);
}
