/*
 * Runs the shared Inactivity instance on simulated time, with one counting listener for each of
 * two types. The counters show when time is held back by a touch or by having no listeners, and
 * when it starts to run.
 */
using static Orvane.Inactivity.InactivityType;

namespace Game.Tests.Core;

public class InactivityTests
{
    [Fact]
    public void Hints_come_again_and_again_until_a_touch()
    {
        using var test = new TestApp();
        var inactivity = Inactivity.Instance;
        int prompts = 0, hints = 0;
        Action prompt = () => prompts++, hint = () => hints++;

        inactivity.ResetInactivityTimer();                      // nobody listens yet, so nothing starts
        inactivity.AddInactivityEvent(prompt, CTA);
        inactivity.AddInactivityEvent(hint, VO);
        test.Seconds(20);
        Assert.Equal((0, 0), (prompts, hints));

        test.App.Touches.Down(0, Vector2.One);
        test.Seconds(20);                                       // a finger that rests counts as touching
        Assert.Equal((0, 0), (prompts, hints));
        test.App.Touches.Up(0, Vector2.One);
        test.Step();
        // Counted from the lifted finger, the checks fall at about 7.9, 8.1 and 16.1 seconds: the
        // prompt fires once for each 8 seconds passed, the hint first by 16.1.
        test.Seconds(7.9);
        Assert.Equal((0, 0), (prompts, hints));
        test.Seconds(0.2);
        Assert.Equal((1, 0), (prompts, hints));
        test.Seconds(8);
        Assert.Equal((2, 1), (prompts, hints));

        inactivity.RemoveInactivityEvent(prompt, CTA);
        test.Seconds(15);
        Assert.Equal((2, 2), (prompts, hints));
    }
}
