/*
 * Paints the picture onto the masking texture in the predraw calls, then takes the region's share
 * of it over to the page in the draw calls, so each predraw must come before its draw. The first
 * point fixes both place and region.
 */
namespace Orvane.Painting;

/// <summary>One picture, cut to the region under the finger.</summary>
public sealed class MaskedStampLayer : ILayer
{
    const float Enlargement = 1.25f;

    readonly StampPicture picture;
    readonly Region region;
    readonly Material brushMaterial;

    public MaskedStampLayer(LayerData layerData, Material brushMaterial, Material maskMaterial,
        Texture fillMask, RenderTexture maskedBrushTexture, bool rotate, Sparkles sparkles)
    {
        picture = new StampPicture(layerData, Enlargement, rotate);
        region = new Region(maskMaterial, fillMask, sparkles);
        this.brushMaterial = brushMaterial;
        maskMaterial.MainTexture = maskedBrushTexture;
    }

    public Area Covered => picture.Covered;

    public void AddPoint(PointData point)
    {
        // Place is true for the first point only, so a finger that moves on can't change the
        // region under a picture already placed.
        if (picture.Place(point.tc))
        {
            region.Sample(point.tc);
        }
    }

    public void PredrawLayerUpdates()
    {
        if (!picture.IsDrawn)
        {
            PredrawLayer();
        }
    }

    public void PredrawLayer()
    {
        picture.Draw(brushMaterial);
        region.Mark(picture.Quads, glitter: false);
    }

    public void DrawLayerUpdates() => region.Fill(Color.White, Covered);

    public void RedrawLayer() => DrawLayerUpdates();

    public int GetRedrawCost() => picture.IsDrawn ? 1 : 0;
}
