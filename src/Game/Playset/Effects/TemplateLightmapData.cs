namespace Orvane.Playset;

/// <summary>
/// Light and shade that were painted for the things of a template, and come
/// into any scene with it. Their materials need the shader "PaintedLight".
/// </summary>
public sealed class TemplateLightmapData : Component
{
    public RendererInfo[] _rendererInfos = [];
    public Texture[] _lightmaps = [];

    /// <summary>The part of a lightmap that lies on one thing.</summary>
    public sealed class RendererInfo
    {
        public Renderer renderer = null!;
        public int lightmapIndex;

        /// <summary>Its size, and where it begins, as shares of the picture.</summary>
        public Vector4 lightmapOffsetScale = new(1, 1, 0, 0);
    }

    protected override void OnCreate()
    {
        foreach (var info in _rendererInfos)
        {
            info.renderer.Overrides.Set("_LightMap", _lightmaps[info.lightmapIndex]);
            info.renderer.Overrides.Set("_LightMap_TilingOffset", info.lightmapOffsetScale);
        }
    }
}
