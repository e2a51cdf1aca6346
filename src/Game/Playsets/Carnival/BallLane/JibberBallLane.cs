/*
 * Runs one throw at a time, with currentState as the gate: a tap counts only in Ready, a hole only
 * in In_Play. A tap starts two routines, Play, which rolls and throws the ball by hand and then
 * hands it to gravity, and ResetIfLost, a timer for a ball that finds no hole. The ball's hole
 * event stops the timer, celebrates and starts Return, which brings the ball back and opens the
 * gate again. The lane's state and the ball's own BallState are set separately, so a change to one
 * step must keep both in line.
 */
namespace Orvane.Playset.CubbyhillCarnival.JibberBall;

/// <summary>
/// Rolls the ball up the ramp and throws it at Jibber's wall. Chance picks the place it is aimed at, gravity the hole in which it ends,
/// and then it comes back by itself.
/// </summary>
public sealed class JibberBallLane : Component, IInteractable
{
    const string HitAudio = "hit_and_roll_on_ramp", CelebrateLargeAudio = "celebration_lg", CelebrateMediumAudio = "celebration_md",
        CelebrateSmallAudio = "celebrate_sm", HopToReadyAudio = "hop_to_ready", RollLoopAudio = "roll_loop";
    const float inHoleTime = 1, emergencyResetTime = 15, ChuteSeconds = .5f, HopSeconds = .8f;

    /// <summary>The square of the way that a throw covers in its base time.</summary>
    const float UsualWaySquared = 20.25f;
    /// <summary>
    /// The least share of the base time a throw takes, so that a near target isn't hit in an
    /// instant.
    /// </summary>
    const float ShortestThrow = .75f;

    public AudioSourceAsset audioAsset = null!;
    public RampTarget rampTargets = new();
    public HoleTarget holeTargets = new();
    public MissTarget missTargets = new();
    public JibberBallBall ball = null!;
    public Transform ballStartPosition = null!, ballReturnStartPosition = null!, ballReturnEndPosition = null!;

    /// <summary>Height over the time of the throw, and of the hop back; how far that hop has come; the ball's brightness on the ramp.</summary>
    public Curve flightCurve = Curve.Smooth((0, 0), (.5f, 1), (1, 0)), ballReturnFlightCurve = Curve.Smooth((0, 0), (.5f, 1), (1, 0));
    public Curve ballReturnMotionEase = Curve.Smooth((0, 0), (1, 1)), ballBrightnessCurve = Curve.Smooth((0, 0), (1, 1));

    public float timeToRollToRamp = .65f, baseFlightTime = .75f;
    public float chanceToLandInEdgeHole = .2f, chanceToLandInCenterHole = .4f;
    public ParticleContainer topLeftParticles = new(), topRightParticles = new(), topCenterParticles = new(), centerTopParticles = new(),
        centerBottomParticles = new(), lowerLoseParticles = new(), upperLoseParticles = new();

    /// <summary>
    /// Starts as Ready, the enum's zero value, so the first tap is accepted without any setup.
    /// </summary>
    GameState currentState;
    Routine? emgergencyResetRoutine;
    string rollLoopId = "";

    public enum GameState { Ready = 0, In_Play = 1, In_Hole = 2, Returning = 3 }

    public GameState CurrentState => currentState;

    public void OnAwake()
    {
        ball.BallTapped.AddListener(OnBallTapped);
        ball.RolledInHole.AddListener(OnBallInHole);
    }

    /// <summary>
    /// Comes after OnAwake because Init uses the parts the ball looks up in its own.
    /// </summary>
    public void OnStart() => ball.Init();

    void OnBallTapped(BallTapPosition tapPosition)
    {
        // The ball can still be pressed while it rolls up the ramp or down the chute; those
        // presses end here.
        if (currentState != GameState.Ready)
        {
            return;
        }
        // The time counts from the tap, so it covers the roll and the throw as well as the
        // bouncing.
        emgergencyResetRoutine = StartRoutine(ResetIfLost());
        currentState = GameState.In_Play;
        ball.SetState(BallState.Rolling);
        var target = ChooseTarget(tapPosition);
        var ramp = tapPosition switch          // a ball that is hit on one side rolls to the other
        {
            BallTapPosition.Right => rampTargets.left,
            BallTapPosition.Left => rampTargets.right,
            _ => rampTargets.center,
        };
        StartRoutine(Play(ramp, target));
        audioAsset.Play(HitAudio);
    }

