using System.Numerics;

namespace Engine;

/// <summary>Geometry of the interface: everything lies flat, so depth is left out. A depth scale of 0 then does no harm.</summary>
static class Flat
{
    /// <summary>The upright rectangle around one that may be turned.</summary>
    public static Area Bounds(in Matrix4x4 place, Area area)
    {
        Vector2 a = Point(place, area.Min), b = Point(place, new Vector2(area.X, area.Max.Y)),
            c = Point(place, area.Max), d = Point(place, new Vector2(area.Max.X, area.Y));
        return Area.Between(Vector2.Min(Vector2.Min(a, b), Vector2.Min(c, d)), Vector2.Max(Vector2.Max(a, b), Vector2.Max(c, d)));
    }

    public static Vector2 Point(in Matrix4x4 place, Vector2 point) =>
        new(point.X * place.M11 + point.Y * place.M21 + place.M41, point.X * place.M12 + point.Y * place.M22 + place.M42);

    /// <summary>From the world back into the rectangle's own units; false when it has been flattened to nothing.</summary>
    public static bool TryInvert(in Matrix4x4 place, Vector2 point, out Vector2 local)
    {
        float determinant = place.M11 * place.M22 - place.M12 * place.M21;
        if (MathF.Abs(determinant) < 1e-9f)
        {
            local = default;
            return false;
        }
        float x = point.X - place.M41, y = point.Y - place.M42;
        local = new Vector2((x * place.M22 - y * place.M21) / determinant, (y * place.M11 - x * place.M12) / determinant);
        return true;
    }
}
