namespace Wrenfield.RemoteServicesToolkit;

/// <summary>
/// Work is a sequence of steps: it goes on while MoveNext answers true, and its last value is the result, or nothing when it has failed.
/// </summary>
public static class IEnumeratorContiuatonDecoratorExtensions
{
    public static IEnumerator<TResult?> ContinueWith<TFirst, TResult>(this IEnumerator<TFirst?> first,
        Func<TFirst?, IEnumerator<TResult?>> continuation) where TFirst : class where TResult : class =>
        new IEnumeratorContiuatonDecorator<TFirst, TResult>(first, continuation);

    public static IEnumerator<TResult?> Select<TFirst, TResult>(this IEnumerator<TFirst?> first,
        Func<TFirst?, TResult?> mapping) where TFirst : class where TResult : class =>
        first.ContinueWith(result => new CachedValueEnumerator<TResult?>(mapping(result)));

    /// <summary>For a routine that waits for a result, which may be there from the start.</summary>
    public static IEnumerator StepUntil(this IEnumerator steps, Func<bool> isThere)
    {
        while (!isThere() && steps.MoveNext())
        {
            yield return null;
        }
    }
}
