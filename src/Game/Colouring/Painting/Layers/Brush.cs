namespace Orvane.Painting;

/// <summary>A stroke of a brush, an eraser or a glitter pen that goes wherever the finger goes.</summary>
/// <param name="sparkleMaterial">Shapes the marks of glitter; other strokes wipe them with their own material.</param>
public sealed class Brush(LayerData layerData, Material material, Color color,
    int renderTextureSize, Sparkles sparkles, Material? sparkleMaterial = null) : ILayer
{
    Stroke stroke = new(layerData, renderTextureSize);

    public Area Covered => stroke.Covered;
    public bool IsContinuation => stroke.IsContinuation;

    public void AddPoint(PointData point) => stroke.Add(point);

    public void DrawLayerUpdates()
    {
        var dabs = stroke.Walk();
        Dabs.Draw(material, dabs, color, stroke.Paper);
        Dabs.Mark(sparkles, sparkleMaterial ?? material, dabs, layerData.layerType == LayerType.Glitter, stroke.Paper);
    }

    public void RedrawLayer()
    {
        stroke.Restart();
        DrawLayerUpdates();
    }

    public int GetRedrawCost() => stroke.QuadCount / 5;

    public ILayer Continue()
    {
        var next = (Brush)MemberwiseClone();
        next.stroke = stroke.Continue();
        return next;
    }
}
