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
    const float GroundStrength = .62f, TrayStrength = .5f, WallStrength = .36f, RoomStrength = .8f, RoomDepth = .9f, ShortestInRoom = .3f;

    readonly Coverage floor;
    readonly Coverage? wall;
    Texture? floorPicture, wallPicture;
    Vector2[]? floorHull, wallHull;

    /// <param name="floor">Round the card's foot: x to the right, y into the depth.</param>
    /// <param name="wall">In the card's own plane; pictures that bring their shadow along need none.</param>
    public CardShadow(Coverage floor, Coverage? wall = null) => (this.floor, this.wall) = (floor, wall);

    /// <summary>
    /// Draws it on the floor below a thing. The higher the thing is lifted, the further off and the paler. On a tray it is only a dark spot.
    /// </summary>
    internal void DrawOnFloor(QuadBatch quads, MeshRenderer thing, float height)
    {
        var (place, scale, lift) = Place(thing, height);
        bool tray = thing.Floor != 0;
        float across = tray ? .8f : 1, deep = tray ? .35f : 1;
        uint color = Ink.WithAlpha(thing.ShadowStrength * (tray ? TrayStrength : GroundStrength) / (1 + lift * 1.2f)).Premultiplied;
        floorHull ??= floor.Hull();
        var corners = quads.Add(floorPicture ??= floor.ToTexture(), floorHull.Length / 4);
        for (int i = 0; i < corners.Length; i++)
        {
            var uv = floorHull[i];
            var at = floor.Place.Min + floor.Place.Size * uv;
            corners[i] = new QuadVertex(place + new Vector3(at.X * scale.X * across, 0, at.Y * MathF.Abs(scale.Y) * deep), uv, color);
        }
    }

    /// <summary>Indoors it stays straight below a lifted thing, where that will land, turns away from the lamps and ends with the floor.</summary>
    /// <param name="plan">The floor: x to the right, y into the depth.</param>
    internal void DrawInRoom(QuadBatch quads, MeshRenderer thing, Room room, Area plan)
    {
        if (!Covered(thing, room).Overlaps(plan))
        {
            return;
        }
        var (place, scale, lift) = Place(thing, room.Level);
        Vector2 foot = new(place.X, place.Z), lean = Lean(room);
        uint color = Ink.WithAlpha(thing.ShadowStrength * RoomStrength / (1 + lift * .6f)).Premultiplied;
        floorHull ??= floor.Hull();
        var corners = quads.Add(floorPicture ??= floor.ToTexture(), floorHull.Length / 4);
        for (int i = 0; i < corners.Length; i++)
        {
            var at = Vector2.Clamp(foot + Thrown(floorHull[i], scale, lean), plan.Min, plan.Max);
            float deep = (at.Y - foot.Y) / (MathF.Abs(scale.Y) * RoomDepth * lean.Y),
                across = (at.X - foot.X - lean.X * deep * MathF.Abs(scale.Y)) / scale.X;
            corners[i] = new QuadVertex(new Vector3(at.X, room.Level, at.Y), (new Vector2(across, deep) - floor.Place.Min) / floor.Place.Size, color);
        }
    }

    internal void DrawBehind(QuadBatch quads, MeshRenderer thing)
    {
        if (wall == null)
        {
            return;
        }
        var world = thing.Transform.World;
        uint color = Ink.WithAlpha(thing.ShadowStrength * WallStrength).Premultiplied;
        wallHull ??= wall.Hull();
        var corners = quads.Add(wallPicture ??= wall.ToTexture(), wallHull.Length / 4);
        for (int i = 0; i < corners.Length; i++)
        {
            var uv = wallHull[i];
            corners[i] = new QuadVertex(Vector3.Transform(new Vector3(wall.Place.Min + wall.Place.Size * uv, 0), world), uv, color);
        }
    }

    /// <summary>All that the shadow covers, on the floor and behind the card.</summary>
    internal Bounds BoundsOf(MeshRenderer thing)
    {
        var behind = wall == null ? default : Bounds.Between(new(wall.Place.Min, 0), new(wall.Place.Max, 0)).Transform(thing.Transform.World);
        if (thing.Room is { } room)
        {
            var covered = Covered(thing, room);
            return Bounds.Between(new Vector3(covered.X, room.Level, covered.Y), new Vector3(covered.Max.X, room.Level, covered.Max.Y)).Union(behind);
        }
        var (place, scale, _) = Place(thing, thing.Floor);
        Vector2 a = floor.Place.Min * new Vector2(scale.X, MathF.Abs(scale.Y)), b = floor.Place.Max * new Vector2(scale.X, MathF.Abs(scale.Y));
        return Bounds.Between(place + new Vector3(MathF.Min(a.X, b.X), 0, a.Y), place + new Vector3(MathF.Max(a.X, b.X), 0, b.Y)).Union(behind);
    }

    internal static CardShadow Read(BinaryReader reader) => new(Coverage.Read(reader), reader.ReadBoolean() ? Coverage.Read(reader) : null);

    internal void Write(BinaryWriter writer)
    {
        floor.Write(writer);
        writer.Write(wall != null);
        wall?.Write(writer);
    }

    /// <summary>What it covers indoors: x to the right, y into the depth.</summary>
    Area Covered(MeshRenderer thing, Room room)
    {
        var scale = thing.Transform.WorldScale;
        var lean = Lean(room);
        Vector2 a = Thrown(Vector2.Zero, scale, lean), b = Thrown(Vector2.One, scale, lean),
            c = Thrown(Vector2.UnitX, scale, lean), d = Thrown(Vector2.UnitY, scale, lean);
        var foot = new Vector2(thing.Transform.WorldPosition.X, thing.Transform.WorldPosition.Z);
        return Area.Between(foot + Vector2.Min(Vector2.Min(a, b), Vector2.Min(c, d)), foot + Vector2.Max(Vector2.Max(a, b), Vector2.Max(c, d)));
    }

    /// <summary>From a place in the picture to the floor, seen from the foot.</summary>
    Vector2 Thrown(Vector2 uv, Vector3 scale, Vector2 lean)
    {
        var at = floor.Place.Min + floor.Place.Size * uv;
        return new Vector2(at.X * scale.X + lean.X * at.Y * MathF.Abs(scale.Y), at.Y * MathF.Abs(scale.Y) * RoomDepth * lean.Y);
    }

    /// <summary>How the room's lamps turn what the sun throws: to the side, and longer or shorter, for each unit towards the viewer.</summary>
    static Vector2 Lean(Room room) => new(room.LightWay.X / Forward, MathF.Max(1 + room.LightWay.Z / Forward, ShortestInRoom));

    static (Vector3 Place, Vector3 Scale, float Lift) Place(MeshRenderer thing, float height)
    {
        var place = thing.Transform.WorldPosition;
        float lift = MathF.Max(place.Y - height, 0), away = thing.Room == null ? lift : 0;
        return (new Vector3(place.X + away * Right, height, place.Z + away * Forward), thing.Transform.WorldScale, lift);
    }
}
