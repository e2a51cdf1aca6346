/*
 * Checks the curve of a WayPath, the rules that tie its handles together, and the follower that
 * moves an object along it. The curves are built from short lists of points whose results can be
 * worked out by hand. xUnit makes a new instance for each case, so the TestApp held here is not
 * shared between cases.
 */
using static Orvane.Playset.PathFollowerController;
using static Orvane.Playset.WayPath;

namespace Game.Tests.Playset;

public sealed class PathTests : IDisposable
{
    readonly TestApp test = new(GameTypes.Register, null);

    [Theory]
    [InlineData(-1, 0, 0)]
    [InlineData(.25, .5, .75)]
    [InlineData(.5, 1, 0)]
    [InlineData(7, 3, 0)]
    public void Each_segment_takes_the_same_share_of_the_way(float t, float x, float y)
    {
        // Seven points make two cubic segments, so t = .25 is the middle of the first: x = .5, y =
        // .75. Values outside 0 to 1 are held at the ends. The second segment covers 2 units, and
        // its velocity is 2 per segment, untouched by the shift of the path.
        var path = Path(new(0, 0, 0), new(0, 1, 0), new(1, 1, 0), new(1, 0, 0), new(5 / 3f, 0, 0), new(7 / 3f, 0, 0), new(3, 0, 0));
        path.Transform.Position = new Vector3(10, 0, 0);
        Near(new Vector3(10 + x, y, 0), path.GetPoint(t));
        Near(new Vector3(2, 0, 0), path.GetVelocity(.8f));
    }

    [Theory]
    [InlineData(PathControlPointMode.Free, 3, 0, 1)]
    [InlineData(PathControlPointMode.Aligned, 3, -1, 0)]
    [InlineData(PathControlPointMode.Mirrored, 3, -2, 0)]
    public void Handles_of_a_joint_hold_together_as_its_mode_says(PathControlPointMode mode, int joint, float x, float y)
    {
        var path = Path(new(-3, 0, 0), new(-2, 0, 0), new(-1, 0, 0), new(0, 0, 0), new(0, 1, 0), new(2, 0, 0), new(3, 0, 0));
        path.SetControlPointMode(joint, mode);
        // The handle goes 2 to the right of the joint. Aligned turns the other one opposite but
        // keeps its length of 1, while Mirrored copies the length of 2.
        path.SetControlPoint(joint - 1, new Vector3(mode == PathControlPointMode.Free ? -1 : 2, 0, 0));
        Near(new Vector3(x, y, 0), path.GetControlPoint(joint + 1));
        path.SetControlPoint(joint, new Vector3(0, 5, 0));
        Near(new Vector3(x, y + 5, 0), path.GetControlPoint(joint + 1));
    }

    [Fact]
    public void A_closed_way_stays_closed_when_it_is_changed()
    {
        var path = Path(new(0, 0, 0), new(1, 0, 0), new(2, 0, 0), new(3, 0, 0));
        path.AddSegment();
        path.loop = true;
        // Point 6 is the end of the closed way, so the start has to move with it.
        path.SetControlPoint(6, new Vector3(0, 2, 0));
        path.RemoveSegment();
        // The first removal leaves four points, a single segment, which this second call must not
        // take away.
        path.RemoveSegment();
        Assert.Equal((4, new Vector3(0, 2, 0), new Vector3(0, 2, 0)), (path.controlPointCount, path.points[0], path.points[^1]));
    }

    [Theory]
    [InlineData(PathFollowMode.Once, "1 1 1", 3)]
    [InlineData(PathFollowMode.Loop, "0 0.25 0.5", 1)]
    [InlineData(PathFollowMode.PingPong, "1 0.75 0.5", 1)]
    public void At_the_end_a_follower_does_what_its_mode_says(PathFollowMode mode, string places, int ends)
    {
        var thing = new SceneObject("Thing");
        var way = Path(new(0, 0, 0), new(1, 0, 0), new(2, 0, 0), new(3, 0, 0));
        // Four steps make a full pass, so each adds .25. From .9 the first step reaches the end:
        // Loop restarts at 0 without carrying the surplus, PingPong turns back from 1, and Once
        // reports the end again at every step.
        var follower = new Follower { mode = mode, pathFollower = thing.Transform, path = way, duration = 4f / Clock.StepsPerSecond, progress = .9f };
        thing.Add(follower);
        Assert.Equal(places, string.Join(' ', Enumerable.Range(0, 3).Select(_ =>
        {
            test.Step();
            return MathF.Round(thing.Transform.Position.X / 3, 2);
        })));
        Assert.Equal(ends, follower.Ends);
    }

    public void Dispose() => test.Dispose();

    static WayPath Path(params Vector3[] points)
    {
        // One mode for each joint: 4 points have 2 joints, 7 have 3.
        var path = new WayPath { points = points, modes = new PathControlPointMode[points.Length / 3 + 1] };
        new SceneObject("Path").Add(path);
        return path;
    }

    static void Near(Vector3 expected, Vector3 actual) => Assert.InRange(Vector3.Distance(expected, actual), 0, 1e-4f);

    sealed class Follower : PathFollowerController
    {
        public int Ends;

        protected override void OnPathEnd() => Ends++;
    }
}
