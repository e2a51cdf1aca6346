/*
 * Carries out what the lane decides and reports back to it by two events: a press with its side,
 * and the name of a hole whose volume was entered. SetState is the hub: it switches physics,
 * touch, visibility and effects together, so that the lane can write Position by hand in some
 * states and leave the ball to gravity in another. The slot's events keep the sticker field up to
 * date, which the wobble routine leans. OnAwake has to run before Init or SetState, as it finds
 * the body, collider and renderer they use.
 */
namespace Orvane.Playset.CubbyhillCarnival.JibberBall;

/// <summary>
/// The ball of the lane. It tells where it was touched and which hole it has found, sings a tone higher at every bounce, and takes a sticker along.
/// </summary>
public sealed class JibberBallBall : TappableInteractable
{
    /// <summary>A semitone.</summary>
    const float Scale = 1.0594631f;
    const float CentreWidth = .25f, WobbleDegrees = 66;
    const string HolePrefix = "JibberBallHole";

    public float stickerWobbleTime = 1.5f;
    public ShadowFollower shadow = null!;
    public Transform readyPositioon = null!;
    public AudioSource audioSource = null!;
    public AudioClip? collisionClip, stickerWobbleClip;

    /// <summary>Solid only while it bounces.</summary>
    public Collider physicsCollider = null!;
    public SlotInteractable stickerSlot = null!;
    public Curve stickerWobbleCurve = Curve.Smooth((0, 0), (.12f, 1), (.35f, -.7f), (.6f, .4f), (.8f, -.2f), (1, 0));

    /// <summary>Its effects come and go with it.</summary>
    public SceneObject particles = null!;
    public float minimumBrightness = .5f, maximumBrightness = 1.25f;

    /// <summary>Wider stickers are shrunk to this.</summary>
    public float widestSticker = 3;

    readonly EventSlot<BallTapPosition> ballTapped = new();
    readonly EventSlot<string> rolledInHole = new();
    RigidBody body = null!;
    Collider touchCollider = null!;
    Renderer ballRenderer = null!;
    int pitch = 1;
    StickerController? sticker;
    Vector3 wobbleRotation;
    Routine? wobble, freezeCameraRoutine;

    /// <summary>Every press on the ball; whether it counts is the lane's affair.</summary>
    public IEventRegister<BallTapPosition> BallTapped => ballTapped;
    public IEventRegister<string> RolledInHole => rolledInHole;

    public Vector3 Position { get => Transform.WorldPosition; set => Transform.WorldPosition = value; }

    public void Init()
    {
        SetBrightness(0);
        SetState(BallState.Ready);
    }

    public override void OnAwake()
    {
        base.OnAwake();
        body = Object.Get<RigidBody>()!;
        touchCollider = Object.Get<Collider>()!;
        ballRenderer = Object.GetBelow<Renderer>()!;
        // A sticker that was loaded into the slot and one put there by hand are treated alike.
        stickerSlot.StickerLoadedInSlot.AddListener(OnStickerPlaced);
        stickerSlot.StickerPlaced.AddListener(OnStickerPlaced);
        stickerSlot.StickerRemoved.AddListener(OnStickerRemoved);
    }

    /// <summary>
    /// Maps 0 to the minimum and 1 to the maximum without clamping: with .5 and 1.25, a brightness
    /// of .5 gives .875.
    /// </summary>
    public void SetBrightness(float brightness) =>
        ballRenderer.Overrides.Set("_ColorMultiplier", minimumBrightness + (maximumBrightness - minimumBrightness) * brightness);

    public void SetState(BallState state)
    {
        if (!Enum.IsDefined(state))
        {
            Log.Error($"[JibberBallBall] Attempting to set invalid state ({state})");
            return;
        }
        bool bounces = state == BallState.Bouncing, isThere = state != BallState.Hidden;
        // Kinematic in all states but Bouncing, or gravity would pull against the positions the
        // lane writes while it rolls and throws.
        body.IsKinematic = !bounces;
        // A rolling ball still reports presses; the lane drops them by its own state.
        touchCollider.Enabled = state is BallState.Ready or BallState.Rolling;
        physicsCollider.Enabled = bounces;
        // Flying leaves the renderer as the state before had it; the others show the ball, except
        // Hidden.
        ballRenderer.Enabled = state == BallState.Flying ? ballRenderer.Enabled : isThere;
        shadow.SetActive(isThere);
        particles.ActiveSelf = isThere;
        // The turn is reset too, because bouncing may have spun the ball and the side of a press
        // is read in its local space.
        if (state == BallState.Ready)
        {
            (Transform.WorldPosition, Transform.WorldTurn) = (readyPositioon.WorldPosition, Quaternion.Identity);
        }
        else if (bounces)
        {
            pitch = 1;
        }
    }

