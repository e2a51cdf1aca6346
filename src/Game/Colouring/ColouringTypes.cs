using Orvane.Painting;

namespace Orvane;

/// <summary>What content may name of the colouring.</summary>
static class ColouringTypes
{
    public static TypeRegistry AddColouring(this TypeRegistry types) => types
        .Add<BrushView>()
        .Add<ClearAllPopupController>()
        .Add<ColorButtonView>()
        .Add<ColorDropperView>()
        .Add<ColoringBag>()
        .Add<ColoringMenuController>()
        .Add<ColouringFTUEController>()
        .Add<HideToolBag>()
        .Add<LayerData>()
        .Add<LayerDescriptor>()
        .Add<LayerDescriptorCollection>()
        .Add<LayerFactory>()
        .Add<PageCelebration>()
        .Add<PaintingCustomGridLayoutGroup>()
        .Add<PaintingManager>()
        .Add<PaintingPlayground>()
        .Add<PaintingUIController>()
        .Add<PatternTextureData>()
        .Add<PatternTextureData.PatternTextureValues>()
        .Add<SimpleColorButtonView>()
        .Add<ThemeColorToggle>()
        .Add<ThemeColorToggle.ThemeColorToggleData>()
        .Add<ToolBag>()
        .Add<ToolBarScaleController>();
}