    /// <summary>
    /// Picks the side opposite to the tap, as the ramp does, or the ball would roll one way and fly
    /// the other.
    /// </summary>
    Transform ChooseTarget(BallTapPosition tapPosition)
    {
        float chance = tapPosition == BallTapPosition.Center ? chanceToLandInCenterHole : chanceToLandInEdgeHole;
        // The random number is at least 0 and below 1, so a chance of 0 never aims at a hole and a
        // chance of 1 always does.
        bool isHole = chance > App.Random.NextSingle();
        float pick = App.Random.NextSingle();
        // With the default chances, a centre tap aims at topCenter in 8 of 100 throws, centerTop
        // in 12 and centerBottom in 20, and at each of its four misses in 15. An edge tap has a
        // single hole, at 20, and four misses at 20 each; for its hole the pick goes unused. A
        // pick of .6 gives miss number 2. This is only the aim: the hole that counts is the one
        // the bouncing ball enters.
        return isHole
            ? tapPosition switch
            {
                BallTapPosition.Right => holeTargets.topLeft,
                BallTapPosition.Left => holeTargets.topRight,
                _ => pick < .2f ? holeTargets.topCenter : pick < .5f ? holeTargets.centerTop : holeTargets.centerBottom,
            }
            : (tapPosition, Math.Min((int)(pick * 4), 3)) switch
            {
                (BallTapPosition.Left, 0) => missTargets.rightTop1,
                (BallTapPosition.Left, 1) => missTargets.rightCenter2,
                (BallTapPosition.Left, 2) => missTargets.rightTop2,
                (BallTapPosition.Left, _) => missTargets.rightCenter3,
                (BallTapPosition.Right, 0) => missTargets.leftTop1,
                (BallTapPosition.Right, 1) => missTargets.leftCenter2,
                (BallTapPosition.Right, 2) => missTargets.leftTop2,
                (BallTapPosition.Right, _) => missTargets.leftCenter3,
                (_, 0) => missTargets.centerTop,
                (_, 1) => missTargets.leftCenter1,
                (_, 2) => missTargets.centerTop2,
                _ => missTargets.rightCenter1,
            };
    }

    /// <summary>
    /// Each leg is built only when the one before has ended, so Throw reads its start where Roll
    /// has left the ball.
    /// </summary>
    IEnumerator Play(Transform ramp, Transform target)
    {
        yield return Roll(ramp, timeToRollToRamp, spread: .25f, brightens: true);
        ball.SetState(BallState.Flying);
        yield return Throw(target, baseFlightTime, heightSpread: .3f, sideSpread: .075f);
        rollLoopId = audioAsset.Play(RollLoopAudio);
        // From here on nothing writes the position until a hole or the timer takes over; the body
        // moves by physics.
        ball.SetState(BallState.Bouncing);
    }

    IEnumerator Roll(Transform target, float time, float spread, bool brightens)
    {
        // Both ends are fixed before the first step, so the random shift stays the same for the
        // whole roll.
        Vector3 start = ball.Position, end = Aside(target, spread);
        return Utils.DoActionForDuration(time, share =>
        {
            ball.Position = Vector3.Lerp(start, end, share);
            if (brightens)
            {
                ball.SetBrightness(ballBrightnessCurve.Evaluate(share));
            }
        });
    }

    IEnumerator Throw(Transform target, float baseTime, float heightSpread, float sideSpread)
    {
        float height = 1 + heightSpread * Utils.SignedRandomValue();
        Vector3 start = ball.Position, end = Aside(target, sideSpread);
        // Time grows with the square of the distance: with a base of .75 s, 4.5 units take .75 s
        // and 6 units about 1.33 s. Below about 3.9 units the floor of .5625 s applies.
        float time = MathF.Max(ShortestThrow * baseTime, baseTime * Vector3.DistanceSquared(start, end) / UsualWaySquared);
        // The curve's height is added to the straight line. It has to end at 0, or the ball stops
        // above or below its target.
        return Utils.DoActionForDuration(time,
            share => ball.Position = Vector3.Lerp(start, end, share) + new Vector3(0, flightCurve.Evaluate(share) * height, 0));
    }

    static Vector3 Aside(Transform target, float spread) => target.WorldPosition + new Vector3(spread * Utils.SignedRandomValue(), 0, 0);

