/*
 * Chooses the tool and prepares its size and pattern for the painting engine. InitTools loads the
 * descriptors and takes up the remembered tool; later taps arrive at OnToolSelected, which
 * switches or starts a download. SwitchBrush copies the tool's layer data, offers its patterns,
 * and applies line keeping, size and colour, in that order. Size and stamp picture are written
 * into the copy, while other patterns wait in fields until SwitchBrushColor passes them on.
 */
namespace Orvane.Painting;

// which tool, how large, with which pattern
public sealed partial class ColoringMenuController
{
    /// <summary>
    /// The position in this array is the tool's index everywhere: in the tool bag, in uiStatusData
    /// and in the choice left for the next page.
    /// </summary>
    LayerDescriptor[] layerDescriptors = [];

    LayerDescriptor? selectedBrush;

    /// <summary>How it paints, in the chosen size and with the chosen stamp.</summary>
    LayerData layerData = new();

    /// <summary>The size button that was pressed last: every tool that is taken up gets this size.</summary>
    float toolSize = .5f;

    /// <summary>What the tool paints with when the colour isn't magic.</summary>
    Texture? patternTexture;
    float patternTiling = 1;

    /// <summary>
    /// Both limits must be above 0. Otherwise the size buttons are inactive and layerData.size
    /// stays as the descriptor gave it.
    /// </summary>
    bool HasSizes => layerData is { layerType: not LayerType.FillTool, minSize: > 0, maxSize: > 0 };

    public void ChangeToolSizeSmall() => OnChangeToolSize(toolSize = 0);
    public void ChangeToolSizeMedium() => OnChangeToolSize(toolSize = .5f);
    public void ChangeToolSizeLarge() => OnChangeToolSize(toolSize = 1);

    void InitTools(ColroingColorSelectBroadcast last)
    {
        layerDescriptors = App.Assets.Load<LayerDescriptorCollection>("PaintingDataAssets/LayerDescriptors")!.Layers;
        LandscapeToolBag.InitBrushesSwatch(layerDescriptors, brushViewTemplate, OnToolSelected);
        for (int i = 0; i < layerDescriptors.Length; i++)
        {
            if (!IsOffered(layerDescriptors[i]))
            {
                LandscapeToolBag.DisableBrush(i);
            }
        }
        // An index outside the array yields null here, and so falls back to tool 0 just as a tool
        // that is not offered or not downloaded does.
        bool canGoOn = layerDescriptors.ElementAtOrDefault(last.brushIndex) is { } tool && IsOffered(tool) && IsOnThisMachine(tool);
        SwitchBrush(canGoOn ? last.brushIndex : 0);
        // Comes after SwitchBrush, which has just applied toolSize and would overwrite the
        // remembered scale.
        SetToolSize(last.brushScale);
    }

    bool IsOffered(LayerDescriptor tool) => !scannedPictureLayout || tool.layerData.layerType != LayerType.FillTool;

    /// <summary>
    /// A tool without pattern data has nothing to download and counts as present.
    /// </summary>
    static bool IsOnThisMachine(LayerDescriptor tool) => tool.patternTextureData?.IsAvailable ?? true;

    void OnToolSelected(int index)
    {
        var tool = layerDescriptors[index];
        Play(tool.customSelectSFX, SystemSFX.Painting_Brush_Select);
        LandscapeColoringBag.isColorDropperOn = false;
        if (IsOnThisMachine(tool))
        {
            SwitchBrush(index);
        }
        else
        {
            // The tool in hand stays selected while the bundle is fetched.
            LandscapeToolBag.DownloadToolBundle(tool.patternTextureData!.assetBundleId, index);
        }
    }

