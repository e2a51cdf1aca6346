/*
 * Lets tweens, sequences and curves run on the stepped time of a TestApp and compares values at
 * chosen moments. Tweens advance only while the test lets time pass, and they belong to the app
 * that is current, so each test creates its TestApp first. Curves need no app and are evaluated
 * directly.
 */
using System.Numerics;

namespace EngineTests;

public class TweenTests
{
    /// <summary>
    /// The fifth value lies half a second after the end and must equal the fourth. At exactly one
    /// second Restart already shows the beginning of its second run, 0, while the others stand at
    /// 1.
    /// </summary>
    [Theory]
    [InlineData(Repeat.Restart, new[] { 0.5f, 0f, 0.5f, 1f, 1f })]
    [InlineData(Repeat.PingPong, new[] { 0.5f, 1f, 0.5f, 0f, 0f })]
    [InlineData(Repeat.Further, new[] { 0.5f, 1f, 1.5f, 2f, 2f })]
    public void Two_runs_of_a_second(Repeat repeat, float[] everyHalfSecond)
    {
        using var test = new TestApp();
        float value = 0;
        int ended = 0;
        Tween.To(null, () => value, v => value = v, 1, 1).With(Ease.Linear).Repeated(2, repeat).Then(() => ended++);
        foreach (float expected in everyHalfSecond)
        {
            test.Seconds(0.5);
            Assert.Equal(expected, value, 3);
        }
        // The callback belongs to the whole tween, not to each of its runs.
        Assert.Equal(1, ended);
    }

    /// <summary>51 steps add up to slightly less than 0.85 seconds.</summary>
    [Fact]
    public void What_has_no_length_is_shown_after_its_wait()
    {
        using var test = new TestApp();
        float value = 0;
        Tween.To(null, () => value, v => value = v, 1, 0).After(.85f);
        test.Seconds(1);
        Assert.Equal(1, value);
    }

    [Fact]
    public void A_sequence_runs_its_parts_in_turn_and_every_run_begins_where_the_first_did()
    {
        using var test = new TestApp();
        var thing = new SceneObject("Thing");
        var calls = new List<string>();
        // One run takes .5 seconds: move and scale begin together at 0, the call comes at .2, the
        // wait lasts until .3 and the second move until .5.
        new TweenSequence(thing).Append(thing.Transform.MoveTo(new Vector3(2, 0, 0), 0.2f).With(Ease.Linear))
            .Join(thing.Transform.ScaleTo(3, 0.1f)).Call(() => calls.Add($"x {thing.Transform.Position.X:F0}")).Wait(0.1f)
            .Append(thing.Transform.MoveTo(new Vector3(5, 0, 0), 0.2f).With(Ease.Linear)).Repeated(2).Then(() => calls.Add("end"));

        test.Seconds(0.1);
        Assert.Equal((1, 3), (thing.Transform.Position.X, thing.Transform.Scale.X), new Near());
        test.Seconds(0.3);
        // At .4 the second move is half done, between 2 and 5.
        Assert.Equal(3.5f, thing.Transform.Position.X, 3);
        test.Seconds(0.2);              // a tenth of a second into the second run
        // The second run starts from 0 again and not from 5, where the first one ended; halfway to
        // 2 is 1.
        Assert.Equal(1, thing.Transform.Position.X, 3);
        test.Seconds(0.5);
        Assert.Equal(5, thing.Transform.Position.X, 3);
        Assert.Equal(["x 2", "x 2", "end"], calls);
    }

    [Fact]
    public void A_punch_runs_beside_a_move_and_leaves_nothing_behind()
    {
        using var test = new TestApp();
        var thing = new SceneObject("Thing");
        thing.Transform.MoveTo(new Vector3(4, 0, 0), 0.5f);
        thing.Transform.PunchScale(new Vector3(0.5f), 0.5f, 4);
        thing.Transform.ShakeRotation(0.5f, new Vector3(0, 0, 20));
        test.Seconds(0.1);
        Assert.NotEqual(Vector3.One, thing.Transform.Scale);
        test.Seconds(0.5);
        Assert.Equal(4, thing.Transform.Position.X, 3);
        Assert.Equal(1, thing.Transform.Scale.X, 3);
        // A quaternion and its negative are the same rotation, so W may be 1 or -1 when the shake
        // is over.
        Assert.Equal(1, MathF.Abs(thing.Transform.Turn.W), 3);
    }

    [Fact]
    public void Tweens_of_a_destroyed_object_end_in_silence_and_killing_tells_whether_there_were_any()
    {
        using var test = new TestApp();
        var (gone, stays) = (new SceneObject("Gone"), new SceneObject("Stays"));
        bool told = false;
        gone.Transform.MoveTo(Vector3.One, 0.1f).Then(() => told = true);
        stays.Transform.MoveTo(Vector3.One, 10);
        // Destroyed before the first step, and the second that follows is far longer than the
        // tween, so the callback had its chance to come.
        gone.Destroy();
        test.Seconds(1);
        Assert.False(told);
        Assert.True(test.App.Tweens.Kill(stays));
        // The first call has ended the ten-second move, so nothing is left to kill.
        Assert.False(test.App.Tweens.Kill(stays));
    }

    /// <summary>
    /// A point is time and value, optionally followed by two slopes; slopes of 1 turn the fourth
    /// curve into a straight line. Past the last point its value holds, as at 7 in the last row.
    /// </summary>
    [Theory]
    [InlineData("0 0; 1 1", 0.25f, 0.15625f)]                      // smooth between two points: 3t² - 2t³
    [InlineData("0 0; 0.3 1.3; 0.5 1", 0.3f, 1.3f)]
    [InlineData("linear 0 0; 1 10; 2 0", 1.5f, 5)]
    [InlineData("0 0 1 1; 1 1 1 1", 0.25f, 0.25f)]                 // own slopes
    [InlineData("0 2; 1 3", 7, 3)]
    public void Curves_pass_through_their_points(string text, float time, float expected) =>
        Assert.Equal(expected, Curve.Parse(text).Evaluate(time), 4);

    sealed class Near : IEqualityComparer<(float, float)>
    {
        public bool Equals((float, float) a, (float, float) b) => MathF.Abs(a.Item1 - b.Item1) < 1e-3f && MathF.Abs(a.Item2 - b.Item2) < 1e-3f;
        /// <summary>
        /// Values that are only nearly equal can't be given matching hashes by their numbers, so
        /// all pairs share one.
        /// </summary>
        public int GetHashCode((float, float) pair) => 0;
    }
}
