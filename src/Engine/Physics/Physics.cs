using System.Numerics;
using System.Runtime.CompilerServices;
using Jitter2;
using Jitter2.Collision;
using Jitter2.Dynamics;

namespace Engine;

/// <summary>
/// Answers what a ray meets and what lies in a box, and lets rigid bodies fall. Whatever was moved, added, switched on or put on
/// another layer counts for the very next question.
/// </summary>
public sealed class Physics : IDisposable
{
    readonly App app;
    readonly Lazy<World> world;     // costs time and memory, and many scenes need none
    readonly List<Collider> colliders = [];
    readonly List<RigidBody> bodies = [];
    readonly List<Joint> joints = [];
    readonly ConditionalWeakTable<Mesh, MeshGeometry> meshes = [];
    readonly Overlaps overlaps;
    readonly Volumes volumes;
    readonly Contacts contacts = new();
    readonly DynamicTree.RayCastFilterPre isWanted;
    LayerMask wanted;
    bool passesVolumes;
    Vector3 gravity = new(0, -9.81f, 0);
    int structure = -1, moves = -1;
    bool hasNews;       // something lies elsewhere than when the volumes were last looked through

    internal Physics(App app)
    {
        this.app = app;
        world = new Lazy<World>(() => new World { Gravity = gravity, BroadPhaseFilter = new CollisionFilter() });
        isWanted = proxy => ((ColliderShape)proxy).Collider is var collider && wanted.Has(collider.Layer) && !(passesVolumes && collider.IsTrigger);
        overlaps = new Overlaps(world);
        volumes = new Volumes(overlaps);
    }

    /// <summary>Units a second, each second.</summary>
    public Vector3 Gravity
    {
        get => gravity;
        set
        {
            gravity = value;
            if (world.IsValueCreated)
            {
                world.Value.Gravity = value;
            }
        }
    }

    /// <summary>The nearest thing that a ray meets within a length. Meshes are met from both sides; a box or a sphere not from within.</summary>
    /// <param name="passVolumes">It meets only what is solid.</param>
    public bool Raycast(Ray ray, float length, LayerMask mask, out RayHit hit, bool passVolumes = false)
    {
        Sync();
        (wanted, passesVolumes) = (mask, passVolumes);
        if (colliders.Count == 0
            || !world.Value.DynamicTree.RayCast(ray.Origin, ray.Direction, length, isWanted, null, out var proxy, out var normal, out float distance))
        {
            hit = default;
            return false;
        }
        hit = new RayHit(ray.At(distance), normal, distance, ((ColliderShape)proxy!).Collider);
        return true;
    }

    /// <summary>The first thing between two points.</summary>
    public bool Linecast(Vector3 from, Vector3 to, out RayHit hit, LayerMask? mask = null, bool passVolumes = false)
    {
        float length = Vector3.Distance(from, to);
        hit = default;
        return length > 0 && Raycast(new Ray(from, (to - from) / length), length, mask ?? LayerMask.All, out hit, passVolumes);
    }

    /// <summary>Does anything reach into a turned box?</summary>
    public bool OverlapBoxAny(Vector3 center, Vector3 half, Quaternion turn, LayerMask mask)
    {
        Sync();
        return overlaps.Find(center, half, turn, mask, default) > 0;
    }

    /// <summary>What reaches into a turned box, as far as the buffer holds it.</summary>
    /// <returns>How many were found.</returns>
    public int OverlapBox(Vector3 center, Vector3 half, Quaternion turn, LayerMask mask, Span<Collider> found)
    {
        Sync();
        return overlaps.Find(center, half, turn, mask, found);
    }

    /// <summary>Two colliders pass through each other and notice nothing.</summary>
    public void IgnorePair(Collider a, Collider b, bool ignore = true)
    {
        foreach (var (one, other) in (ReadOnlySpan<(Collider, Collider)>)[(a, b), (b, a)])
        {
            one.Ignored ??= [];
            _ = ignore ? one.Ignored.Add(other) : one.Ignored.Remove(other);
        }
    }

    public void Dispose()
    {
        if (world.IsValueCreated)
        {
            world.Value.Dispose();
        }
    }

    /// <summary>The tree of a mesh's triangles is shared by all who use it.</summary>
    internal Geometry? GeometryOf(Mesh? mesh) =>
        mesh is { IsAlive: true, Triangles.Length: > 0 } ? meshes.GetValue(mesh, static m => new MeshGeometry(m)) : null;

    internal void Add(Collider collider)
    {
        colliders.Add(collider);
        structure = -1;
    }

    internal void Remove(Collider collider)
    {
        colliders.Remove(collider);
        Detach(collider);
        hasNews = true;
    }