    void SwitchBrush(int index)
    {
        if (!IsToolFree())
        {
            return;
        }
        var tool = layerDescriptors[index];
        // The empty "with" makes a copy, so the size and stamp picture written later don't change
        // the descriptor.
        if (tool != selectedBrush)          // taken up once more it keeps its pattern, and the list stays where it was scrolled to
        {
            (selectedBrush, layerData) = (tool, tool.layerData with { });
            uiStatusData.CurrentBrushIndex = index;
            // Has to be set before OfferPatterns, because HasSwatches is computed from it. A stamp
            // tool with just one pattern is a Pen here and gets colours instead of swatches.
            uiStatusData.CurrentSelectedToolKind = KindOf(tool);
            paintingManager.BrushName = tool.name;
            paintingManager.SelectedLayerData = layerData;
            LandscapeToolBag.SetBrushSelected(index);
            OfferPatterns(tool.patternTextureData);
        }
        LandscapeColoringBag.EraserEnable(uiStatusData.CurrentSelectedToolKind == SelectedToolKind.Eraser);
        // Runs for a repeated tap too, so taking up the same tool again puts the lines back to
        // that tool's default.
        SetColorInTheLines(tool.isColorInsideLines);
        SetToolSize(toolSize);
        SwitchBrushColor();
    }

    /// <summary>A tool with a single pattern is a pen: the pattern is its grain, and takes the chosen colour.</summary>
    static SelectedToolKind KindOf(LayerDescriptor tool) => tool.layerData.layerType switch
    {
        LayerType.Eraser => SelectedToolKind.Eraser,
        _ when tool.patternTextureData is not { textureValues.Count: > 1 } => SelectedToolKind.Pen,
        LayerType.Stamp => SelectedToolKind.Stamp,
        LayerType.Glitter => SelectedToolKind.Glitter,
        _ => SelectedToolKind.Pattern,
    };

    /// <summary>
    /// Clears the previous tool's pattern first; without patterns the texture stays null and the
    /// tiling 1. Swatches appear only for kinds that KindOf gives to tools with more than one
    /// pattern, so patterns is not null there. A pen with one pattern shows no swatches, yet entry
    /// 0 is still loaded as its grain.
    /// </summary>
    void OfferPatterns(PatternTextureData? patterns)
    {
        var bag = LandscapeColoringBag;
        var kind = uiStatusData.CurrentSelectedToolKind;
        (patternTexture, patternTiling) = (null, 1);
        bag.DestroyPatternTextureSwatch();
        bag.ShowColorPanel(!uiStatusData.HasSwatches);
        if (uiStatusData.HasSwatches)
        {
            bag.SetSwatchGrid(kind);
            bag.CreatePatternTextureSwatch(kind == SelectedToolKind.Stamp ? stampSwatchTemplate : colorSwatchTemplate, patterns!, OnSwatchSelected);
        }
        if (patterns is { textureValues.Count: > 0 })
        {
            SwitchPatternTexture(0);
        }
    }

    void OnSwatchSelected(int index)
    {
        Play(selectedBrush!.customColorSelectSFX, SystemSFX.Painting_Color_Select);
        SwitchPatternTexture(index);
        SwitchBrushColor();
    }

    /// <summary>
    /// A stamp's picture goes into layerData, other patterns into the fields. The fields don't
    /// reach the engine by themselves: each caller has to see that SwitchBrushColor runs
    /// afterwards.
    /// </summary>
    void SwitchPatternTexture(int index)
    {
        var patterns = selectedBrush!.patternTextureData!;
        var entry = patterns.GetPatternTextures()[index];
        var picture = patterns.Load(entry.texturePath);
        if (layerData.layerType == LayerType.Stamp)
        {
            layerData.texture = picture;
        }
        else
        {
            (patternTexture, patternTiling) = (picture, entry.tiling);
        }
        paintingManager.stampRotateRandom = entry.stampRotateRandom;
        uiStatusData.CurrentPatternTexture = patterns.Load(entry.thumbnailPath);
        LandscapeColoringBag.SetPatternTextureSelected(index);
    }

    void SetToolSize(float size)
    {
        Log.Detail($"SetToolSize: {size}");
        LandscapeToolBag.SetToolSizeActive(HasSizes, size);
        OnChangeToolSize(size);
    }

    /// <summary>
    /// The scale is recorded even for a tool without sizes, so it is still there for the next page.
    /// With minSize 10 and maxSize 50, .5 gives 30; 1.4 is clamped to 1 and gives 50.
    /// </summary>
    void OnChangeToolSize(float size)
    {
        Log.Detail($"OnChangeToolSize: {size}");
        uiStatusData.CurrentBrushScale = size;
        if (HasSizes)
        {
            layerData.size = float.Lerp(layerData.minSize, layerData.maxSize, Math.Clamp(size, 0, 1));
        }
    }
}
