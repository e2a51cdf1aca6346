using System.Numerics;
using Jitter2.Dynamics;

namespace Engine;

public enum ForceKind
{
    /// <summary>Works during the next step; light things fly farther.</summary>
    Force,

    /// <summary>Changes the speed at once; light things fly farther.</summary>
    Impulse,

    /// <summary>Works during the next step, on all masses alike.</summary>
    Acceleration,
}

/// <summary>Lets an object fall, roll and swing, with all colliders on it and below it.</summary>
public sealed class RigidBody : Component
{
    /// <summary>Half of the angle that is put right at once. Any change wakes the body, so at rest there must be none.</summary>
    const float LeastTwist = .001f;

    float mass = 1, damping, angularDamping = .05f, bounce, friction = .4f;
    bool isKinematic, useGravity = true;
    Vector3 velocity, angularVelocity;      // before the body is there
    Vector3 lockedMove, lockedTurn;
    Quaternion givenTurn;                   // by code, not by the steps
    Vector3 center;                         // of the mass, from the object's own middle and in its own turn
    float thickness;
    int seenPlace;
    readonly List<(Vector3 Impulse, Vector3? At)> pushes = [];

    public float Mass { get => mass; set => Change(ref mass, MathF.Max(value, 1e-5f)); }

    /// <summary>The share of the speed that is lost in a second.</summary>
    public float Damping { get => damping; set => Change(ref damping, value); }
    public float AngularDamping { get => angularDamping; set => Change(ref angularDamping, value); }

    /// <summary>0 stays where it lands, 1 jumps back as high as it was.</summary>
    public float Bounce { get => bounce; set => Change(ref bounce, value); }
    public float Friction { get => friction; set => Change(ref friction, value); }
    public bool UseGravity { get => useGravity; set => Change(ref useGravity, value); }

    /// <summary>Moved by code only: it pushes others and is not pushed.</summary>
    public bool IsKinematic { get => isKinematic; set => Change(ref isKinematic, value); }

    /// <summary>Axes of the world along which it never moves, each 1: "0 0 1" keeps a ball at its depth.</summary>
    public Vector3 LockedMove { get => lockedMove; set => Change(ref lockedMove, value); }

    /// <summary>Axes of the world about which it never turns, each 1: "1 1 0" keeps a card facing the viewer.</summary>
    public Vector3 LockedTurn { get => lockedTurn; set => Change(ref lockedTurn, value); }

    /// <summary>Units a second.</summary>
    public Vector3 Velocity
    {
        get => Inner?.Velocity ?? velocity;
        set
        {
            velocity = value;
            if (Inner is { MotionType: MotionType.Dynamic })
            {
                Inner.Velocity = value;
            }
        }
    }

    /// <summary>Radians a second about the axes of the world.</summary>
    public Vector3 AngularVelocity
    {
        get => Inner?.AngularVelocity ?? angularVelocity;
        set
        {
            angularVelocity = value;
            if (Inner is { MotionType: MotionType.Dynamic })
            {
                Inner.AngularVelocity = value;
            }
        }
    }

    /// <summary>What the physics library moves; null while switched off.</summary>
    internal Jitter2.Dynamics.RigidBody? Inner { get; private set; }

    /// <summary>Its colliders have changed: the middle of its mass is elsewhere.</summary>
    internal bool IsUnbalanced;

    /// <summary>Counts how often that was put right.</summary>
    internal int Balanced { get; private set; }

    /// <summary>Works from the next physics step on.</summary>
    /// <param name="at">A point of the world where it takes hold; without one it turns nothing.</param>
    public void AddForce(Vector3 force, ForceKind kind = ForceKind.Force, Vector3? at = null) =>
        pushes.Add((force * (kind == ForceKind.Impulse ? 1 : Clock.StepSeconds) * (kind == ForceKind.Acceleration ? mass : 1), at));

    /// <summary>A push in the object's own directions.</summary>
    public void AddLocalImpulse(Vector3 impulse) => AddForce(Vector3.Transform(impulse, Transform.WorldTurn), ForceKind.Impulse);

    protected internal override void OnActivate()
    {
        Inner = App.Physics.Add(this);
        IsUnbalanced = true;
        Configure();
        givenTurn = Transform.WorldTurn;
        Follow(always: true);
        (Velocity, AngularVelocity) = (velocity, angularVelocity);
    }

    protected internal override void OnDeactivate()
    {
        App.Physics.Remove(this);
        Inner = null;
        (velocity, angularVelocity) = (Vector3.Zero, Vector3.Zero);
        pushes.Clear();
    }

    /// <summary>Right before a step.</summary>
    internal void Push()
    {
        var body = Inner!;
        if (body.MotionType == MotionType.Dynamic)
        {
            foreach (var (impulse, at) in pushes)
            {
                body.ApplyImpulse(impulse, at ?? body.Position, true);
            }
            (velocity, angularVelocity) = (body.Velocity, body.AngularVelocity);

            // only what could jump through something in one step is worth the costly look ahead
            body.EnableCcd = velocity.Length() * Clock.StepSeconds > thickness / 2;
        }
        pushes.Clear();
    }

    /// <summary>The speed of a point of it before the last step: what it hits then has changed it since.</summary>
    internal Vector3 SpeedAt(Vector3 fromCenter) => velocity + Vector3.Cross(angularVelocity, fromCenter);

