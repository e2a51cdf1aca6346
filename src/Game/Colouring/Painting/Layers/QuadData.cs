namespace Orvane.Painting;

/// <summary>One dab on the page and the strip that it shows.</summary>
public readonly record struct QuadData(float left, float right, float top, float bottom, BrushTexCoords uv, float opacity = 1)
{
    public static readonly QuadData WholePage = new(0, 1, 1, 0, new BrushTexCoords(1, 0, 0, 1));

    public Area Area => new(left, bottom, right - left, top - bottom);

    public static QuadData Around(Vector2 position, float halfSize, BrushTexCoords uv, float opacity = 1) =>
        new(position.X - halfSize, position.X + halfSize, position.Y + halfSize, position.Y - halfSize, uv, opacity);

    public static QuadData Over(Area area) => new(area.X, area.Max.X, area.Max.Y, area.Y, default);

    /// <param name="turn">Moves the corners round: the picture turns by the angle whose tangent is turn / half size, and grows with it.</param>
    public void Draw(Span<QuadVertex> corners, uint color, float turn = 0)
    {
        corners[0] = Corner(left - turn, bottom + turn, uv.l, uv.b, left, bottom, color);
        corners[1] = Corner(left + turn, top + turn, uv.l, uv.t, left, top, color);
        corners[2] = Corner(right + turn, top - turn, uv.r, uv.t, right, top, color);
        corners[3] = Corner(right - turn, bottom - turn, uv.r, uv.b, right, bottom, color);
    }

    /// <summary>For shaders that look at the page instead of the tip.</summary>
    public void DrawOnPage(Span<QuadVertex> corners, uint color)
    {
        corners[0] = Corner(left, bottom, left, bottom, left, bottom, color);
        corners[1] = Corner(left, top, left, top, left, top, color);
        corners[2] = Corner(right, top, right, top, right, top, color);
        corners[3] = Corner(right, bottom, right, bottom, right, bottom, color);
    }

    static QuadVertex Corner(float x, float y, float u, float v, float pageX, float pageY, uint color) =>
        new(new Vector3(x, y, 0), new Vector2(u, v), color) { Uv2 = new Vector2(pageX, pageY) };
}
