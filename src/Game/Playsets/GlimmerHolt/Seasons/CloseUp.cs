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

    void Fit()
    {
        var window = App.Screen.Size;
        float covered = visitor?.stickerSelectMenu is { IsActive: true } bar ? bar.panel.CoveredWidth / window.X : 0;
        float aspect = window.X / window.Y, height = MathF.Max(size.Y, size.X / (aspect * (1 - covered)));
        Object.Get<Camera>()!.FieldOfView = 2 * float.RadiansToDegrees(MathF.Atan(height / 2 / distance));
        Transform.Position = place!.Value + new Vector3(height * aspect * covered / 2, 0, 0);
    }
}
