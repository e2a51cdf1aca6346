namespace Orvane.Debugging;

/// <summary>Lets the camera of its object draw into a picture that a sprite shows.</summary>
public sealed class CameraPicture : Component
{
    public SpriteRenderer Screen = null!;

    RenderTexture? picture;

    protected override void OnCreate() => Screen.Texture = Object.Get<Camera>()!.Target = picture = new RenderTexture(App.Gpu, 384, 288);
    protected override void OnTeardown() => picture?.Dispose();
}
