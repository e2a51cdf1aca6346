/*
 * Decides for one page whether a gesture paints freely or only within its region, and with which
 * materials. Create comes first: it joins the templates of a loaded asset to the page's fill mask,
 * masking texture and sparkles. CreateLayer then asks KeepsToRegion, fetches materials from the
 * caches or copies a template on first use, and hands them to a new layer. As these materials are
 * shared, colour, region and paper differ from stroke to stroke and are supplied by the layers
 * while they draw.
 */
namespace Orvane.Painting;

/// <summary>
/// Makes the layer for a gesture of the chosen tool. Its materials are copies of a few templates, one for each tip and pattern,
/// shared by all layers that use them.
/// </summary>
public sealed class LayerFactory
{
    const string layerFactoryAssetPath = "PaintingDataAssets/LayerFactory";
    const int GlitterSounds = 4;

    /// <summary>
    /// IsPlain tells apart two tools with the same tip and no pattern of which only one has grain,
    /// since they need different templates. The grain itself is no part of the key, because each
    /// stroke brings it in its own Paper.
    /// </summary>
    readonly Dictionary<(Texture? Tip, Texture? Pattern, bool IsPlain), Material> brushMaterials = [];
    readonly Dictionary<Texture, Material> maskedBrushMaterials = [], dressuphMaterials = [], patternFillMaterials = [];
    Texture? fillMaskTexture;
    RenderTexture maskedBrushTexture = null!;
    Sparkles sparkles = null!;

    public Material brushTemplateMaterial { get; set; } = null!;
    public Material plainBrushMaterialTemplate { get; set; } = null!;
    public Material fillMaterialTemplate { get; set; } = null!;
    public Material maskedBrushMaterialTemplate { get; set; } = null!;
    public Material dressUpMaterialTemplate { get; set; } = null!;

    /// <param name="fillMask">None for a page that was photographed: it has no regions, so nothing keeps within the lines.</param>
    public static LayerFactory Create(Texture? fillMask, RenderTexture maskedBrushTexture, Sparkles sparkles)
    {
        var templates = App.Current.Assets.Load<LayerFactory>(layerFactoryAssetPath)
            ?? throw new InvalidDataException($"'{layerFactoryAssetPath}' is missing");
        return new LayerFactory         // the templates stay in memory for ever, which the page must not
        {
            fillMaskTexture = fillMask,
            maskedBrushTexture = maskedBrushTexture,
            sparkles = sparkles,
            brushTemplateMaterial = templates.brushTemplateMaterial,
            plainBrushMaterialTemplate = templates.plainBrushMaterialTemplate,
            fillMaterialTemplate = templates.fillMaterialTemplate,
            maskedBrushMaterialTemplate = templates.maskedBrushMaterialTemplate,
            dressUpMaterialTemplate = templates.dressUpMaterialTemplate,
        };
    }

    /// <summary>Such a tool paints only in the region where it is put down.</summary>
    public bool KeepsToRegion(LayerType tool, bool colorInTheLines, bool isDressup) => fillMaskTexture != null
        && (tool == LayerType.FillTool || colorInTheLines && tool != LayerType.Eraser || isDressup && tool != LayerType.Glitter);

