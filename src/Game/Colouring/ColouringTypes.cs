/*
 * Adds the colouring's types to a registry in one chain of calls. Components that sit on scene
 * objects stand beside plain data classes such as SolidColorTemplate. The result of the last Add
 * is returned, so a caller can go on chaining.
 */
using Orvane.Painting;
using Orvane.Painting.UI;
using Orvane.UI;

namespace Orvane;

/// <summary>What content may name of the colouring.</summary>
static class ColouringTypes
{
    /// <summary>
    /// Nothing here searches for types: a class joins by its own line, and one left out is not
    /// added by this method. A nested class has a line besides its outer one, as
    /// ThemeColorToggleData has, while the enums inside TutorialMask and
    /// PaintingCustomGridLayoutGroup have none.
    /// </summary>
    public static TypeRegistry AddColouring(this TypeRegistry types) => types
        .Add<BrushView>()
        .Add<ClearAllPopupController>()
        .Add<ColorButtonView>()
        .Add<ColorDropperView>()
        .Add<ColorTemplates>()
        .Add<ColoringBag>()
        .Add<ColoringMenuController>()
        .Add<ColouringFTUEController>()
        .Add<ColouringSaveController>()
        .Add<GalleryStickerPopup>()
        .Add<HideToolBag>()
        .Add<InTheLinesExplanation>()
        .Add<LayerData>()
        .Add<LayerDescriptor>()
        .Add<LayerDescriptorCollection>()
        .Add<LayerFactory>()
        .Add<MagicColorTemplate>()
        .Add<PageCelebration>()
        .Add<PageRenderer>()
        .Add<PaintShareController>()
        .Add<PaintShareMenuController>()
        .Add<PaintingCustomGridLayoutGroup>()
        .Add<PaintingManager>()
        .Add<PaintingUIController>()
        .Add<PatternTextureData>()
        .Add<PatternTextureData.PatternTextureValues>()
        .Add<PrintablePageSelection>()
        .Add<PrintSelectionButton>()
        .Add<Rays>()
        .Add<RewardStage>()
        .Add<SidePanelCutoutPadding>()
        .Add<SimpleColorButtonView>()
        .Add<SolidColorTemplate>()
        .Add<StickerUnlockedMenuController>()
        .Add<StickerUnlockedMeshController>()
        .Add<StylizedPageUnlockMenuController>()
        .Add<ThemeColorToggle>()
        .Add<ThemeColorToggle.ThemeColorToggleData>()
        .Add<TutorialCustomButton>()
        .Add<TutorialMask>()
        .Add<ToolBag>()
        .Add<ToolBarScaleController>();
}
