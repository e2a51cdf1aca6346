using System.Numerics;
using Jitter2.Collision.Shapes;
using Jitter2.LinearMath;

namespace Engine;

/// <summary>
/// A collider as the physics library sees it: the geometry under the collider's whole place, with every scale, mirror and shear.
/// The place is seen from the body that carries it; a collider without one has a body of its own that only code moves.
/// </summary>
sealed class ColliderShape(Collider collider, Geometry geometry) : RigidBodyShape
{
    Matrix4x4 place = Matrix4x4.Identity, back = Matrix4x4.Identity;

    public Collider Collider => collider;
    public Geometry Geometry => geometry;

    public Matrix4x4 Place
    {
        get => place;
        set
        {
            place = value;
            Matrix4x4.Invert(value, out back);
        }
    }

    public override void SupportMap(in JVector direction, out JVector result) =>
        result = Vector3.Transform(geometry.FarthestTo(Vector3.TransformNormal(direction, Matrix4x4.Transpose(place))), place);

    public override void GetCenter(out JVector point) => point = Vector3.Transform(geometry.Bounds.Center, place);

    public override bool LocalRayCast(in JVector origin, in JVector direction, out JVector normal, out float lambda)
    {
        lambda = float.MaxValue;
        Vector3 towards = direction;
        bool met = geometry.Meet(Vector3.Transform(origin, back), Vector3.TransformNormal(towards, back), ref lambda, out var local);
        var world = Vector3.Normalize(Vector3.TransformNormal(local, Matrix4x4.Transpose(back)));
        normal = Vector3.Dot(world, towards) > 0 ? -world : world;
        return met;
    }

    /// <summary>As much mass as volume, spread evenly.</summary>
    public override void CalculateMassInertia(out JSymmetricMatrix inertia, out JVector com, out float mass)
    {
        var center = Vector3.Transform(geometry.Bounds.Center, place);
        com = center;
        mass = MathF.Max(geometry.Volume * MathF.Abs(place.GetDeterminant()), 1e-6f);

        // the mean of each product of two coordinates
        var spread = geometry.Spread;
        Vector3 x = new Vector3(place.M11, place.M21, place.M31),
            y = new Vector3(place.M12, place.M22, place.M32), z = new Vector3(place.M13, place.M23, place.M33);
        float xx = Mean(x, x) + center.X * center.X, yy = Mean(y, y) + center.Y * center.Y, zz = Mean(z, z) + center.Z * center.Z;
        inertia = new JSymmetricMatrix(yy + zz, -Mean(x, y) - center.X * center.Y, -Mean(x, z) - center.X * center.Z,
            xx + zz, -Mean(y, z) - center.Y * center.Z, xx + yy) * mass;

        float Mean(Vector3 a, Vector3 b) => Vector3.Dot(a * spread, b);
    }

    public override void CalculateBoundingBox(in JQuaternion orientation, in JVector position, out JBoundingBox box)
    {
        var bounds = geometry.BoundsAt(place * Matrix4x4.CreateFromQuaternion(orientation) * Matrix4x4.CreateTranslation(position));
        box = new JBoundingBox(bounds.Min, bounds.Max);
    }
}
