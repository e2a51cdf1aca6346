namespace Orvane.Painting;

/// <summary>Colours the whole region under the finger at once, plain or with a pattern.</summary>
public sealed class FillLayer(Material material, Texture fillMask, Color color, Sparkles sparkles) : ILayer
{
    const int layerCost = 500;

    static readonly List<QuadData> wholePage = [QuadData.WholePage];

    readonly Region region = new(material, fillMask, sparkles);
    bool isDrawn;

    public Area Covered => QuadData.WholePage.Area;

    /// <summary>Only the first counts: a finger that moves on fills nothing else.</summary>
    public void AddPoint(PointData point)
    {
        if (!region.IsKnown)
        {
            region.Sample(point.tc);
        }
    }

    public void DrawLayerUpdates()
    {
        if (!isDrawn)
        {
            RedrawLayer();
        }
    }

    public void RedrawLayer()
    {
        if (region.IsKnown)
        {
            region.Fill(color, Covered);
            region.Mark(wholePage, glitter: false);
            isDrawn = true;
        }
    }

    public int GetRedrawCost() => layerCost;
}
