/*
 * Checks small helpers that share no state with one another: random choice, taking turns, looping
 * values, kinds of screen, timed actions, a ring buffer, a spline and easing curves. Where a
 * helper depends on chance or on the screen, the test starts a program first, and the rest are
 * called directly.
 */
using static Orvane.Utils;

namespace Game.Tests.Core;

public class HelperTests
{
    [Fact]
    public void Chance_reaches_everything_it_should_and_nothing_else()
    {
        using var test = new TestApp();
        // Three numbers have 3! = 6 orders. If they are equally likely, 200 shuffles miss one with
        // a chance of about 1 in 10^15.
        var orders = Enumerable.Range(0, 200).Select(_ => string.Concat(new List<int> { 1, 2, 3 }.Shuffle())).ToHashSet();
        Assert.Equal(6, orders.Count);
        // The upper bound 3 is left out and 1 is excluded, so 0 and 2 remain.
        Assert.Equal([0, 2], Enumerable.Range(0, 50).Select(_ => RandomRangeExcluding(0, 3, 1)).Distinct().Order());
        // An empty array gives the default value and does not throw.
        Assert.Equal(0, Array.Empty<int>().Pick());
    }

    [Fact]
    public void Elements_come_in_turn_for_each_array()
    {
        using var test = new TestApp();
        // Equal contents on purpose: the turn is kept for the array object, so the second one
        // starts at its own beginning.
        int[] one = [1, 2, 3], other = [1, 2, 3];
        Assert.Equal([1, 2, 3, 1], [one.Next(), one.Next(), one.Next(), one.Next()]);
        Assert.Equal(1, other.Next());
        CoreExtensions.ClearNextIndexes();
        Assert.Equal(1, one.Next());
    }

    /// <summary>
    /// The length itself wraps to 0, but -1 gives 1 and not 0, as values below zero are counted
    /// back from the length.
    /// </summary>
    [Theory]
    [InlineData(-1, 1, 1)]
    [InlineData(1, 1, 0)]
    [InlineData(2.5, 1, 0.5)]
    [InlineData(-0.25, 1, 0.75)]
    public void Values_loop(float value, float length, float expected) => Assert.Equal(expected, Loop(value, length));

    /// <summary>
    /// The first two differ by shape, with ratios of 2 and 1.7. The last two are both 4:3, so only
    /// their size separates tablet from phone.
    /// </summary>
    [Theory]
    [InlineData(1000, 500, ScreenType.UltraWide)]
    [InlineData(1700, 1000, ScreenType.Wide)]
    [InlineData(1600, 1200, ScreenType.Tablet)]
    [InlineData(800, 600, ScreenType.Phone)]
    public void Shape_and_size_tell_the_kind_of_screen(int width, int height, ScreenType expected)
    {
        using var test = new TestApp();
        test.App.Screen.Change(new Vector2(width, height));
        Assert.Equal(expected, GetScreenType());
    }

    [Theory]
    [InlineData(0, "1 done")]
    [InlineData(0.05, "0 0.333 0.667 1 done")]
    public void An_action_runs_from_0_to_exactly_1(float seconds, string expected)
    {
        var calls = new List<string>();
        // The steps are pulled by hand, without a running program. A duration of 0.05 s is three
        // steps, hence the thirds, while zero goes straight to 1.
        for (var steps = DoActionForDuration(seconds, p => calls.Add($"{p:0.###}"), () => calls.Add("done")); steps.MoveNext();)
        {
        }
        Assert.Equal(expected, string.Join(" ", calls));
    }

    [Fact]
    public void The_ring_keeps_its_order_and_refuses_what_does_not_fit()
    {
        var ring = new NonAllocCollection<int>(5);
        for (int i = 0; i < 12; i++)
        {
            ring.PushBack(i);
            if (i >= 5)
            {
                // From 5 on, a push fills the ring again after the pop: with i = 5 it holds 1 to
                // 5, so the first is i - 4.
                Assert.Equal(i - 4, ring.First);
            }
            if (ring.Count == 5)
            {
                ring.PopFront();
            }
        }
        // The loop leaves 8 to 11, so this fills the fifth and last place, and the next push must
        // be refused without changing anything.
        ring.PushFront(-1);
        ring[1] += 100;
        Assert.Equal([-1, 108, 9, 10, 11], Enumerable.Range(0, 5).Select(i => ring[i]));
        Assert.Throws<IndexOutOfRangeException>(() => ring.PushFront(0));
        Assert.Equal(-1, ring.First);
        // PopTo(1) drops what lies before index 1, and PopFrom(2) then drops what lies after index
        // 2, so 11 goes.
        ring.PopTo(1);
        ring.PopFrom(2);
        Assert.Equal([108, 9, 10], Enumerable.Range(0, ring.Count).Select(i => ring[i]));
        ring.Clear();
        Assert.Throws<IndexOutOfRangeException>(() => ring.PopBack());
        Assert.Throws<IndexOutOfRangeException>(() => ring.LastIndex);
        Assert.Equal(0, ring.Count);
    }

    [Theory]
    [InlineData(0)]
    [InlineData(0.5)]
    [InlineData(1)]
    public void The_spline_leads_from_the_second_point_to_the_third(float alpha)
    {
        // P3 replaces the last point given to the constructor, so the curve is symmetric about x =
        // 1 only if the new value is used.
        var spline = new CatmullRomSpline(new(-1, 5, 0), Vector3.Zero, new(2, 0, 0), Vector3.One, alpha) { P3 = new(3, 5, 0) };
        Assert.Equal(0, Vector3.Distance(Vector3.Zero, spline.GetPositionOnCurve(0)), 4);
        Assert.Equal(0, Vector3.Distance(new(2, 0, 0), spline.GetPositionOnCurve(1)), 4);
        var middle = spline.GetPositionOnCurve(.5f);            // hangs through, in the middle of a symmetric curve
        Assert.Equal(1, middle.X, 4);
        Assert.True(middle.Y < -.1f);
    }

    /// <summary>
    /// The number is the share of the change that is reached at half time.
    /// </summary>
    public static TheoryData<string, Func<float, float, float, float, float>, float> Easings => new()
    {
        { "Linear", Tween.Linear, .5f }, { "QuadIn", Tween.QuadIn, .25f }, { "QuadOut", Tween.QuadOut, .75f }, { "QuadInOut", Tween.QuadInOut, .5f },
        { "CubicIn", Tween.CubicIn, .125f }, { "CubicOut", Tween.CubicOut, .875f }, { "BounceOut", Tween.BounceOut, .765625f },
        { "EaseMiddle", Tween.EaseMiddle, .5f }, { "CircIn", Tween.CircIn, .1339746f }, { "CircOut", Tween.CircOut, .8660254f },
    };

    [Theory]
    [MemberData(nameof(Easings))]
    public void Easing_leads_from_the_start_by_the_change(string name, Func<float, float, float, float, float> ease, float half)
    {
        // The arguments are time, start, change and duration. For QuadIn the middle value is 10 +
        // 4 * 0.25 = 11.
        float[] expected = [10, 10 + 4 * half, 14];
        float[] actual = [ease(0, 10, 4, 2), ease(1, 10, 4, 2), ease(2, 10, 4, 2)];
        Assert.True(expected.Zip(actual).All(p => MathF.Abs(p.First - p.Second) < 1e-4f), $"{name}: {string.Join(" ", actual)}");
    }
}
