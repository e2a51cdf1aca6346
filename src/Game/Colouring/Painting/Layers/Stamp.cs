/*
 * Draws the picture straight onto the page where the first point lands; later points move nothing,
 * and only RedrawLayer draws it again.
 */
namespace Orvane.Painting;

/// <summary>One picture, put down whole.</summary>
public sealed class Stamp(LayerData layerData, Material material, bool rotate, Sparkles sparkles) : ILayer
{
    const float Enlargement = 1.3f;

    readonly StampPicture picture = new(layerData, Enlargement, rotate);

    public Area Covered => picture.Covered;

    public void AddPoint(PointData point) => picture.Place(point.tc);

    public void DrawLayerUpdates()
    {
        // IsDrawn stays false until a point has come, so an early update costs nothing.
        if (!picture.IsDrawn)
        {
            RedrawLayer();
        }
    }

    public void RedrawLayer()
    {
        picture.Draw(material);
        Dabs.Mark(sparkles, material, picture.Quads, glitter: false);
    }

    public int GetRedrawCost() => picture.IsDrawn ? 1 : 0;
}
