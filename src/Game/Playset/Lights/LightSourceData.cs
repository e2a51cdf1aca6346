namespace Orvane.Playset;

/// <summary>How a lantern shines in one state, and how long it takes to get there. A file of its own.</summary>
public sealed class LightSourceData
{
    public Material LightSourceMaterial = null!;
    public LightSourceShaderProperties LightSourceProperties = new();
    public float Duration = 1;
}
