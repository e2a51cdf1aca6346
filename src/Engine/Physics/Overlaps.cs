/*
 * Finds touching colliders in two passes: the world's tree gives candidates by their bounds, then
 * Touch tests the real shapes. A box or sphere goes straight to the narrow phase, while a mesh
 * first gives the triangles near the other shape's bounds, and these are tested one by one. Both
 * lists are reused from call to call. Nothing here takes over moved objects, so Physics calls Sync
 * before Find.
 */
using System.Numerics;
using Jitter2;
using Jitter2.Collision;
using Jitter2.Collision.Shapes;
using Jitter2.LinearMath;

namespace Engine;

/// <summary>Finds out what touches what. Meshes count with each of their triangles, so things fit under an arch.</summary>
sealed class Overlaps(Lazy<World> world)
{
    readonly List<IDynamicTreeProxy> near = [];
    readonly List<MeshGeometry.Triangle> triangles = [];

    /// <summary>Everything in a box; with an empty buffer it stops at the first.</summary>
    public int Find(Vector3 center, Vector3 half, Quaternion turn, LayerMask mask, Span<Collider> found)
    {
        var box = new Box(half);
        ShapeHelper.CalculateBoundingBox(box, turn, center, out var bounds);
        int count = 0;
        foreach (var proxy in Near(bounds))
        {
            var shape = (ColliderShape)proxy;
            if (mask.Has(shape.Collider.Layer) && Touch(box, turn, center, bounds, shape))
            {
                if (found.Length > 0)
                {
                    found[count] = shape.Collider;
                }
                // An empty buffer stops at the first hit, as 1 >= 0; a buffer of two stops at 2 >=
                // 2, before a third write would overrun it.
                if (++count >= found.Length)
                {
                    break;
                }
            }
        }
        return count;
    }

    /// <summary>All whose bounds meet these; holds until the next call.</summary>
    public List<IDynamicTreeProxy> Near(in JBoundingBox bounds)
    {
        near.Clear();
        // Asking for Value would build the world; without one there is nothing to find.
        if (world.IsValueCreated)
        {
            world.Value.DynamicTree.Query(near, bounds);
        }
        return near;
    }

    /// <summary>One of them has gone, and would stay in memory with its whole scene until the next question.</summary>
    public void Forget() => near.Clear();

    /// <summary>
    /// The order counts: a is taken by its support map, so a mesh there is its hull, and only b is
    /// split into triangles.
    /// </summary>
    public bool Touch(ColliderShape a, ColliderShape b) => Touch(a, a.RigidBody!.Orientation, a.RigidBody.Position, a.WorldBoundingBox, b);

    bool Touch<T>(in T shape, in JQuaternion turn, in JVector position, in JBoundingBox bounds, ColliderShape other) where T : ISupportMappable
    {
        var body = other.RigidBody!;
        if (other.Geometry is not MeshGeometry mesh)
        {
            return NarrowPhase.Overlap(shape, other, turn, body.Orientation, position, body.Position);
        }
        var place = other.Place * Matrix4x4.CreateFromQuaternion(body.Orientation) * Matrix4x4.CreateTranslation(body.Position);
        // A place scaled flat has no way back, so its mesh touches nothing.
        if (!Matrix4x4.Invert(place, out var back))
        {
            return false;
        }
        triangles.Clear();
        // The tree lies in the mesh's own units, so the world bounds are brought there.
        mesh.Search(Bounds.Between(bounds.Min, bounds.Max).Transform(back), triangles);
        foreach (var (a, b, c) in triangles)
        {
            // The corners are already in the world, hence no turn or position for the triangle
            // below.
            var triangle = new Corners(Vector3.Transform(a, place), Vector3.Transform(b, place), Vector3.Transform(c, place));
            if (NarrowPhase.Overlap(shape, triangle, turn, JQuaternion.Identity, position, JVector.Zero))
            {
                return true;
            }
        }
        return false;
    }

    readonly struct Box(Vector3 half) : ISupportMappable
    {
        /// <summary>
        /// The corner farthest along: half (1, 2, 3) towards (-1, 0, 5) gives (-1, 2, 3).
        /// </summary>
        public void SupportMap(in JVector direction, out JVector result) => result = Vector3.CopySign(half, direction);
        public void GetCenter(out JVector point) => point = JVector.Zero;
    }

    readonly struct Corners(Vector3 a, Vector3 b, Vector3 c) : ISupportMappable
    {
        public void SupportMap(in JVector direction, out JVector result)
        {
            float fa = Vector3.Dot(a, direction), fb = Vector3.Dot(b, direction), fc = Vector3.Dot(c, direction);
            result = fa >= fb && fa >= fc ? a : fb >= fc ? b : c;
        }

        public void GetCenter(out JVector point) => point = (a + b + c) / 3;
    }
}
