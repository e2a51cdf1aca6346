namespace Orvane.Painting;

/// <summary>Puts dabs onto the texture that is being painted on.</summary>
static class Dabs
{
    static QuadBatch Quads => App.Current.Gpu.Quads;

    public static void Draw(Material material, List<QuadData> dabs, Color color)
    {
        uint packed = color.Premultiplied;
        foreach (var dab in dabs)
        {
            dab.Draw(Quads.Add(material, null), packed);
        }
    }

    /// <summary>The same dabs on the glitter.</summary>
    public static void Mark(Sparkles sparkles, Material material, List<QuadData> dabs, bool glitter)
    {
        if (sparkles.Begin(dabs, glitter, out uint color))
        {
            foreach (var dab in dabs)
            {
                dab.Draw(Quads.Add(material, null), color);
            }
            sparkles.End();
        }
    }
}
