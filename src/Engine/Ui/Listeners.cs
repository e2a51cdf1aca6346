namespace Engine;

/// <summary>
/// Who hears of something. Each is called in the order of joining; an error in one is logged and stops no other. Calling makes no garbage.
/// </summary>
public abstract class ListenerList<T> where T : Delegate
{
    protected T[] All { get; private set; } = [];

    public int Count => All.Length;

    /// <summary>Counts from the next call on.</summary>
    public void Add(T listener) => All = [.. All, listener];

    /// <summary>Takes one away: the first that is the same method of the same object.</summary>
    public void Remove(T listener)
    {
        int at = Array.IndexOf(All, listener);
        if (at >= 0)
        {
            All = [.. All[..at], .. All[(at + 1)..]];
        }
    }

    public void Clear() => All = [];

    protected static void Complain(T listener, Exception error) =>
        Log.Exception(error, $"{listener.Method.DeclaringType?.Name}::{listener.Method.Name} - a listener failed");
}

public sealed class Listeners : ListenerList<Action>, IWired
{
    void IWired.Wire(Action listener) => Add(listener);

    public void Call()
    {
        foreach (var listener in All)
        {
            try { listener(); }
            catch (Exception error) { Complain(listener, error); }
        }
    }
}

public sealed class Listeners<T> : ListenerList<Action<T>>, IWired
{
    void IWired.Wire(Action listener) => Add(_ => listener());

    public void Call(T value)
    {
        foreach (var listener in All)
        {
            try { listener(value); }
            catch (Exception error) { Complain(listener, error); }
        }
    }
}
