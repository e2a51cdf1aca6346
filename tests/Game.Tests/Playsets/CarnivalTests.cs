/*
 * Plays the fair with simulated touches and checks that its games can be won, come to rest
 * afterwards and leave the camera alone. A test calls Open first, which makes the visit, lets the
 * scene settle and puts the camera before the game in question; Dispose relies on that visit. Win
 * then pulls at the can or the turret round after round and reports when the goal was first met,
 * while the ball is pressed directly on its component. Waiting goes through the visit's steps,
 * which also fail the test on an unexpected logged error.
 */
using Game.Tests.Playset;
using Orvane.Playset.CubbyhillCarnival;
using Orvane.Playset.CubbyhillCarnival.JibberBall;

namespace Game.Tests.Playsets;

/// <summary>The fair's games as a small child plays them: each is won within half a minute, and a hundred rounds leave nothing behind.</summary>
public sealed class CarnivalTests : IDisposable
{
    const int Rounds = 100;

    /// <summary>
    /// xUnit makes a new instance for each test, so the fixed seed repeats the same pulls in every
    /// run, whatever ran before.
    /// </summary>
    readonly Random random = new(7);
    /// <summary>
    /// Set by Open within the test, since a Visit must not be made in the constructor; null until
    /// then.
    /// </summary>
    Visit fair = null!;

    public void Dispose() => fair.Dispose();

    [Fact]
    public void Every_ball_finds_a_hole_and_comes_back_with_its_guest()
    {
        Open(0);
        var ball = fair["BallLane/Ball"].Get<JibberBallBall>()!;
        var lane = fair["BallLane/Lane"].Get<JibberBallLane>()!;
        var guest = fair.Seat("BallLane/Guest/Slot");
        var holes = new HashSet<string>();
        ball.RolledInHole.AddListener(hole => holes.Add(hole));
        for (int round = 0; round < Rounds; round++)
        {
            // The pressed spot goes round by thirds: round 0 gives x - .3, round 1 the middle,
            // round 2 x + .3, round 3 starts over.
            var touched = ball.Position + new Vector3((round % 3 - 1) * .3f, 0, 0);
            ball.OnPressed(new RayHit(touched, -Vector3.UnitZ, 1, ball.Object.Get<Collider>()!));
            // The press has to change the state at once, before any step. Otherwise Until would
            // see Ready immediately and the round would pass without a throw.
            Assert.NotEqual(JibberBallLane.GameState.Ready, lane.CurrentState);
            fair.Until(() => lane.CurrentState == JibberBallLane.GameState.Ready);
        }
        Assert.Equal(7, holes.Count);
        Assert.True(Vector3.Distance(ball.Position, guest.Transform.WorldPosition) < .6f, "the guest has fallen off");
        Assert.Empty(fair.Complaints);
    }

    [Fact]
    public void The_can_tips_all_ducks_and_runs_dry()
    {
        Open(-7);
        var ducks = fair.App.Scenes.FindAll<PlomberryDuck>();
        var can = fair["Ducks/Can"];
        var view = Camera.Main!.Transform.WorldPosition;
        // Win plays its remaining rounds even after the ducks are down, so the checks below also
        // cover a game that is played on. Without a win it returns double.MaxValue, which fails
        // here.
        Assert.True(Win(() => can.Transform.WorldPosition, reach: 260, () => ducks.TrueForAll(duck => duck.IsKnockedOver)) < 30);
        fair.Seconds(8);
        Assert.Equal(view, Camera.Main!.Transform.WorldPosition);
        Assert.Equal(0, can.Get<LineRenderer>()!.PointCount);
        Assert.False(can.Get<AudioSource>()!.IsPlaying);
        Assert.Contains(ducks, duck => !duck.IsKnockedOver);
        Assert.Empty(fair.Complaints);
    }

    [Fact]
    public void The_turret_fells_all_targets_and_gets_its_darts_back()
    {
        Open(7.5f);
        var targets = fair.App.Scenes.FindAll<ZumbroltTarget>();
        Assert.Equal(["belt"], Visit.Sounds(fair["Darts/Belt"]));
        var (fallen, felledTwice) = (new HashSet<ZumbroltTarget>(), 0);
        targets.ForEach(target => target.OnKnocked.AddListener(() =>
        {
            // Add returns false for a target that is already down, so only a second fall within
            // the same set counts. A, B, A among three targets gives 1.
            felledTwice += fallen.Add(target) ? 0 : 1;
            if (fallen.Count == targets.Count)
            {
                fallen.Clear();         // they are set up again
            }
        }));
        // The grip is asked for anew in each round, because a pull may have turned the turret and
        // moved that point.
        Assert.True(Win(() => fair["Darts/Turret/Grip"].Transform.ToWorld(new Vector3(0, 0, -.5f)),
            reach: 60, () => targets.TrueForAll(target => !target.CanBeHit)) < 30);
        Assert.Equal(0, felledTwice);
        fair.Seconds(8);
        var darts = fair["BlasterDart Pool"].Children;
        Assert.All(darts, dart => Assert.False(dart.ActiveSelf));
        Assert.InRange(darts.Count, 1, 8);
        Assert.Empty(fair.Complaints);
    }

