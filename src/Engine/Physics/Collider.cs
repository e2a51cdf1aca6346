using System.Numerics;

namespace Engine;

/// <summary>
/// Gives an object a body that rays, volumes and rigid bodies meet. It follows its object with every turn, scale and mirror,
/// and a change counts for the very next question.
/// </summary>
public abstract class Collider : Component
{
    Geometry? geometry;

    /// <summary>
    /// A volume: things pass through it, and both sides hear <see cref="Component.OnVolumeEnter"/> and <see cref="Component.OnVolumeExit"/>.
    /// </summary>
    public bool IsTrigger { get; set; }

    /// <summary>The layers that it has to do with as a volume or as a solid thing. Rays and overlaps choose by their own masks.</summary>
    public LayerMask Mask { get; set; } = LayerMask.All;

    /// <summary>Lies on another layer than its object.</summary>
    public int? OwnLayer { get; set; }
    public int Layer => OwnLayer ?? Object.Layer;

    /// <summary>The upright box round it in the world, also while it is switched off.</summary>
    public Bounds Bounds => Geometry?.BoundsAt(Transform.World) ?? default;

    /// <summary>The rigid body that carries it, on its own object or above.</summary>
    public RigidBody? Body { get; internal set; }

    /// <summary>null while there is nothing to meet.</summary>
    internal Geometry? Geometry => geometry ??= MakeGeometry();
    internal HashSet<Collider>? Ignored;
    internal ColliderShape? Shape;
    internal int SeenPlace;

    /// <summary>Does a ray meet this one within a length, whatever else lies in its way?</summary>
    public bool IsMetBy(Ray ray, float length) => Geometry is { } shape && Matrix4x4.Invert(Transform.World, out var back)
        && shape.Meet(Vector3.Transform(ray.Origin, back), Vector3.TransformNormal(ray.Direction, back), ref length, out _);

    private protected abstract Geometry? MakeGeometry();

    protected internal override void OnActivate() => App.Physics.Add(this);
    protected internal override void OnDeactivate() => App.Physics.Remove(this);

    /// <summary>Lets its own object and that of its rigid body know.</summary>
    internal void Tell<T>(string hook, Action<Component, T> call, T about)
    {
        Hooks.RunAll(Object, hook, call, about);
        if (Body != null && Body.Object != Object)
        {
            Hooks.RunAll(Body.Object, hook, call, about);
        }
    }

    private protected void Change<T>(ref T field, T value)
    {
        if (!EqualityComparer<T>.Default.Equals(field, value))
        {
            field = value;
            geometry = null;
            if (IsActive)
            {
                App.Physics.Remove(this);
                App.Physics.Add(this);
            }
        }
    }
}

public sealed class BoxCollider : Collider
{
    Vector3 center, size = Vector3.One;

    public Vector3 Center { get => center; set => Change(ref center, value); }
    public Vector3 Size { get => size; set => Change(ref size, value); }

    private protected override Geometry? MakeGeometry() => new BoxGeometry(center, size);
}

public sealed class SphereCollider : Collider
{
    Vector3 center;
    float radius = .5f;

    public Vector3 Center { get => center; set => Change(ref center, value); }
    public float Radius { get => radius; set => Change(ref radius, value); }

    private protected override Geometry? MakeGeometry() => new SphereGeometry(center, radius);
}