    /// <returns>null when the tool can't paint on this page.</returns>
    public ILayer? CreateLayer(LayerData data, Texture? selectedPattern, float patternTiling,
        Color color, int renderTextureSize, bool colorInTheLines, bool stampRotate, bool isDressup)
    {
        var pattern = selectedPattern ?? App.Current.Gpu.White;
        // With a fill mask the fill tool is always masked, an eraser only for isDressup, even when
        // colorInTheLines is set, and glitter only for colorInTheLines.
        bool masked = KeepsToRegion(data.layerType, colorInTheLines, isDressup);
        switch (data.layerType)
        {
            case LayerType.Brush:
            case LayerType.Glitter:
                // Continue copies a layer without coming here, so a stroke that goes on in a
                // further layer doesn't sound again.
                if (data.layerType == LayerType.Glitter)
                {
                    PlayGlitterSFX();
                }
                var brush = Tiled(GetBrushMaterial(data, pattern), patternTiling);
                if (masked)
                {
                    return new MaskedBrushLayer(data, brush, MaskMaterial(), fillMaskTexture!, maskedBrushTexture, sparkles, color);
                }
                // Glitter is marked with the tip alone, without the pattern; for a brush, null
                // makes the layer wipe glitter with its own material.
                var sparkle = data.layerType == LayerType.Glitter ? GetBrushMaterial(data, App.Current.Gpu.White) : null;
                return new Brush(data, brush, color, renderTextureSize, sparkles, sparkle);
            case LayerType.Eraser:
                var eraser = GetBrushMaterial(data, App.Current.Gpu.White);
                // An eraser is masked for isDressup alone, so it takes the dress-up material even
                // where colorInTheLines would make MaskMaterial choose the other.
                return masked
                    ? new MaskedBrushLayer(data, eraser, GetDressUpMaskedMaterial(pattern),
                        fillMaskTexture!, maskedBrushTexture, sparkles, Color.White)
                    : new Brush(data, eraser, Color.White, renderTextureSize, sparkles);
            case LayerType.Stamp:
                var stamp = GetBrushMaterial(data, App.Current.Gpu.White);
                return masked ? new MaskedStampLayer(data, stamp, MaskMaterial(), fillMaskTexture!, maskedBrushTexture, stampRotate, sparkles)
                    : new Stamp(data, stamp, stampRotate, sparkles);
            case LayerType.FillTool:
                // Without a mask there is no region to fill, and leaving before the sound keeps
                // the refused tool silent.
                if (fillMaskTexture == null)
                {
                    return null;
                }
                SystemSFX.Painting_Color_Fill_Bucket_Use.Play();
                return new FillLayer(GetFillPatternMaterial(pattern), fillMaskTexture, color, sparkles);
            default:
                Log.Error($"Invalid brush type {data.layerType}");
                return null;
        }

        Material MaskMaterial() => colorInTheLines ? GetMaskedBrushMaterial(pattern) : GetDressUpMaskedMaterial(pattern);
    }

    /// <summary>
    /// Next gives 0 to 3, so the four sounds must follow one another in SystemSFX, beginning with
    /// Painting_Glitter_Brush_1.
    /// </summary>
    public static void PlayGlitterSFX() => (SystemSFX.Painting_Glitter_Brush_1 + App.Current.Random.Next(GlitterSounds)).Play();

    static Material Tiled(Material material, float tiling)
    {
        // The material is shared, so the tiling set last holds for all layers with this tip and
        // pattern.
        material.Properties.SetTiling("_PatternTex", new(tiling), default);
        return material;
    }

    Material GetBrushMaterial(LayerData data, Texture pattern)
    {
        // White stands for no pattern, and the plain template serves only tools that need neither
        // pattern nor grain.
        bool isPlain = data.grain == null && pattern == App.Current.Gpu.White;
        if (!brushMaterials.TryGetValue((data.texture, pattern, isPlain), out var material))
        {
            brushMaterials[(data.texture, pattern, isPlain)] = material = (isPlain ? plainBrushMaterialTemplate : brushTemplateMaterial).Copy();
            material.MainTexture = data.texture;
            pattern.Repeat = true;
            material.Properties.Set("_PatternTex", pattern);
        }
        return material;
    }

    Material GetMaskedBrushMaterial(Texture pattern) => WithFillMask(maskedBrushMaterials, maskedBrushMaterialTemplate, pattern);
    Material GetDressUpMaskedMaterial(Texture pattern) => WithFillMask(dressuphMaterials, dressUpMaterialTemplate, pattern);
    Material GetFillPatternMaterial(Texture pattern) => WithFillMask(patternFillMaterials, fillMaterialTemplate, pattern);

    Material WithFillMask(Dictionary<Texture, Material> cache, Material template, Texture pattern)
    {
        if (!cache.TryGetValue(pattern, out var material))
        {
            cache[pattern] = material = template.Copy();
            // Only a fill keeps the pattern as its picture; the constructors of the masked layers
            // put the masking texture in its place.
            material.MainTexture = pattern;
        }
        material.Properties.Set("_FillMask", fillMaskTexture);
        return material;
    }
}
