/*
 * Checks routines, delayed calls and async code against the steps of a test app. Runner is an
 * empty component that owns the routines, and Note stamps each text with the current step, so
 * "outer@1" means it ran in step 1. StartRoutine runs up to the first wait inside the call;
 * everything after that needs test.Step. Routines end with their object being switched off, while
 * delayed calls go on.
 */
using System.Collections;

namespace EngineTests;

public sealed class RoutineTests : IDisposable
{
    sealed class Runner : Component;

    readonly TestApp test = new();
    readonly Runner runner;
    readonly List<string> notes = [];

    public RoutineTests() => runner = new SceneObject("runner").Add<Runner>();

    public void Dispose() => test.Dispose();

    void Note(string text) => notes.Add($"{text}@{test.App.Clock.Step}");

    [Fact]
    public void Steps_run_at_once_to_their_first_wait_and_inner_ones_join_their_outer_in_the_same_step()
    {
        // Two steps of a sixtieth of a second.
        var second = Wait.Seconds(1 / 30f);
        var routine = runner.StartRoutine(Outer());
        Assert.Equal(["start@0", "inner@0"], notes);
        test.Step(10);
        // Inner ends in step 1 and Outer goes on in that same step. The wait lasts from 1 to 3
        // and, used again, from 3 to 5. Other starts in step 5, ends in 6, and takes Outer to its
        // end there.
        Assert.Equal(["start@0", "inner@0", "inner done@1", "outer@1", "waited@3", "again@5", "other done@6", "end@6"], notes);
        Assert.False(routine.IsRunning);

        IEnumerator Outer()
        {
            Note("start");
            yield return Inner("inner");
            Note("outer");
            yield return second;
            Note("waited");
            yield return second;            // the same wait serves again
            Note("again");
            yield return runner.StartRoutine(Other());
            Note("end");
        }

        IEnumerator Inner(string name)
        {
            Note(name);
            yield return null;
            Note(name + " done");
        }

        IEnumerator Other()
        {
            yield return null;
            Note("other done");
        }
    }

    [Fact]
    public void Switching_the_object_off_ends_them_and_one_that_stops_itself_runs_on_to_its_wait()
    {
        // Declared ahead because the routine refers to it; it gets its value only when
        // StartRoutine returns.
        Routine? self = null;
        self = runner.StartRoutine(StopsItself());
        var other = runner.StartRoutine(Forever());
        test.Step(2);
        // Off and on again within one step: the routines must end right here and not come back
        // with the object.
        runner.Object.ActiveSelf = false;
        runner.Object.ActiveSelf = true;
        test.Step(3);
        Assert.Equal(["stopped@1", "still here@1", "cleaned up@2"], notes);
        Assert.False(other.IsRunning);

        IEnumerator StopsItself()
        {
            // Without this wait the routine would reach Stop inside StartRoutine, while self is
            // still null.
            yield return null;
            Note("stopped");
            self!.Stop();
            Note("still here");
            yield return null;
            Note("never");
        }

        IEnumerator Forever()
        {
            try
            {
                while (true)
                {
                    yield return null;
                }
            }
            finally
            {
                // Shows that an ended routine is disposed, since the loop has no other way out.
                Note("cleaned up");
            }
        }
    }

    /// <summary>
    /// Functions rather than ready routines, because an enumerator can be run through only once.
    /// </summary>
    public static TheoryData<string, Func<IEnumerator>> Failures => new()
    {
        { "in a step", () => Steps(() => throw new InvalidOperationException("broken"), null) },
        { "in a condition", () => Steps(() => { }, Wait.Until(() => throw new InvalidOperationException("broken"))) },
        { "by an unknown wait", () => Steps(() => { }, "broken") },
    };

    static IEnumerator Steps(Action first, object? wait)
    {
        // Puts the failure into a later step instead of inside the call to StartRoutine.
        yield return null;
        first();
        yield return wait;
        yield return null;
    }

    [Theory]
    [MemberData(nameof(Failures))]
    public void One_that_fails_is_logged_and_stops_nothing_else(string how, Func<IEnumerator> steps)
    {
        var failing = runner.StartRoutine(steps());
        runner.StartRoutine(Counter());
        test.Step(5);
        Assert.False(failing.IsRunning, how);
        Assert.Contains("routine failed on 'runner'", Assert.Single(test.Complaints));
        // The counter shares the runner with the failing routine and must still get one note in
        // each of the 5 steps.
        Assert.Equal(5, notes.Count);

        IEnumerator Counter()
        {
            while (true)
            {
                yield return null;
                Note("on");
            }
        }
    }

    [Fact]
    public void Delayed_calls_never_run_inside_the_call_and_can_be_taken_back()
    {
        Action twice = () => Note("twice");
        // The inner call is made while step 1 is running its calls and must wait for step 2.
        runner.CallLater(() => { Note("now"); runner.CallLater(() => Note("then")); });
        runner.CallLater(twice, 0.05f);
        runner.CallLater(() => Note("never"), 0.05f);
        Assert.Empty(notes);
        runner.Object.ActiveSelf = false;               // they go on while the object is off
        test.Step(2);
        runner.CancelCalls();
        // The calls of .05 seconds were due at step 3 but are taken back after step 2. This new
        // one counts its three steps from 2 and comes at 5.
        runner.CallLater(twice, 0.05f);
        test.Step(10);
        Assert.Equal(["now@1", "then@2", "twice@5"], notes);
    }

    [Fact]
    public async Task Async_code_goes_on_in_a_step()
    {
        int thread = Environment.CurrentManagedThreadId;
        var task = Work();
        while (!task.IsCompleted)
        {
            // The rest of Work goes on inside a step, so the loop has to keep stepping until it is
            // done.
            test.Step();
        }
        // The task is complete by now, so this await doesn't change threads.
        Assert.Equal(thread, await task);

        static async Task<int> Work()
        {
            await Task.Run(() => { });
            return Environment.CurrentManagedThreadId;
        }
    }
}
