namespace Orvane.Playset.Glimmerholt;

/// <summary>Lets a camera show one thing from near, in whatever window, and beside the side bar while that is open.</summary>
public sealed class CloseUp : Component
{
    /// <summary>How wide and high the thing is.</summary>
    public Vector2 size = Vector2.One;

    /// <summary>How far before the camera its middle lies.</summary>
    public float distance = 10;

    Vector3? place;
    CameraController? visitor;

    protected override void OnActivate()
    {
        place ??= Transform.Position;
        visitor = App.Scenes.Find<CameraController>();
        Fit();
    }

    /// <summary>Meanwhile the window may change its shape, and the side bar come or go.</summary>
    protected override void OnTick() => Fit();

    /// <returns>How much a view has to show so that a thing is seen whole, and how far it has to look past it for the side bar.</returns>
    public static (float Height, float Aside) Frame(Vector2 size, CameraController? visitor)
    {
        var window = App.Current.Screen.Size;
        float covered = visitor?.stickerSelectMenu is { IsActive: true } bar ? bar.panel.CoveredWidth / window.X : 0;
        float aspect = window.X / window.Y, height = MathF.Max(size.Y, size.X / (aspect * (1 - covered)));
        return (height, height * aspect * covered / 2);
    }

    /// <summary>
    /// From where the visitor's own camera shows a thing. To be asked anew in each step: the window may change its shape meanwhile,
    /// and the side bar come or go.
    /// </summary>
    public static Vector3 Lookout(Vector3 middle, Vector2 size, CameraController visitor)
    {
        var (height, aside) = Frame(size, visitor);
        float distance = height / 2 / MathF.Tan(float.DegreesToRadians(visitor.thisCamera.FieldOfView / 2));
        return middle + visitor.Transform.Right * aside - visitor.Transform.Forward * distance;
    }

    void Fit()
    {
        var (height, aside) = Frame(size, visitor);
        var camera = Object.Get<Camera>()!;
        camera.FieldOfView = 2 * float.RadiansToDegrees(MathF.Atan(height / 2 / distance));
        camera.Filter = visitor?.thisCamera.Filter;         // who has gone into a room meanwhile sees nothing of it any more
        Transform.Position = place!.Value + new Vector3(aside, 0, 0);
    }
}
