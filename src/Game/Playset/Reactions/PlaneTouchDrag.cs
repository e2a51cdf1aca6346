namespace Orvane.Playset;

/// <summary>
/// A prop that one finger steers over a plane in the world. The view holds still meanwhile, so what the finger points at stays under it.
/// </summary>
public abstract class PlaneTouchDrag : Component, IInteractable
{
    const float There = .002f, SameTurn = 1 - 1e-6f;

    /// <summary>What the finger takes hold of.</summary>
    public TappableInteractable trappable = null!;

    Routine? touchDragRoutine;

    protected abstract Plane TouchPlane { get; }

    protected abstract void StartDrag(Vector3 initialTouchPosition);

    /// <summary>Once a step, as long as the finger is over the plane.</summary>
    protected abstract void UpdateDrag(TouchInfo touchInfo, Vector3 lastWorldPosition, Vector3 currentWorldPosition);

    protected abstract void EndDrag();

    public virtual void OnAwake() => trappable.Drag.AddListener(OnDrag);

    public virtual void OnStart() { }

    /// <summary>For what swims after the finger. On its way home it keeps a steady pace, and slows down for the last unit.</summary>
    /// <param name="speed">Shares of the way in a second.</param>
    /// <param name="home">None while it is held.</param>
    protected void Follow(Vector3 place, Quaternion turn, float speed, Vector3? home)
    {
        var from = Transform.WorldPosition;
        if (Vector3.Distance(from, place) < There && MathF.Abs(Quaternion.Dot(Transform.WorldTurn, turn)) > SameTurn)
        {
            return;     // nobody sees the rest of the way, and nothing has to be drawn
        }
        float share = Math.Clamp(speed * App.Clock.Delta / (home is { } end ? MathF.Max(Vector3.Distance(from, end), 1) : 1), 0, 1);
        Transform.WorldPosition = Vector3.Lerp(from, place, share);
        Transform.WorldTurn = Quaternion.Lerp(Transform.WorldTurn, turn, share);
    }

    void OnDrag(TouchInfo touchInfo)
    {
        if (touchDragRoutine is not { IsRunning: true })
        {
            touchDragRoutine = StartRoutine(DoTouchDrag(touchInfo.index));
        }
    }

    IEnumerator DoTouchDrag(int touchIndex)
    {
        if (!TouchHelpers.TryGetTouch(out var touch, touchIndex) || Project(touch) is not { } lastWorldPosition)
        {
            yield break;
        }
        var view = GetService<CameraController>();
        view?.PauseTouchMovement(this);
        StartDrag(lastWorldPosition);
        do
        {
            yield return null;
            if (!TouchHelpers.TryGetTouch(out touch, touchIndex))
            {
                break;
            }
            if (Project(touch) is { } currentWorldPosition)
            {
                UpdateDrag(touch, lastWorldPosition, currentWorldPosition);
                lastWorldPosition = currentWorldPosition;
            }
        }
        while (touch.phase is not (TouchPhase.Released or TouchPhase.Ended));
        view?.ResumeTouchMoevement(this);
        EndDrag();
    }

    Vector3? Project(TouchInfo touch)
    {
        var ray = Camera.Main!.ScreenRay(touch.currentPosition);
        return ray.Meet(TouchPlane) is > 0 and var distance ? ray.At(distance) : null;
    }
}
