using System.Numerics;

namespace Engine;

/// <summary>
/// A room of a cut-open house, folded from one picture: above lie the left wall, the back wall and the right wall, below them the floor.
/// Its object stands on the floor in the middle of the opening. The shadows of all that stands on its storey are cut off where the floor ends.
/// </summary>
public sealed class Room() : Floor("Materials/Backdrop")
{
    /// <summary>Shares of the picture: each side wall of its width, the floor of its height.</summary>
    const float SideShare = 1 / 8f, FloorShare = 1 / 6f;

    /// <summary>A foot this far off the floor still stands on it.</summary>
    const float Tolerance = .12f;

    static readonly int lightWay = Properties.IdOf("_FakeShadowDirection");

    /// <summary>From the middle of one wall to the middle of the other.</summary>
    public float Width { get; set; } = 6;
    public float Height { get; set; } = 3.15f;
    public float Depth { get; set; } = 1.9f;

    /// <summary>How far the floor comes out of the opening.</summary>
    public float Ledge { get; set; } = .5f;

    /// <summary>How far each side wall has come in at the back, so that both are seen from everywhere.</summary>
    public float Splay { get; set; } = .75f;

    /// <summary>The height of its floor in the world.</summary>
    internal float Level => Transform.WorldPosition.Y;

    /// <summary>The way the light goes, as lamps set it; the shadows on the floor turn with it.</summary>
    internal Vector3 LightWay => Overrides.Find(lightWay, out var way) ? new(way.Vector.X, way.Vector.Y, way.Vector.Z) : default;

    protected override long Look => HashCode.Combine(Texture, Width, Height, Depth, Ledge, Splay);
    protected override Bounds LocalBounds => Bounds.Between(new Vector3(-Width / 2, 0, -Ledge), new Vector3(Width / 2, Height, Depth));

    /// <summary>
    /// The room on whose floor a thing's shadow falls: the highest one below its
    /// foot, and the front one of two that overlap. Null out of doors and on a tray.
    /// </summary>
    internal static Room? Below(MeshRenderer thing, List<Room> rooms)
    {
        Room? found = null;
        var foot = thing.Transform.WorldPosition;
        foreach (var room in rooms)
        {
            if (room.Level < foot.Y + Tolerance && room.Plan(Tolerance).Contains(new Vector2(foot.X, foot.Z))
                && (found == null || room.Level > found.Level || (room.Level == found.Level && room.Order > found.Order)))
            {
                found = room;
            }
        }
        return thing.Floor > found?.Level + Tolerance ? null : found;
    }

    protected internal override void OnActivate()
    {
        base.OnActivate();
        App.SceneRenderer.Rooms.Add(this);
    }

    protected internal override void OnDeactivate()
    {
        base.OnDeactivate();
        App.SceneRenderer.Rooms.Remove(this);
    }

    internal override Vector2 SpanOf(Camera camera) => new Vector2(Width, Height / (1 - FloorShare)) * camera.PixelsOfUnit(Bounds);

    private protected override void DrawPicture(QuadBatch quads, Camera camera)
    {
        float front = Width / 2, back = front - Splay;
        var world = Transform.World;
        ReadOnlySpan<QuadVertex> folded =
        [
            OnFloor(-front, -Ledge), OnFloor(-front, 0), OnFloor(front, 0), OnFloor(front, -Ledge),
            OnFloor(-front, 0), OnFloor(-back, Depth), OnFloor(back, Depth), OnFloor(front, 0),
            OnWall(-front, 0, 0, 0), OnWall(-front, 1, 0, 0), OnWall(-back, 1, Depth, SideShare), OnWall(-back, 0, Depth, SideShare),
            OnWall(-back, 0, Depth, SideShare), OnWall(-back, 1, Depth, SideShare),
            OnWall(back, 1, Depth, 1 - SideShare), OnWall(back, 0, Depth, 1 - SideShare),
            OnWall(back, 0, Depth, 1 - SideShare), OnWall(back, 1, Depth, 1 - SideShare), OnWall(front, 1, 0, 1), OnWall(front, 0, 0, 1),
        ];
        folded.CopyTo(quads.Add(Shared, Texture, folded.Length / 4, Overrides, SpanOf(camera)));

        // the floor's place in the picture follows straight from x and z, or it would bend
        QuadVertex OnFloor(float x, float z) => Corner(new(x, 0, z), new(x / Width + .5f, FloorShare * (z + Ledge) / (Depth + Ledge)));
        QuadVertex OnWall(float x, float up, float z, float u) => Corner(new(x, up * Height, z), new(u, float.Lerp(FloorShare, 1, up)));
        QuadVertex Corner(Vector3 place, Vector2 uv) => new(Vector3.Transform(place, world), uv, Color.White.Packed);
    }

    /// <summary>What stands next door throws its shadow past the walls only on the ledge before them.</summary>
    private protected override void DrawShadows(Gpu gpu, Camera camera)
    {
        Area plan = Plan(), ledge = plan with { Height = Ledge };
        foreach (var renderer in App.SceneRenderer.Renderers)
        {
            if (renderer is MeshRenderer { Shadow: { } shadow, Room: { } room } thing && room.Level == Level && camera.Shows(thing)
                && gpu.Shows(shadow.BoundsOf(thing)))
            {
                shadow.DrawInRoom(gpu.Quads, thing, this, room == this ? plan : ledge);
            }
        }
    }

    /// <summary>The floor in the world: x to the right, y into the depth.</summary>
    Area Plan(float grownBy = 0) =>
        new Area(Transform.WorldPosition.X - Width / 2, Transform.WorldPosition.Z - Ledge, Width, Ledge + Depth).Grow(grownBy);
}
