using Orvane.Painting;

namespace Orvane;

/// <summary>What content may name of the colouring.</summary>
static class ColouringTypes
{
    public static TypeRegistry AddColouring(this TypeRegistry types) => types
        .Add<ClearAllPopupController>()
        .Add<LayerData>()
        .Add<LayerDescriptor>()
        .Add<LayerDescriptorCollection>()
        .Add<LayerFactory>()
        .Add<PaintingManager>()
        .Add<PaintingPlayground>()
        .Add<PatternTextureData>()
        .Add<PatternTextureData.PatternTextureValues>();
}
