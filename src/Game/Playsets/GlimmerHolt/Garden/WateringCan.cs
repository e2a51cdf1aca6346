namespace Orvane.Playset.Glimmerholt;

/// <summary>Follows the finger over the beds, bows to them and pours; let go, it floats back to its place.</summary>
public sealed class WateringCan : PlaneTouchDrag
{
    /// <summary>How high above its place it can be held.</summary>
    const float Lowest = 2, Highest = 6;

    /// <summary>It looks here while it pours, and this is how far back the finger is followed: both as seen from what it stands in.</summary>
    public Vector3 dragPivot, dragAreaCentre;

    /// <summary>The spray at its nose.</summary>
    public Particles? nozzleParticles;
    public WateringCanParticles wateringParticles = null!;
    public AudioSourceAsset? otherAudios;

    /// <summary>Share of the way to the finger in a second.</summary>
    public float trackSpeed = 10;

    /// <summary>How far a finger that goes up the whole window pushes it away from the viewer.</summary>
    public float distanceModifier = 10;

    /// <summary>How long a unit of its heights is on this stage.</summary>
    public float unit = 1;

    readonly EventSlot<Collider> waterHit = new();
    readonly EventSlot dragStarted = new();
    State state;
    ITappableInteractableHighlight? tappableInteractable;
    AudioSource? waterAudioLoop;
    Quaternion idleRotation, targetRotation;
    Vector3 idlePosition, targetPosition;
    Plane touchPlane;

    public enum State { Idle = 0, Starting = 1, Active = 2, Stopping = 3 }

    /// <summary>For each drop, what it fell on.</summary>
    public IEventRegister<Collider> WaterHit => waterHit;
    public IEventRegister DragStarted => dragStarted;

    protected override Plane TouchPlane => touchPlane;

    protected override void StartDrag(Vector3 initialTouchPosition)
    {
        tappableInteractable?.OnTapped();
        state = State.Starting;
        otherAudios?.Play("pick-up");
        dragStarted.Trigger();
    }

    protected override void UpdateDrag(TouchInfo touchInfo, Vector3 lastWorldPosition, Vector3 currentWorldPosition)
    {
        if (Camera.Main is not { } camera)
        {
            return;
        }
        var ray = camera.ScreenRay(touchInfo.currentPosition);
        float risen = (touchInfo.currentPosition.Y - camera.WorldToScreen(idlePosition).Y) / App.Screen.Height;
        var point = ray.At(Vector3.Distance(ray.Origin, idlePosition) + distanceModifier * risen);
        targetPosition = point with { Y = Math.Clamp(point.Y, idlePosition.Y + Lowest * unit, idlePosition.Y + Highest * unit) };
        targetRotation = Angles.Look(dragPivot - targetPosition, Vector3.UnitY);
        if (state != State.Active)
        {
            wateringParticles.Play();
            waterAudioLoop?.Play();
            nozzleParticles?.Play();
            state = State.Active;
        }
    }

    protected override void EndDrag()
    {
        wateringParticles.Stop();
        nozzleParticles?.Stop();
        (targetPosition, targetRotation) = (idlePosition, idleRotation);
        state = State.Stopping;
        otherAudios?.Play("finish");
    }

    protected override void OnCreate()
    {
        OnAwake();      // the castle's props are not started in two phases
        (idlePosition, idleRotation) = (targetPosition, targetRotation) = (Transform.WorldPosition, Transform.WorldTurn);
        if (Object.Parent?.Transform is { } garden)
        {
            (dragPivot, dragAreaCentre) = (garden.ToWorld(dragPivot), garden.ToWorld(dragAreaCentre));
        }
        touchPlane = new Plane(-Vector3.UnitZ, MathF.Abs(dragAreaCentre.Z));
        waterAudioLoop = Object.Get<AudioSource>();
        tappableInteractable = Object.GetBelow<ITappableInteractableHighlight>();
        wateringParticles.Collided.AddListener(OnWaterParticlesCollision);
    }

    protected override void OnTick()
    {
        Follow(targetPosition, targetRotation, trackSpeed, home: state is State.Idle or State.Stopping ? idlePosition : null);
        if (state == State.Stopping)
        {
            waterAudioLoop?.Stop();
            state = State.Idle;
        }
    }

    void OnWaterParticlesCollision(SceneObject other)
    {
        if (other.Get<Collider>() is { } collider)
        {
            waterHit.Trigger(collider);
        }
    }
}
