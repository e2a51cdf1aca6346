using System.Numerics;
using SkiaSharp;

namespace Engine;

/// <summary>Makes the mesh of a piece of card from its picture: the origin is its foot, x right, y up, the thickness behind the face.</summary>
/// <param name="picture">Without the room for its shadow.</param>
/// <param name="foot">Pixels from the top to where it stands.</param>
/// <param name="unit">Length of a pixel on the stage.</param>
public sealed class CardShape(SKBitmap picture, float foot, float unit)
{
    const float SmallestPart = 14;      // cells; less is dust
    const float SmallestCore = 80;      // and less than this hides too little

    readonly List<Vertex> vertices = [];
    readonly List<int> edge = [], face = [], core = [];
    int solid;      // corners of the triangles that nothing shines through: the last ones of the face, or the core

    /// <summary>No side of a triangle is longer, so that a shader can bend the card.</summary>
    public float Finest { get; init; } = float.PositiveInfinity;

    /// <summary>Slot 0 is the edge, the last one the face; a slot between them stays empty where a third is asked for.</summary>
    public Mesh ToMesh(CardShadow? shadow, bool threeSlots = false)
    {
        int[] all = [.. edge, .. face, .. core], slots = threeSlots
            ? [edge.Count, edge.Count, edge.Count + face.Count] : [edge.Count, edge.Count + face.Count];
        return new Mesh([.. vertices], all, slots, all.Length - solid) { Shadow = shadow };
    }

    /// <summary>Three rings of points along the outline: in front, behind, and behind again as a clear rim one pixel further out.</summary>
    public void AddEdge(float thickness, float detail, int cells)
    {
        var grid = new AlphaGrid(picture, cells);
        foreach (var outline in OutlinesOf(grid, MathF.Max(.5f, detail / (grid.Cell * unit))).Select(o => o.Divided(Finest / (grid.Cell * unit))))
        {
            int count = outline.Points.Count, first = vertices.Count;
            var normals = outline.Normals();
            for (int i = 0; i < count; i++)
            {
                var place = PlaceOf((outline.Points[i] - normals[i] * .35f) * grid.Cell);      // the picture's soft rim hides the edge below it
                var normal = new Vector3(normals[i].X, -normals[i].Y, 0);
                vertices.Add(new Vertex(place, normal, default));
                vertices.Add(new Vertex(place with { Z = thickness }, normal, default));
                vertices.Add(new Vertex(place with { Z = thickness }, normal * 2, default));
            }
            AddBand(edge, first, count, 3, 0);
            AddBand(edge, first, count, 3, 1);
        }
    }

    /// <summary>A loose hull: the picture's own opacity makes the outline.</summary>
    /// <param name="padded">The picture with the room round it that its shadow needs.</param>
    /// <returns>The part of the picture that the face shows; the clear paper around it would only take memory.</returns>
    public SKRectI AddLooseFace(SKBitmap padded)
    {
        int pad = (padded.Width - picture.Width) / 2;
        var grid = new AlphaGrid(padded, padded.Width > 2.5f * padded.Height ? 200 : 56);
        var outlines = Outline.Trace(grid.Grown()).Where(o => o.Area > 0).Select(o => o.Simplified(.6f)).Where(o => o.Points.Count > 2).ToArray();
        var corners = outlines.SelectMany(o => o.Points).Select(PixelOf).ToArray();
        Vector2 min = corners.Aggregate(Vector2.Min), max = corners.Aggregate(Vector2.Max);
        var shown = SKRectI.Ceiling(new SKRect(min.X, min.Y, max.X, max.Y), outwards: true);
        foreach (var outline in outlines)
        {
            int first = vertices.Count;
            AddCorners(outline, PixelOf);
            face.AddRange(Divided(outline.Triangles().Select(i => first + i)));
        }
        AddCore();
        return shown;

        // inside, well away from the soft rim; it is drawn twice, so few triangles must do
        void AddCore()
        {
            var all = new AlphaGrid(padded, 160);
            var inner = all.Shrunk().Shrunk();
            var lines = Outline.Trace(inner).Where(o => MathF.Abs(o.Area) >= SmallestCore || o.Area < 0)
                .Select(o => o.Simplified(.7f)).Where(o => o.Points.Count > 2).ToArray();
            foreach (var outer in lines.Where(o => o.Area > 0))
            {
                var whole = outer.Without(lines.Where(o => o.Area < 0 && Contains(outer, o.Points[0])));
                int first = vertices.Count;
                AddCorners(whole, point => point * all.Cell);
                core.AddRange(whole.Triangles().Chunk(3).Where(t => all.IsFull(whole.Points[t[0]], whole.Points[t[1]], whole.Points[t[2]]))
                    .SelectMany(t => t).Select(i => first + i));
            }
            solid = core.Count;
        }

        void AddCorners(Outline outline, Func<Vector2, Vector2> pixelOf)
        {
            foreach (var pixel in outline.Points.Select(pixelOf))
            {
                var inPicture = new Vector2((pixel.X - shown.Left) / shown.Width, (shown.Bottom - pixel.Y) / shown.Height);
                vertices.Add(new Vertex(PlaceOf(pixel - new Vector2(pad)), -Vector3.UnitZ, inPicture, Vector2.UnitX));
            }
        }

        Vector2 PixelOf(Vector2 point) => Vector2.Clamp(point * grid.Cell, Vector2.Zero, new Vector2(padded.Width, padded.Height));
    }

