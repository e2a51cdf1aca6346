using System.Numerics;
using Jitter2;
using Jitter2.Dynamics.Constraints;
using Body = Jitter2.Dynamics.RigidBody;

namespace Engine;

/// <summary>Ties the object's rigid body to another one, or to its place in the world.</summary>
public abstract class Joint : Component
{
    /// <summary>
    /// What hangs is slow at the end of each swing and long before it rests: at the library's usual speed it would fall asleep askew.
    /// </summary>
    const float SlowestSwing = .05f;

    readonly List<Constraint> constraints = [];
    (Body?, Body?, int) tied;

    /// <summary>The other one; none: the world itself.</summary>
    public RigidBody? Connected { get; set; }

    /// <summary>Where they hold together, in the object's own units.</summary>
    public Vector3 Anchor { get; set; }

    protected internal override void OnActivate() => App.Physics.Add(this);

    protected internal override void OnDeactivate()
    {
        App.Physics.Remove(this);
        Release();
    }

    /// <summary>Both bodies may come and go, and change their shape.</summary>
    internal void Refresh(World world)
    {
        var body = Object.GetAbove<RigidBody>();
        var wanted = (body?.Inner, Connected == null ? world.NullBody : Connected.Inner, (body?.Balanced ?? 0) + (Connected?.Balanced ?? 0));
        if (tied == wanted)
        {
            return;
        }
        Release();
        tied = wanted;
        if (wanted is ({ } own, { } other, _))
        {
            Tie(world, own, other, Transform.ToWorld(Anchor), constraints);
            own.DeactivationThreshold = (SlowestSwing, SlowestSwing);
        }
    }

    private protected abstract void Tie(World world, Body own, Body other, Vector3 anchor, List<Constraint> constraints);

    void Release()
    {
        foreach (var constraint in constraints)
        {
            if (constraint.IsValid)         // goes with its bodies
            {
                constraint.Body1.World.Remove(constraint);
            }
        }
        constraints.Clear();
        tied = default;
    }
}

/// <summary>Turns freely about a point: lanterns, gongs.</summary>
public sealed class BallJoint : Joint
{
    private protected override void Tie(World world, Body own, Body other, Vector3 anchor, List<Constraint> constraints)
    {
        var socket = world.CreateConstraint<BallSocket>(own, other);
        socket.Initialize(anchor);
        constraints.Add(socket);
    }
}

/// <summary>Turns about an axis, between two angles: signs, targets, doors.</summary>
public sealed class Hinge : Joint
{
    /// <summary>In the object's own directions.</summary>
    public Vector3 Axis { get; set; } = Vector3.UnitX;

    /// <summary>Degrees from where it is when it begins.</summary>
    public float MinAngle { get; set; } = -180;
    public float MaxAngle { get; set; } = 180;

    private protected override void Tie(World world, Body own, Body other, Vector3 anchor, List<Constraint> constraints)
    {
        var limit = MaxAngle - MinAngle >= 360 ? AngularLimit.Full : AngularLimit.FromDegree(MinAngle, MaxAngle);
        var joint = new HingeJoint(world, own, other, anchor,
            Vector3.Normalize(Vector3.Transform(Axis, Transform.WorldTurn)), limit, JointDrive.None);
        constraints.AddRange([joint.HingeAngle, joint.BallSocket]);
    }
}
