using System.Numerics;

namespace Orvane.Playset.Glimmerholt;

/// <summary>Lets a camera show one thing from near, in whatever window, and beside the side bar while that is open.</summary>
public sealed class CloseUp : Component
{
    /// <summary>How wide and high the thing is.</summary>
    public Vector2 size = Vector2.One;

    /// <summary>How far before the camera its middle lies.</summary>
    public float distance = 10;

    Vector3? place;

    protected override void OnActivate()
    {
        var window = App.Screen.Size;
        float covered = App.Scenes.Find<CameraController>()?.stickerSelectMenu is { IsActive: true } bar ? bar.panel.CoveredWidth / window.X : 0;
        float aspect = window.X / window.Y, height = MathF.Max(size.Y, size.X / (aspect * (1 - covered)));
        Object.Get<Camera>()!.FieldOfView = 2 * float.RadiansToDegrees(MathF.Atan(height / 2 / distance));
        place ??= Transform.Position;
        Transform.Position = place.Value + new Vector3(height * aspect * covered / 2, 0, 0);
    }
}
