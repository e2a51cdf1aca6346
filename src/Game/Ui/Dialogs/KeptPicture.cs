namespace Orvane.UI;

/// <summary>The sheet beside the camera in a question about a picture. It can show that very picture.</summary>
public sealed class KeptPicture : Component
{
    const float Width = 430, Edge = 124;

    public Image picture = null!;

    /// <summary>The one in the dialog that is open.</summary>
    public static KeptPicture? Current => DialogService.Instance.Object.GetBelow<KeptPicture>();

    public void Show(Texture texture)
    {
        picture.Texture = texture;
        picture.Rect.SizeDelta = new(Width, Width * texture.Height / texture.Width);
        Object.Rect.SizeDelta = picture.Rect.SizeDelta + new System.Numerics.Vector2(Edge);
    }
}
