namespace Orvane.Painting;

/// <summary>The one picture that a stamp leaves where the finger first touched, perhaps turned a little.</summary>
sealed class StampPicture
{
    readonly float size, turn;
    readonly BrushTexCoords[] textureUVs;
    readonly RandomInstance random = new();
    readonly List<QuadData> quads = [];

    /// <param name="enlargement">Stamps are larger than the brush dabs of the same size.</param>
    public StampPicture(LayerData data, float enlargement, bool rotate)
    {
        size = data.size * enlargement * PaintingConstants.oneOverImageUnitSize;
        textureUVs = BrushTexCoords.GetTexCoordsForBrushCount(data.subTextureCount);
        turn = rotate ? (App.Current.Random.NextSingle() - .5f) * size : 0;
    }

    /// <summary>The place, as a list for those who draw dabs; empty before the first touch.</summary>
    public List<QuadData> Quads => quads;
    public bool IsDrawn { get; private set; }

    /// <summary>With the corners that turning pushes out.</summary>
    public Area Covered => Dabs.AreaOf(quads).Grow(MathF.Abs(turn)).Intersect(QuadData.WholePage.Area);

    public bool Place(Vector2 position)
    {
        if (quads.Count > 0)
        {
            return false;
        }
        quads.Add(QuadData.Around(position, size / 2, textureUVs[random.Range(0, textureUVs.Length)]));
        return true;
    }

    public void Draw(Material material)
    {
        foreach (var quad in quads)
        {
            quad.Draw(App.Current.Gpu.Quads.Add(material, null), Color.White.Packed, turn);
        }
        IsDrawn = quads.Count > 0;
    }
}
