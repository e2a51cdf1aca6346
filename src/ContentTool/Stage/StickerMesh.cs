using Engine;

namespace ContentTool;

/// <summary>
/// The card that a sticker is cut from. Its face (slot 2) takes any opaque picture of the whole drawing, above all the one
/// that the child has coloured; slot 0 is the edge, slot 1 is free.
/// </summary>
static class StickerMesh
{
    const int Pixels = 1024, Cells = 300;
    const float Height = 2, Foot = 972f / 1024, Thickness = 24f / 1024, Detail = .007f;

    public static Product Make(Source source, Drawing drawing)
    {
        using var picture = drawing.Render(Pixels, Pixels);
        const float unit = Height / Pixels;
        var shape = new CardShape(picture, Foot * Pixels, unit);
        shape.AddEdge(Thickness * Height, Detail, Cells);
        shape.AddCutFace(Detail, Cells);
        var shadow = new CardShadow(ShadowPictures.OnGround(picture, Foot * Pixels, unit), ShadowPictures.OnWall(picture, Foot * Pixels, unit));
        return new Product(StickerFiles.Mesh(source), shape.ToMesh(shadow, threeSlots: true).Encode());
    }
}
