namespace Engine;

/// <summary>A shader with its values. "_MainTex" and "_Color" are the picture and the tint of every shader.</summary>
public sealed class Material(Shader shader)
{
    public Shader Shader { get; } = shader;
    public Properties Properties { get; } = new();

    public Texture? MainTexture { get => Properties.GetTexture("_MainTex"); set => Properties.Set("_MainTex", value); }

    public Material Copy()
    {
        var copy = new Material(Shader);
        Properties.CopyTo(copy.Properties);
        return copy;
    }

    /// <summary>Makes shader and values current.</summary>
    /// <param name="picture">Shown instead of the main texture.</param>
    /// <param name="overrides">Win over the material's own values.</param>
    internal void Use(Gpu gpu, Texture? picture = null, Properties? overrides = null) => Shader.Use(gpu, picture, overrides, Properties);
}