    /// <summary>Goes where code has put the object.</summary>
    internal void Follow(bool always = false)
    {
        if (always || seenPlace != Transform.Version)
        {
            seenPlace = Transform.Version;
            var turn = Transform.WorldTurn;
            if (!IsSame(turn, Inner!.Orientation))
            {
                givenTurn = turn;
            }
            Inner.Orientation = turn;
            Inner.Position = Transform.WorldPosition + Vector3.Transform(center, turn);
        }
    }

    /// <summary>Takes the object along after a step.</summary>
    internal void Lead()
    {
        // the library decides a step ahead who falls asleep, and then takes away the speed that was given meanwhile
        if (Inner is { MotionType: MotionType.Dynamic, IsActive: false, DeactivationThreshold: var (turning, moving) }
            && (velocity.Length() > moving || angularVelocity.Length() > turning))
        {
            (Velocity, AngularVelocity) = (velocity, angularVelocity);
        }
        if (Inner is not { MotionType: MotionType.Dynamic, IsActive: true })
        {
            return;
        }
        KeepLockedTurn();
        Quaternion turn = Inner.Orientation;
        var position = Inner.Position - Vector3.Transform(center, turn);
        if (Vector3.DistanceSquared(position, Transform.WorldPosition) > 1e-10f || !IsSame(turn, Transform.WorldTurn))
        {
            Transform.WorldTurn = turn;
            Transform.WorldPosition = position;
            seenPlace = Transform.Version;
        }
    }

    /// <summary>Where a collider is, seen from the middle of the mass.</summary>
    internal Matrix4x4 PlaceOf(Collider collider)
    {
        var own = Matrix4x4.CreateFromQuaternion(Transform.WorldTurn) * Matrix4x4.CreateTranslation(Transform.WorldPosition);
        Matrix4x4.Invert(own, out var back);
        return collider.Transform.World * back * Matrix4x4.CreateTranslation(-center);
    }

    /// <summary>Finds the middle of the mass, about which everything turns.</summary>
    internal void Balance()
    {
        IsUnbalanced = false;
        Vector3 sum = Vector3.Zero;
        float all = 0;
        foreach (var shape in Inner!.Shapes)
        {
            shape.CalculateMassInertia(out _, out var middle, out float part);
            sum += (Vector3)middle * part;
            all += part;
        }
        if (all > 0 && sum.Length() > all * 1e-5f)
        {
            center += sum / all;
            Balanced++;
            foreach (ColliderShape shape in Inner.Shapes)
            {
                shape.Place = PlaceOf(shape.Collider);
            }
            Follow(always: true);
        }
        Inner.SetMassInertia(mass);
        thickness = Inner.Shapes.Count == 0 ? 0 : float.MaxValue;
        foreach (ColliderShape shape in Inner.Shapes)
        {
            var size = shape.Geometry.BoundsAt(shape.Place).Size;
            thickness = MathF.Min(thickness, MathF.Min(size.X, MathF.Min(size.Y, size.Z)));
        }
    }

    /// <summary>
    /// The library only takes away the speed about a locked axis. But what swings about the two others has in the end turned about
    /// this one too, and more with every push.
    /// </summary>
    void KeepLockedTurn()
    {
        if (Vector3.Dot(lockedTurn, Vector3.One) != 1)
        {
            return;     // about a single free axis nothing adds up
        }
        var turned = Inner!.Orientation * Quaternion.Inverse(givenTurn);
        float about = Vector3.Dot(new Vector3(turned.X, turned.Y, turned.Z), lockedTurn);
        if (MathF.Abs(about) > LeastTwist)
        {
            var twist = Quaternion.Normalize(new Quaternion(lockedTurn * about, turned.W));
            Inner.Orientation = turned * Quaternion.Inverse(twist) * givenTurn;
        }
    }

    static bool IsSame(Quaternion a, Quaternion b) => MathF.Abs(Quaternion.Dot(a, b)) >= 1 - 1e-7f;

    void Change<T>(ref T field, T value)
    {
        field = value;
        Configure();
    }

    void Configure()
    {
        if (Inner == null)
        {
            return;
        }
        Inner.MotionType = isKinematic ? MotionType.Kinematic : MotionType.Dynamic;
        if (isKinematic)        // with the speed that it had it would go on by itself, and fingers would no longer find it on its object
        {
            (Inner.Velocity, Inner.AngularVelocity) = (Vector3.Zero, Vector3.Zero);
        }
        Inner.AffectedByGravity = useGravity;
        Inner.AllowedMotion = Free(lockedMove, MotionAxes.LinearX, MotionAxes.LinearY, MotionAxes.LinearZ)
            | Free(lockedTurn, MotionAxes.AngularX, MotionAxes.AngularY, MotionAxes.AngularZ);
        Inner.Damping = (PerStep(damping), PerStep(angularDamping));
        (Inner.Restitution, Inner.Friction) = (Math.Clamp(bounce, 0, 1), MathF.Max(friction, 0));
        IsUnbalanced |= Inner.Mass != mass;

        static MotionAxes Free(Vector3 locked, MotionAxes x, MotionAxes y, MotionAxes z) =>
            (locked.X == 0 ? x : 0) | (locked.Y == 0 ? y : 0) | (locked.Z == 0 ? z : 0);

        static float PerStep(float share) => Math.Clamp(share / Clock.StepsPerSecond, 0, 1);
    }
}
