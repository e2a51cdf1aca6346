/*
 * Keeps one number, beltT, the share of a round the belt has gone, and works out each target's
 * place from it in every tick, so the targets' spacing can't drift. OnAwake measures the belt
 * before anything moves. Targets report a finished fall through OnKnocked; TargetKnocked counts
 * them and at the last one starts Celebrate, which stands them up and sets the count back to zero
 * while the belt runs on.
 */
namespace Orvane.Playset.CubbyhillCarnival;

/// <summary>
/// Carries targets round two wheels, upright above and head down below. When
/// the last one lies, light runs round the gallery, and they stand up again.
/// </summary>
public sealed class ConveyorBeltController : Component, IInteractable
{
    const string sfxConveyorBelt = "sfx_zumbrolter_conveyor_belt",
        sfxCelebration = "sfx_zumbrolter_celebration", sfxRecover = "sfx_zumbrolter_recover";
    const float RewardSeconds = 5, FadeSeconds = .5f;

    static readonly Quaternion targetUpRotation = Quaternion.Identity, targetRightRotation = Roll(-90),
        targetDownRotation = Roll(-180), targetLeftRotation = Roll(-270);

    /// <summary>Rounds a second.</summary>
    public float beltSpeed = .041f;

    /// <summary>Pictures a second.</summary>
    public float beltTextureOffsetSpeed = 10;
    public Renderer conveyorBeltRailTop = null!, conveyorBeltRailBottom = null!;
    public float wheelRadius;
    public Transform leftWheel = null!, rightWheel = null!;
    public Particles[] RewardConfetti = [];

    ZumbroltTarget[] targets = [];
    List<ZumbroltLightBase> zumbroltLight = [];
    int knockedTarget;
    float beltT, beltStraightSectionLength, beltCurveSectionLength, beltTotalLength, beltWheelRotationSpeed;

    public IReadOnlyList<ZumbroltTarget> Targets => targets;

    public void OnAwake()
    {
        targets = [.. Object.GetAllBelow<ZumbroltTarget>()];
        zumbroltLight = App.Scenes.FindAll<ZumbroltLightBase>();
        // Taken once and along world X alone, so the wheels have to be level, the left one at the
        // smaller X, and their distance must not change afterwards.
        beltStraightSectionLength = rightWheel.WorldPosition.X - leftWheel.WorldPosition.X;
        beltCurveSectionLength = MathF.PI * wheelRadius;
        beltTotalLength = 2 * (beltStraightSectionLength + beltCurveSectionLength);
        // Degrees for a whole round, not for a second: a wheel turns 180 while the belt goes one
        // curve length. With a radius of 1 and a straight of 10 the round is about 26.28 long, and
        // the wheel turns about -1506.
        beltWheelRotationSpeed = beltTotalLength * -180 / beltCurveSectionLength;
    }

    public void OnStart()
    {
        Object.Sounds?.Play(sfxConveyorBelt);
        foreach (var target in targets)
        {
            target.BehaviorState = ZumbroltTargetState.Top;
            target.OnKnocked.AddListener(TargetKnocked);
        }
    }

    protected override void OnTick()
    {
        float seconds = App.Clock.Delta;
        beltT = Math.Clamp((beltT + beltSpeed * seconds) % 1, 0, 1);
        var turn = Roll(beltSpeed * beltWheelRotationSpeed * seconds);
        leftWheel.Turn *= turn;
        rightWheel.Turn *= turn;
        for (int i = 0; i < targets.Length; i++)
        {
            // The targets are spread evenly over the round: with four of them and beltT at .5,
            // number 3 comes to 1.25, which wraps to .25.
            Place(targets[i], ((float)i / targets.Length + beltT) % 1);
        }
        float offset = -(float)(App.Clock.Time * beltTextureOffsetSpeed % 1);
        conveyorBeltRailTop.Own.Properties.SetOffset("_MainTex", new Vector2(offset, 0));
        conveyorBeltRailBottom.Own.Properties.SetOffset("_MainTex", new Vector2(offset, 0));
    }

    /// <summary>Above from left to right, round the right wheel, back below, and up round the left one.</summary>
    void Place(ZumbroltTarget target, float phase)
    {
        float way = beltTotalLength * phase, straight = beltStraightSectionLength, curve = beltCurveSectionLength;
        Vector3 left = leftWheel.WorldPosition, right = rightWheel.WorldPosition;
        // The lower run reports Top as well, because the state only has to tell a straight from a
        // curve. With a straight of 10 and a curve of 3, phase .5 gives a way of 13: the lower
        // run, just leaving the right wheel.
        var (position, turn, state) = way < straight ? (left + new Vector3(way, 0, 0), targetUpRotation, ZumbroltTargetState.Top)
            : way < straight + curve
            ? (right, Blend(targetUpRotation, targetRightRotation, targetDownRotation, (way - straight) / curve), ZumbroltTargetState.RotatingRight)
            : way < 2 * straight + curve ? (right - new Vector3(way - straight - curve, 0, 0), targetDownRotation, ZumbroltTargetState.Top)
            : (left, Blend(targetDownRotation, targetLeftRotation, targetUpRotation, (way - 2 * straight - curve) / curve),
                ZumbroltTargetState.RotatingLeft);
        (target.BaseTransform.WorldPosition, target.BaseTransform.WorldTurn, target.BehaviorState) = (position, turn, state);
    }

    /// <summary>
    /// Goes by way of b because a and c lie half a turn apart, where a single Slerp has no shorter
    /// side to choose. Round the right wheel a share of .25 gives -45 degrees.
    /// </summary>
    static Quaternion Blend(Quaternion a, Quaternion b, Quaternion c, float share) =>
        share < .5f ? Quaternion.Slerp(a, b, share * 2) : Quaternion.Slerp(b, c, share * 2 - 1);

    static Quaternion Roll(float degrees) => Angles.ToTurn(new Vector3(0, 0, degrees));

    void TargetKnocked()
    {
        if (++knockedTarget == targets.Length)
        {
            foreach (var confetti in RewardConfetti)
            {
                confetti.Play();
            }
            StartRoutine(Celebrate());
        }
    }

    IEnumerator Celebrate()
    {
        string celebration = Object.Sounds?.Play(sfxCelebration) ?? "";
        zumbroltLight.ForEach(static light => light.PlayRewardAnimationSequence());
        yield return Wait.Seconds(RewardSeconds);
        zumbroltLight.ForEach(static light => light.StopRewardAnimationSequence());
        yield return null;
        foreach (var confetti in RewardConfetti)
        {
            confetti.Stop();
        }
        Object.Sounds?.Stop(celebration, FadeSeconds);
        foreach (var target in targets)
        {
            target.ResetRotation();
        }
        Object.Sounds?.Play(sfxRecover);
        yield return Wait.EndOfFrame;
        foreach (var target in targets)
        {
            target.CanBeHit = true;
        }
        // No yield lies between letting the targets be hit again and this reset, so a new knock
        // can't be counted first and then lost.
        knockedTarget = 0;
    }
}