    public override void OnPressed(RayHit hit)
    {
        base.OnPressed(hit);
        ballTapped.Trigger(MapPointToTapPosition(Transform.ToLocal(hit.Point)));
    }

    /// <summary>
    /// Both borders count as the centre: -.25 and .25 give Center, .3 gives Right.
    /// </summary>
    public static BallTapPosition MapPointToTapPosition(Vector3 point) =>
        point.X < -CentreWidth ? BallTapPosition.Left : point.X > CentreWidth ? BallTapPosition.Right : BallTapPosition.Center;

    public override void OnDrag(TouchInfo touchInfo)
    {
        base.OnDrag(touchInfo);
        // Each drag event replaces the waiting routine. The stopped one doesn't get to its resume
        // call, so the camera is given back by the newest alone.
        StopRoutine(freezeCameraRoutine);
        freezeCameraRoutine = StartRoutine(FreezeCamera(touchInfo.index));
    }

    protected override void OnContactEnter(Contact contact)
    {
        // The power is taken before the count goes up: the first bounce plays at about 1.06, the
        // twelfth at about 2, an octave higher.
        audioSource.Pitch = MathF.Pow(Scale, pitch++);
        if (collisionClip != null)
        {
            audioSource.PlayOneShot(collisionClip);
        }
    }

    protected override void OnVolumeEnter(Collider other)
    {
        // Only the sticker in its own slot starts a wobble, and not while one is running.
        if (sticker != null && wobble is not { IsRunning: true } && other.Object.Get<StickerController>() == sticker)
        {
            wobble = StartRoutine(WobbleSticker());
        }
        // The name must have exactly two parts: "JibberBallHole_TopLeft" reports "TopLeft", while
        // a second underscore makes it match nothing.
        if (other.Object.Name.Split('_') is [HolePrefix, var hole])
        {
            rolledInHole.Trigger(hole);
        }
    }

    void OnStickerPlaced(StickerController sticker)
    {
        this.sticker = sticker;
        // A sticker 4 wide with a limit of 3 is drawn at .75 in both directions, so it keeps its
        // proportions.
        if (sticker.GetWidth() is var width && width > widestSticker)
        {
            sticker.TransformController.SetInteractableScale(new Vector3(widestSticker / width));
        }
    }

    void OnStickerRemoved()
    {
        // The routine leans whatever the field holds, so it is stopped before the field is
        // cleared.
        StopRoutine(wobble);
        sticker = null;
    }

    IEnumerator WobbleSticker()
    {
        if (stickerWobbleClip != null)
        {
            audioSource.PlayOneShot(stickerWobbleClip);
        }
        // The default curve swings to 66 degrees, back to -46.2, then 26.4 and -13.2. The call
        // after it sets the sticker upright even if another curve doesn't end at 0.
        yield return Utils.DoActionForDuration(stickerWobbleTime, share => Lean(stickerWobbleCurve.Evaluate(share) * WobbleDegrees));
        Lean(0);
    }

    void Lean(float degrees)
    {
        wobbleRotation.X = degrees;
        // The sticker may be gone from the scene while the wobble still runs.
        if (sticker is { IsAlive: true })
        {
            sticker.TransformController.SetInteractableRotation(wobbleRotation);
        }
    }

    IEnumerator FreezeCamera(int touchIndex)
    {
        var view = GetService<CameraController>();
        view?.PauseTouchMovement(this);
        // Looks once a frame, and ends when the touch can no longer be found or is reported as
        // over.
        while (TouchHelpers.TryGetTouch(out var touch, touchIndex) && touch.phase is not (TouchPhase.Released or TouchPhase.Ended))
        {
            yield return null;
        }
        view?.ResumeTouchMoevement(this);
    }
}
