using System.Collections.Concurrent;

namespace Wrenfield.Core;

/// <summary>Runs work from any thread on the main one, in the next step. Use it there once before other threads do.</summary>
public sealed class MainThreadDispatcher : Singleton<MainThreadDispatcher>
{
    readonly ConcurrentQueue<Action> _executionQueue = new();

    public void Enqueue(IEnumerator routine) => Enqueue(() => StartRoutine(routine));
    public void Enqueue(Action action) => _executionQueue.Enqueue(action);

    /// <summary>The task ends when the work is done, and fails with its error.</summary>
    public Task<bool> EnqueueAsync(Action action)
    {
        var done = new TaskCompletionSource<bool>(TaskCreationOptions.RunContinuationsAsynchronously);
        Enqueue(() =>
        {
            try
            {
                action();
                done.SetResult(true);
            }
            catch (Exception error)
            {
                done.SetException(error);
            }
        });
        return done.Task;
    }

    protected override void OnTick()
    {
        while (_executionQueue.TryDequeue(out var work))
        {
            try { work(); }
            catch (Exception error) { Log.Exception(error, "MainThreadDispatcher::OnTick - work from another thread failed"); }
        }
    }
}
