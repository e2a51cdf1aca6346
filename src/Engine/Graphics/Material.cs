namespace Engine;

/// <summary>A shader with its values. "_MainTex" and "_Color" are the picture and the tint of every shader that has them.</summary>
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

    /// <summary>Makes shader and values current; <paramref name="overrides"/> win over the material's own.</summary>
    public void Use(Gpu gpu, Properties? overrides = null)
    {
        Shader.Use(gpu);
        int unit = 0;
        Properties.Apply(gpu, Shader, ref unit);
        overrides?.Apply(gpu, Shader, ref unit);
    }
}