    [Fact]
    public void What_a_touch_stirs_is_seen_and_comes_to_rest()
    {
        Open(0);
        fair.Tap("IceCream");
        Assert.Equal(3, fair["IceCream/Card"].GetAllBelow<Particles>().Count(wind => wind.Emits));
        fair.Tap("Boat");
        fair.Seconds(.15);
        Assert.NotEqual(Vector3.One, fair["Boat/Body"].Transform.Scale);
        var bubbles = fair["Mouth/Burp"].Get<Particles>()!;
        // Stop ends the flow but leaves the bubbles that are out. Playing again on top of those
        // must still die away by itself.
        bubbles.Play();
        fair.Seconds(.5);
        bubbles.Stop();
        Assert.True(bubbles.HasParticles);
        bubbles.Play();
        fair.Seconds(6);
        Assert.False(bubbles.HasParticles);
        Assert.Equal(Vector3.One, fair["Boat/Body"].Transform.Scale);
        Assert.DoesNotContain(fair["IceCream/Card"].GetAllBelow<Particles>(), wind => wind.Emits);
    }

    [Fact]
    public void The_view_holds_still_for_one_child_when_another_lets_go()
    {
        // The camera stands between x = 0, where the ball is played, and x = -7, where the can is,
        // and the wide picture takes in both.
        Open(-3, width: 2000);
        var (touches, view) = (fair.App.Touches, Camera.Main!.Transform.WorldPosition);
        var (ball, can) = (Yard.Pixel(fair["BallLane/Ball"].Transform.WorldPosition), Yard.Pixel(fair["Ducks/Can"].Transform.WorldPosition));
        touches.Down(0, ball);
        fair.Step(3);
        touches.Down(1, can);
        fair.Step(3);
        touches.Up(0, ball);
        fair.Step(3);
        touches.Move(1, can + new Vector2(200, 0));
        fair.Step(10);
        Assert.Equal(view, Camera.Main.Transform.WorldPosition);

        // what one pulls meanwhile must not come as a jolt
        touches.Down(0, new Vector2(300, 60));
        // The first move stays where the finger came down, so the pull is 300 pixels long. Finger
        // 1 holds the can throughout.
        for (int x = 300; x <= 600; x += 100)
        {
            touches.Move(0, new Vector2(x, 60));
            fair.Step();
        }
        touches.Up(1, can + new Vector2(200, 0));
        fair.Step(3);
        Assert.InRange(Vector3.Distance(view, Camera.Main.Transform.WorldPosition), 0, .001f);
    }

    void Open(float x, int width = 1280)
    {
        fair = new Visit("scn_cv_CarnivalPlayset", width);
        fair.Seconds(5);
        var camera = Camera.Main!.Transform;
        // Only x changes; height and distance stay as the playset has set them. The steps after it
        // let the scene follow before pixels are worked out.
        camera.WorldPosition = camera.WorldPosition with { X = x };
        fair.Step(3);
    }

    /// <summary>Many short pulls anywhere, as long as a small child's.</summary>
    /// <returns>Seconds to the first win.</returns>
    double Win(Func<Vector3> place, int reach, Func<bool> isWon)
    {
        double start = fair.App.Clock.Time, won = double.MaxValue;
        for (int round = 0; round < Rounds; round++)
        {
            var from = Yard.Pixel(place());
            // Next leaves out its upper bound: a reach of 60 gives -60 to 59 pixels on each axis.
            var to = from + new Vector2(random.Next(-reach, reach), random.Next(-reach, reach));
            fair.App.Touches.Down(0, from);
            for (int i = 0; i <= 30; i++)
            {
                fair.App.Touches.Move(0, Vector2.Lerp(from, to, i / 30f));
                fair.Step();
            }
            fair.App.Touches.Up(0, to);
            fair.Seconds(.4);
            // Looked at only once a round, after the pull and its pause. Min keeps the first win:
            // 12 s stays 12 s when a later round is won at 20 s.
            won = isWon() ? Math.Min(won, fair.App.Clock.Time - start) : won;
        }
        return won;
    }
}
