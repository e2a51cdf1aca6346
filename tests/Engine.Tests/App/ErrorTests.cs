/*
 * Throws errors into steps, window changes and closing, and checks that each costs only the
 * handler or step it came from. A swallowed error must still turn up once among the complaints of
 * the TestApp. The last test drives a whole ending with a window and a clock that jumps.
 */
namespace EngineTests;

public sealed class ErrorTests
{
    [Fact]
    public void An_error_that_nobody_has_caught_costs_a_step_and_not_the_program()
    {
        using var test = new TestApp();
        bool isDrawn = false;
        Assert.False(test.App.TryStep(() => throw new InvalidOperationException("a picture is gone")));
        Assert.True(test.App.TryStep(() => isDrawn = true));
        Assert.True(isDrawn);
        Assert.EndsWith("a picture is gone", Assert.Single(test.Complaints));
    }

    [Fact]
    public void What_does_not_fit_a_new_size_of_the_window_keeps_nothing_else_from_it()
    {
        using var test = new TestApp();
        bool fits = false;
        // Subscribed first on purpose: a plain call of the event would stop at this exception and
        // never reach the second handler.
        test.App.Screen.Resized += () => throw new InvalidOperationException("too narrow");
        test.App.Screen.Resized += () => fits = true;
        test.App.Screen.Change(new(700, 500));
        Assert.True(fits);
        Assert.EndsWith("too narrow", Assert.Single(test.Complaints));
    }

    [Fact]
    public void A_last_save_that_fails_keeps_no_other_from_its_work()
    {
        using var test = new TestApp();
        bool isSaved = false;
        test.App.Closing += () => throw new IOException("no room");
        test.App.Closing += async () =>
        {
            await Task.Yield();
            isSaved = true;
        };
        var closing = test.App.SaveAll();
        test.Until(() => closing.IsCompleted);
        // The task itself succeeds although a handler failed; the failure is found only in the
        // complaints.
        Assert.Equal((true, true), (closing.IsCompletedSuccessfully, isSaved));
        Assert.EndsWith("no room", Assert.Single(test.Complaints));
    }

    /// <summary>Who closes the window may close the lid as well.</summary>
    [Fact]
    public void A_machine_that_sleeps_while_the_program_ends_goes_on_saving_afterwards()
    {
        using var test = new TestApp();
        using var screen = new TestScreen(test.App);
        using var ending = new Ending(test.App, screen.Window);
        bool isSaved = false;
        test.App.Closing += async () =>
        {
            await Task.Yield();
            // An hour passes between two halves of the save, so a time limit measured across it
            // would cut the save off.
            test.Time.Advance(3600);
            await Task.Yield();
            isSaved = true;
        };
        // Close isn't awaited, so it has to return only once the save is done.
        ending.Close(isRead: false);
        Assert.True(isSaved);
    }
}
