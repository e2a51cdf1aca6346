using System.Numerics;

namespace Engine;

/// <summary>The ways in which a picture can lie in a rectangle: whole, with a frame that keeps its corners, or only a share of it.</summary>
readonly struct PictureQuads(QuadList quads, Texture? texture, Area place)
{
    const float LeastMiddle = 16;

    static readonly Area All = new(0, 0, 1, 1);

    public void AddWhole() => quads.Add(texture, place, All, Color.White);

    /// <param name="border">Left, bottom, right and top in pixels of the picture.</param>
    public void AddFramed(Vector4 border, Vector2 size)
    {
        Vector2 squeezed = Squeezed(border, size), low = place.Min + new Vector2(border.X, border.Y) * squeezed,
            high = place.Max - new Vector2(border.Z, border.W) * squeezed;
        Span<float> x = [place.X, low.X, high.X, place.Max.X];
        Span<float> y = [place.Y, low.Y, high.Y, place.Max.Y];
        Span<float> u = [0, border.X / size.X, 1 - border.Z / size.X, 1];
        Span<float> v = [0, border.Y / size.Y, 1 - border.W / size.Y, 1];
        for (int row = 0; row < 3; row++)
        {
            for (int column = 0; column < 3; column++)
            {
                if (x[column + 1] > x[column] && y[row + 1] > y[row])
                {
                    quads.Add(texture, new(x[column], y[row]), new(x[column + 1], y[row + 1]),
                        new(u[column], v[row]), new(u[column + 1], v[row + 1]), uint.MaxValue);
                }
            }
        }
    }

    /// <summary>Whole or framed, and only what has to be looked up in the picture is. Patches that are turned wouldn't fit without a seam.</summary>
    public void AddPatched(Patches patches, Vector4 border, Vector2 size)
    {
        foreach (var (part, color) in patches.All)
        {
            quads.Add(color == null ? texture : null, PlaceOf(part.Min, border, size),
                PlaceOf(part.Max, border, size), part.Min / size, part.Max / size, color ?? uint.MaxValue);
        }
    }

    public void AddFilled(FillMethod method, int origin, float amount)
    {
        if (amount <= 0)
        {
            return;
        }
        switch (method)
        {
            case FillMethod.Horizontal:
                AddPart(origin == 0 ? new Area(0, 0, amount, 1) : new Area(1 - amount, 0, amount, 1));
                break;
            case FillMethod.Vertical:
                AddPart(origin == 0 ? new Area(0, 0, 1, amount) : new Area(0, 1 - amount, 1, amount));
                break;
            case FillMethod.Circle:
                AddFan(-90 - 90 * origin, 360 * amount);
                break;
        }
    }

    /// <summary>
    /// A rectangle too small for its frame squeezes it. Some room stays for the middle: pressed into a line it would be a blurred seam.
    /// </summary>
    Vector2 Squeezed(Vector4 border, Vector2 size) =>
        Vector2.Min(Vector2.One, place.Size / Vector2.Min(size, new Vector2(border.X + border.Z, border.Y + border.W) + new Vector2(LeastMiddle)));

    /// <summary>Where a pixel of the picture comes to lie.</summary>
    Vector2 PlaceOf(Vector2 pixel, Vector4 border, Vector2 size)
    {
        var squeezed = Squeezed(border, size);
        return place.Min
            + new Vector2(Along(pixel.X, border.X, border.Z, size.X, place.Width, squeezed.X),
                Along(pixel.Y, border.Y, border.W, size.Y, place.Height, squeezed.Y));

        static float Along(float pixel, float first, float last, float pixels, float length, float squeezed) =>
            pixel <= first ? pixel * squeezed
            : pixel >= pixels - last ? length - (pixels - pixel) * squeezed
            : float.Lerp(first * squeezed, length - last * squeezed, (pixel - first) / (pixels - first - last));
    }

    void AddPart(Area part) =>
        quads.Add(texture, Area.Between(place.Min + part.Min * place.Size, place.Min + part.Max * place.Size), part, Color.White);

    /// <summary>
    /// What a hand about the middle sweeps over from the middle of a side on, clockwise.
    /// Angles in degrees, the start from the right upwards.
    /// </summary>
    void AddFan(float start, float end)
    {
        var from = Edge(start);
        for (float at = 0; at < end;)
        {
            at = MathF.Min(end, MathF.Floor(at / 90 + .5f) * 90 + 45);       // on to the next corner, or to where the hand stands
            var to = Edge(start - at);
            var corners = quads.Add(texture);
            corners[0] = Vertex(new Vector2(.5f));
            corners[1] = Vertex(from);
            corners[2] = corners[3] = Vertex(to);
            from = to;
        }
    }

    /// <summary>Where a hand in this direction leaves the rectangle.</summary>
    static Vector2 Edge(float degrees)
    {
        var (sin, cos) = MathF.SinCos(degrees * MathF.PI / 180);
        return new Vector2(.5f) + new Vector2(cos, sin) / (2 * MathF.Max(MathF.Abs(cos), MathF.Abs(sin)));
    }

    QuadVertex Vertex(Vector2 share) => new(new Vector3(place.Min + share * place.Size, 0), share, uint.MaxValue);
}
