namespace Orvane.Painting;

/// <summary>Where the page glitters: a texture half its size, red for glitter and black for none.</summary>
public sealed class Sparkles(RenderTexture texture)
{
    static readonly Color Marked = new(1, 0, 0), Wiped = Color.Black;

    public RenderTexture Texture => texture;

    /// <summary>All glitter of this page lies in here.</summary>
    public Area Glitter { get; internal set; }

    public void Clear()
    {
        texture.Clear(Color.Black);
        Glitter = default;
    }

    /// <summary>Turns painting to this texture, in the colour to paint with. Whoever got true has to call <see cref="End"/>.</summary>
    /// <param name="glitter">Leaves marks under the dabs; everything else that is painted wipes them away.</param>
    /// <returns>false when there is nothing to mark or to wipe.</returns>
    internal bool Begin(List<QuadData> dabs, bool glitter, out Color color)
    {
        color = glitter ? Marked : Wiped;
        var area = Dabs.AreaOf(dabs);
        if (area.Width <= 0 || !glitter && !Glitter.Overlaps(area))
        {
            return false;
        }
        if (glitter)
        {
            Glitter = Glitter.Union(area);
        }
        texture.Begin();
        return true;
    }

    internal void End() => texture.End();
}
