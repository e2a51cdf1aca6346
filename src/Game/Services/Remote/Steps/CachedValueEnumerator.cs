namespace Wrenfield.RemoteServicesToolkit;

/// <summary>Work that is done already: its result is there from the start.</summary>
public sealed class CachedValueEnumerator<T>(T value) : IEnumerator<T>
{
    public T Current => value;
    object? IEnumerator.Current => value;

    public bool MoveNext() => false;
    public void Reset() { }
    public void Dispose() { }
}
