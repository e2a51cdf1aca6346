namespace Orvane.UI;

/// <summary>The sheet beside the camera in a question about a picture. It can show that very picture.</summary>
public sealed class KeptPicture : Component
{
    const float Edge = 124;

    static readonly Vector2 most = new(430, 276);

    public Image picture = null!;

    /// <summary>The one in the dialog that is open.</summary>
    public static KeptPicture? Current => DialogService.Instance.Object.GetBelow<KeptPicture>();

    public void Show(Texture texture)
    {
        picture.Texture = texture;
        picture.Material = ThumbnailMaterials.Page(texture);
        picture.Rect.SizeDelta = new Vector2(texture.Width, texture.Height) * MathF.Min(most.X / texture.Width, most.Y / texture.Height);
        Object.Rect.SizeDelta = picture.Rect.SizeDelta + new Vector2(Edge);
    }
}
