using System.Collections;

namespace Engine;

/// <summary>A running routine. A handle whose routine has ended reads as none: test with <c>is { IsRunning: true }</c>.</summary>
public sealed class Routine : Wait
{
    readonly Routines routines;
    readonly Stack<IEnumerator> steps = new();
    readonly List<Routine> waiting = [];
    Wait? wait;
    WaitStart waitStart;
    long suspendedIn;
    bool advancing;

    internal Routine(Routines routines, Component owner, IEnumerator first)
    {
        this.routines = routines;
        Owner = owner;
        steps.Push(first);
    }

    public Component Owner { get; }
    public bool IsRunning { get; private set; } = true;

    /// <summary>Ends it. A routine that stops itself still runs on to its next wait.</summary>
    public void Stop()
    {
        IsRunning = false;
        if (!advancing)
        {
            End();
        }
    }

    protected internal override bool IsOver(in WaitStart start) => !IsRunning;

    RoutinePhase WaitPhase => wait?.Phase ?? RoutinePhase.Step;

    /// <summary>Goes on when its wait is over. What was suspended in this very step stays until the next, but for the end of the frame.</summary>
    internal void Poll(RoutinePhase phase, long step)
    {
        if (IsRunning && !advancing && WaitPhase == phase && (suspendedIn < step || phase == RoutinePhase.EndOfFrame) && IsWaitOver())
        {
            Advance();
        }
    }

    bool IsWaitOver()
    {
        try
        {
            return wait?.IsOver(waitStart) != false;
        }
        catch (Exception error)
        {
            Fail(error);
            End();
            return false;
        }
    }

    /// <summary>Runs to the next wait.</summary>
    internal void Advance()
    {
        advancing = true;
        wait = null;
        while (true)
        {
            try
            {
                if (!TakeStep())
                {
                    break;
                }
            }
            catch (Exception error)
            {
                Fail(error);
                break;
            }
        }
        advancing = false;
        if (!IsRunning)
        {
            End();
        }
    }

    /// <returns>Whether the next step follows at once.</returns>
    bool TakeStep()
    {
        var current = steps.Peek();
        bool more = current.MoveNext();
        if (!IsRunning)
        {
            return false;
        }
        if (!more)
        {
            steps.Pop();
            IsRunning = steps.Count > 0;
            return IsRunning;
        }
        if (current.Current is IEnumerator inner)
        {
            steps.Push(inner);
            return true;
        }
        if (current.Current is Routine { IsRunning: false })
        {
            return true;
        }
        Suspend(current.Current);
        return false;
    }

    void Fail(Exception error)
    {
        IsRunning = false;
        Log.Exception(error, $"{Owner.GetType().Name}::{steps.Peek().GetType().Name} - routine failed on '{Owner.Object.FullPath}'", Owner.Object);
    }

    void Suspend(object? reason)
    {
        wait = reason switch
        {
            null => null,
            Wait known => known,
            Task task => For(task),
            _ => throw new InvalidOperationException($"a routine can't wait for a {reason.GetType().Name}"),
        };
        waitStart = routines.Now;
        suspendedIn = routines.CurrentStep;
        (wait as Routine)?.waiting.Add(this);
    }

    void End()
    {
        foreach (var disposable in steps.OfType<IDisposable>())
        {
            disposable.Dispose();       // runs the finally blocks of the steps left behind
        }
        steps.Clear();
        foreach (var outer in waiting.ToArray())
        {
            if (outer.IsRunning && outer.wait == this)
            {
                outer.Advance();
            }
        }
        waiting.Clear();
    }
}
