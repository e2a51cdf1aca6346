/*
 * Keeps the started routines and the delayed calls, and moves them on when the engine reaches one
 * of three points: the step, the physics step or the end of the frame. Each point polls the
 * routines that wait for its phase; Step also runs the delayed calls that are due. Ended entries
 * are only marked and stay listed until Step sweeps them out, so loops by index stay valid while
 * user code runs.
 */
using System.Collections;

namespace Engine;

/// <summary>Runs all routines and delayed calls.</summary>
public sealed class Routines
{
    readonly Clock clock;
    readonly List<Routine> routines = [];
    readonly List<DelayedCall> calls = [];

    internal Routines(Clock clock) => this.clock = clock;

    internal WaitStart Now => new(clock.Time, clock.RealTime, clock);
    internal long CurrentStep => clock.Frame;

    internal Routine Start(Component owner, IEnumerator steps)
    {
        var routine = new Routine(this, owner, steps);
        // A routine of an inactive object is handed back already ended, without running any of its
        // code.
        if (!owner.Object.IsActive)
        {
            routine.Stop();
            return routine;
        }
        // Listed before its first advance, so that StopAll finds it even from inside that advance.
        routines.Add(routine);
        routine.Advance();
        return routine;
    }

    /// <summary>
    /// Leaves delayed calls alone: switching an object off ends its routines, but only Forget
    /// cancels both.
    /// </summary>
    internal void StopAll(Component owner)
    {
        for (int i = 0; i < routines.Count; i++)
        {
            if (routines[i].Owner == owner)
            {
                routines[i].Stop();
            }
        }
    }

    internal void CallLater(Component owner, Action method, float seconds) => calls.Add(new DelayedCall(owner, method, clock.Time + seconds));

    /// <summary>
    /// Without a method, cancels all calls of the owner.
    /// </summary>
    internal void CancelCalls(Component owner, Action? method)
    {
        foreach (var call in calls)
        {
            if (call.Owner == owner && (method == null || call.Method == method))
            {
                call.Canceled = true;
            }
        }
    }

    /// <summary>The owner is gone for good.</summary>
    internal void Forget(Component owner)
    {
        StopAll(owner);
        CancelCalls(owner, null);
    }

    internal void Step()
    {
        Poll(RoutinePhase.Step);
        // Calls added by a running call lie beyond this count and wait for the next step.
        int due = calls.Count;
        for (int i = 0; i < due; i++)
        {
            var call = calls[i];
            // The hundredth of a step absorbs rounding, which could otherwise delay a call by a
            // whole step.
            if (!call.Canceled && call.Time <= clock.Time + Clock.StepSeconds / 100)
            {
                call.Canceled = true;
                call.Run();
            }
        }
        calls.RemoveAll(static c => c.Canceled);
        routines.RemoveAll(static r => !r.IsRunning);
    }

    internal void PhysicsStep() => Poll(RoutinePhase.Physics);
    internal void EndOfFrame() => Poll(RoutinePhase.EndOfFrame);

    void Poll(RoutinePhase phase)
    {
        // Routines started during the round have already run to their first wait, so they are left
        // out.
        for (int i = 0, count = routines.Count; i < count; i++)
        {
            // While the clock stands still, only routines of objects in the persistent scene go
            // on.
            if (!clock.StandsStill || routines[i].Owner.Object.OutlivesScenes)
            {
                routines[i].Poll(phase, clock.Frame);
            }
        }
    }

    sealed class DelayedCall(Component owner, Action method, double time)
    {
        public Component Owner => owner;
        public Action Method => method;
        public double Time => time;
        public bool Canceled;

        public void Run()
        {
            try { method(); }
            catch (Exception error) { Log.Exception(error, $"{owner.GetType().Name}::{method.Method.Name} - delayed call failed on '{owner.Object.FullPath}'", owner.Object); }
        }
    }
}
