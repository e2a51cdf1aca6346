using System.Numerics;

namespace Engine;

/// <summary>
/// An eye in the scene: it looks along +z and shows the layers of its mask, on the screen or in a texture.
/// Cameras are drawn in their order, each over the one before unless it has a background.
/// </summary>
public sealed class Camera : Component
{
    /// <summary>.NET's projections reach from 0 to 1 in depth, the GPU's picture from -1 to 1.</summary>
    static readonly Matrix4x4 WholeDepth = Matrix4x4.Identity with { M33 = 2, M43 = -1 };

    (long Step, Matrix4x4 View) thirds = (-1, default);

    /// <summary>Height of the view in degrees.</summary>
    public float FieldOfView { get; set; } = 60;
    public bool Orthographic { get; set; }

    /// <summary>Half the height of what an orthographic camera sees.</summary>
    public float Size { get; set; } = 5;
    public float Near { get; set; } = .3f;
    public float Far { get; set; } = 1000;
    public LayerMask Mask { get; set; } = LayerMask.All;

    /// <summary>Of what lies on these layers it shows only what passes here; set it anew when an answer changes. null: all.</summary>
    public Func<SceneObject, bool>? Filter { get; set; }
    public int Order { get; set; }

    /// <summary>Fills the picture first. Without it the camera draws over what is there.</summary>
    public Color? Background { get; set; }

    /// <summary>What lies before distant things: its colour, and in its opacity how much there can be of it.</summary>
    public Color Air { get; set; } = Color.Clear;

    /// <summary>How far back (z) the air begins, and where there is all of it.</summary>
    public float AirFrom { get; set; } = 2;
    public float AirTo { get; set; } = 30;

    /// <summary>
    /// The thirds of the picture take turns with what sways in them, so that no frame has to draw all of it. Not for a stage on which
    /// something wide moves all the time: there each turn would draw that too.
    /// </summary>
    public bool MovesInThirds { get; set; }

    /// <summary>Draws into this instead of onto the screen, whenever something that it sees has changed.</summary>
    public RenderTexture? Target { get; set; }

    /// <summary>Left and right are exchanged, as a looking glass shows them.</summary>
    public bool Mirrored { get; set; }

    /// <summary>On the screen only.</summary>
    internal CameraEffect? Effect { get; set; }

    /// <summary>A <see cref="CameraView"/> says when it draws.</summary>
    internal bool IsInset { get; set; }

    /// <summary>The one that shows the scene and picks in it: tagged "MainCamera", else the first that draws on the screen.</summary>
    public static Camera? Main => App.Current.SceneRenderer.MainCamera;

    /// <summary>Size of the picture in pixels.</summary>
    public Vector2 PictureSize => Target?.Size ?? App.Screen.Size;

    /// <summary>From where things are seen; an orthographic camera looks from far away.</summary>
    internal Vector3 Eye => Orthographic ? Transform.WorldPosition - Transform.Forward * 1e4f : Transform.WorldPosition;

    /// <summary>From the world to the picture, which reaches from -1 to 1.</summary>
    public Matrix4x4 ViewProjection
    {
        get
        {
            var size = PictureSize;
            float aspect = size.X / MathF.Max(size.Y, 1);
            var projection = Orthographic ? Matrix4x4.CreateOrthographicLeftHanded(2 * Size * aspect, 2 * Size, Near, Far)
                : Matrix4x4.CreatePerspectiveFieldOfViewLeftHanded(FieldOfView * MathF.PI / 180, aspect, Near, Far);
            // the camera's scale would only distort the picture
            var view = Matrix4x4.CreateTranslation(-Transform.WorldPosition) * Matrix4x4.CreateFromQuaternion(Quaternion.Conjugate(Transform.WorldTurn));
            return view * projection * WholeDepth * Matrix4x4.CreateScale(Mirrored ? -1 : 1, 1, 1);
        }
    }

    /// <summary>Pixels from the bottom left, and the distance along the camera's view; below 0 the point lies behind it.</summary>
    public Vector3 WorldToScreen(Vector3 point)
    {
        var clip = Vector4.Transform(point, ViewProjection);
        var place = (new Vector2(clip.X, clip.Y) / clip.W + Vector2.One) / 2 * PictureSize;
        return new Vector3(place, Vector3.Dot(point - Transform.WorldPosition, Transform.Forward));
    }

