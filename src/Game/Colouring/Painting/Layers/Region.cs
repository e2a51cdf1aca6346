namespace Orvane.Painting;

/// <summary>
/// The part of the page that the finger touched first: all that has the same colour in the fill mask. Painting is let through there only.
/// </summary>
sealed class Region(Material material, Texture fillMask, Sparkles sparkles)
{
    Color fillMaskColor;

    /// <summary>Without a point there is no region, and nothing is painted.</summary>
    public bool IsKnown { get; private set; }

    static QuadBatch Quads => App.Current.Gpu.Quads;

    public void Sample(Vector2 point)
    {
        fillMaskColor = fillMask.GetPixel((int)(point.X * fillMask.Width), (int)(point.Y * fillMask.Height));
        IsKnown = true;
    }

    /// <summary>The material's picture in this colour, wherever the region is.</summary>
    /// <param name="within">The rest of the page is left alone, so it needn't be drawn anew.</param>
    public void Fill(Color color, Area within)
    {
        if (IsKnown && within.Width > 0)
        {
            Choose();
            QuadData.Over(within).DrawOnPage(Quads.Add(material, null), color.Premultiplied);
            Quads.Flush();
        }
    }

    /// <summary>Marks or wipes glitter under the dabs, inside the region.</summary>
    public void Mark(List<QuadData> dabs, bool glitter)
    {
        if (sparkles.Begin(dabs, glitter, out var color))
        {
            Choose();
            foreach (var dab in dabs)
            {
                dab.DrawOnPage(Quads.Add(material, App.Current.Gpu.White), color.Packed);
            }
            sparkles.End();
        }
    }

    /// <summary>The material is shared by all layers of its kind.</summary>
    void Choose()
    {
        Quads.Flush();
        material.Properties.Set("_FillMaskColor", fillMaskColor);
    }
}
