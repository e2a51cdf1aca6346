namespace Orvane.Persistence;

/// <summary>A value, or an error, that is known from the start.</summary>
public sealed class NotFetchedWaitForValue<T> : WaitForValue<T>
{
    public NotFetchedWaitForValue(RecordedValue<T> value) => Value = value;
    public NotFetchedWaitForValue(CloudSaveError error) => Error = error;

    public override RecordedValue<T>? Value { get; }
    public override IConflict<T>? Conflict => null;
    public override CloudSaveError? Error { get; }
    public override bool Cancel() => false;
}
