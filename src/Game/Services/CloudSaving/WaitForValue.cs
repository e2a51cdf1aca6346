namespace Wrenfield.CloudSaving.API;

/// <summary>A record's value on its way. Routines can yield it; it ends with a value, a conflict or an error.</summary>
public abstract class WaitForValue<T> : Wait
{
    public virtual bool keepWaiting => !IsCanceled && Value == null && Conflict == null && Error == null;
    public abstract RecordedValue<T>? Value { get; }
    public abstract IConflict<T>? Conflict { get; }
    public abstract CloudSaveError? Error { get; }
    public bool IsCanceled { get; protected set; }

    /// <returns>Whether the operation could be stopped.</returns>
    public abstract bool Cancel();

    protected override bool IsOver(in WaitStart start) => !keepWaiting;
}
