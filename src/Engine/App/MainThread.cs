using System.Collections.Concurrent;

namespace Engine;

/// <summary>Brings async code back to the main thread: what follows an await runs in a step of its own.</summary>
sealed class MainThread : SynchronizationContext
{
    readonly ConcurrentQueue<(SendOrPostCallback Call, object? State)> queue = new();
    readonly int thread = Environment.CurrentManagedThreadId;

    public override void Post(SendOrPostCallback call, object? state) => queue.Enqueue((call, state));

    public override void Send(SendOrPostCallback call, object? state)
    {
        if (Environment.CurrentManagedThreadId == thread)
        {
            call(state);
            return;
        }
        using var done = new ManualResetEventSlim();
        Post(s =>
        {
            try { call(s); }
            finally { done.Set(); }     // or whoever waits would do so for ever
        }, state);
        done.Wait();
    }

    public override SynchronizationContext CreateCopy() => this;

    public void Run()
    {
        for (int count = queue.Count; count > 0 && queue.TryDequeue(out var next); count--)
        {
            try { next.Call(next.State); }
            catch (Exception error) { Log.Exception(error, "MainThread::Run - async code failed"); }
        }
    }
}
