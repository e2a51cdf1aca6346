/*
 * Takes a balloon through bobbing, popped and reviving. OnTapped counts taps in quick succession
 * and calls Pop at a randomly drawn number; Pop hides the balloon and makes it untouchable. OnTick
 * then waits out poppedDuration, grows the scale over revivingDuration and makes it touchable
 * again. Bobbing and tapTimer stand still in the meantime.
 */
namespace Orvane.Playset.KetterbyTower;

/// <summary>
/// A balloon that bobs, pops after a few quick taps and grows back. It stands beside its collider, its sound player and what makes it wobble.
/// </summary>
public sealed class Balloon : TappableInteractable
{
    const float minBobSpeed = .2f, maxBobSpeed = .3f, minYOffset = .1f, maxYOffset = .2f;
    const int minNumTapsBeforePopping = 2, maxNumTapsBeforePopping = 5;

    /// <summary>The longest pause after which a tap still counts.</summary>
    const float tapThresholdDuration = 2;
    const float minPoppedDuration = 1, maxPoppedDuration = 4, minRevivingDuration = 1, maxRevivingDuration = 2.5f;

    public Transform thisTransform = null!;
    public Particles particles = null!;
    public Curve curve = Curve.Smooth((0, 0), (.5f, 1), (1, 0));

    Vector3 originalPosition;
    float bobT, bobSpeed, yOffset;
    int numTapsBeforePopping, numTaps;
    float tapTimer, poppedTimer, poppedDuration, revivingTimer, revivingDuration;
    bool popped, reviving;
    Collider? thisCollider;
    WobbleOnTapInteractable? wobbleComponent;

    public override void OnTapped()
    {
        base.OnTapped();
        // A tap after too long a pause sets the count to 0 and is not counted itself: if 3 are
        // needed, three more quick ones must follow.
        numTaps = tapTimer > tapThresholdDuration ? 0 : numTaps + 1;
        tapTimer = 0;
        if (numTaps >= numTapsBeforePopping)
        {
            (numTaps, numTapsBeforePopping) = (0, DrawTaps());
            Pop();
        }
    }

    public void Pop()
    {
        SetTouchable(false);
        thisTransform.Scale = Vector3.Zero;
        particles.Play();
        Object.Sounds?.Play("pop");
        popped = true;
    }

    protected override void OnBegin()
    {
        thisCollider = Object.Get<Collider>();
        wobbleComponent = Object.Get<WobbleOnTapInteractable>();
        originalPosition = thisTransform.Position;
        (bobT, bobSpeed, yOffset) = (App.Random.NextSingle(), Draw(minBobSpeed, maxBobSpeed), Draw(minYOffset, maxYOffset));
        numTapsBeforePopping = DrawTaps();
        poppedDuration = Draw(minPoppedDuration, maxPoppedDuration);
        revivingDuration = Draw(minRevivingDuration, maxRevivingDuration);
    }

    protected override void OnTick()
    {
        float delta = App.Clock.Delta;
        if (popped)
        {
            poppedTimer += delta;
            if (poppedTimer < poppedDuration)
            {
                return;
            }
            (poppedTimer, poppedDuration, popped, reviving) = (0, Draw(minPoppedDuration, maxPoppedDuration), false, true);
        }
        // Reached in the same tick in which the popped phase ends, so growth starts without a gap.
        // With a revivingDuration of 2, a timer at .5 gives a scale of .25.
        if (reviving)
        {
            revivingTimer += delta;
            if (revivingTimer < revivingDuration)
            {
                thisTransform.Scale = new Vector3(revivingTimer / revivingDuration);
                return;
            }
            (revivingTimer, revivingDuration, reviving) = (0, Draw(minRevivingDuration, maxRevivingDuration), false);
            thisTransform.Scale = Vector3.One;
            SetTouchable(true);
        }
        bobT += delta * bobSpeed;
        // Taking off 1 keeps the excess, so 1.02 goes on from .02 and the rhythm holds.
        bobT -= bobT >= 1 ? 1 : 0;
        // The offset is added to the fixed originalPosition, so it cannot pile up from tick to
        // tick.
        thisTransform.Position = originalPosition + new Vector3(0, yOffset * curve.Evaluate(bobT), 0);
        tapTimer += delta;
    }

    void SetTouchable(bool touchable)
    {
        thisCollider?.Enabled = touchable;
        wobbleComponent?.Enabled = touchable;
    }

    float Draw(float least, float most) => float.Lerp(least, most, App.Random.NextSingle());
    /// <summary>
    /// The upper bound of Next is exclusive, so this draws 2, 3 or 4.
    /// </summary>
    int DrawTaps() => App.Random.Next(minNumTapsBeforePopping, maxNumTapsBeforePopping);
}
