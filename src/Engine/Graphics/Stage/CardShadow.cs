using System.Numerics;

namespace Engine;

/// <summary>
/// What a piece of card throws, made once from its outline: a picture that lies on the ground before it and a soft one behind it.
/// There are no lights; on every stage the sun stands behind at the left.
/// </summary>
public sealed class CardShadow
{
    /// <summary>How far the shadow falls for one unit of height, to the right and towards the viewer.</summary>
    public const float Right = .5f, Forward = -.7f;

    static readonly Color Ink = Color.Parse("#4A2C40");
    const float GroundStrength = .62f, TrayStrength = .5f, WallStrength = .36f, RoomStrength = .8f, RoomDepth = .9f;

    readonly Coverage floor;
    readonly Coverage? wall;
    Texture? floorPicture, wallPicture;
    Vector2[]? floorHull, wallHull;

    /// <param name="floor">Round the card's foot: x to the right, y into the depth.</param>
    /// <param name="wall">In the card's own plane; pictures that bring their shadow along need none.</param>
    public CardShadow(Coverage floor, Coverage? wall = null) => (this.floor, this.wall) = (floor, wall);

    /// <summary>Draws it on the floor below a thing. The higher the thing is lifted, the further off and the paler.</summary>
    /// <param name="tray">On something small that stands itself the shadow is only a dark spot.</param>
    internal void DrawOnFloor(QuadBatch quads, Transform thing, float height, bool tray)
    {
        var (place, scale, lift) = Place(thing, height);
        float across = tray ? .8f : 1, deep = tray ? .35f : 1;
        uint color = Ink.WithAlpha((tray ? TrayStrength : GroundStrength) / (1 + lift * 1.2f)).Premultiplied;
        floorHull ??= floor.Hull();
        var corners = quads.Add(floorPicture ??= floor.ToTexture(), floorHull.Length / 4);
        for (int i = 0; i < corners.Length; i++)
        {
            var uv = floorHull[i];
            var at = floor.Place.Min + floor.Place.Size * uv;
            corners[i] = new QuadVertex(place + new Vector3(at.X * scale.X * across, 0, at.Y * MathF.Abs(scale.Y) * deep), uv, color);
        }
    }

    /// <summary>Indoors it stays straight below a lifted thing, where that will land, and ends with the floor.</summary>
    /// <param name="plan">The floor: x to the right, y into the depth.</param>
    internal void DrawInRoom(QuadBatch quads, Transform thing, float height, Area plan)
    {
        var (place, scale, lift) = Place(thing, height, indoors: true);
        Vector2 size = new(scale.X, MathF.Abs(scale.Y) * RoomDepth), start = new Vector2(place.X, place.Z) + floor.Place.Min * size, span = floor.Place.Size * size;
        if (span.X * span.Y == 0 || !Area.Between(Vector2.Min(start, start + span), Vector2.Max(start, start + span)).Overlaps(plan))
        {
            return;
        }
        uint color = Ink.WithAlpha(RoomStrength / (1 + lift * .6f)).Premultiplied;
        floorHull ??= floor.Hull();
        var corners = quads.Add(floorPicture ??= floor.ToTexture(), floorHull.Length / 4);
        for (int i = 0; i < corners.Length; i++)
        {
            var at = Vector2.Clamp(start + span * floorHull[i], plan.Min, plan.Max);
            corners[i] = new QuadVertex(new Vector3(at.X, height, at.Y), (at - start) / span, color);
        }
    }

    internal void DrawBehind(QuadBatch quads, in Matrix4x4 world)
    {
        if (wall == null)
        {
            return;
        }
        uint color = Ink.WithAlpha(WallStrength).Premultiplied;
        wallHull ??= wall.Hull();
        var corners = quads.Add(wallPicture ??= wall.ToTexture(), wallHull.Length / 4);
        for (int i = 0; i < corners.Length; i++)
        {
            var uv = wallHull[i];
            corners[i] = new QuadVertex(Vector3.Transform(new Vector3(wall.Place.Min + wall.Place.Size * uv, 0), world), uv, color);
        }
    }

    /// <summary>All that the shadow covers on the floor.</summary>
    internal Bounds BoundsOnFloor(Transform thing, float height, bool indoors)
    {
        var (place, scale, _) = Place(thing, height, indoors);
        Vector2 a = floor.Place.Min * new Vector2(scale.X, MathF.Abs(scale.Y)), b = floor.Place.Max * new Vector2(scale.X, MathF.Abs(scale.Y));
        return Bounds.Between(place + new Vector3(MathF.Min(a.X, b.X), 0, a.Y), place + new Vector3(MathF.Max(a.X, b.X), 0, b.Y));
    }

    /// <summary>All that it covers behind the card.</summary>
    internal Bounds BoundsBehind(in Matrix4x4 world) => wall == null ? default : Bounds.Between(new(wall.Place.Min, 0), new(wall.Place.Max, 0)).Transform(world);

    internal static CardShadow Read(BinaryReader reader) => new(Coverage.Read(reader), reader.ReadBoolean() ? Coverage.Read(reader) : null);

    internal void Write(BinaryWriter writer)
    {
        floor.Write(writer);
        writer.Write(wall != null);
        wall?.Write(writer);
    }

    static (Vector3 Place, Vector3 Scale, float Lift) Place(Transform thing, float height, bool indoors = false)
    {
        var place = thing.WorldPosition;
        float lift = MathF.Max(place.Y - height, 0), away = indoors ? 0 : lift;
        return (new Vector3(place.X + away * Right, height, place.Z + away * Forward), thing.WorldScale, lift);
    }
}