    /// <summary>0 at the left, 2 at the right. Hundreds of cards ask for it in each step.</summary>
    internal int ThirdOf(Vector3 point, long step)
    {
        if (thirds.Step != step)
        {
            thirds = (step, ViewProjection);
        }
        var clip = Vector4.Transform(point, thirds.View);
        return (int)Math.Clamp((clip.X / clip.W + 1) * 1.5f, 0, 2);
    }

    /// <summary>The point that is seen at a pixel, at a distance along the camera's view.</summary>
    public Vector3 ScreenToWorld(Vector3 pixel)
    {
        var ray = ScreenRay(new Vector2(pixel.X, pixel.Y));
        var from = Transform.WorldPosition;
        return ray.At((pixel.Z - Vector3.Dot(ray.Origin - from, Transform.Forward)) / Vector3.Dot(ray.Direction, Transform.Forward));
    }

    /// <summary>All that lies behind a pixel, from the near end of the view on.</summary>
    public Ray ScreenRay(Vector2 pixel)
    {
        Matrix4x4.Invert(ViewProjection, out var back);
        var place = pixel / PictureSize * 2 - Vector2.One;
        Vector3 near = At(-1), far = At(1);
        return new Ray(near, Vector3.Normalize(far - near));

        Vector3 At(float depth) =>
            Vector4.Transform(new Vector4(place, depth, 1), back) is var point ? new Vector3(point.X, point.Y, point.Z) / point.W : default;
    }

    /// <summary>How large a unit is seen at the nearest place of a box, in pixels.</summary>
    internal float PixelsOfUnit(Bounds bounds)
    {
        float height = PictureSize.Y / 2;
        if (Orthographic)
        {
            return height / Size;
        }
        var forward = Transform.Forward;
        float nearest = Vector3.Dot(bounds.Center - Transform.WorldPosition, forward) - Vector3.Dot(bounds.Extents, Vector3.Abs(forward));
        return height / MathF.Tan(FieldOfView * MathF.PI / 360) / MathF.Max(nearest, Near);
    }

    /// <summary>Is it seen when the camera looks there?</summary>
    public bool Shows(Renderer thing) => Mask.Has(thing.Object.Layer) && Filter?.Invoke(thing.Object) != false;

    /// <summary>Is any of the box in the picture?</summary>
    public bool Sees(Bounds bounds) => PictureAreaOf(bounds).Width > 0;

    /// <summary>Draws into the target now instead of at the end of the step.</summary>
    public void Render()
    {
        App.SceneRenderer.Look();
        App.SceneRenderer.Draw(App.Gpu, this, new Area(0, 0, PictureSize.X, PictureSize.Y));
    }

    /// <summary>The part of the picture that a box can touch, in pixels; empty when it is out of sight.</summary>
    internal Area PictureAreaOf(Bounds bounds) => PictureAreaOf(bounds, ViewProjection, PictureSize);

    internal static Area PictureAreaOf(Bounds bounds, in Matrix4x4 view, Vector2 size)
    {
        Vector2 min = new(float.MaxValue), max = new(float.MinValue);
        bool behind = false, ahead = false, near = false, far = false;
        for (int corner = 0; corner < 8; corner++)
        {
            var sign = new Vector3((corner & 1) * 2 - 1, (corner & 2) - 1, (corner & 4) / 2 - 1);
            var clip = Vector4.Transform(bounds.Center + bounds.Extents * sign, view);
            if (clip.W <= 1e-4f)
            {
                behind = true;
                continue;
            }
            ahead = true;
            near |= clip.Z >= -clip.W;
            far |= clip.Z <= clip.W;
            var place = new Vector2(clip.X, clip.Y) / clip.W;
            min = Vector2.Min(min, place);
            max = Vector2.Max(max, place);
        }
        if (!ahead || !near || !far)
        {
            return default;
        }
        if (behind)         // it reaches past the eye: it can be anywhere
        {
            (min, max) = (-Vector2.One, Vector2.One);
        }
        return Area.Between((min + Vector2.One) / 2 * size, (max + Vector2.One) / 2 * size).Grow(1).Intersect(new Area(0, 0, size.X, size.Y));
    }

    protected internal override void OnActivate() => App.SceneRenderer.Add(this);
    protected internal override void OnDeactivate() => App.SceneRenderer.Remove(this);
}
