using System.Numerics;

namespace Engine;

/// <summary>
/// Where an object stands: x right, y up, z away from the viewer; angles in degrees, turned about z, then x, then y.
/// Plain names are relative to the parent, names with World are not.
/// </summary>
public class Transform(SceneObject owner)
{
    Vector3 position;
    Quaternion rotation = Quaternion.Identity;
    Vector3 scale = Vector3.One;
    Matrix4x4 world;
    bool stale = true;

    public SceneObject Object { get; } = owner;

    /// <summary>Counts the changes of the place in the world, so that others notice a move without asking for the numbers.</summary>
    public int Version { get; private set; }

    public virtual Vector3 Position
    {
        get => position;
        set
        {
            if (position != value)
            {
                position = value;
                Touch();
            }
        }
    }

    public Quaternion Turn
    {
        get => rotation;
        set
        {
            if (rotation != value)
            {
                rotation = value;
                Touch();
            }
        }
    }

    /// <summary>Degrees about x, y and z, read back in 0 to 360.</summary>
    public Vector3 Rotation { get => Angles.FromTurn(rotation); set => Turn = Angles.ToTurn(value); }

    public Vector3 Scale
    {
        get => scale;
        set
        {
            if (scale != value)
            {
                scale = value;
                Touch();
            }
        }
    }

    public Matrix4x4 Local => Matrix4x4.CreateScale(scale) * Matrix4x4.CreateFromQuaternion(rotation) * Matrix4x4.CreateTranslation(Position);

    public Matrix4x4 World
    {
        get
        {
            if (stale)
            {
                world = ParentTransform is { } parent ? Local * parent.World : Local;
                stale = false;
            }
            return world;
        }
    }

    public Vector3 WorldPosition
    {
        get => World.Translation;
        set => Position = ParentTransform?.ToLocal(value) ?? value;
    }

    public Quaternion WorldTurn
    {
        get => ParentTransform is { } parent ? Quaternion.Normalize(parent.WorldTurn * rotation) : rotation;
        set => Turn = ParentTransform is { } parent ? Quaternion.Normalize(Quaternion.Inverse(parent.WorldTurn) * value) : value;
    }

    public Vector3 WorldRotation { get => Angles.FromTurn(WorldTurn); set => WorldTurn = Angles.ToTurn(value); }

    /// <summary>The scales of all parents multiplied; exact while nothing is both turned and unevenly scaled.</summary>
    public Vector3 WorldScale => ParentTransform is { } parent ? parent.WorldScale * scale : scale;

    public Vector3 Right => Vector3.Transform(Vector3.UnitX, WorldTurn);
    public Vector3 Up => Vector3.Transform(Vector3.UnitY, WorldTurn);
    public Vector3 Forward => Vector3.Transform(Vector3.UnitZ, WorldTurn);

    protected Transform? ParentTransform => Object.Parent?.Transform;

    public Vector3 ToWorld(Vector3 local) => Vector3.Transform(local, World);

    public Vector3 ToLocal(Vector3 point) => Matrix4x4.Invert(World, out var inverse) ? Vector3.Transform(point, inverse) : Vector3.Zero;

    public void LookAt(Vector3 target, Vector3? up = null) => WorldTurn = Angles.Look(target - WorldPosition, up ?? Vector3.UnitY);

    internal void PlaceInWorld(Vector3 position, Quaternion turn, Vector3 worldScale)
    {
        var parent = ParentTransform?.WorldScale ?? Vector3.One;
        Scale = new Vector3(Divide(worldScale.X, parent.X), Divide(worldScale.Y, parent.Y), Divide(worldScale.Z, parent.Z));
        WorldTurn = turn;
        WorldPosition = position;

        static float Divide(float a, float b) => b == 0 ? a : a / b;
    }

    internal virtual void OnParentChanged() => Touch();

    internal virtual void CopyFrom(Transform other) => (Scale, Turn, Position) = (other.Scale, other.Turn, other.Position);

    /// <summary>Order among siblings decides what is drawn on top.</summary>
    internal void OnSiblingsChanged() => Touch();

    /// <summary>The place changed, and with it that of everything below.</summary>
    protected void Touch()
    {
        Version++;
        Object.Scene.Owner.Moves++;
        stale = true;
        var children = Object.Children;
        for (int i = 0; i < children.Count; i++)
        {
            children[i].Transform.Touch();
        }
    }
}
