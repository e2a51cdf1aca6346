namespace Orvane.Painting;

/// <summary>Puts dabs onto the texture that is being painted on.</summary>
static class Dabs
{
    /// <summary>More than a pixel of any page.</summary>
    const float Margin = .002f;

    /// <param name="paper">The stroke's own values for the material.</param>
    public static void Draw(Material material, List<QuadData> dabs, Color color, Properties? paper = null)
    {
        foreach (var dab in dabs)
        {
            dab.Draw(App.Current.Gpu.Quads.Add(material, null, 1, paper), color.WithAlpha(color.A * dab.opacity).Premultiplied);
        }
    }

    /// <summary>The same dabs on the glitter.</summary>
    public static void Mark(Sparkles sparkles, Material material, List<QuadData> dabs, bool glitter, Properties? paper = null)
    {
        if (sparkles.Begin(dabs, glitter, out var color))
        {
            Draw(material, dabs, color, paper);
            sparkles.End();
        }
    }

    /// <summary>The part of the page that they can have touched.</summary>
    public static Area AreaOf(List<QuadData> dabs)
    {
        Area all = default;
        foreach (var dab in dabs)
        {
            all = all.Union(dab.Area.Grow(Margin));
        }
        return all.Intersect(QuadData.WholePage.Area);
    }
}
