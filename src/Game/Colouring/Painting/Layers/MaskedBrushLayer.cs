namespace Orvane.Painting;

/// <summary>
/// A stroke that stays in the region where it began, however far the finger strays. All of it is painted onto the masking texture,
/// and from there only the region is taken over to the page.
/// </summary>
public sealed class MaskedBrushLayer : ILayer
{
    readonly Region region;
    readonly Material brushMaterial;
    readonly Color color;
    readonly bool glitter;
    Stroke stroke;
    List<QuadData> dabs = [];

    public MaskedBrushLayer(LayerData layerData, Material brushMaterial, Material maskMaterial,
        Texture fillMask, RenderTexture maskedBrushTexture, Sparkles sparkles, Color color)
    {
        stroke = new Stroke(layerData, maskedBrushTexture.Height);
        region = new Region(maskMaterial, fillMask, sparkles);
        (this.brushMaterial, this.color, glitter) = (brushMaterial, color, layerData.layerType == LayerType.Glitter);
        maskMaterial.MainTexture = maskedBrushTexture;
    }

    public Area Covered => stroke.Covered;
    public bool IsContinuation => stroke.IsContinuation;

    public void AddPoint(PointData point)
    {
        if (stroke.Add(point) && !region.IsKnown)
        {
            region.Sample(point.tc);
        }
    }

    public void PredrawLayerUpdates()
    {
        dabs = stroke.Walk();
        Dabs.Draw(brushMaterial, dabs, color, stroke.Paper);
        region.Mark(dabs, glitter);
    }

    public void DrawLayerUpdates() => region.Fill(Color.White, Dabs.AreaOf(dabs));

    public void PredrawLayer()
    {
        stroke.Restart();
        PredrawLayerUpdates();
    }

    public void RedrawLayer() => DrawLayerUpdates();

    public int GetRedrawCost() => stroke.QuadCount / 5;

    public ILayer Continue()
    {
        var next = (MaskedBrushLayer)MemberwiseClone();
        next.stroke = stroke.Continue();
        return next;
    }
}
