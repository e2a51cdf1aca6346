namespace Orvane.Playset.CubbyhillCarnival;

/// <summary>
/// A watering can that follows the finger and sprays as long as it stays down. The stream is a row of drops that fall on their own;
/// it ends at the first thing in its way, and whoever listens hears what that is.
/// </summary>
public sealed class PlomberryWaterPistol : PlaneTouchDrag
{
    const float minProjectileGap = .4f, maxAliveTime = 2;
    const int MostDrops = 64;

    /// <summary>What it turns to while it is steered.</summary>
    public Vector3 dragPivot;

    /// <summary>The middle of the upright rectangle in which it moves, and half the width and height of that.</summary>
    public Vector3 dragAreaCentre;
    public Vector2 dragAreaExtents;

    public float speedVariation = .5f;
    public float waterSpeed = 16;
    public float gravityModifier = 9.81f;

    /// <summary>Splashes where the stream ends, and how many drops each lets out in a second.</summary>
    public Particles[] hitParticleSystems = [];
    public float sprayRate = 20;

    /// <summary>Stands where the water comes out.</summary>
    public Particles nozzleParticles = null!;

    /// <summary>Shares of the way to its goal in a second.</summary>
    public float trackSpeed = 10;

    readonly EventSlot<Collider> onHit = new();
    readonly NonAllocCollection<WaterProjectile> projectiles = new(MostDrops);
    State state;
    Vector3 idlePosition, targetPosition, waterNozzleOffset;
    Quaternion idleRotation, targetRotation;
    Plane touchPlane;
    LineRenderer streamRenderer = null!;
    Material streamMaterial = null!;
    float streamOffset;
    AudioSource? waterAudioLoop;
    ITappableInteractableHighlight? tappableInteractable;

    public enum State { Idle = 0, Starting = 1, Active = 2, Stopping = 3 }

    /// <summary>What the stream runs into, once a step as long as it does.</summary>
    public IEventRegister<Collider> OnHit => onHit;

    protected override Plane TouchPlane => touchPlane;

    Vector3 Nozzle => Transform.ToWorld(waterNozzleOffset);

    public override void OnAwake()
    {
        base.OnAwake();
        (idlePosition, idleRotation) = (targetPosition, targetRotation) = (Transform.WorldPosition, Transform.WorldTurn);
        waterNozzleOffset = nozzleParticles.Transform.Position;
        touchPlane = new Plane(0, 0, -1, MathF.Abs(dragAreaCentre.Z));
        streamRenderer = Object.Get<LineRenderer>()!;
        streamRenderer.PointCount = 0;
        streamMaterial = streamRenderer.Own;
        waterAudioLoop = Object.Get<AudioSource>();
        tappableInteractable = Object.GetBelow<ITappableInteractableHighlight>(inactive: true);
    }

    protected override void StartDrag(Vector3 initialTouchPosition)
    {
        tappableInteractable?.OnTapped();
        targetPosition = initialTouchPosition;
        state = state == State.Idle ? State.Starting : state;
    }

    protected override void UpdateDrag(TouchInfo touchInfo, Vector3 lastWorldPosition, Vector3 currentWorldPosition)
    {
        var reach = new Vector3(dragAreaExtents, 0);
        targetPosition = Vector3.Clamp(currentWorldPosition with { Z = dragAreaCentre.Z }, dragAreaCentre - reach, dragAreaCentre + reach);
        targetRotation = Angles.Look(dragPivot - targetPosition, Vector3.UnitY);
        if (state == State.Active)
        {
            Launch(currentWorldPosition - lastWorldPosition);
        }
        else if (projectiles.Count == 0)
        {
            waterAudioLoop?.Play();
            nozzleParticles.Play();
            state = State.Active;
        }
    }

    protected override void EndDrag()
    {
        nozzleParticles.Stop();
        (targetPosition, targetRotation) = (idlePosition, idleRotation);
        state = State.Stopping;
    }

    protected override void OnTick()
    {
        Follow(targetPosition, targetRotation, trackSpeed, home: state is State.Starting or State.Active ? null : idlePosition);
        if (state == State.Stopping && projectiles.Count == 0)
        {
            waterAudioLoop?.Stop();
            state = State.Idle;
        }
        Fall();
        var hit = Splash();
        DrawStream(hit);
        if (hit is { } end)
        {
            var turn = Angles.Look(end.Normal, Vector3.UnitY);
            int drops = Math.Max(1, (int)(sprayRate * App.Clock.Delta));
            foreach (var splash in hitParticleSystems)
            {
                (splash.Transform.WorldPosition, splash.Transform.WorldTurn) = (end.Point, turn);
                splash.Emit(drops);
            }
        }
    }

    void Launch(Vector3 swing)
    {
        var nozzle = Nozzle;
        if (projectiles.Count == 0 || projectiles.Count < projectiles.Capacity
            && Vector3.Distance(projectiles.Last.position, nozzle) > minProjectileGap)
        {
            var spread = Utils.RandomVector() with { Z = 0 } * speedVariation;
            projectiles.PushFront(new WaterProjectile
            {
                position = nozzle,
                velocity = swing + Vector3.Transform(Vector3.UnitZ * waterSpeed + spread, Transform.WorldTurn),
            });
        }
    }

    void Fall()
    {
        float seconds = App.Clock.Delta;
        for (int i = 0; i < projectiles.Count; i++)
        {
            ref var drop = ref projectiles[i];
            drop.aliveTime += seconds;
            drop.position += drop.velocity * seconds;
            drop.velocity.Y -= gravityModifier * seconds;
        }
        if (projectiles.Count == 1 && state != State.Active)        // one drop makes no stream
        {
            projectiles.Clear();
        }
    }

    /// <summary>Cuts the stream off at the first thing between two drops, seen from the can.</summary>
    RayHit? Splash()
    {
        RayHit? end = null;
        for (int i = 0; i < projectiles.Count; i++)
        {
            if (projectiles[i].aliveTime > maxAliveTime)
            {
                projectiles.PopFrom(i);
            }
            if (i > 0 && App.Physics.Linecast(projectiles[i - 1].position,
                projectiles[i].position, out var hit, (int)LayerMaskIds.LayerMask.SEEN, passVolumes: true))
            {
                onHit.Trigger(hit.Collider);
                projectiles.PopFrom(i - 1);
                end = hit;
            }
        }
        return end;
    }

    void DrawStream(RayHit? end)
    {
        bool flows = state == State.Active;
        int first = flows ? 1 : 0, count = first + projectiles.Count + (end == null ? 0 : 1);
        if (streamRenderer.PointCount != count)
        {
            streamRenderer.PointCount = count;
        }
        if (flows)
        {
            streamOffset += waterSpeed * App.Clock.Delta;
            streamMaterial.Properties.Set("_TileOffset", streamOffset);
            streamRenderer[0] = Nozzle;
        }
        for (int i = 0; i < projectiles.Count; i++)
        {
            streamRenderer[first + i] = projectiles[i].position;
        }
        if (end is { } hit)
        {
            streamRenderer[count - 1] = hit.Point;
        }
    }

    struct WaterProjectile
    {
        public Vector3 position, velocity;
        public float aliveTime;
    }
}
