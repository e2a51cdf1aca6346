/*
 * Chains two pieces of stepwise work into one. The first is stepped until it ends, then its result
 * goes to the continuation, whose steps and result become those of the whole.
 */
namespace Wrenfield.RemoteServicesToolkit;

/// <summary>Work in two parts; the second is made of the first one's result, which may be nothing.</summary>
public sealed class IEnumeratorContiuatonDecorator<TFirst, TResult> : IEnumerator<TResult?> where TFirst : class where TResult : class
{
    readonly IEnumerator<TFirst?> firtEnumerator;
    readonly Func<TFirst?, IEnumerator<TResult?>> continuation;
    IEnumerator<TResult?>? continuationEnumerator;

    public IEnumeratorContiuatonDecorator(IEnumerator<TFirst?> first, Func<TFirst?, IEnumerator<TResult?>> continuation)
    {
        (firtEnumerator, this.continuation) = (first, continuation);
        // A result that is there from the start begins the second part at once, and the first is
        // never stepped. So a chain of finished work shows its Current before any MoveNext.
        if (first.Current is { } ready)
        {
            continuationEnumerator = continuation(ready);
        }
    }

    public TResult? Current => continuationEnumerator?.Current;
    object? IEnumerator.Current => Current;

    public bool MoveNext()
    {
        if (continuationEnumerator == null)
        {
            if (firtEnumerator.MoveNext())
            {
                return true;
            }
            // Also called with null when the first part has failed, so a continuation must accept
            // that.
            continuationEnumerator = continuation(firtEnumerator.Current);
        }
        // The second part takes its first step in the same call, so one that is finished already
        // costs no extra step.
        return continuationEnumerator.MoveNext();
    }

    public void Reset()
    {
        firtEnumerator.Reset();
        continuationEnumerator?.Reset();
    }

    public void Dispose()
    {
        firtEnumerator.Dispose();
        continuationEnumerator?.Dispose();
    }
}
