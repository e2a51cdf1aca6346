/*
 * Checks that a handler of Closing that throws is reported as a complaint, while a later
 * asynchronous one is still run and waited for.
 */
using Tests;

namespace EngineTests;

public sealed class ClosingTests
{
    [Fact]
    public void A_last_save_that_fails_keeps_no_other_from_its_work()
    {
        using var test = new TestApp();
        bool isSaved = false;
        test.App.Closing += () => throw new IOException("no room");
        test.App.Closing += async () =>
        {
            // Puts the rest of the handler off, so TellClosing must wait for its task.
            await Task.Yield();
            isSaved = true;
        };
        var closing = test.App.TellClosing();
        test.Until(() => closing.IsCompleted);
        Assert.Equal((true, true), (closing.IsCompletedSuccessfully, isSaved));
        Assert.EndsWith("no room", Assert.Single(test.Complaints));
    }
}