    void OnBallInHole(string holeName)
    {
        // Volumes that the ball enters while it is being brought back don't count as another hit.
        if (currentState != GameState.In_Play)
        {
            return;
        }
        StartRoutine(Return());
        // Stops the very loop that Play started, by the id it kept.
        audioAsset.Stop(rollLoopId);
        (string sound, ParticleContainer? effects) = holeName switch
        {
            "TopLeft" => (CelebrateLargeAudio, topLeftParticles),
            "TopRight" => (CelebrateLargeAudio, topRightParticles),
            "TopCenter" => (CelebrateMediumAudio, topCenterParticles),
            "CenterTop" => (CelebrateMediumAudio, centerTopParticles),
            "CenterBottom" => (CelebrateMediumAudio, centerBottomParticles),
            "LoseLower" => (CelebrateSmallAudio, lowerLoseParticles),
            "LoseUpper" => (CelebrateSmallAudio, upperLoseParticles),
            _ => ("", null),
        };
        // A hole with an unknown name only loses its celebration: the ball still returns and the
        // timer is still stopped.
        if (effects == null)
        {
            Log.Warning($"[JibberBallLane] Ball has landed in unrecognized hole ({holeName})");
        }
        else
        {
            audioAsset.Play(sound);
            foreach (var effect in effects.particles)
            {
                effect.Play();
            }
        }
        // The way back takes about 2.3 s, far less than the timer, so one left running could
        // snatch the ball out of the next throw.
        StopRoutine(emgergencyResetRoutine);
    }

    /// <summary>Out of the hole, down the chute, and with a hop to where the child finds it.</summary>
    IEnumerator Return()
    {
        // In_Hole lasts through the chute too, though the ball is visible again by then.
        currentState = GameState.In_Hole;
        // Hiding it also makes the body kinematic, so it doesn't fall on during the wait.
        ball.SetState(BallState.Hidden);
        yield return Wait.Seconds(inHoleTime);
        ball.SetBrightness(0);
        // Moved and dimmed while still hidden; shown first, it would flash up in the hole at full
        // brightness.
        ball.Position = ballReturnStartPosition.WorldPosition;
        ball.SetState(BallState.Rolling);
        // No spread here, so the ball keeps to the line of the chute.
        yield return Roll(ballReturnEndPosition, ChuteSeconds, spread: 0, brightens: false);

        currentState = GameState.Returning;
        // Flying also switches off touch, so the ball can't be pressed during the hop.
        ball.SetState(BallState.Flying);
        audioAsset.Play(HopToReadyAudio);
        var start = ball.Position;
        // The way is clamped so that the ease can't carry the ball past either end, while the
        // height follows its curve freely.
        yield return Utils.DoActionForDuration(HopSeconds, share =>
            ball.Position = Vector3.Lerp(start, ballStartPosition.WorldPosition, Math.Clamp(ballReturnMotionEase.Evaluate(share), 0, 1))
                + new Vector3(0, ballReturnFlightCurve.Evaluate(share), 0));
        currentState = GameState.Ready;
        // Puts the ball on its own ready position, whatever spot the hop ended on, and makes it
        // touchable.
        ball.SetState(BallState.Ready);
    }

    /// <summary>
    /// Reached only if no hole was reported within 15 seconds of the tap, as when the ball comes to
    /// rest somewhere on the wall. It skips the chute and the hop and puts the ball straight back.
    /// </summary>
    IEnumerator ResetIfLost()
    {
        yield return Wait.Seconds(emergencyResetTime);
        Log.Error("[JibberBallLane] Forced to emergency reset ball to start position");
        // The loop would otherwise go on, as only a hole stops it elsewhere.
        audioAsset.Stop(rollLoopId);
        currentState = GameState.Ready;
        ball.SetState(BallState.Ready);
    }

    /// <summary>The end of the ramp.</summary>
    public sealed class RampTarget
    {
        public Transform left = null!, right = null!, center = null!;
    }

    /// <summary>Right over the holes.</summary>
    public sealed class HoleTarget
    {
        public Transform topLeft = null!, topRight = null!, topCenter = null!, centerTop = null!, centerBottom = null!;
    }

    /// <summary>Beside the holes.</summary>
    public sealed class MissTarget
    {
        public Transform leftTop1 = null!, leftTop2 = null!, rightTop1 = null!, rightTop2 = null!, centerTop = null!, centerTop2 = null!,
            leftCenter1 = null!, leftCenter2 = null!, leftCenter3 = null!, rightCenter1 = null!, rightCenter2 = null!, rightCenter3 = null!;
    }

    /// <summary>What plays together for one hole.</summary>
    public sealed class ParticleContainer
    {
        public Particles[] particles = [];
    }
}
