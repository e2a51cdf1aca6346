using System.Numerics;

namespace Engine;

/// <summary>
/// Lets the camera of its object draw into a picture that a sprite shows. A mirror is one whose camera stands in the glass, looks out of it
/// and is <see cref="Camera.Mirrored"/>; it sees cards from behind.
/// </summary>
public sealed class CameraPicture : Component
{
    public SpriteRenderer Screen = null!;

    /// <summary>Width and height; give the sprite the same shape.</summary>
    public Vector2 Pixels = new(384, 288);

    RenderTexture? picture;

    protected internal override void OnCreate()
    {
        if (App.Display is { } display)     // without a window nobody would see it
        {
            Screen.Texture = Object.Get<Camera>()!.Target = picture = new RenderTexture(display.Gpu, (int)Pixels.X, (int)Pixels.Y);
        }
    }

    protected internal override void OnTeardown() => picture?.Dispose();
}
