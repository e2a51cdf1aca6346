namespace Orvane.UI;

/// <summary>How a flat picture of a page, a sticker or an outfit is shown. Without a picture there is no material.</summary>
public static class ThumbnailMaterials
{
    const string masking = "Shaders/Orvane/MaskingShader";

    /// <summary>Whole, on its paper.</summary>
    public static Material? Page(Texture? picture) => Of("Shaders/Orvane/UiPlain", picture);

    /// <summary>Cut out: the child's pictures are opaque all over, so the outline comes from a mask.</summary>
    public static Material? Sticker(Texture? picture, Texture? mask) => Of(masking, picture, "_MaskTex", mask);

    public static Material? Outfit(Texture? picture, Texture? mask) => Of("Shaders/Orvane/Painting/DressUp Layer", picture, "_FillMask", mask);

    /// <summary>Plain colour in the shape of a picture.</summary>
    public static Material? Shape(Texture? picture)
    {
        if (picture == null || App.Current.Assets.Load<Shader>(masking) is not { } shader)
        {
            return null;
        }
        var material = new Material(shader);
        material.Properties.Set("_MaskTex", picture);
        return material;
    }

    static Material? Of(string shaderPath, Texture? picture, string maskName = "", Texture? mask = null)
    {
        if (picture == null || App.Current.Assets.Load<Shader>(shaderPath) is not { } shader)
        {
            return null;
        }
        var material = new Material(shader) { MainTexture = picture };
        if (mask != null)
        {
            material.Properties.Set(maskName, mask);
        }
        return material;
    }
}
