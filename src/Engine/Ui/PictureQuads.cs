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

    public void AddFilled(FillMethod method, int origin, bool clockwise, float amount)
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
            case FillMethod.Quarter:        // corners clockwise from the bottom left; the quarter begins at the side that lies first on the way
                AddFan(new Vector2(origin >> 1 & 1, origin + 1 >> 1 & 1), clockwise ? 90 - 90 * origin : -90 * origin, 90, clockwise, amount);
                break;
            case FillMethod.Half:           // sides clockwise from the bottom
                AddFan(SideOf(origin), clockwise ? 180 - 90 * origin : -90 * origin, 180, clockwise, amount);
                break;
            case FillMethod.Circle:
                AddFan(new Vector2(.5f), -90 - 90 * origin, 360, clockwise, amount);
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

    static Vector2 SideOf(int origin) => origin switch { 0 => new(.5f, 0), 1 => new(0, .5f), 2 => new(.5f, 1), _ => new(1, .5f) };

    void AddPart(Area part) =>
        quads.Add(texture, Area.Between(place.Min + part.Min * place.Size, place.Min + part.Max * place.Size), part, Color.White);

    /// <summary>
    /// The part of the rectangle that a hand about a point sweeps over. All
    /// in shares of the rectangle, angles in degrees from the right upwards.
    /// </summary>
    void AddFan(Vector2 center, float start, float full, bool clockwise, float amount)
    {
        float end = full * amount, at = 0;
        var from = Edge(center, start);
        while (at < end)
        {
            // on to the next corner, or to where the hand stands
            float next = end;
            for (int corner = 0; corner < 4; corner++)
            {
                var way = new Vector2(corner & 1, corner >> 1) - center;
                if (way != Vector2.Zero)
                {
                    float angle = MathF.Atan2(way.Y, way.X) * 180 / MathF.PI - start;
                    angle = ((clockwise ? -angle : angle) % 360 + 360) % 360;
                    next = angle > at + .01f && angle < next ? angle : next;
                }
            }
            var to = Edge(center, clockwise ? start - next : start + next);
            var corners = quads.Add(texture);
            corners[0] = Vertex(center);
            corners[1] = Vertex(from);
            corners[2] = corners[3] = Vertex(to);
            (from, at) = (to, next);
        }
    }

    /// <summary>Where a hand in this direction leaves the rectangle.</summary>
    static Vector2 Edge(Vector2 center, float degrees)
    {
        var (sin, cos) = MathF.SinCos(degrees * MathF.PI / 180);
        float x = MathF.Abs(cos) < 1e-5f ? float.MaxValue : ((cos > 0 ? 1 : 0) - center.X) / cos;
        float y = MathF.Abs(sin) < 1e-5f ? float.MaxValue : ((sin > 0 ? 1 : 0) - center.Y) / sin;
        return Vector2.Clamp(center + new Vector2(cos, sin) * MathF.Min(x, y), Vector2.Zero, Vector2.One);
    }

    QuadVertex Vertex(Vector2 share) => new(new Vector3(place.Min + share * place.Size, 0), share, uint.MaxValue);
}