    /// <summary>Cut out exactly, for pictures that are opaque all over; a clear rim of one pixel smooths the cut.</summary>
    public void AddCutFace(float detail, int cells)
    {
        var grid = new AlphaGrid(picture, cells);
        var outlines = OutlinesOf(grid, MathF.Max(.5f, detail / (grid.Cell * unit)));
        foreach (var outline in outlines)
        {
            int first = vertices.Count;
            var normals = outline.Normals();
            for (int i = 0; i < outline.Points.Count; i++)
            {
                Add(outline.Points[i], -Vector3.UnitZ);
                Add(outline.Points[i], new Vector3(normals[i].X, -normals[i].Y, 0) * 2, clear: true);
            }
            AddBand(face, first, outline.Points.Count, 2, 0);
        }
        int rim = face.Count;
        foreach (var outer in outlines.Where(o => o.Area > 0))
        {
            var whole = outer.Without(outlines.Where(o => o.Area < 0 && Contains(outer, o.Points[0])));
            int first = vertices.Count;
            foreach (var point in whole.Points)
            {
                Add(point, -Vector3.UnitZ);
            }
            face.AddRange(whole.Triangles().Select(i => first + i));
        }
        solid = face.Count - rim;

        void Add(Vector2 point, Vector3 normal, bool clear = false)
        {
            var pixel = point * grid.Cell;
            vertices.Add(new Vertex(PlaceOf(pixel), normal,
                new Vector2(pixel.X / picture.Width, 1 - pixel.Y / picture.Height), Vector2.UnitX, clear ? 0 : 0xFFFFFFFF));
        }
    }

    /// <summary>Halves each side that is too long; both triangles beside it do so at the same point.</summary>
    IEnumerable<int> Divided(IEnumerable<int> triangles)
    {
        var open = new Stack<int[]>(triangles.Chunk(3));
        var middles = new Dictionary<(int, int), int>();
        while (open.TryPop(out int[]? corners))
        {
            int longest = Enumerable.Range(0, 3).MaxBy(i => Side(corners[i], corners[(i + 1) % 3]));
            int a = corners[longest], b = corners[(longest + 1) % 3], c = corners[(longest + 2) % 3];
            if (Side(a, b) <= Finest)
            {
                yield return a;
                yield return b;
                yield return c;
                continue;
            }
            var key = (Math.Min(a, b), Math.Max(a, b));
            if (!middles.TryGetValue(key, out int middle))
            {
                middles[key] = middle = vertices.Count;
                Vertex one = vertices[a], other = vertices[b];
                vertices.Add(one with { Position = (one.Position + other.Position) / 2, Uv = (one.Uv + other.Uv) / 2 });
            }
            open.Push([a, middle, c]);
            open.Push([middle, b, c]);
        }

        float Side(int a, int b) => Vector3.Distance(vertices[a].Position, vertices[b].Position);
    }

    static List<Outline> OutlinesOf(AlphaGrid grid, float error) =>
        [.. Outline.Trace(grid).Where(o => MathF.Abs(o.Area) >= SmallestPart).Select(o => o.Simplified(error)).Where(o => o.Points.Count > 2)];

    static bool Contains(Outline outline, Vector2 point)
    {
        bool inside = false;
        for (int i = 0; i < outline.Points.Count; i++)
        {
            Vector2 a = outline.Points[i], b = outline.Points[(i + 1) % outline.Points.Count];
            inside ^= a.Y > point.Y != b.Y > point.Y && point.X < a.X + (b.X - a.X) * (point.Y - a.Y) / (b.Y - a.Y);
        }
        return inside;
    }

    /// <summary>Joins two of the rings that lie interleaved among the points.</summary>
    static void AddBand(List<int> triangles, int first, int count, int rings, int ring)
    {
        for (int i = 0; i < count; i++)
        {
            int a = first + i * rings + ring, b = first + (i + 1) % count * rings + ring;
            triangles.AddRange([a, b, a + 1, b, b + 1, a + 1]);
        }
    }

    Vector3 PlaceOf(Vector2 pixel) => new((pixel.X - picture.Width / 2f) * unit, (foot - pixel.Y) * unit, 0);
}