    internal Jitter2.Dynamics.RigidBody Add(RigidBody body)
    {
        bodies.Add(body);
        structure = -1;
        var inner = world.Value.CreateRigidBody();
        inner.Tag = body;
        contacts.Watch(inner);
        return inner;
    }

    internal void Remove(RigidBody body)
    {
        bodies.Remove(body);
        foreach (var collider in colliders)
        {
            if (collider.Body == body)
            {
                Detach(collider);
            }
        }
        world.Value.Remove(body.Inner!);
        structure = -1;
    }

    internal void Add(Joint joint) => joints.Add(joint);
    internal void Remove(Joint joint) => joints.Remove(joint);

    internal void Step(float seconds)
    {
        Sync();
        Balance();
        if (bodies.Count > 0)
        {
            foreach (var body in bodies)
            {
                body.Push();
            }
            world.Value.Step(seconds, multiThread: false);
            foreach (var body in bodies)
            {
                body.Lead();
            }
            contacts.Tell();
            Sync();
        }
        if (hasNews)
        {
            hasNews = false;
            volumes.Step(colliders);
        }
    }

    /// <summary>Takes over everything that has changed in the scenes.</summary>
    internal void Sync()
    {
        if (structure != app.Scenes.Structure)
        {
            structure = app.Scenes.Structure;
            Regroup();
        }
        if (moves == app.Scenes.Moves)
        {
            return;
        }
        moves = app.Scenes.Moves;
        foreach (var body in bodies)
        {
            body.Follow();
        }
        foreach (var collider in colliders)
        {
            if (collider.SeenPlace != collider.Transform.Version && collider.Shape != null)
            {
                Place(collider, collider.Shape);
            }
        }
        Balance();
    }

    /// <summary>Hangs each collider on the body that carries it now.</summary>
    void Regroup()
    {
        foreach (var collider in colliders)
        {
            var carrier = collider.Object.GetAbove<RigidBody>();
            while (carrier is { Inner: null })
            {
                carrier = carrier.Object.Parent?.GetAbove<RigidBody>();
            }
            if (collider.Shape == null || collider.Body != carrier)
            {
                Detach(collider);
                collider.Body = carrier;
                Attach(collider);
            }
        }
        Balance();
    }

    void Attach(Collider collider)
    {
        if (collider.Geometry is not { } geometry)
        {
            return;
        }
        var shape = collider.Shape = new ColliderShape(collider, geometry);
        if (collider.Body is { Inner: { } carrier } body)
        {
            shape.Place = body.PlaceOf(collider);
            carrier.AddShape(shape, MassInertiaUpdateMode.Preserve);
            body.IsUnbalanced = true;
        }
        else
        {
            var holder = world.Value.CreateRigidBody();
            holder.MotionType = MotionType.Static;
            holder.AddShape(shape, MassInertiaUpdateMode.Preserve);
        }
        Place(collider, shape);
    }

    void Detach(Collider collider)
    {
        if (collider.Shape is not { } shape)
        {
            return;
        }
        collider.Shape = null;
        contacts.Forget(collider);
        overlaps.Forget();
        if (collider.Body is { } body)
        {
            shape.RigidBody!.RemoveShape(shape, MassInertiaUpdateMode.Preserve);
            body.IsUnbalanced = true;
        }
        else
        {
            world.Value.Remove(shape.RigidBody!);
        }
    }

    void Place(Collider collider, ColliderShape shape)
    {
        collider.SeenPlace = collider.Transform.Version;
        hasNews = true;
        if (collider.Body is { } body)
        {
            var onBody = body.PlaceOf(collider);
            if (!IsNear(onBody, shape.Place))       // it moved on its body, not with it
            {
                shape.Place = onBody;
                body.IsUnbalanced = true;
            }
            return;
        }
        // what lay on it falls, or is pushed away
        var place = collider.Transform.World;
        shape.Place = place with { Translation = Vector3.Zero };
        shape.RigidBody!.Position = place.Translation;
        shape.UpdateWorldBoundingBox(0);
        world.Value.DynamicTree.Update(shape);
    }

    void Balance()
    {
        foreach (var body in bodies)
        {
            if (body.IsUnbalanced)
            {
                body.Balance();
            }
        }
        foreach (var joint in joints)
        {
            joint.Refresh(world.Value);
        }
    }

    static bool IsNear(in Matrix4x4 a, in Matrix4x4 b)
    {
        var off = a - b;
        return off.X.LengthSquared() + off.Y.LengthSquared() + off.Z.LengthSquared() + off.W.LengthSquared() < 1e-8f;
    }
}
